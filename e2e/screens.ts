// `npm run screens` makes the README's picture. The machine needs a Chinese font.
import { mkdir, writeFile } from 'node:fs/promises'
import { test } from 'vitest'
import { openWindow } from './inside'
import { lawyer, partner, signIn, tap } from './phone'

// Photographs two signed-in phones in five states and joins the pictures into docs/screens.webp.
test('five screens, side by side', async () => {
  const options = { deviceScaleFactor: 2, reducedMotion: 'reduce' } as const
  const [asks, decides] = await Promise.all([signIn(lawyer, options), signIn(partner, options)])
  const screens = [
    [asks, () => tap(asks, '工作台')],
    [asks, () => openWindow(asks, 'case/case_list_w')],
    [asks, () => openWindow(asks, 'holdcourt/opening_calendar_w')],
    [asks, () => openWindow(asks, 'leave/leave_add_w', { id: 1 })],
    [decides, () => openWindow(decides, 'case/case_audit_w', { id: 1, audit: true })],
  ] as const
  const shots: string[] = []
  // One after the other, because four of the five screens are shown on the same phone.
  for (const [phone, show] of screens) {
    await show()
    await phone.locator('.sh-toast').waitFor({ state: 'detached' })
    await phone.waitForTimeout(1000) // photos, and the mark of the tap
    shots.push(`data:image/png;base64,${(await phone.screenshot()).toString('base64')}`)
  }
  await mkdir('docs', { recursive: true })
  // evaluate sends drawStrip to the browser as source text. It can therefore use nothing from this
  // module, and the pictures have to go in, and the result come out, as strings.
  await writeFile('docs/screens.webp', await asks.evaluate(drawStrip, shots), 'base64')
})

async function drawStrip(shots: string[]): Promise<string> {
  // Five shots make 5 × (390 + 24) − 24 + 2 = 2048 pixels in width and 844 + 2 = 846 in height.
  // The 2 leave a pixel on each side for the outline.
  const [width, height, gap, radius] = [390, 844, 24, 20]
  const canvas = Object.assign(document.createElement('canvas'), {
    width: shots.length * (width + gap) - gap + 2,
    height: height + 2,
  })
  const pen = Object.assign(canvas.getContext('2d')!, { imageSmoothingQuality: 'high', strokeStyle: '#bbb' })
  for (const [place, src] of shots.entries()) {
    const shot = Object.assign(new Image(), { src })
    await shot.decode()
    const left = place * (width + gap) + 1
    const edge = new Path2D()
    edge.roundRect(left, 1, width, height, radius)
    pen.save()
    pen.clip(edge)
    pen.drawImage(shot, left, 1, width, height)
    // The clip must be lifted before the outline is drawn, or its outer half would be cut off and
    // the next shot would fall outside the clipped area.
    pen.restore()
    pen.stroke(edge)
  }
  // Drops the prefix of the data URL, as writeFile expects bare base64.
  return canvas.toDataURL('image/webp', 0.85).split(',')[1]
}
