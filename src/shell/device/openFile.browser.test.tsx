/*
 * Checks which way `openFile` sends a file: into a tab, into a download under its name, or, on an
 * iPhone's home screen, through a question to the share sheet. Spies stand in for these ways out,
 * so no tab opens and nothing is saved.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { Dialogs } from '../dialogs'
import { openFile } from './openFile'

afterEach(() => vi.restoreAllMocks())

// The cut text reads as seven signs and a damaged one: 1 isn't more than 8 / 5, so it stays UTF-8.
// In the last case all four bytes are damaged when read as UTF-8, and 4 is more than 4 / 5.
test.each([
  ['utf-8', new TextEncoder().encode('会议纪要')],
  ['utf-8', new TextEncoder().encode('会议纪要：第一项').slice(0, -1)], // cut off within a sign
  ['gb18030', new Uint8Array([0xbb, 0xe1, 0xd2, 0xe9])],
])('a text is shown in its own letters: %s', async (charset, bytes) => {
  const open = vi.spyOn(window, 'open').mockReturnValue(window)
  await openFile(new Blob([bytes]), '纪要.TXT')
  const shown = await fetch(`${open.mock.lastCall![0]}`)
  expect(shown.headers.get('Content-Type')).toBe(`text/plain;charset=${charset}`)
})

test('a PDF keeps its name where the browser shows none', async () => {
  vi.spyOn(navigator, 'pdfViewerEnabled', 'get').mockReturnValue(false)
  const open = vi.spyOn(window, 'open')
  const save = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  await openFile(new Blob(['一']), '合同.pdf')
  expect(save.mock.contexts).toMatchObject([{ download: '合同.pdf' }])
  expect(open).not.toHaveBeenCalled()
})

test.each(['清单.wps', '判决书.pdf'])(
  "on an iPhone's home screen a tap hands %s on, and nothing covers the app",
  async (name) => {
    const share = vi.fn(async (_: ShareData) => {})
    Object.assign(navigator, { standalone: true })
    Object.defineProperty(navigator, 'share', { value: share, configurable: true })
    const leave = [vi.spyOn(window, 'open'), vi.spyOn(HTMLAnchorElement.prototype, 'click')]
    const box = document.body.appendChild(document.createElement('div'))
    const app = createApp(Dialogs)
    app.mount(box)

    // Not awaited yet: it ends only after the question has been answered below.
    const done = openFile(new Blob(['一']), name)
    await vi.waitFor(() => expect(box.textContent).toContain(`是否打开${name}？`))
    expect(share).not.toHaveBeenCalled()
    box.querySelector<HTMLElement>('.yes')!.click()
    await done
    expect(share.mock.lastCall![0].files![0]!.name).toBe(name)
    for (const way of leave) expect(way).not.toHaveBeenCalled()
    app.unmount()
    // This was assigned, not spied on, so `restoreAllMocks` wouldn't take it away.
    Reflect.deleteProperty(navigator, 'standalone')
  },
)
