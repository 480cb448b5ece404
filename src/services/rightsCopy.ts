/*
 * Keeps a copy of the person's rights in a table on the phone, replaced as a whole at each update
 * and looked up by code.
 */
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Right } from '@/records/AccountService'
import { toText } from '@/rules/values'
import { inStore } from './chat/store'

/** Copies all that the person may do to the phone. Pages ask the server itself. */
export async function UpdateRightsInfo(): Promise<void> {
  const answer = await mySubmit({ url: GetActionUrl('GetUserRightList', 'AccountService'), data: {} })
  // The order matters: the table must exist before it is emptied, and be empty before it is
  // filled. A failed answer leaves the old copy untouched.
  if (answer.ok) await inStore(DB_CreateTable_Rights, DB_DeleteData_Rights, DB_InsertData_Rights(rowsOf(answer)))
}

const DB_CreateTable_Rights = {
  sql: `create table if not exists Rights(id INTEGER PRIMARY KEY AUTOINCREMENT NOT NULL, MenuRightCode VARCHAR(20),
    MenuCode VARCHAR(20), MenuName VARCHAR(50), TypeCode VARCHAR(20), TypeName VARCHAR(50))`,
}
const DB_DeleteData_Rights = { sql: 'delete from Rights' }
const DB_InsertData_Rights = (rights: readonly Right[]) => ({
  sql: 'insert into Rights(MenuRightCode, MenuCode, MenuName, TypeCode, TypeName) values(?, ?, ?, ?, ?)',
  rows: rights.map(({ MenuRightCode, MenuCode, MenuName, TypeCode, TypeName }) =>
    [MenuRightCode, MenuCode, MenuName, TypeCode, TypeName].map(toText),
  ),
})

/**
 * The array of question marks joins with commas: codes 7 and 12 give in (?,?), bound as '7' and
 * '12' because the column holds text.
 */
export const DB_QueryData_Rights = (codes: readonly number[]): Promise<{ [K in keyof Right]: string }[]> =>
  inStore({ sql: `select * from Rights where MenuRightCode in (${codes.map(() => '?')})`, bind: codes.map(String) })
