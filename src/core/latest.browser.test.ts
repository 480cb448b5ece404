/*
 * Drives `latest` with answers that are released by hand, so that the test decides which question
 * is still running.
 */
import { expect, test } from 'vitest'
import { latest } from './latest'

test('a quiet question gives way to all others, also to one of the same moment', async () => {
  const answers = new Map<string, () => void>()
  const ask = latest((question: string) => new Promise<string>((done) => answers.set(question, () => done(question))))
  const first = ask('first')
  expect(await ask.quietly('quiet')).toBeUndefined()
  answers.get('first')!()
  expect(await first).toBe('first')

  const quiet = ask.quietly('quiet')
  // This one tick lets the quiet question pass its `await` before `second` raises `last`;
  // otherwise it would be dropped unasked.
  await Promise.resolve()
  const second = ask('second')
  await expect.poll(() => [...answers.keys()]).toEqual(['first', 'quiet', 'second'])
  for (const answer of answers.values()) answer()
  expect([await quiet, await second]).toEqual([undefined, 'second'])
})
