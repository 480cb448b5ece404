import { whileAway } from '../background'
import { isApi } from '../mode'
import { toPhoto } from './photo'

// Each must follow the user's tap, since browsers open no dialog by themselves. An empty list: the user turned back.

export async function CapturePhoto(): Promise<File[]> {
  const [picture] = await choose({ accept: 'image/*', capture: 'environment' })
  return picture ? [await toPhoto(picture, `${Date.now()}.jpg`)] : [] // some phones call every picture "image.jpg"
}

/** Pictures from the phone's library. */
export async function FromCamera(how: { many?: boolean } = {}): Promise<File[]> {
  const photos: File[] = []
  for (const picture of await choose({ accept: 'image/*', multiple: how.many })) photos.push(await toPhoto(picture))
  return photos
}

/** Any files of the phone. */
export const LocalFile = () => choose({ multiple: true })

async function choose(how: Partial<Pick<HTMLInputElement, 'accept' | 'capture' | 'multiple'>>): Promise<File[]> {
  if (!isApi) return []
  const chooser = Object.assign(document.createElement('input'), { type: 'file', hidden: true }, how)
  document.body.append(chooser) // Safari forgets one that stands nowhere
  const closed = new Promise((close) => {
    chooser.onchange = close
    chooser.oncancel = close
  })
  chooser.click()
  await whileAway(closed)
  chooser.remove()
  return [...(chooser.files ?? [])]
}
