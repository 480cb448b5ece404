/*
 * Runs the tab list in a browser against a network that the tests play themselves. Each test opens
 * the window `list_w`, whose frame holds the list, then mixes taps and scrolls with `answer(n,
 * ...)`, which settles the nth request of that test, counted from 0. It checks which requests were
 * made or what is drawn. The stage, its root window, the `requests` array and the stubbed fetch
 * are shared, so `beforeEach` closes the other windows and empties the array.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import '@/styles/tokens.css'
import '@/styles/global.css'
import type { ActionUrl } from '@/core/transport'
import { outdate } from '@/shell/outdated'
import type { PageCode } from '@/shell/pages'
import { Stage } from '@/shell/stage'
import { closeAbove, closeWindow, openWindow, setFinder, stack } from '@/shell/windows'
import { type ListPage, type Tab, tabbedList } from './tabbedList'

interface Query {
  scope: string
  keyword?: string
}
interface Row {
  id: number
  scope: string
}
type Description = Partial<ListPage<Query, Row, Tab<Query>>>

/** The network: every request waits here until the test answers it. */
const requests: { asked: Query & { p: number; s: number }; answer: (data: object | 'lost') => void }[] = []
/**
 * Always 20 rows: `rowsOf('a', 20)` holds a20 to a39. With a total of 45, two such pages leave
 * more to come.
 */
const rowsOf = (scope: string, from = 0, TotalCount = 45) => ({
  IsSuccess: true,
  TotalCount,
  Data: JSON.stringify(Array.from({ length: 20 }, (_, i) => ({ id: from + i, scope }))),
})
const refusal = { IsSuccess: false, ErrMsg: 'error:no' }
/**
 * One text per request; a missing keyword drops out, so tab 乙 gives "b 1".
 */
const asked = () => requests.map(({ asked: { scope, keyword, p } }) => [scope, keyword, p].filter(Boolean).join(' '))

/**
 * The one right the person has: 甲 and 乙 open, while 丙 stands in the bar but does not.
 */
const HELD = 1
const tabs = [
  { label: '甲', query: { scope: 'a' }, rights: [HELD] },
  { label: '乙', query: { scope: 'b' }, rights: [HELD, 3] },
  { label: '丙', query: { scope: 'c' }, rights: [2], isAlwaysShown: true as const },
]
type List = ReturnType<typeof tabbedList<Query, Row, Tab<Query>>>

async function open(description: Description = {}) {
  const lists: List[] = []
  const code: PageCode = {
    start: (page) => {
      const person = { has: (right?: number | string) => right === HELD }
      const list = tabbedList(Object.assign(page, person), {
        url: '/list' as ActionUrl<Query, readonly Row[]>,
        tabs,
        row: ({ id, scope }) => (
          <p key={id} style="height:78px">
            {scope}
            {id}
          </p>
        ),
        ...description,
      })
      lists.push(list)
      return list
    },
  }
  const window: PageCode = { start: (page) => page.frame('list_f' as 'index') }
  // Any other name, such as "form", gets a page that draws nothing.
  setFinder((name) => ({ list_f: code, list_w: window })[name] ?? { start: () => () => null })
  openWindow('list_w')
  // A list that starts on a tab without its right sends nothing, so with `first` given its
  // creation is enough.
  await vi.waitUntil(() => requests.length || (description.first && lists.length))
  return lists[0]!
}
const frame = () => stack.at(-1)!.content!.scroller!
const text = () => frame().textContent
const tap = (label: string) => [...frame().querySelectorAll('button')].find((one) => one.textContent === label)!.click()
/** All that follows from a tap or an answer without waiting for anything else has happened. */
const settle = () => new Promise((done) => setTimeout(done))
async function answer(place: number, data: object | 'lost') {
  await vi.waitUntil(() => requests[place], 10_000)
  requests[place]!.answer(data)
  await settle()
}
async function scrollTo(box: Element, to: ScrollToOptions) {
  // Listens before scrolling, so the event can't be missed. A box that is already there sends
  // none, and this would wait forever.
  const scrolled = new Promise((done) => box.addEventListener('scroll', done, { once: true }))
  box.scrollTo(to)
  await scrolled
}
/** Ends once the frame has told that its end is reached. */
async function scrollToEnd() {
  // Back to the top first, or a frame already at its end would not scroll.
  if (frame().scrollTop) await scrollTo(frame(), { top: 0 })
  // The spy still calls the real `atEnd`, so the list goes on loading as usual.
  const told = vi.spyOn(stack.at(-1)!.content as { atEnd: () => void }, 'atEnd')
  await scrollTo(frame(), { top: 1e6 })
  await vi.waitUntil(() => told.mock.calls.length, 10_000)
  told.mockRestore()
  await settle()
}

