/*
 * Runs the window shell in a real browser against small made-up pages, and checks which windows
 * stand open, where the history is and what the pages were given. One Stage is mounted for the
 * whole run, and the tests share its stack, the page table and the record of started pages. Each
 * test therefore begins by closing all but the root window and waiting for the history to follow.
 * Pages start and history moves some time after the call that causes them, so the tests wait for a
 * page or a depth before they act on it.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { page as phone } from 'vitest/browser'
import { createApp, ref } from 'vue'
import '@/styles/tokens.css'
import { KivConfirm } from './dialogs'
import type { Draw, Page, PageCode, PageName } from './pages'
import { Stage } from './stage'
import { closeWindow, openWindow, setFinder, stack, switchTab } from './windows'

/** Pages without types of their own: the phone does not know what they say. */
type AnyPage = Omit<
  Page<PageName>,
  'OpenWindowPage' | 'choose' | 'answer' | 'FrameExecScript' | 'frame' | 'OpenFramePage'
> & {
  OpenWindowPage(page: string, given?: object): void
  choose(page: string, given?: object): Promise<unknown>
  answer(choice: unknown): void
  FrameExecScript(
    call: (frame: Record<string, (value?: unknown) => void>) => void,
    frame: string,
    window?: string,
  ): void
  frame(frame: string, given?: object): Draw
  OpenFramePage(panel: string, given?: object): void
}
const pages: Record<string, PageCode> = {}
/**
 * In order of starting. A page that starts again is recorded a second time, which is how the tests
 * see that a list was renewed.
 */
const started: AnyPage[] = []
const define = (
  name: string,
  start: (page: AnyPage) => ReturnType<PageCode['start']>,
  more: Partial<PageCode> = {},
) => {
  pages[name] = {
    ...more,
    // Comes after the spread, so a start in `more` can't displace the one that records the page.
    start(page) {
      started.push(page as unknown as AnyPage)
      return start(page as unknown as AnyPage)
    },
  }
}
/**
 * Gives undefined until the page has started, in spite of its type. Wait for it first, and wait
 * for a count where an older page of the same name is already there.
 */
const latest = (name: string) => started.findLast((page) => page.name === (name as PageName))!
const names = () => stack.map((window) => window.name)
/** The history follows what opens and closes a moment later. */
const standAt = (depth: number) => vi.waitUntil(() => history.state?.depth === depth, 5000)
const back = () =>
  new Promise<void>((done) => {
    // The timeout lets the other popstate listeners, and the promise callbacks they queue, run
    // before the test looks at the result.
    addEventListener('popstate', () => setTimeout(done), { once: true })
    history.back()
  })

beforeAll(() => {
  setFinder((name) => pages[name]!)
  define('root', () => () => <p>root</p>, { staysOpen: true })
  // Hands its own values on to the frame, so what list_f was given shows what the window was
  // opened or renewed with.
  define('list_w', (page) => page.frame('list_f', page.given))
  // Far higher than the screen, so that there is a scroll position to lose.
  define('list_f', (page) => () => <div style="height:3000px">{JSON.stringify(page.given)}</div>)
  define('form_w', () => () => <p>form</p>)
  define('tab', () => () => <p>tab</p>)
  define('other', () => () => <p>other</p>)
  // The text lives in the closure of this start: it survives hiding, but a fresh start of the page
  // would empty it.
  define('panel', () => {
    const typed = ref('')
    return () => (
      <input value={typed.value} onInput={(event) => (typed.value = (event.target as HTMLInputElement).value)} />
    )
  })
  createApp(Stage).mount(document.body.appendChild(document.createElement('div')))
  openWindow('root')
  return phone.getByText('root').click() // the first touch brings the first entry
})
beforeEach(async () => {
  // The slice is a copy, as closeWindow takes windows out of the stack during the loop. Reversed,
  // the topmost goes first.
  for (const window of stack.slice(1).reverse()) closeWindow(window)
  started.length = 0
  await standAt(1)
  // Gives each test a fresh touch, on which new history entries depend.
  await phone.getByText('root').click({ force: true })
})

