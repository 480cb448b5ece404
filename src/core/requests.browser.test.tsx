/*
 * Runs saves and loads against a stubbed `fetch`, and looks at what stands on the screen as well
 * as at what comes back. The pages draw nothing but the busy bar. After each test the windows
 * start afresh and the stub is taken away, so that no test meets what another left.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { createApp } from 'vue'
import { Stage } from '@/shell/stage'
import { closeWindow, openWindow, setFinder, startAfresh } from '@/shell/windows'
import { BusyBar } from '@/shell/work'
import { askRecord, mySubmit } from './requests'
import { GetActionUrl } from './transport'

setFinder(() => ({ start: () => () => <BusyBar /> }))
createApp(Stage).mount(document.body.appendChild(document.createElement('div')))
openWindow('below')
afterEach(() => {
  startAfresh('below')
  vi.unstubAllGlobals()
})

const remove = (more?: { isEmptyYes: true }) =>
  mySubmit({ url: GetActionUrl('DelLeaveInfo', 'LeaveService'), data: { LeaveID: 1 }, type: 'DelData', ...more })
const read = () => askRecord(GetActionUrl('ShowLeaveInfo', 'LeaveService'), { id: 1 })

test('a save that is answered with nothing has failed and says so, unless that is its yes', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ IsSuccess: true, Data: null }))
  // `Data: null` is read as undefined, which `judge` turns into a no; with `isEmptyYes` the same
  // answer stands as true.
  expect(await remove()).toEqual({ ok: false, why: 'no' })
  await expect.element(page.getByText('删除失败，数据库读取错误')).toBeInTheDocument()
  expect(await remove({ isEmptyYes: true })).toMatchObject({ ok: true })
})

test('the loads of a closed page hold no bar and raise no alert, but its save tells how it ended', async () => {
  const answers: (() => void)[] = []
  const refusal = () => Response.json({ IsSuccess: false, ErrMsg: 'error:已被删除' })
  vi.stubGlobal('fetch', () => new Promise((answer) => answers.push(() => answer(refusal()))))
  const window = openWindow('above')
  const loaded = read().then(read) // the second is asked when the page is gone
  const saved = remove()
  await expect.element(page.getByRole('progressbar').first()).toBeInTheDocument()
  closeWindow(window)
  await expect.element(page.getByRole('progressbar').first()).not.toBeInTheDocument()

  // Index 0 is the first load and 1 the save, which awaits its address before it sends; 2 comes
  // only when the first load has ended and the second is sent.
  answers[0]!()
  await vi.waitUntil(() => answers[2])
  for (const answer of answers) answer()
  await Promise.all([loaded, saved])
  await expect.element(page.getByRole('status')).toHaveTextContent('已被删除')
  expect(page.getByRole('alertdialog').query()).toBeNull()
})