beforeAll(() => {
  vi.stubGlobal('fetch', (url: string) => {
    return new Promise((resolve, reject) => {
      requests.push({
        asked: JSON.parse(new URL(url, location.href).searchParams.get('strData')!),
        answer(data) {
          // Rejects as fetch does when the network fails; a refusal, by contrast, is an answer
          // that arrives.
          if (data === 'lost') reject(new TypeError())
          else resolve({ ok: true, text: async () => JSON.stringify(data) })
        },
      })
    })
  })
  setFinder(() => ({ start: () => () => null }))
  createApp(Stage).mount(document.body.appendChild(document.createElement('div')))
  openWindow('root')
})
beforeEach(async () => {
  closeAbove(stack[0]!)
  await vi.waitUntil(() => document.querySelectorAll('.sh-window').length === 1, 10_000)
  // Emptied in place once the old windows are gone, so places count from 0 again.
  requests.length = 0
})

test('a tab opened while another loads is asked for next, and its rows are the ones that stand', async () => {
  const opened = vi.fn()
  const list = await open({ open: (row, tab) => opened(row.id, tab.label) })
  await answer(0, rowsOf('a'))
  tap('乙')
  // The second tap changes nothing: 乙 is already the current tab, though its rows are still to
  // come.
  tap('乙')
  await settle()
  frame().querySelector('p')!.click()
  expect(opened).toHaveBeenLastCalledWith(0, '甲') // a row belongs to the tab that brought it

  tap('甲')
  // Replaces the question that the tap on 甲 has just left waiting, so only this one is sent. Its
  // percent sign and quotes must also survive the way through the URL.
  list.queryList({ keyword: "50% '引'" })
  await settle()
  expect(asked()).toEqual(['a 1', 'b 1'])
  await answer(1, rowsOf('b'))
  expect(text()).toContain('a0')
  expect(asked()[2]).toBe("a 50% '引' 1")
  await answer(2, rowsOf('a', 7))
  expect(text()).toContain('a7')
  expect(requests).toHaveLength(3)
})

test('a page that failed is asked for again; after a refusal only loading anew asks', async () => {
  await open()
  await answer(0, rowsOf('a'))
  await scrollToEnd()
  await scrollToEnd()
  // Two arrivals at the end make one request while page 2 is still under way.
  expect(asked()).toEqual(['a 1', 'a 2'])
  await answer(1, 'lost')
  expect(document.body.textContent).toContain('查询失败，请检查设备网络信号，或联系管理员！')
  expect(text()).toContain('a19')

  await scrollToEnd()
  expect(asked()[2]).toBe('a 2')
  await answer(2, rowsOf('a', 20))
  expect(text()).toMatch(/a19a20/)

  await scrollToEnd()
  await answer(3, refusal)
  // The message directly follows the last tab's label, so the rows are gone.
  expect(text()).toMatch(/丙数据错误，请下拉刷新重试！$/)
  await scrollToEnd()
  expect(requests).toHaveLength(4)
})