test('the way back closes what was shown last, and the page below is as it was left', async () => {
  openWindow('list_w')
  const frame = await vi.waitUntil(() => document.querySelector('.sh-frame'))
  frame.scrollTop = 700
  openWindow('form_w')
  await vi.waitUntil(() => latest('form_w'))
  latest('form_w').OpenFramePage('panel')
  const input = await vi.waitUntil(() => document.querySelector<HTMLInputElement>('.sh-over.shown input'))
  input.value = '甲'
  // Setting the value from a script fires no event, so without this one the page's ref would stay
  // empty.
  input.dispatchEvent(new Event('input'))

  await back()
  expect([names(), document.querySelector('.sh-over.shown')]).toEqual([['root', 'list_w', 'form_w'], null])
  latest('form_w').OpenFramePage('panel')
  const again = await vi.waitUntil(() => document.querySelector<HTMLInputElement>('.sh-over.shown input'))
  expect(again.value).toBe('甲')
  // Root, list, form and panel make four. Going back before the history has reached that depth
  // would start from the wrong entry.
  await standAt(4)

  await back()
  await back()
  expect([names(), frame.scrollTop]).toEqual([['root', 'list_w'], 700])
})

test('a panel that was swiped away comes back whole', async () => {
  openWindow('form_w')
  await vi.waitUntil(() => latest('form_w'))
  latest('form_w').OpenFramePage('panel')
  const panel = await vi.waitUntil(() => document.querySelector('.shown > .sh-panel'))
  // The finger travels 200 px within a few milliseconds, so it counts as fast (over 40 px, over
  // 0.5 px per ms) whatever the panel's width. The handlers read only the touch lists and the time
  // stamp, so plain events will do.
  for (const [type, clientX] of Object.entries({ touchstart: 100, touchmove: 300, touchend: 300 })) {
    const touches = [{ clientX, clientY: 400 }]
    panel.dispatchEvent(Object.assign(new Event(type), { touches, changedTouches: touches }))
  }
  await vi.waitUntil(() => !document.querySelector('.shown'))
  latest('form_w').OpenFramePage('panel')
  // Polls, because the panel may still be sliding in. A shift of 200 px left over from the swipe
  // would keep it from ever getting there.
  await expect.poll(() => panel.getBoundingClientRect().left).toBe(44)
})

test('what opens before the next touch adds nothing to the history, or the browser would skip all that is there', async () => {
  openWindow('list_w')
  openWindow('form_w')
  await back()
  const add = vi.spyOn(history, 'pushState')
  openWindow('other')
  openWindow('form_w')
  // Four windows are open by now, but only three entries are used: the one freed by the step back
  // serves again, and the fourth window has none until a touch.
  await standAt(3)
  await back()
  expect(names()).toEqual(['root', 'list_w', 'other'])
  openWindow('form_w')
  await standAt(3)
  expect(add).not.toHaveBeenCalled()
  add.mockRestore()

  await phone.getByText('form').last().click()
  await standAt(4)
})

test('what a slow answer opens long after the last touch has an entry from the next one, or iPhones would close two', async () => {
  openWindow('list_w')
  // The click before each test would still count as recent; this makes the browser say that the
  // last touch is long past.
  const isFresh = vi.spyOn(UserActivation.prototype, 'isActive', 'get').mockReturnValue(false)
  const add = vi.spyOn(history, 'pushState')
  openWindow('form_w')
  await back()
  expect(names()).toEqual(['root', 'list_w'])
  await standAt(2)
  openWindow('form_w')
  expect(add).not.toHaveBeenCalled()

  isFresh.mockRestore()
  await phone.getByText('form').last().click()
  await standAt(3)
})

test('a saved form returns to its list, which starts again with the new values', async () => {
  openWindow('list_w', { type: '2', id: 1 })
  await vi.waitUntil(() => latest('list_f'))
  openWindow('form_w', {}, { opener: stack.at(-1)!.content })
  await vi.waitUntil(() => latest('form_w'))
  const form = latest('form_w')
  // What the opener was given is inherited in pageParam only; `given` holds just what this opening
  // passed.
  expect(form.pageParam).toEqual({ type: '2', id: 1 })
  expect(form.given).toEqual({})

  form.OpenWindowPage('list_w', { reload: true, id: 5 })
  // The line before has already closed the form, so this second close must not take the list with
  // it.
  form.CloseWindowPage()
  await vi.waitUntil(() => started.filter((page) => page.name === ('list_f' as PageName)).length === 2)
  // The new values are laid over the old ones: type stays '2', id goes from 1 to 5, and `reload`
  // itself is not passed on.
  expect([names(), latest('list_f').given]).toEqual([['root', 'list_w'], { type: '2', id: 5 }])
})

