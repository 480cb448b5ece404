/*
 * Runs `fetchFile` against a real server on this machine that cuts its first answer short, and
 * against a file that has changed or is gone. The server notes the Range header of each request in
 * `asked`, and the target gathers the bytes in memory, so that both what was asked for and what
 * arrived can be compared.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, expect, test } from 'vitest'
import { fetchFile } from './fetchFile'

const text = '甲方与乙方约定如下：'.repeat(50_000)
const bytes = new TextEncoder().encode(text)
const asked: (string | undefined)[] = []

/** Breaks off in the middle, as a phone in a lift does, until `/whole` is asked. */
const server = createServer(({ url, headers: { range } }, answer) => {
  asked.push(range)
  const from = Number(/bytes=(\d+)/.exec(range ?? '')?.[1] ?? 0)
  if (url === '/gone') return answer.writeHead(404).end()
  // The length is that of the rest: from 400000 on it is 1100000 bytes, to which `fetchFile` adds
  // the 400000 again and so finds the same mark.
  answer.writeHead(from ? 206 : 200, {
    'Content-Length': bytes.length - from,
    'Last-Modified': url === '/new' ? 'now' : 'then',
  })
  if (from || url === '/new') answer.end(bytes.subarray(from))
  else answer.write(bytes.subarray(0, 400_000), () => setTimeout(() => answer.destroy(), 50))
})
await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready))
afterAll(() => server.close())
const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`

function openTarget(start = '') {
  let parts = [Buffer.from(start)]
  return {
    get size() {
      return parts.reduce((size, part) => size + part.length, 0)
    },
    write: (part: Uint8Array<ArrayBuffer>) => void parts.push(Buffer.from(part)),
    empty: () => {
      parts = []
    },
    // Joined before it is decoded: a sign of the text takes three bytes, so the break after 400000
    // falls inside one.
    read: () => Buffer.concat(parts).toString(),
  }
}

test('goes on where the network broke off', async () => {
  const target = openTarget()
  const percents: number[] = []
  const isWhole = await fetchFile(
    { url: `${address}/file` },
    target,
    (told) => 'percent' in told && percents.push(told.percent),
  )
  expect(isWhole).toBe(true)
  expect(target.read() === text).toBe(true)
  expect(asked.splice(0)).toEqual([undefined, 'bytes=400000-'])
  expect(percents).toEqual(percents.toSorted((one, other) => one - other))
  expect(percents.at(-1)).toBe(100)
})

test.each([
  ['a file that has changed since begins anew', '/new', true, text],
  ['a file that is gone has failed', '/gone', false, '旧'],
])('%s', async (_, path, isWhole, content) => {
  const target = openTarget('旧')
  // For `/new` the 206 says "now" instead: the target is emptied and the next round asks without a
  // Range. The 404 ends it at once and leaves the target as it was.
  const mark = `${bytes.length} then`
  expect(await fetchFile({ url: address + path, mark }, target, () => {})).toBe(isWhole)
  expect(target.read() === content).toBe(true)
})