test('an end without rows is the end, and an answer can not ask for itself again', async () => {
  // `loaded` runs on an answer, when `list` has long been assigned. If its question were sent,
  // each answer would cause the next.
  const list = await open({ loaded: () => list.queryList() })
  await answer(0, rowsOf('a'))
  await scrollToEnd()
  await answer(1, { IsSuccess: true, Data: null, TotalCount: 20 })
  expect(document.body.textContent).toContain('没有更多数据加载')
  await scrollToEnd()
  expect([requests.length, stack.at(-1)!.head.count]).toEqual([2, 20])
})

test('rows of one tab never stand for another that could not be loaded', async () => {
  await open()
  await answer(0, rowsOf('a'))
  tap('乙')
  await settle()
  await answer(1, 'lost')
  // The rows of 甲 stay while 乙 loads, but must go once that has failed.
  expect(text()).not.toContain('a0')
})

test('without its right a tab neither opens nor is filtered', async () => {
  // Place 2 is 丙, so no tab becomes current. The filter below then finds no tab either, since none
  // is marked `isOwn`.
  const list = await open({ first: 2 })
  tap('丙')
  list.queryList({ keyword: '甲' })
  await settle()
  expect(requests).toHaveLength(0)
  tap('乙')
  await settle()
  expect(asked()).toEqual(['b 1'])
})

test('what can be done with a row stands behind it, and a deletion drops the filter', async () => {
  const opened = vi.fn()
  const list = await open({ open: opened, actions: [{ label: '删除', send: async () => ({ ok: true, data: true }) }] })
  await answer(0, rowsOf('a'))
  list.queryList({ keyword: '甲' })
  await settle()
  await answer(1, rowsOf('a'))

  const row = frame().querySelector('.sw-row')!
  // Swiped open, the row takes the next tap as a wish to close it, so `opened` stays uncalled.
  await scrollTo(row, { left: 100 })
  const first = row.querySelector('p')!
  // `click()` alone sends no pointer events, so this one is sent by hand.
  first.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  first.click()
  await vi.waitUntil(() => row.scrollLeft === 0)
  tap('删除')
  await settle()
  // The last request has lost the keyword: after a deletion the list loads anew without
  // conditions.
  expect(asked()).toEqual(['a 1', 'a 甲 1', 'a 1'])
  expect(opened).not.toHaveBeenCalled()
})

test('after a save elsewhere a list asks once for all that stood there, and keeps tab, filter and place', async () => {
  const list = await open()
  await answer(0, rowsOf('a'))
  list.queryList({ keyword: '甲' })
  await answer(1, rowsOf('a'))
  await scrollToEnd()
  await answer(2, rowsOf('a', 20))
  const place = frame().scrollTop

  outdate(stack.at(-1)) // its own saves it has followed
  const form = openWindow('form')
  outdate(form)
  outdate(form)
  await settle()
  expect(requests).toHaveLength(3) // nobody sees it yet
  closeWindow(form)
  await vi.waitUntil(() => requests[3])
  // Two pages of 20 stood there, so one request asks for 40 from the start.
  expect(requests[3]!.asked).toMatchObject({ scope: 'a', keyword: '甲', p: 1, s: 40 })
  // Rows 1 to 40: a0 is the one that has gone.
  const rows = [rowsOf('a', 1), rowsOf('a', 21)].flatMap(({ Data }) => JSON.parse(Data))
  await answer(3, { IsSuccess: true, TotalCount: 44, Data: JSON.stringify(rows) })
  expect(text()).toMatch(/丙a1a2.*a40$/)
  // 78 is the row height set in `open`.
  expect(frame().scrollTop).toBe(place - 78) // a row is gone above those in view, which stay where they are
  await scrollToEnd()
  // Paging goes on in twenties: 40 rows are two pages, so the third is next.
  expect(asked()[4]).toBe('a 甲 3')

  const other = openWindow('form')
  outdate(other)
  openWindow('list_w', { reload: true })
  await settle()
  await settle()
  // One request, without the keyword: the window started anew, and the outdated list did not ask
  // as well.
  expect(asked().slice(5)).toEqual(['a 1'])
})
