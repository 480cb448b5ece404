/*
 * Fetches one file in the background and hands it back as a blob. An order opens a target, on disk
 * or else in memory; `fetchFile` fills it while progress is posted, and the last report carries
 * the file or the failure. The worker then ends itself, so each order needs a worker of its own.
 */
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
  // Below any percentage, so that 0 is told too; after that a percentage is posted only when it
  // changes.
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
  const rest = openInMemory() // what the phone has no room for
  return {
    get size() {
      return disk.getSize() + rest.size
    },
    write(bytes) {
      // The growth of the file shows how much the disk took. With 100 bytes there and 50 to write,
      // a size of 130 afterwards means that 30 fitted, and the last 20 go to memory. From then on
      // the disk gets nothing more, or later bytes would land before those 20.
      const at = disk.getSize()
      try {
        if (!rest.size) disk.write(bytes, { at })
      } catch {} // a full phone refuses all, or takes a part without a word
      const left = bytes.subarray(disk.getSize() - at)
      if (left.length) rest.write(left)
    },
    empty() {
      disk.truncate(0)
      rest.empty()
    },
    async close() {
      disk.close()
      const begun = await file.getFile()
      // The disk holds the beginning and memory the end, so this order makes the file whole.
      return rest.size ? new Blob([begun, await rest.close()]) : begun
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
