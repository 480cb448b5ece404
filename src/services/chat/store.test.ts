import sqlite3InitModule from '@sqlite.org/sqlite-wasm'
import { expect, test, vi } from 'vitest'
import { CC } from '@/core/context'
import { run, type Step } from '@/shell/device/sql'
import {
  DB_DeleteData_MessageGroup,
  DB_InsertData_MessageGroup,
  DB_QueryData_MessageGroup,
  DB_QueryPageData_MessageGroup,
  DB_RecordCount_MessageGroup,
  DB_SingleData_MessageGroup,
  DB_Sum_MessageGroup_UnRead,
  DB_UpdateData_MessageGroup_UserNames,
} from './storedGroups'
import {
  DB_DeleteData_Message,
  DB_InsertData_Message,
  DB_QueryData_Message,
  DB_QueryData_Message_Location,
  DB_QueryPageData_Message,
  DB_RecordCount_Message,
} from './storedMessages'

/**
 * Hoisted above the imports, so that both globals are there before any imported module loads.
 */
const stored = vi.hoisted(() => {
  const stored = new Map<string, string>()
  vi.stubGlobal('location', { pathname: '/' })
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  })
  return stored
})

// The engine itself, without the worker around it.
const { oo1 } = await sqlite3InitModule()
const db = new oo1.DB(':memory:')
// Hoisted too, but `db` is touched only when a step is asked for, and by then it exists.
vi.mock('@/shell/device/database', () => ({ ask: async (...steps: Step[]) => run(db, steps) }))
vi.mock('@/shell/dialogs', () => ({})) // they need a browser
// Lacks UserTypes, RelationId, RelationTable and UpdatePsnID. The store's "create table if not
// exists" leaves it as it is, so the columns have to be added one by one.
db.exec(`create table MessageGroup(GroupId FLOAT PRIMARY KEY, GroupName VARCHAR(500), GroupType INT, GroupPhoto VARCHAR(500),
  UserIds VARCHAR(65532), UserNames VARCHAR(65532), TopFlag INT, DisturbFlag INT, AlertFlag INT, DelFlag INT, AddPsnID INT,
  CreateDate DATETIME, UpdateDate DATETIME, Title VARCHAR(500), MessageContent VARCHAR(65532), PersonID INT,
  PersonName VARCHAR(50), AddDate DATETIME, UnRead INT)`)
db.exec(`insert into MessageGroup(GroupId, GroupType, UserIds, AddPsnID) values(1, 1, '12,15', 12), (2, 1, '', 13)`)

CC.UserID = 15
CC.CorpID = 'F1'

const day = (date: number) => `2026-03-0${date}T08:30:00`
const group = (GroupId: number, more: object) => ({ GroupId, CreateDate: day(1), UpdateDate: day(1), ...more })
const ids = (rows: { GroupId?: number; MessageID?: number }[]) => rows.map((row) => row.GroupId ?? row.MessageID)

test('a table of the first phones gets its missing columns, and an old row what belongs in them', async () => {
  // The first query sets up the store. "12,15" has one comma, so two zero bytes are made, "0000"
  // in hex; that becomes ",0,0" and, without its first comma, "0,0". RelationId has no filling
  // step and stays null.
  expect(await DB_SingleData_MessageGroup(1)).toMatchObject({ UserTypes: '0,0', UpdatePsnID: 12, RelationId: null })
  expect(await DB_SingleData_MessageGroup(2)).toMatchObject({ UserTypes: '', UpdatePsnID: 13 })
  await DB_DeleteData_MessageGroup()
})

