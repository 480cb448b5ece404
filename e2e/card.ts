import type { Page as Phone } from 'playwright'
import { lookInside } from './inside'

/** No screen leads to the clip for business cards, and its picture has to be made in the phone. */
export async function openCardClip(phone: Phone) {
  await lookInside(phone)
  await phone.evaluate(async () => {
    const picture = new File([await (await fetch('/icon-192.png')).blob()], '名片.png')
    await inside.open('mine/bcard_clip_w', { picture })
  })
  await phone.locator('canvas').waitFor()
}
