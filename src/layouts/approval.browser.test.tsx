/*
 * Runs approvalPage in a browser, on the real Stage, with one fixed request and faults put in by
 * each test. The helper open mounts a page that works, parts of which a test may replace; faulty
 * makes such a part throw until isMended is set. Two kinds of trouble are told apart: a thrown
 * mistake, which is logged, and a lost answer, which isn't. Calling outdate makes the page load
 * again, which is how later tests act out a request that has changed.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page as phone } from 'vitest/browser'
import { type App, createApp } from 'vue'
import '@/styles/tokens.css'
import '@/styles/global.css'
import { catchMistakes } from '@/shell/mistakes'
import { outdate } from '@/shell/outdated'
import type { PageCode } from '@/shell/pages'
import { Stage } from '@/shell/stage'
import { closeWindow, leaving, openWindow, setFinder, stack } from '@/shell/windows'
import { type ApprovalPage, approvalPage } from './approval'

const REQUEST = { ok: true, data: { name: '回乡探亲' } } as const
const LOST = { ok: false, why: 'unreachable' } as const
/**
 * The task names no NowStepID, so approvalPage compares the whole record to see whether a request
 * has changed, unless a test gives it a step.
 */
const FLOW = { first: '申请', last: '结束', task: () => ({ TaskState: 1 }), by: () => ({}), history: () => [] }
type Approval = ApprovalPage<{ name: string }>
type Faults = Partial<Omit<Approval, 'sheet'>> & { sheet?: Partial<Approval['sheet']> }

let app: App
let isMended: boolean
/** Throws until it is mended. */
const faulty = <T,>(sound: T) => {
  if (isMended) return sound
  throw new Error('a mistake of ours')
}
/**
 * Silences the expected errors and counts them. The mockClear before each test resets the count
 * and keeps the silence.
 */
const logged = vi.spyOn(console, 'error').mockImplementation(() => {})
/**
 * A locator looks for its element at each use, so one made before anything is mounted serves all
 * tests.
 */
const pass = phone.getByRole('button', { name: '通过' })

/**
 * The sheet is kept apart from the other faults so that its entries replace single defaults;
 * spread along with them, it would replace the whole sheet. A flow is still replaced as a whole,
 * which is why the tests spread FLOW into theirs.
 */
function open({ sheet, ...faults }: Faults) {
  const start: PageCode['start'] = (page) =>
    approvalPage(Object.assign(page, { has: () => true }), {
      sheet: { load: async () => REQUEST, flow: FLOW, parts: [{ own: ({ name }) => name }], ...sheet },
      may: () => ({}),
      send: async () => LOST,
      list: 'index',
      ...faults,
    })
  // Any window gets this page, whatever its name, so 'other' in the last test draws a request too.
  setFinder(() => ({ start }))
  openWindow('request')
  app = catchMistakes(createApp(Stage))
  app.mount(document.body.appendChild(document.createElement('div')))
}
beforeEach(() => {
  isMended = false
  logged.mockClear()
})
afterEach(() => {
  app.unmount()
  // One window is closed here, so a test that opens a second one must close it itself.
  closeWindow(stack[0]!)
  leaving.clear()
})

// The number says how many errors must be logged: 1 where code throws, 0 where an answer is merely
// lost.
test.each<[string, Faults, number]>([
  ['loading throws', { sheet: { load: async () => faulty(REQUEST) } }, 1],
  ['a part throws', { sheet: { parts: [{ own: ({ name }) => faulty(name) }] } }, 1],
  ['asking who is next throws', { may: async () => faulty({}) }, 1],
  ['the history is lost', { sheet: { flow: { ...FLOW, history: () => (isMended ? [] : Promise.resolve(LOST)) } } }, 0],
  [
    'the steps are lost',
    { sheet: { flow: { ...FLOW, steps: async () => (isMended ? { ok: true, data: [] } : LOST) } } },
    0,
  ],
])('nobody decides when %s, until a retry has brought it', async (_, faults, mistakes) => {
  open(faults)
  const retry = phone.getByRole('button', { name: /点此重试/ })
  await expect.element(retry).toBeVisible()
  // The retry stands in place of the buttons, not beside them.
  expect([pass.query(), logged.mock.calls.length]).toEqual([null, mistakes])

  isMended = true
  await retry.click()
  await expect.element(pass).toBeVisible()
  await expect.element(phone.getByText('回乡探亲')).toBeVisible()
})