test('a form that was left before it was saved starts its list again, and leads nobody away', async () => {
  openWindow('list_w', { id: 1 })
  openWindow('form_w')
  await vi.waitUntil(() => latest('form_w') && latest('list_f'))
  const left = latest('form_w')
  await back()
  openWindow('other')
  left.OpenWindowPage('list_w', { reload: true, id: 5 })
  left.OpenWindowPage('form_w')
  left.CloseWindowPage()
  await vi.waitUntil(() => started.filter((page) => page.name === ('list_f' as PageName)).length === 2)
  // The id stays 1: a window that has left the stack may renew the list, but its values are
  // dropped.
  expect([names(), latest('list_f').given]).toEqual([['root', 'list_w', 'other'], { id: 1 }])
})

test('each question gets its own answer, or nothing when it is closed', async () => {
  openWindow('form_w')
  await vi.waitUntil(() => latest('form_w'))
  const first = latest('form_w').choose('list_w', { n: 1 })
  await vi.waitUntil(() => latest('list_w'))
  const second = latest('list_w').choose('form_w')
  // Without the count, `latest` would find the first form, which is the one asking and not the one
  // asked.
  await vi.waitUntil(() => started.filter((page) => page.name === ('form_w' as PageName)).length === 2)
  latest('form_w').answer({ val: '3,5', text: '甲,"乙\\' })
  expect(await second).toEqual({ val: '3,5', text: '甲,"乙\\' })
  await back()
  expect(await first).toBeUndefined()
})

test('a call waits for a page that is still starting, and what it passes is copied', async () => {
  const heard: unknown[] = []
  let know = () => {}
  define('slow', () => ({ draw: () => <p />, hear: (value: unknown) => heard.push(value) }), {
    // The page can't start before this promise is settled, so the test decides when by calling
    // `know`.
    know: () => new Promise<void>((done) => (know = done)),
  })
  define('slow_w', (page) => page.frame('slow'))
  openWindow('slow_w')
  await vi.waitUntil(() => latest('slow_w'))
  const row = { id: 1 }
  const call = () => latest('slow_w').FrameExecScript((frame) => frame.hear!(row), 'slow', 'slow_w')
  call()
  // The page has offered nothing yet, so the call is kept in its waiting list.
  expect(heard).toEqual([])
  know()
  await vi.waitUntil(() => heard.length)
  expect(heard[0]).toEqual(row)
  expect(heard[0]).not.toBe(row)

  closeWindow(stack.at(-1)!)
  call()
  expect(heard).toHaveLength(1)
})

test('a window that asks first stays open until the answer is yes', async () => {
  openWindow('form_w')
  await vi.waitUntil(() => latest('form_w'))
  let answer = false
  stack.at(-1)!.asks.add(async () => answer)
  await back()
  expect(names()).toEqual(['root', 'form_w'])
  answer = true
  // The refused step is undone in the history first; otherwise the next one would start an entry
  // too low.
  await standAt(2)
  await back()
  expect(names()).toEqual(['root'])
})

test('each footer tab keeps its own windows, and no way back closes another tab', () => {
  openWindow('tab', {}, { isTab: true })
  openWindow('list_w')
  switchTab('other')
  openWindow('form_w')
  openWindow('list_w', { reload: true }) // the open one belongs to the first tab
  expect(names()).toEqual(['root', 'tab', 'list_w', 'other', 'form_w', 'list_w'])
  switchTab('tab')
  // list_w stood between the two tabs and so belonged to the first, which closes it on its return.
  // The other tab's windows keep their order and move below.
  expect(names()).toEqual(['root', 'other', 'form_w', 'list_w', 'tab'])
  openWindow('other', { reload: true })
  expect(names()).toEqual(['root', 'tab', 'other'])
})

test('who types in a window finds it above its tab after a look at another one, and leaves it by a second tap', async () => {
  openWindow('tab', {}, { isTab: true })
  openWindow('list_w')
  openWindow('form_w')
  await vi.waitUntil(() => latest('form_w'))
  latest('form_w').outlastTabs()
  switchTab('other')
  switchTab('tab')
  expect(names()).toEqual(['root', 'other', 'tab', 'form_w'])
  // Five windows were open and list_w was closed, which leaves four.
  await standAt(4) // it has followed the list that was closed
  await back()
  expect(names()).toEqual(['root', 'other', 'tab'])
  // With no other tab above it, the tap is on the window's own tab, and then the flag doesn't save
  // it.
  openWindow('form_w').outlastsTabs = true
  switchTab('tab')
  expect(names()).toEqual(['root', 'other', 'tab'])
})

