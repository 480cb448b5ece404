/*
 * Runs the downloads against the browser's real private file system, with blob addresses in place
 * of a server. The tests share one folder and one list, which outlive each of them, so leftovers
 * are cleared where they would disturb the counts. What the module lists is compared with what
 * really lies in the folder.
 */
import { expect, test } from 'vitest'
import { cdp } from 'vitest/browser'
import {
  download,
  listDownloads,
  ReadFile,
  readDownload,
  removeDownload,
  removeDownloads,
  WriteFile,
} from './downloads'

const ignore = () => {}
/**
 * Looks past the module at the folder itself, and creates it if need be, so that a missing folder
 * counts as an empty one.
 */
const listFolder = async () => {
  const folder = await (await navigator.storage.getDirectory()).getDirectoryHandle('download', { create: true })
  const names: string[] = []
  for await (const name of folder.keys()) names.push(name)
  return names
}

test('downloads lie in a folder of their own until they are deleted', async () => {
  await removeDownloads()
  const [one, other] = ['甲', '乙'].map((text) => URL.createObjectURL(new Blob([text])))
  const files = await Promise.all([one!, one!, other!].map((address) => download(address, '证据.pdf', ignore)))
  expect(await Promise.all(files.map((file) => file?.text()))).toEqual(['甲', '甲', '乙'])
  // Three downloads at once make three files under numbers of their own, although two share an
  // address and all share a name.
  expect(await listFolder()).toEqual(Array(3).fill(expect.stringMatching(/^\d+\.pdf$/)))

  await removeDownload(other!)
  expect(await listFolder()).toHaveLength(2)
  // Two files are left, both from the first address, yet the list has a single entry for them.
  const [kept, ...others] = listDownloads()
  expect([kept?.name, await (await readDownload(kept!))?.text(), others.length]).toEqual(['证据.pdf', '甲', 0])
  await WriteFile('笔记.txt', '丙')
  expect([await ReadFile('笔记.txt'), await ReadFile('none.txt')]).toEqual(['丙', undefined])
  await removeDownloads()
  expect(await listFolder()).toEqual([])
})

test('clearing takes every file, and one that is still coming at its end', async () => {
  const address = URL.createObjectURL(new Blob(['甲']))
  await download(address, '证据.pdf', ignore)
  // Each of these characters takes three bytes in UTF-8, so 6 MB are under way when the first
  // progress starts the clearing.
  const slow = URL.createObjectURL(new Blob(['乙'.repeat(2_000_000)]))
  let clearing: Promise<void> | undefined
  const file = await download(slow, '录像.mp4', () => {
    clearing ??= removeDownloads()
  })
  await clearing
  expect([file, listDownloads(), await listFolder()]).toEqual([undefined, [], []])
})

test('a file for which the phone has no room comes whole, but is not listed as kept', async () => {
  await removeDownloads()
  const { origin } = location
  await cdp().send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 1_000_000 })
  const film = new Blob(['乙'.repeat(1_000_000)])
  const file = await download(URL.createObjectURL(film), '录像.mp4', ignore)
  // Without a size the override is lifted, so that the tests that follow have their usual room.
  await cdp().send('Storage.overrideQuotaForOrigin', { origin })
  // Compared beforehand, so that a failure doesn't print a million characters.
  expect((await file?.text()) === (await film.text())).toBe(true)
  expect(listDownloads()).toEqual([])
})
