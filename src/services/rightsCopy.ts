import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Right } from '@/records/AccountService'
import { toText } from '@/rules/values'
import { inStore } from './chat/store'

const CREATE = `create table if not exists Rights(id INTEGER PRIMARY KEY AUTOINCREMENT NOT NULL, MenuRightCode VARCHAR(20),
  MenuCode VARCHAR(20), MenuName VARCHAR(50), TypeCode VARCHAR(20), TypeName VARCHAR(50))`

/** Copies all that the person may do to the phone. Pages ask the server itself. */
export async function UpdateRightsInfo(): Promise<void> {
  const answer = await mySubmit({ url: GetActionUrl('GetUserRightList', 'AccountService'), data: {} })
  if (!answer.ok) return
  await inStore(
    { sql: CREATE },
    { sql: 'delete from Rights' },
    {
      sql: 'insert into Rights(MenuRightCode, MenuCode, MenuName, TypeCode, TypeName) values(?, ?, ?, ?, ?)',
      rows: rowsOf(answer).map(({ MenuRightCode, MenuCode, MenuName, TypeCode, TypeName }) =>
        [MenuRightCode, MenuCode, MenuName, TypeCode, TypeName].map(toText),
      ),
    },
  )
}

export const DB_QueryData_Rights = (codes: readonly number[]): Promise<{ [K in keyof Right]: string }[]> =>
  inStore({ sql: `select * from Rights where MenuRightCode in (${codes.map(() => '?')})`, bind: codes.map(String) })
