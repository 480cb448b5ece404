/*
 * Tries the picture tools in a real browser: cutting a square out of a picture, turning a file
 * into a JPEG, and closing the viewer by a way back. The crop is judged by the colours in its
 * corners, since a two-coloured picture shows there how it was moved or turned.
 */
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { createApp, ref } from 'vue'
import { addLayer } from '../back'
import { PictureCrop } from './PictureCrop'
import { toPhoto } from './photo'
import { ImageBrowser } from './photoViewer'

/** Red on the left, blue on the right, twice as wide as high. */
async function paint() {
  const canvas = new OffscreenCanvas(400, 200)
  const pen = canvas.getContext('2d')!
  pen.fillStyle = 'red'
  pen.fillRect(0, 0, 200, 200)
  pen.fillStyle = 'blue'
  pen.fillRect(200, 0, 200, 200)
  return createImageBitmap(canvas)
}

test('the frame is always filled: by what was moved, zoomed and turned into it', async () => {
  const crop = ref<{ turn(): void; crop(width: number): Promise<Blob> }>()
  const picture = await paint()
  createApp(() => <PictureCrop ref={crop} picture={picture} />).mount(
    document.body.appendChild(document.createElement('div')),
  )
  const stage = document.querySelector('canvas')!
  stage.setPointerCapture = () => {} // only real fingers can be captured
  const touch = (type: string, pointerId: number, clientX: number) =>
    stage.dispatchEvent(new PointerEvent(`pointer${type}`, { pointerId, clientX, clientY: 100 }))

  /** The colours in the frame's corners: top left, top right, bottom left, bottom right. */
  async function look() {
    const cut = await createImageBitmap(await crop.value!.crop(100))
    const pen = new OffscreenCanvas(100, 100).getContext('2d')!
    pen.drawImage(cut, 0, 0)
    return [
      [2, 2],
      [97, 2],
      [2, 97],
      [97, 97],
    ].map(([x, y]) => {
      const [red, green, blue] = pen.getImageData(x!, y!, 1, 1).data
      // The limits are loose, so a slightly altered red or blue still counts; a mixed colour comes
      // out as its numbers, which a failing test then shows.
      return red! > 200 && green! < 60 ? 'red' : blue! > 200 && green! < 60 ? 'blue' : `${red} ${green} ${blue}`
    })
  }

  expect(await look()).toEqual(['red', 'blue', 'red', 'blue'])
  crop.value!.turn()
  // A quarter turn clockwise brings the left side to the top. The three turns after it complete
  // the circle, so the moves below start from an upright picture.
  expect(await look()).toEqual(['red', 'red', 'blue', 'blue'])
  for (const _ of [1, 2, 3]) crop.value!.turn()

  touch('down', 1, 100)
  touch('move', 1, 5000)
  expect(await look()).toEqual(['red', 'red', 'red', 'red'])
  // The first finger is at 5000, so the second one's move from 200 to 1200 brings them from 4800
  // to 3800 apart. Such a pinch makes a picture smaller, yet no corner may become empty. Once the
  // first is lifted, the second drags alone.
  touch('down', 2, 200)
  touch('move', 2, 1200)
  expect(await look()).toEqual(['red', 'red', 'red', 'red'])
  touch('up', 1, 0)
  touch('move', 2, -9000)
  expect(await look()).toEqual(['blue', 'blue', 'blue', 'blue'])
})

// 300 × 6000 are 1.8 million pixels, below the 16 million that `toPhoto` allows, so the scale
// stays 1 despite the long side. Only the last ending of the name is replaced.
test('a picture becomes a JPEG, and a long screenshot stays readable', async () => {
  const canvas = new OffscreenCanvas(300, 6000)
  canvas.getContext('2d')
  const photo = await toPhoto(new File([await canvas.convertToBlob()], '图.1.png'))
  const { width, height } = await createImageBitmap(photo)
  expect([photo.name, photo.type, width, height]).toEqual(['图.1.jpg', 'image/jpeg', 300, 6000])
})

test('a way back closes the pictures and nothing else', async () => {
  await userEvent.click(document.body) // or none of them would have an entry in the history yet
  const below = { close: vi.fn(() => false) }
  addLayer(below)
  await ImageBrowser(['/one.png', '/two.png'])
  addLayer(below) // it has opened since, but isn't seen yet
  expect(document.querySelector('.van-image-preview')).not.toBeNull()
  history.back()
  // Either will do: the viewer is gone from the page, or it is still there but hidden.
  await vi.waitUntil(() => !document.querySelector('.van-image-preview')?.checkVisibility(), { timeout: 10_000 })
  expect(below.close).not.toHaveBeenCalled()
})
