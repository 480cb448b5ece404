import { ask } from '@/shell/device/database'
import type { Step } from '@/shell/device/sql'
import { isApi } from '@/shell/mode'
import { store } from '@/shell/store'

/** The phone's own copy of the chats: the columns of both tables and their types. */
const TABLES = {
  MessageGroup: {
    GroupId: 'FLOAT PRIMARY KEY',
    /** In a private chat both names, joined by a comma. */
    GroupName: 'VARCHAR(500)',
    /** 0: two people alone; 3: everybody in the firm. */
    GroupType: 'INT',
    GroupPhoto: 'VARCHAR(500)',
    /** Joined by commas; in a private chat the smaller one first. Names and types follow the same order. */
    UserIds: 'VARCHAR(65532)',
    UserNames: 'VARCHAR(65532)',
    TopFlag: 'INT',
    /** 0: no alerts. */
    DisturbFlag: 'INT',
    AlertFlag: 'INT',
    DelFlag: 'INT',
    AddPsnID: 'INT',
    CreateDate: 'DATETIME',
    UpdateDate: 'DATETIME',
    /** The last message, without its markup. */
    Title: 'VARCHAR(500)',
    MessageContent: 'VARCHAR(65532)',
    PersonID: 'INT',
    PersonName: 'VARCHAR(50)',
    AddDate: 'DATETIME',
    UnRead: 'INT',
    UserTypes: 'VARCHAR(65532)',
    /** The record that the chat belongs to. */
    RelationId: 'INT',
    RelationTable: 'VARCHAR(50)',
    UpdatePsnID: 'INT',
  },
  Message: {
    MessageID: 'FLOAT PRIMARY KEY',
    Title: 'VARCHAR(500)',
    MessageContent: 'VARCHAR(65532)',
    PersonID: 'INT',
    PersonName: 'VARCHAR(50)',
    AddDate: 'DATETIME',
    MessageType: 'INT',
    /** 0: sent; 1: on its way; 4: failed. */
    MessageState: 'INT',
    DelFlag: 'INT',
    /** Joined by "|", and so are names and addresses, in the same order. */
    FileIds: 'VARCHAR(1000)',
    FileNames: 'VARCHAR(1000)',
    FileUrls: 'VARCHAR(1000)',
    RelationId: 'INT',
    RelationTable: 'VARCHAR(50)',
    RelationStatus: 'INT',
    SendType: 'INT',
    /** The groups that it was sent to, joined by commas. */
    GroupIds: 'VARCHAR(65532)',
  },
} as const

type Columns = Record<string, string>
type RowOf<C extends Columns> = {
  -readonly [K in keyof C]: C[K] extends `${'INT' | 'FLOAT'}${string}` ? number : string
}
type Tables = typeof TABLES
export type MessageGroup = RowOf<Tables['MessageGroup']>
export type Message = RowOf<Tables['Message']>

/** Carries out the steps together and answers with the rows of the first; with none where the store has failed. */
export async function inStore<Row>(...steps: Step[]): Promise<Row[]> {
  if (!isApi) return []
  try {
    await open()
    const [rows] = await ask(...steps)
    return rows as Row[]
  } catch (error) {
    console.error(error)
    opening = undefined // the next question starts from the tables again
    return []
  }
}

/** Whether there is a store: a page at its own address has none, and its code may not have come. */
export const hasStore = async () => (await inStore({ sql: 'select 1' })).length > 0

/** Writes whole rows: one with the same key is replaced, not merged. */
export function replaceRows(table: keyof Tables, records: readonly object[]) {
  const names = Object.keys(TABLES[table])
  return inStore({
    sql: `replace into ${table}(${names}) values(${names.map(() => '?')})`,
    rows: records.map((record) => Object.values<string | number>(toRow(table, record))).filter(([key]) => key),
  })
}
export async function dropTable(table: keyof Tables) {
  await inStore({ sql: `drop table ${table}` })
  opening = undefined
}

/** A record as it is stored: codes are numbers, and what it lacks is 0 or an empty text. */
export const toRow = <T extends keyof Tables>(table: T, record: object) =>
  Object.fromEntries(
    Object.entries<string>(TABLES[table]).map(([name, type]) => [name, toValue(Reflect.get(record, name), type)]),
  ) as RowOf<Tables[T]>

/** The server's dates may have a "T" between day and time; without it they sort as texts. */
function toValue(value: unknown, type: string): string | number {
  if (/^(INT|FLOAT)/.test(type)) return Number(value) || 0
  const text = String(value ?? '')
  return type === 'DATETIME' ? text.replace('T', ' ') : text
}

/** Whether a list of ids, joined by commas, holds the bound one: 5 is not in "15,25". */
export const holds = (list: string) => `instr(',' || ${list} || ',', ',' || ? || ',')`
/** Whether a text contains the bound keyword, as `toPattern` has written it. */
export const contains = (column: string) => `ifnull(${column}, '') like ? escape '\\'`
/** "%" and "_" in a keyword are ordinary characters. */
export const toPattern = (keyword = '') => `%${keyword.replace(/[\\%_]/g, '\\$&')}%`

let opening: Promise<void> | undefined

/** Before anything else the tables are there and up to date, and empty after a login from another firm. */
async function open() {
  opening ??= prepare()
  await opening
  if (!store.get('EmptyMessages')) return
  await ask({ sql: 'delete from MessageGroup' }, { sql: 'delete from Message' })
  store.remove('EmptyMessages')
}

async function prepare() {
  await ask(...Object.entries(TABLES).map(create))
  const [columns] = await ask({ sql: "select name from pragma_table_info('MessageGroup')" })
  const has = new Set(columns?.map(({ name }) => name))
  const missing = ADDED_LATER.filter(({ name }) => !has.has(name))
  const steps = missing.flatMap(({ name, fill }) => [
    `alter table MessageGroup add ${name} ${TABLES.MessageGroup[name]}`,
    ...fill,
  ])
  if (steps.length) await ask(...steps.map((sql) => ({ sql })))
}
const create = ([table, columns]: [string, Columns]) => ({
  sql: `create table if not exists ${table}(${Object.entries(columns).map((column) => column.join(' '))})`,
})

/** Columns that the first phones didn't have, and what stands in them for older rows. */
const ADDED_LATER = [
  { name: 'RelationId', fill: [] },
  { name: 'RelationTable', fill: [] },
  { name: 'UpdatePsnID', fill: ['update MessageGroup set UpdatePsnID = AddPsnID'] },
  {
    name: 'UserTypes', // a 0 for each member
    fill: [
      `update MessageGroup set UserTypes = case UserIds when '' then '' else
        substr(replace(hex(zeroblob(1 + length(UserIds) - length(replace(UserIds, ',', '')))), '00', ',0'), 2) end`,
    ],
  },
] as const
