import type { Database, SqlValue } from '@sqlite.org/sqlite-wasm'

/** One statement. With `rows` it runs once for each of them. */
export interface Step {
  sql: string
  bind?: SqlValue[]
  rows?: SqlValue[][]
}
export type Row = Record<string, SqlValue>

/** Runs the steps in one transaction. Values are always bound, never written into the text. */
export const run = (db: Database, steps: Step[]): Row[][] =>
  db.transaction(() =>
    steps.map(({ sql, bind, rows }) => {
      if (!rows) return db.exec({ sql, bind, rowMode: 'object', returnValue: 'resultRows' })
      const statement = db.prepare(sql)
      try {
        for (const row of rows) statement.bind(row).stepReset()
      } finally {
        statement.finalize()
      }
      return []
    }),
  )
