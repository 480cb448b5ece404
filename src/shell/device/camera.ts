import { whileAway } from '../background'
import { isApi } from '../mode'

// Each must follow the user's tap, since browsers open no dialog by themselves. An empty list: the user turned back.
// Pictures come as the phone has them: `toPhoto` takes a while, and belongs to what is done with them.

export async function CapturePhoto(): Promise<File[]> {
  const pictures = await choose({ accept: 'image/*', capture: 'environment' })
  return pictures.map(nameByTime)
}
/** Some phones call every picture "image.jpg". */
const nameByTime = (picture: File) =>
  new File([picture], picture.name.replace(/^[^.]*/, `${Date.now()}`), { type: picture.type })

/** Pictures from the phone's library. */
export const FromCamera = (how: { many?: boolean } = {}) => choose({ accept: 'image/*', multiple: how.many })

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
  // Chrome tells of a dialog that was put away only since version 113; but below an open one nobody touches the page.
  // Until it has come, a touch is only an impatient one.
  const hasCome = new Promise((come) => setTimeout(come, 3000))
  const touched = hasCome.then(
    () => new Promise((touch) => addEventListener('pointerdown', touch, { once: true, capture: true })),
  )
  whileAway(Promise.race([closed, touched]))
  await closed
  chooser.remove()
  return [...(chooser.files ?? [])]
}