/**
 * The last one is opened apart, so its `apart` is its own id while those below have 0. A search
 * from the top matches only equal values and finds none of them.
 */
const covered = ['root', 'tab', 'list_w', 'form_w', 'other']
test.each([
  ['opens a list that stands below, too', () => openWindow('list_w', { reload: true }), [...covered, 'list_w']],
  ['opens a tab', () => switchTab('tab'), [...covered, 'tab']],
  ['closes down to a window', () => latest('other').CloseToWindowPage('list_w' as PageName), covered],
])('work that a notice has covered stays as it is for who %s', async (_, go, then) => {
  openWindow('tab', {}, { isTab: true })
  openWindow('list_w')
  openWindow('form_w')
  openWindow('other', {}, { isApart: true })
  await vi.waitUntil(() => latest('other'))
  go()
  expect(names()).toEqual(then)
})

test('a form that is saved after a notice has covered it closes, its list starts again, and nobody is led away', async () => {
  openWindow('list_w')
  openWindow('form_w')
  await vi.waitUntil(() => latest('form_w') && latest('list_f'))
  openWindow('other', {}, { isApart: true })
  latest('form_w').OpenWindowPage('list_w', { reload: true, id: 5 })
  latest('form_w').CloseWindowPage()
  await vi.waitUntil(() => started.filter((page) => page.name === ('list_f' as PageName)).length === 2)
  // Unlike a form that was left, this one is still in the stack, so its id 5 reaches the list. The
  // list is renewed in place, below the notice.
  expect([names(), latest('list_f').given]).toEqual([['root', 'list_w', 'other'], { id: 5 }])
})

test('a page that is covered opens nothing, but for the list after a save, if it is only being filled in', async () => {
  openWindow('form_w')
  await vi.waitUntil(() => latest('form_w'))
  const form = latest('form_w')
  form.choose('panel')
  form.OpenWindowPage('other')
  expect(names()).toEqual(['root', 'form_w', 'panel'])
  form.OpenWindowPage('list_w', { reload: true })
  expect(names()).toEqual(['root', 'form_w', 'panel', 'list_w'])
  // What covers the form now is list_w, no longer the window it had asked.
  form.OpenWindowPage('tab', { reload: true })
  expect(names()).toEqual(['root', 'form_w', 'panel', 'list_w'])
})

test('a question goes before what has opened under it, a menu before its window, and no quick press answers', async () => {
  openWindow('tab', {}, { isTab: true })
  await vi.waitUntil(() => latest('tab'))
  let menu: unknown = 'open'
  latest('tab')
    .drawer(() => <p>menu</p>)
    .then(() => (menu = 'closed'))
  let answer: unknown = 'none'
  KivConfirm('?').then((yes) => (answer = yes))
  switchTab('other')
  await back()
  expect(answer).toBe('none')
  await vi.waitUntil(() => !document.querySelector('.sh-stage > .sh-guard'))
  // Three windows, the menu and the question each count as a layer.
  await standAt(5) // the refused step is taken back
  await back()
  expect([answer, names()]).toEqual([false, ['root', 'tab', 'other']])
  switchTab('tab')
  await back()
  expect([menu, names()]).toEqual(['closed', ['root', 'other', 'tab']])
})

test('the second of two quick taps reaches nothing that has come or gone with the first', async () => {
  const isGuarded = () => document.elementFromPoint(200, 200)?.className === 'sh-guard'
  openWindow('form_w')
  // The arriving window has a guard of its own; it must be gone, or the next wait would be met by
  // the wrong one.
  await vi.waitUntil(() => latest('form_w') && !isGuarded())
  latest('form_w').OpenFramePage('panel')
  await vi.waitUntil(isGuarded)
  await vi.waitUntil(() => !isGuarded())
  await back()
  expect(isGuarded()).toBe(true)
})

test('the root window stays after one way back', async () => {
  await back()
  expect(names()).toEqual(['root'])
})