test('a person sees his own chats and the firm’s, pinned ones first and then the latest', async () => {
  await DB_InsertData_MessageGroup([
    group(1, { GroupName: '丙,丁', GroupType: 0, UserIds: '12,15', UserNames: '丙,丁', UnRead: 2, AddDate: day(2) }),
    group(2, { GroupName: '100%_Ok', GroupType: 1, UserIds: '15,25', UnRead: 3, AddDate: day(3) }),
    group(3, { GroupName: '别人', GroupType: 1, UserIds: '5,115', UnRead: 9, TopFlag: 1 }),
    group(4, { GroupName: '全所（二期）A&B', GroupType: 3, TopFlag: 1, DisturbFlag: 0 }),
  ])
  // Group 3 is missing although it is pinned: 15 is not in "5,115". Group 4 names no members but
  // is the whole firm's.
  expect(ids(await DB_QueryData_MessageGroup())).toEqual([4, 2, 1])
  expect(ids(await DB_QueryPageData_MessageGroup(2, 2))).toEqual([1])
  // Brackets match in either width. "100%Ok" and "全%" would find something if "%" stood for any
  // text; as an ordinary character it doesn't.
  const found = ['全所（二期）A&B', '所(二期)', '100%Ok', '全%'].map((word) =>
    DB_QueryPageData_MessageGroup(1, 9, word),
  )
  expect((await Promise.all(found)).map(ids)).toEqual([[4], [4], [], []])
  // 2 and 3; the 9 of group 3 is not this person's.
  expect(await DB_Sum_MessageGroup_UnRead()).toBe(5)
  expect([await DB_RecordCount_MessageGroup('%_ok'), await DB_RecordCount_MessageGroup('%k')]).toEqual([1, 0])
  // The target of a private chat ends in the other person's id, that of a group in the GroupId.
  // One that ends in neither finds nothing, rather than everything.
  expect(ids(await DB_QueryData_MessageGroup('', 'PRIVATE', 'F1_12'))).toEqual([1])
  expect(ids(await DB_QueryData_MessageGroup('', 'GROUP', 'F1_2'))).toEqual([2])
  expect(await DB_QueryData_MessageGroup('', 'GROUP', 'F1_')).toEqual([])
  // Without an id it is the firm's own chat. It was given no AddDate and shows the day of its
  // creation and update, with a space for the "T".
  expect(await DB_SingleData_MessageGroup()).toMatchObject({
    GroupId: 4,
    DisturbFlag: 0,
    AddDate: '2026-03-01 08:30:00',
  })

  // The row is replaced, not merged: the 3 unread and the name are gone. A missing DisturbFlag is
  // read as 1, while the 0 given to group 4 stayed 0.
  await DB_InsertData_MessageGroup([group(2, { GroupType: 1, UserIds: '15,25' })])
  expect(await DB_SingleData_MessageGroup(2)).toMatchObject({ UnRead: 0, GroupName: '', DisturbFlag: 1 })

  // Two members of the same name: only the one in the place of id 15 may change. The group's own
  // name stays, whereas that of the private chat 1 follows its members.
  await DB_InsertData_MessageGroup([group(5, { GroupName: '丁', GroupType: 1, UserIds: '25,15', UserNames: '丁,丁' })])
  await DB_UpdateData_MessageGroup_UserNames(15, '丁丁')
  expect(await DB_SingleData_MessageGroup(5)).toMatchObject({ UserNames: '丁,丁丁', GroupName: '丁' })
  expect(await DB_SingleData_MessageGroup(1)).toMatchObject({ UserNames: '丙,丁丁', GroupName: '丙,丁丁' })
  // 15 is the person signed in, so his own name changes as well.
  expect(CC.UserName).toBe('丁丁')
})

test('the messages of a chat are found page by page, and go with it', async () => {
  const message = (MessageID: number, GroupIds: string) => ({
    MessageID,
    GroupIds,
    AddDate: day(MessageID),
    MessageContent: `<b>第${MessageID}条</b>`,
  })
  await DB_InsertData_Message([message(1, '7'), message(2, '3,7'), message(3, '17'), message(4, '7')])
  expect(ids(await DB_QueryPageData_Message(1, 2, '', 7))).toEqual([4, 2])
  expect(await DB_RecordCount_Message('第2', 7)).toBe(1)
  // Newest first the chat holds 4, 2, 1, so message 1 is third and on page 2 of two each. Message
  // 3 belongs to 17 and gets page 0.
  expect(await DB_QueryData_Message_Location(7, 1, 2)).toEqual({ pageIndex: 2 })
  expect(await DB_QueryData_Message_Location(7, 3, 2)).toEqual({ pageIndex: 0 })

  // An id of 0 must delete nothing, in either table.
  await DB_DeleteData_Message(0)
  await DB_DeleteData_MessageGroup(0)
  expect(ids(await DB_QueryData_Message('', 7))).toEqual([4, 2, 1])
  await DB_DeleteData_MessageGroup(7)
  expect(await DB_QueryData_Message('', 7)).toEqual([])
  expect(ids(await DB_QueryData_Message('', 17))).toEqual([3])
})

test('a login from another firm has emptied the store before anything is read', async () => {
  stored.set('EmptyMessages', '1')
  // Asked at the same time, so neither may slip past the emptying; message 3 was still in chat 17
  // until now.
  expect(await Promise.all([DB_QueryData_MessageGroup(), DB_QueryData_Message('', 17)])).toEqual([[], []])
  expect(stored.has('EmptyMessages')).toBe(false)
})

test('a store that fails holds up nobody, and is set up again', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  // Dropped behind the store's back, which still takes its tables for prepared. The count fails,
  // answers 0 and makes the store forget that; the insert then creates the table again.
  db.exec('drop table Message')
  expect(await DB_RecordCount_Message('', 7)).toBe(0)
  await DB_InsertData_Message([{ MessageID: 1, GroupIds: '7', AddDate: day(1) }])
  expect(await DB_RecordCount_Message('', 7)).toBe(1)
})
