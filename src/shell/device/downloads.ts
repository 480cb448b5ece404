import { store } from '../store'
import type { Order, Report } from './download.worker'

/**
 * Fetches a file into the download folder, beside the page, which stays free; nothing when that failed.
 * One that broke off earlier goes on where it stopped. `unanswered` hears that the address has said nothing at all.
 */
export async function download(
  url: string,
  name: string,
  tell: (percent: number) => void,
  unanswered?: () => void,
): Promise<Blob | undefined> {
  const before = readList()[url]
  const isBegun = before && !before.isWhole && !running.has(before.path)
  if (!isBegun) await removeDownload(url)
  const order: Order = isBegun ? { url, ...before } : { url, path: nextName() + getEnding(name) }

  running.add(order.path)
  /** Unless the folder was emptied meanwhile. */
  const note = (state: Partial<Kept>) => running.has(order.path) && keep(url, { name, path: order.path, ...state })
  const worker = new Worker(new URL('./download.worker.ts', import.meta.url), { type: 'module' })
  const file = await new Promise<Blob | undefined>((end) => {
    worker.onerror = () => end(undefined)
    worker.onmessage = ({ data }: MessageEvent<Report>) => {
      if ('percent' in data) tell(data.percent)
      else if ('mark' in data) note({ mark: data.mark })
      else if ('isUnanswered' in data) unanswered?.()
      else end('file' in data ? data.file : undefined)
    }
    worker.postMessage(order)
  })
  if (file instanceof File) note({ isWhole: true }) // else some of it is only in memory
  if (running.delete(order.path)) return file
  await (await openFolder())?.removeEntry(order.path).catch(() => {})
}

/** The whole files in the folder with the time they were fetched, the newest first. */
export const listDownloads = () =>
  Object.values(readList())
    .flatMap((file) => (file?.isWhole ? { ...file, at: new Date(Number.parseInt(file.path, 10)) } : []))
    .sort((one, other) => Number(other.at) - Number(one.at))

/** Nothing when the phone has cleared it away. */
export async function readDownload({ path }: Kept): Promise<Blob | undefined> {
  const file = await (await openFolder())?.getFileHandle(path).catch(() => undefined)
  return file?.getFile()
}

/** A file of the download folder as text; nothing when it is empty or isn't there. */
export const ReadFile = async (path: string) => (await (await readDownload({ name: path, path }))?.text()) || undefined

/** Writes a text into the download folder; nobody is told whether the phone took it. */
export async function WriteFile(path: string, text: string): Promise<void> {
  try {
    const folder = await (await navigator.storage.getDirectory()).getDirectoryHandle('download', { create: true })
    const file = await (await folder.getFileHandle(path, { create: true })).createWritable()
    await file.write(text)
    await file.close()
  } catch {}
}

/** Deletes what was downloaded from the address. */
export async function removeDownload(url: string): Promise<void> {
  const path = readList()[url]?.path
  if (!path) return
  keep(url, undefined)
  await (await openFolder())?.removeEntry(path).catch(() => {})
}

/** Empties the download folder. A file that is still being written can't be deleted: it goes at its end. */
export async function removeDownloads(): Promise<void> {
  store.remove(LIST)
  running.clear()
  const folder = await openFolder()
  const paths: string[] = []
  for await (const path of folder?.keys() ?? []) paths.push(path)
  await Promise.all(paths.map((path) => folder?.removeEntry(path).catch(() => {})))
}

/** How many bytes the download folder takes. */
export async function sizeOfDownloads(): Promise<number> {
  const folder = await openFolder()
  let size = 0
  for await (const file of folder?.values() ?? [])
    if (file instanceof FileSystemFileHandle) size += (await file.getFile()).size
  return size
}

/** Nothing before the first download, or where the phone has no such place. */
async function openFolder() {
  const root = await navigator.storage?.getDirectory().catch(() => undefined)
  return root?.getDirectoryHandle('download').catch(() => undefined)
}

/** What is in the folder, by the address that it came from. */
export interface Kept {
  /** As the user knows it. */
  name: string
  path: string
  /** What the file is known by while it isn't whole. */
  mark?: string
  isWhole?: true
}
const LIST = 'Downloads'
const readList = (): Record<string, Kept | undefined> => JSON.parse(store.get(LIST) ?? '{}')
const keep = (url: string, file: Kept | undefined) => store.set(LIST, JSON.stringify({ ...readList(), [url]: file }))
const running = new Set<string>()

/** With its dot, in lower case; empty for a name without one. */
export const getEnding = (name: string) => /\.[^.]*$/.exec(name.toLowerCase())?.[0] ?? ''

let last = 0
/** The time, but never the same twice. */
const nextName = () => {
  last = Math.max(Date.now(), last + 1)
  return `${last}`
}
