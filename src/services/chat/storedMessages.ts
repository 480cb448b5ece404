import type { ChatRow } from '@/records/chats'
import type { Code } from '@/records/rows'
import { contains, dropTable, holds, inStore, type Message, replaceRows, toPattern } from './store'

const OF_GROUP = `${holds('GroupIds')} and ${contains('MessageContent')}`

/** A page of a chat's messages, from 1, the newest first. */
export const DB_QueryPageData_Message = (p: number, s: number, keyword: string, groupId: Code): Promise<Message[]> =>
  inStore({
    sql: `select * from Message where ${OF_GROUP} order by AddDate desc, MessageID desc limit ? offset ?`,
    bind: [groupId, toPattern(keyword), s, (p - 1) * s],
  })

/** All of them. */
export const DB_QueryData_Message = (keyword: string, groupId: Code) =>
  DB_QueryPageData_Message(1, -1, keyword, groupId)

export async function DB_RecordCount_Message(keyword: string, groupId: Code): Promise<number> {
  const [row] = await inStore<{ count: number }>({
    sql: `select count(*) count from Message where ${OF_GROUP}`,
    bind: [groupId, toPattern(keyword)],
  })
  return row?.count ?? 0
}

/** The page, from 1, on which a message of the chat stands; 0 when it isn't there. */
export async function DB_QueryData_Message_Location(groupId: Code, messageId: number, pageSize: number) {
  const messages = await DB_QueryData_Message('', groupId)
  const place = messages.findIndex(({ MessageID }) => MessageID === messageId)
  return { pageIndex: Math.floor(place / pageSize) + 1 }
}

export async function DB_SingleData_Message(messageId: number): Promise<Message | undefined> {
  const [message] = await inStore<Message>({ sql: 'select * from Message where MessageID = ?', bind: [messageId] })
  return message
}

/** What the server's record may lack has its default; texts keep their markup. */
export const DB_InsertData_Message = (messages: readonly ChatRow[]) => replaceRows('Message', messages)

export const DB_UpdateData_MessageState = (messageId: number, state = 0) =>
  inStore({ sql: 'update Message set MessageState = ? where MessageID = ?', bind: [state, messageId] })

/** A message that is being sent has got further: its file is uploaded, or the server has given it an id. */
export const advanceMessage = (messageId: number, { MessageID, FileIds, FileNames, FileUrls }: Message) =>
  inStore({
    sql: 'update or replace Message set MessageID = ?, FileIds = ?, FileNames = ?, FileUrls = ? where MessageID = ?',
    bind: [MessageID, FileIds, FileNames, FileUrls, messageId],
  })

export const moveMessages = (from: Code, to: Code) =>
  inStore({ sql: 'update Message set GroupIds = ? where GroupIds = ?', bind: [`${to}`, from] })

/** Deletes the message; all of them only when it is called with nothing at all. */
export const DB_DeleteData_Message = (...[messageId]: [] | [messageId: number]) =>
  messageId === undefined
    ? inStore({ sql: 'delete from Message' })
    : inStore({ sql: 'delete from Message where MessageID = ?', bind: [messageId] })

export const DB_DropTable_Message = () => dropTable('Message')
