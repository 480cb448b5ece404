import { CC } from '@/core/context'
import type { ChatGroupInfo } from '@/records/chats'
import { PAIR, pairOf, StrOut } from '@/rules/chat'
import { fromMarkup } from '@/rules/markup'
import { toText } from '@/rules/values'
import { contains, dropTable, holds, inStore, type MessageGroup, replaceRows, toPattern } from './store'

/** The chats on this phone, as far as the signed-in person may see them: his own, and the firm's. */
const VISIBLE = `(GroupType = 3 or ${holds('UserIds')})`
const ORDER = 'order by TopFlag desc, AddDate desc'

/** Finds one chat by its target, the firm's id with "_" and the id of the other person or the group; or all of them. */
export function DB_QueryData_MessageGroup(keyword = '', conversationType = '', targetId = ''): Promise<MessageGroup[]> {
  const target = Number.parseInt(targetId.replace(`${CC.CorpID}_`, ''), 10)
  const pair = pairOf(CC.UserID, target)
  const [which, ...wanted] =
    conversationType === 'PRIVATE'
      ? ['and GroupType = 0 and UserIds = ?', pair]
      : conversationType
        ? ['and GroupId = ?', target]
        : ['']
  return inStore({
    sql: `select * from MessageGroup where ${VISIBLE} and ${contains('GroupName')} ${which} ${ORDER}`,
    bind: [CC.UserID, toPattern(keyword), ...wanted],
  })
}

/** A page of the chats, from 1. */
export const DB_QueryPageData_MessageGroup = (p: number, s: number, keyword = ''): Promise<MessageGroup[]> =>
  inStore({
    sql: `select * from MessageGroup where ${VISIBLE} and ${contains('GroupName')} ${ORDER} limit ? offset ?`,
    bind: [CC.UserID, StrOut(toPattern(keyword)), s, (p - 1) * s],
  })

export async function DB_RecordCount_MessageGroup(keyword = ''): Promise<number> {
  const [row] = await inStore<{ count: number }>({
    sql: `select count(*) count from MessageGroup where ${VISIBLE} and ${contains('GroupName')}`,
    bind: [CC.UserID, toPattern(keyword)],
  })
  return row?.count ?? 0
}

export async function DB_Sum_MessageGroup_UnRead(): Promise<number> {
  const [row] = await inStore<{ sum: number | null }>({
    sql: `select sum(UnRead) sum from MessageGroup where ${VISIBLE}`,
    bind: [CC.UserID],
  })
  return row?.sum ?? 0
}

/** The chat with the id, or the firm's own without one. */
export async function DB_SingleData_MessageGroup(groupId = 0): Promise<MessageGroup | undefined> {
  const [group] = await inStore<MessageGroup>(
    groupId > 0
      ? { sql: 'select * from MessageGroup where GroupId = ?', bind: [groupId] }
      : { sql: 'select * from MessageGroup where GroupType = 3 limit 1' },
  )
  return group
}

/** What the server's record may lack has its default. */
export const DB_InsertData_MessageGroup = (groups: readonly (ChatGroupInfo | MessageGroup)[]) =>
  replaceRows(
    'MessageGroup',
    groups.map((group) => ({
      ...group,
      DisturbFlag: group.DisturbFlag ?? 1,
      AddDate: group.AddDate || group.CreateDate,
      Title: fromMarkup(toText(group.Title)),
      MessageContent: fromMarkup(toText(group.MessageContent)),
    })),
  )

export const DB_UpdateData_MessageGroup_UnRead = (groupId: number, unread = 0) =>
  inStore({ sql: 'update MessageGroup set UnRead = ? where GroupId = ?', bind: [unread, groupId] })

export const DB_UpdateData_MessageGroup_AlertFlag = (groupId: number, alertFlag = 0) =>
  inStore({ sql: 'update MessageGroup set AlertFlag = ? where GroupId = ?', bind: [alertFlag, groupId] })

/** Deletes the chat with its messages; all chats and messages only when it is called with nothing at all. */
export const DB_DeleteData_MessageGroup = (...[groupId]: [] | [groupId: number]) =>
  groupId === undefined
    ? inStore({ sql: 'delete from MessageGroup' }, { sql: 'delete from Message' })
    : inStore(
        { sql: 'delete from MessageGroup where GroupId = ?', bind: [groupId] },
        { sql: `delete from Message where ${holds('GroupIds')}`, bind: [groupId] },
      )

export const DB_DropTable_MessageGroup = () => dropTable('MessageGroup')

/** Gives a person his new name in every chat that he is in. A namesake keeps his, and so does a group. */
export async function DB_UpdateData_MessageGroup_UserNames(userId: number, userName: string): Promise<void> {
  if (userId === CC.UserID) CC.UserName = userName
  const groups = await inStore<MessageGroup>({
    sql: `select * from MessageGroup where ${holds('UserIds')}`,
    bind: [userId],
  })
  const rows = groups.map(({ GroupId, GroupType, GroupName, UserIds, UserNames }) => {
    const own = UserIds.split(',').indexOf(`${userId}`)
    const rename = (names: string) =>
      names
        .split(',')
        .map((name, place) => (place === own ? userName : name))
        .join()
    return [rename(UserNames), GroupType === PAIR ? rename(GroupName) : GroupName, GroupId]
  })
  await inStore({ sql: 'update MessageGroup set UserNames = ?, GroupName = ? where GroupId = ?', rows })
}
