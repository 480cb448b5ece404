import { expect, test } from 'vitest'

let tabs = 0
/** A database client as another tab, or the next start of the app, would have it. */
async function openTab() {
  const { ask }: typeof import('./database') = await import(/* @vite-ignore */ `./database.ts?tab=${++tabs}`)
  return ask
}

test('what one tab has written is there for another, and at the next start', async () => {
  const [one, other] = [await openTab(), await openTab()]
  await one({ sql: 'drop table if exists Note' }, { sql: 'create table Note(id integer primary key, text)' })

  await Promise.all(
    [one, other].map((ask, tab) =>
      ask({ sql: 'insert into Note(text) values(?)', rows: [[`甲${tab}`], [`乙${tab}`]] }),
    ),
  )
  await expect(
    other({ sql: 'insert into Note(id, text) values(9, ?)', bind: ["'); --"] }, { sql: 'select * from Nowhere' }),
  ).rejects.toThrow('Nowhere')

  const later = await openTab()
  const [rows] = await later({ sql: 'select text from Note order by text' })
  expect(rows?.map((row) => row.text)).toEqual(['乙0', '乙1', '甲0', '甲1'])
}, 60_000) // the engine is loaded three times
