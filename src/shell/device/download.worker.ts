import { fetchFile, type Progress, type Target } from './fetchFile'

export interface Order {
  url: string
  /** Its name in the download folder. */
  path: string
  /** What the file was known by when an earlier download of it broke off. */
  mark?: string
}
export type Report = Progress | { file: Blob } | { failed: true }

const post = (report: Report) => postMessage(report)

addEventListener('message', async ({ data: order }: MessageEvent<Order>) => {
  const target = await openOnDisk(order.path).catch(openInMemory)
  let told = -1
  const isWhole = await fetchFile(order, target, (progress) => {
    if ('percent' in progress && progress.percent === told) return
    if ('percent' in progress) told = progress.percent
    post(progress)
  })
  const file = await target.close()
  post(isWhole ? { file } : { failed: true })
  close()
})

interface Closing extends Target {
  close(): Promise<Blob>
}

async function openOnDisk(path: string): Promise<Closing> {
  const root = await navigator.storage.getDirectory()
  const folder = await root.getDirectoryHandle('download', { create: true })
  const file = await folder.getFileHandle(path, { create: true })
  const disk = await file.createSyncAccessHandle()
  return {
    get size() {
      return disk.getSize()
    },
    write: (bytes) => void disk.write(bytes, { at: disk.getSize() }),
    empty: () => disk.truncate(0),
    async close() {
      disk.close()
      return file.getFile()
    },
  }
}

function openInMemory(): Closing {
  let parts: Blob[] = []
  return {
    get size() {
      return parts.reduce((size, part) => size + part.size, 0)
    },
    write: (bytes) => void parts.push(new Blob([bytes])),
    empty: () => {
      parts = []
    },
    close: async () => new Blob(parts),
  }
}