test('a decision that throws ends in a sentence, with the buttons free and the opinion kept', async () => {
  open({ send: async () => faulty(LOST) })
  await phone.getByLabelText('审核意见').fill('同意')
  await pass.click()
  await expect.element(phone.getByText('操作没有完成，请重试')).toBeVisible()
  // The finally block of decide resets isSending, so the buttons come back even after a throw.
  await expect.element(pass).toBeEnabled()
  await expect.element(phone.getByLabelText('审核意见')).toHaveValue('同意')
  expect(logged).toHaveBeenCalledOnce()
})

test('who comes back to a request keeps all of it while nothing can be asked, and no buttons once it was decided', async () => {
  const load = vi.fn(async (): ReturnType<Approval['sheet']['load']> => REQUEST)
  const history = vi.fn(() => [])
  let waits = true
  open({ sheet: { load, flow: { ...FLOW, history } }, may: () => waits && {} })
  await phone.getByLabelText('审核意见').fill('同意')

  // Only the second load is lost. The request stays as it was read, and its history isn't asked
  // for again, hence the single call below.
  load.mockResolvedValueOnce(LOST)
  outdate()
  await vi.waitFor(() => expect(load).toHaveBeenCalledTimes(2))
  await expect.element(pass).toBeVisible()
  expect(history).toHaveBeenCalledOnce()

  // Now may gives false, which clears what was allowed: the buttons go, and the request can still
  // be read.
  waits = false
  outdate()
  await expect.element(pass).not.toBeInTheDocument()
  await expect.element(phone.getByText('回乡探亲')).toBeVisible()
})

test('where no step is known, whatever has changed is told', async () => {
  const load = vi.fn(async (): ReturnType<Approval['sheet']['load']> => REQUEST)
  // Without a flow there is no step to compare, so the JSON of the record is taken, and another
  // name is enough to count as a change.
  open({ sheet: { load, flow: undefined } })
  await expect.element(pass).toBeVisible()
  load.mockResolvedValue({ ok: true, data: { name: '出国探亲' } })
  outdate()
  await expect.element(phone.getByText('该申请已被审批或修改，请核对后再审批')).toBeVisible()
  await phone.getByText('确定').click()
})

test('nobody is named for a next step that is there no more', async () => {
  const send = vi.fn<Approval['send']>(async () => LOST)
  let next: object | undefined = {}
  open({ send, may: () => ({ next, preset: { val: '4', text: '罗以宁' } }) })
  await expect.element(phone.getByText('罗以宁')).toBeVisible()
  // The proposed person is still in the record of the decision. Without next approvers or a
  // transfer, though, send passes NOTHING, so the value must arrive empty.
  next = undefined
  outdate()
  await expect.element(phone.getByText('罗以宁')).not.toBeInTheDocument()
  await pass.click()
  await vi.waitFor(() => expect(send).toHaveBeenCalledOnce())
  expect(send.mock.calls[0]![1].approvers.val).toBe('')
})

test('who has read a request is told when it comes back at another step, and only then', async () => {
  const load = vi.fn(async (): ReturnType<Approval['sheet']['load']> => REQUEST)
  const send = vi.fn(async () => LOST)
  // The task reads this variable at each call while the record stays the same, so a warning can
  // come from the step alone.
  let NowStepID = 5
  open({ sheet: { load, flow: { ...FLOW, task: () => ({ TaskState: 1, NowStepID }) } }, send })
  const opinion = phone.getByLabelText('审核意见')
  await opinion.fill('同意')
  const warning = phone.getByText('该申请已被审批或修改，请核对后再审批')

  outdate()
  await vi.waitFor(() => expect(load).toHaveBeenCalledTimes(2))
  await expect.element(pass).toBeVisible()
  expect(warning.query()).toBeNull()

  // The step goes from 5 to 6 while this window is on top, so the change is told at once, and 6
  // counts as read from then on.
  NowStepID = 6
  outdate()
  await expect.element(warning).toBeVisible()
  await phone.getByText('确定').click()

  // Holds the fourth load back until answer is called, so that another window can be opened in
  // between.
  let answer = () => {}
  load.mockReturnValueOnce(
    new Promise((come) => {
      answer = () => come(REQUEST)
    }),
  )
  NowStepID = 7
  outdate()
  await vi.waitFor(() => expect(load).toHaveBeenCalledTimes(4))
  const other = openWindow('other') // it would be taken for what is said about this one
  answer()
  // That nothing appears can't be waited for, so a warning gets 100 ms to show up wrongly.
  await new Promise((later) => setTimeout(later, 100))
  expect(warning.query()).toBeNull()
  closeWindow(other)
  // While the other window was on top, the step that counts as read stayed at 6. The request now
  // stands at 7, so decide warns and stops before send, and the opinion stays as typed.
  await pass.first().click()
  await expect.element(warning).toBeVisible()
  await expect.element(opinion.first()).toHaveValue('同意')
  expect(send).not.toHaveBeenCalled()
})
