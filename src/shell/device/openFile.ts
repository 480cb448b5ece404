import { whileAway } from '../background'
import { ImageBrowser } from './photoViewer'

/** What a browser shows by itself and without running it; all else is handed to the phone, which picks the app. */
const VIEWED: Record<string, string> = {
  txt: 'text/plain',
  pdf: 'application/pdf',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  bmp: 'image/bmp',
  mp3: 'audio/mpeg',
  mp4: 'video/mp4',
}

export function openFile(file: Blob, name: string) {
  const type = VIEWED[name.split('.').at(-1)!.toLowerCase()]
  const address = URL.createObjectURL(new File([file], name, { type: type ?? 'application/octet-stream' }))
  if (type?.startsWith('image/')) ImageBrowser([address])
  else if (type && window.open(address))
    whileAway(untilSeen()) // refused once the tap is too long ago
  else save(address, name)
}

/** Hands a file to the phone under its name. */
export const handOver = (file: File) => save(URL.createObjectURL(file), file.name)

function save(address: string, name: string) {
  Object.assign(document.createElement('a'), { href: address, download: name }).click()
  setTimeout(() => URL.revokeObjectURL(address), 60_000)
}

const untilSeen = () =>
  new Promise<void>((seen) => {
    const look = () => {
      if (document.visibilityState === 'hidden') return
      document.removeEventListener('visibilitychange', look)
      seen()
    }
    document.addEventListener('visibilitychange', look)
  })
