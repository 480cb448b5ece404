/*
 * Runs the selector windows in a browser against a stubbed `fetch` and checks what they ask the
 * server and what they hand back. The stub notes questions in `requests` and answers from
 * `server`; the tests share both, so `beforeEach` empties them and closes the windows above the
 * root. The helpers find things in the topmost window by label and class, and wait by polling,
 * because searches and answers come late. A test opens a selector directly, or through `openField`
 * when the value handed back matters.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createApp, h, nextTick, reactive } from 'vue'
import { later } from '@/shell/later'
import '@/styles/tokens.css'
import '@/styles/global.css'
import { CC } from '@/core/context'
import type { PageCode } from '@/shell/pages'
import { Stage } from '@/shell/stage'
import { closeAbove, openWindow, setFinder, stack } from '@/shell/windows'
import type { Picked } from '@/widgets/picked'
import { KivSelector, type SelectorProps } from '@/widgets/pickField'
import pages from './windows'

type Ask = Record<string, unknown>
const requests: { action: string; ask: Ask }[] = []
/** What the server answers; nothing is found where an action isn't named. */
const server: { answers: Record<string, unknown> } = { answers: {} }

/** Without what every list adds: the page, who asks, and what is chosen already. */
function own({ p, s, SelIds, CorpID, UserID, UserName, RoleID, DepartmentID, DepFatherID, ProductID, ...ask }: Ask) {
  // Only the capitalised `SelIds` is taken out; the `selIds` that some lists send stays and is
  // compared.
  return ask
}
/** A keyword is searched for half a second after its last letter. */
const soon = <T>(look: () => T) => expect.poll(look, { timeout: 10_000 })
const until = (look: () => unknown) => soon(look).toBeTruthy()
const lastAsked = () => own(requests.at(-1)?.ask ?? {})

/**
 * While the last window carries `out` this finds nothing, not the window below it; `leaveBy` waits
 * until that one has left the document.
 */
const top = () => document.querySelector('.sh-window:not(.out):last-of-type')!
/**
 * The label must match exactly, so `确定` doesn't find `确定(1)`: seeing the bare word means that no
 * count is shown. An `aria-label` goes before the text.
 */
const button = (label: string) =>
  [...top().querySelectorAll('button')].filter((one) => (one.ariaLabel ?? one.textContent) === label)
async function tap(label: string) {
  await until(() => button(label).length)
  button(label)[0]!.click()
}
/** In the header and at the thumb. */
const seeOk = (label: string) => soon(() => button(label)).toHaveLength(2)
/** Taps it, and waits until the window has gone. */
async function leaveBy(label: string) {
  // Held before the tap, because afterwards `top()` may already be another window.
  const window = top()
  await tap(label)
  await until(() => !window.isConnected)
}
const lines = () => [...top().querySelectorAll<HTMLElement>('.ls-list .cl-line')]
/**
 * Searches the whole window, unlike `lines`, because the 全选 line lies outside `.ls-list` and
 * mustn't count as a row.
 */
const lineOf = (text: string) =>
  [...top().querySelectorAll<HTMLElement>('.cl-line')].find((one) => one.textContent === text)!
function type(text: string) {
  const box = top().querySelector<HTMLInputElement>('.sb-box input')!
  box.value = text
  // Setting `value` from code fires no event, so the search has to be told.
  box.dispatchEvent(new InputEvent('input'))
}

async function open(name: string, given = {}) {
  setFinder((name) => pages.get(name)!)
  openWindow(name, given)
  await nextTick()
  await until(() => top().querySelector('.ls-list'))
}
/** What a filter panel does with its list. */
const callContent = (filter: object) =>
  (stack.at(-1)!.content!.offers as { queryList(filter: object): void }).queryList(filter)

/** A page with one field. */
async function openField(props: Partial<SelectorProps>) {
  // Reactive, so that `onChange` redraws the form with the new value, as a real page would.
  // `callback` is a separate spy, since not every change calls it.
  const field = reactive({ value: { val: '', text: '' } as Picked })
  if (props.value) field.value = props.value
  const callback = vi.fn()
  const onChange = (value: Picked) => {
    field.value = value
  }
  const form: PageCode = {
    start: () => () => h(KivSelector, { ...props, value: field.value, onChange, callback } as SelectorProps),
  }
  // `form` isn't in the folder, so it falls through to the page made here, while the selector that
  // the field opens is the real one.
  setFinder((name) => pages.get(name) ?? form)
  openWindow('form')
  await nextTick()
  await until(() => top().querySelector('.ks-line, .ks-chips'))
  return { field, callback }
}

beforeAll(() => {
  vi.stubGlobal('fetch', async (url: string) => {
    const { pathname, searchParams } = new URL(url, location.href)
    const action = pathname.split('/').at(-1)!
    const ask: Ask = JSON.parse(searchParams.get('strData') ?? '{}')
    // Noted before the answer is awaited, so a test can see a question whose answer it is still
    // holding back.
    if ('p' in ask || action === 'GetDepartmentTree') requests.push({ action, ask }) // others go out in the background
    // An answer may be a promise. It is looked up as the request comes in, so each request keeps
    // its own even after `server.answers` is replaced.
    const data = (await server.answers[action]) ?? []
    // `Data` is JSON within JSON, and the word `refused` stands for an answer without success.
    return new Response(JSON.stringify({ IsSuccess: data !== 'refused', Data: JSON.stringify(data) }))
  })
  CC.IsLogin = true
  document.documentElement.style.setProperty('--slide', '0ms')
  setFinder(() => ({ start: () => () => null }))
  createApp(Stage).mount(document.body.appendChild(document.createElement('div')))
  // Stays at the bottom of the stack as the window that `beforeEach` closes down to.
  openWindow('root')
})
beforeEach(async () => {
  server.answers = {}
  closeAbove(stack[0]!)
  await soon(() => document.querySelectorAll('.sh-window')).toHaveLength(1)
  // Cleared last, once the old windows are gone, so that what they asked until then doesn't count
  // for the next test.
  requests.length = 0
})

test('each selector asks what its list needs, at first and in a search', async () => {
  // A quote, a backslash, a percent sign and angle brackets must come through JSON and the URL
  // unchanged.
  const typed = '恒"\\%<屿>'
  const chosen = { selIds: '3,5', selNames: '甲,乙' }
  // A row without a fifth entry expects no search, as with `approver` or `department`.
  const table: [window: string, given: object, action: string, first: object, search?: object][] = [
    ['psn', {}, 'GetPersonControl', { caseId: '0' }, { keyword: typed, depID: '', caseId: '0' }],
    ['psn', { caseId: 7 }, 'GetPersonControl', { caseId: 7 }, { keyword: typed, depID: '', caseId: 7 }],
    ['contact', {}, 'GetPersonControl', {}, { keyword: typed, depID: '' }],
    [
      'client',
      { scopeOfAll: 1 },
      'GetClientControl',
      { selIds: '3,5', scopeOfAll: 1 },
      { keyword: typed, clientState: '', clientLevel: '', clientShare: '', scopeOfAll: 1 },
    ],
    ['opposite', {}, 'GetOppositeControl', { selIds: '3,5' }, { keyword: typed }],
    [
      'proj',
      { qryType: '1' },
      'GetCaseControl',
      { selQryType: '1', selIds: '3,5' },
      {
        txtKeyword: typed,
        selQryType: '1',
        selBigType: '',
        clientName: '',
        tackPsnName: '',
        takeDoPsnName: '',
        isFinish: '',
        selIds: '',
      },
    ],
    [
      'work',
      {},
      'GetWorkControl',
      { selIds: '3,5' },
      { keyword: typed, caseName: '', clientName: '', bigType: '', workPerson: '' },
    ],
    ['business', { name: '恒屿' }, 'GetCompanyList', { keyword: '恒屿' }, { keyword: typed }],
    [
      'approver',
      { stepId: '', flowType: 'CaseApplyFlow' },
      'LoadCheckPerson',
      { stepId: '', flowType: 'CaseApplyFlow', selIds: '3,5', appPersonTypeID: '', relationID: '' },
    ],
    ['cause', { typeId: 3 }, 'GetCauseOfTypeList', { typeId: 3, selIds: '3,5' }, { typeId: 3, keyword: typed }],
    ['court', {}, 'GetCourtList', { selIds: '3,5' }, { keyword: typed }],
    [
      'common',
      { dataType: 'ClientType' },
      'GetCommonDataControl',
      { dataType: 'ClientType', selIds: '3,5' },
      { keyword: typed, dataType: 'ClientType' },
    ],
    ['agentstage', { qryType: '3' }, 'LoadInterventionProgram', { caseTypeId: '3' }],
    ['StamperType', {}, 'GetStamperTypeList', {}],
    ['Corporate', {}, 'GetCorporateList', {}],
    ['CaseIndustry', { qryType: '3' }, 'GetIndustryOfTypeList', { caseTypeId: '3' }],
    ['casetype', {}, 'GetCaseSmallType', { TypeID: '' }],
    ['department', {}, 'GetDepartmentTree', { AccountID: 0 }],
  ]
  setFinder((name) => pages.get(name)!)
  const asked = () =>
    requests.filter(({ action }) => table.some((row) => row[2] === action)).map(({ action, ask }) => [action, own(ask)])

  for (const [place, [name, given]] of table.entries()) {
    openWindow(`public/${name}_sel_w`, { ...chosen, ...given })
    // Waits for each window's question before opening the next, so that the questions stand in the
    // order of the rows and can be compared as one list.
    await soon(asked).toHaveLength(place + 1)
  }
  expect(asked()).toEqual(table.map(([, , action, first]) => [action, first]))

  requests.length = 0
  // All the windows are still open, so this types into every search box at once, in the order in
  // which the windows were opened.
  for (const box of document.querySelectorAll<HTMLInputElement>('.sb-box input')) {
    box.value = typed
    box.dispatchEvent(new InputEvent('input'))
  }
  await soon(asked).toEqual(table.filter((row) => row[4]).map(([, , action, , search]) => [action, search]))
})

test('a filter holds for every later search of clients, and of people only for its own', async () => {
  const search = async (typed: string) => {
    type(typed)
    await soon(lastAsked).toMatchObject({ keyword: typed })
    return lastAsked()
  }
  const none = { clientState: '', clientLevel: '', clientShare: '' }
  await open('public/client_sel_w')
  // The state "2" must come back with the search for 甲; after the empty filter the search for 乙
  // carries none.
  callContent({ ...none, clientState: '2' })
  expect(await search('甲')).toEqual({ ...none, clientState: '2', keyword: '甲' })
  callContent(none)
  expect(await search('乙')).toEqual({ ...none, keyword: '乙' })

  await open('public/psn_sel_w')
  callContent({ name: '丙', position: '4', mobile: '' })
  await soon(lastAsked).toMatchObject({ name: '丙', position: '4' })
  // The name 丙 and position "4" went out with the filter's own question and are gone from this
  // one.
  expect(await search('丁')).toEqual({ keyword: '丁', depID: '', caseId: '0' })
})

/**
 * Two people share a name and differ only by id. The last name mixes quotes, a backslash, markup,
 * a percent code and a line break, to show that names pass through as plain text.
 */
const people = [
  { PersonID: 3, PersonName: '张三' },
  { PersonID: 5, PersonName: '李四' },
  { PersonID: 8, PersonName: '张三' },
  { PersonID: 12, PersonName: `O'Neil "乙"\\n<b>50%25</b>\n二行` },
]
const answered = { GetPersonControl: [{ name: 'Z', list: people }] }

test('a field takes what was chosen, name by name, and gives it back with the next question', async () => {
  server.answers = answered
  const { field, callback } = await openField({ from: 'public/psn_sel_w', many: true })
  await tap('请选择')
  await until(() => lines().length)
  // Clicked as 12, 8, 3, yet handed back as 3, 8, 12, with the names in step with the ids.
  for (const place of [3, 2, 0]) lines()[place]!.click()
  await seeOk('确定(3)')
  await leaveBy('确定(3)')
  const chosen = { val: '3,8,12', text: `张三,张三,${people[3]!.PersonName}` }
  expect(field.value).toEqual(chosen)
  expect(callback.mock.calls).toEqual([[chosen]])

  server.answers = { GetPersonControl: [{ name: 'L', list: [people[1]] }] } // none of the three is on the list any more
  await tap(chosen.text)
  await until(() => lines().length)
  await leaveBy('确定(3)')
  expect(field.value).toEqual(chosen)

  await tap('清除')
  expect(field.value).toEqual({ val: '', text: '' })
  // Twice for 确定, although the second changed nothing, and once for 清除.
  expect(callback).toHaveBeenCalledTimes(3)
  await soon(() => button('请选择')).toHaveLength(1)
})

test('a chip goes with its own id, also beside another of the same name', async () => {
  const { field, callback } = await openField({
    from: 'public/approver_sel_w',
    chips: true,
    value: { val: '3,5,8', text: '张三,李四,张三' },
  })
  // The second 张三 is id 8, so 3 and 5 must remain; going by the name could take 3 instead.
  button('移除张三')[1]!.click()
  await nextTick()
  expect(field.value).toEqual({ val: '3,5', text: '张三,李四' })
  expect(top().querySelectorAll('.ks-chips li')).toHaveLength(3)
  // Taking a chip off reaches `onChange` alone, whereas 清除 in the test above calls `callback` too.
  expect(callback).not.toHaveBeenCalled()
})

test('who is chosen stays so through a search, and a tick shows everybody again; elsewhere a search begins anew', async () => {
  server.answers = { ...answered, GetClientControl: [{ ClientID: 1, ClientFullName: '恒屿' }] }
  const given = { selType: 1, selIds: '3', selNames: '张三' }
  await open('public/psn_sel_w', { ...given, disable: 1 })
  await until(() => lines().length)
  expect(lines()[0]!.querySelector('input')).toMatchObject({ checked: true, disabled: true })
  type('李')
  await soon(lastAsked).toMatchObject({ keyword: '李' })
  // The stub gives the same four people whatever the keyword, so the second row is 李四 here as
  // well. Ticking her empties the box and asks again without a keyword.
  lines()[1]!.click()
  await soon(lastAsked).toMatchObject({ keyword: '' })
  expect(top().querySelector('input')).toMatchObject({ value: '' })
  await seeOk('确定(2)')
  lineOf('全选').click()
  await seeOk('确定(4)')
  type('张')
  await soon(() => requests.at(-1)!.ask).toMatchObject({ keyword: '张', SelIds: '3' }) // not everybody's id
  // Until the answer is in, the tick would meet the rows of the earlier question.
  await soon(() => top().querySelector('.sb-box.busy')).toBeNull()
  lineOf('全选').click()
  await seeOk('确定')

  await open('public/client_sel_w', given)
  await seeOk('确定(1)')
  type('恒')
  // The client chosen at the start is dropped by the search, so the count disappears.
  await seeOk('确定')
})

test('全选 adds the people who are shown to those who are chosen, and takes only them off again', async () => {
  const show = (...list: readonly object[]) => {
    server.answers = { GetPersonControl: [{ name: 'Z', list }] }
  }
  const all = () => lineOf('全选').querySelector('input')!
  show(people[0]!, people[1]!)
  const { field } = await openField({ from: 'public/psn_sel_w', many: true, value: { val: '12', text: '乙' } })
  await tap('乙')
  await until(() => lines().length)
  lineOf('全选').click()
  await seeOk('确定(3)')
  await soon(() => all().checked).toBe(true)

  show(people[2]!)
  callContent({ position: '4' }) // another department, say
  await soon(() => lines().length).toBe(1)
  // The box speaks for the rows shown: 8 isn't chosen yet, though 3, 5 and 12 are.
  expect(all().checked).toBe(false)
  // Adding 8 makes four, taking it off leaves the three that aren't shown, and adding it again
  // makes four.
  for (const count of [4, 3, 4]) {
    lineOf('全选').click()
    await seeOk(`确定(${count})`)
  }
  await leaveBy('确定(4)')
  expect(field.value.val).toBe('3,5,8,12')
})

test('全选 ticks the loaded rows of a paged list at once, and 确定 waits for the others', async () => {
  const clients = (...ids: number[]) => ids.map((ClientID) => ({ ClientID, ClientFullName: `客户${ClientID}` }))
  server.answers = { GetClientControl: clients(1, 2) }
  const { field } = await openField({ from: 'public/client_sel_w', many: true })
  await tap('请选择')
  await until(() => lines().length)

  // Three answers held back: one for a tick that is undone, one that fails, and one that arrives
  // after 确定.
  const [given, refused, told] = [1, 2, 3].map(() => later())
  for (const { promise } of [given, refused]) {
    server.answers = { GetClientControl: promise }
    const { length } = requests
    lineOf('全选').click()
    await seeOk('确定(2)')
    // The question must have gone out with this promise before the next round puts another in its
    // place.
    await until(() => requests.length > length)
    if (promise === given.promise) lineOf('全选').click()
    await nextTick()
  }
  given.resolve(clients(1, 2, 9)) // taken back before it came
  await tap('确定(2)')
  refused.resolve('refused')
  // A failed answer unticks the box and leaves the window open, so the test can try again in it.
  await until(() => !lineOf('全选').querySelector('input')!.checked)

  server.answers = { GetClientControl: told.promise }
  lineOf('全选').click()
  await tap('确定(2)')
  told.resolve(clients(1, 2, 3))
  // Client 3 was never on the loaded page and comes from the late answer; 9, from the tick taken
  // back, must not appear.
  await soon(() => field.value.val).toBe('1,2,3')
})

test('stages of another type of case are not handed back, and two departments leave room for the keyword', async () => {
  server.answers = {
    LoadInterventionProgram: [{ CommonDataID: 3, CommonDataName: '一审' }],
    GetDepartmentList: ['甲部', '乙部'].map((DepartmentName, id) => ({ DepartmentID: id + 1, DepartmentName })),
  }
  // Only stage 3 is on the answered list, so 5 falls away and the button counts one. People, by
  // contrast, stay chosen when a list lacks them.
  const { field } = await openField({ from: 'public/agentstage_sel_w', value: { val: '3,5', text: '一审,侦查' } })
  await tap('一审,侦查')
  await leaveBy('确定(1)')
  expect(field.value).toEqual({ val: '3', text: '一审' })

  await open('public/psn_sel_w')
  await tap('--选择部门--')
  await until(() => document.querySelector('.se-list')?.textContent === '--选择部门--甲部乙部')
})

test('a department stands for itself by its name, and for all below it by its box', async () => {
  server.answers = {
    GetDepartmentTree: [
      {
        id: '',
        name: '律所',
        children: [
          { id: 7, name: '诉讼部', children: [{ id: 2, name: '民事组' }] },
          { id: 9, name: '行政部' },
        ],
      },
    ],
  }
  const choose = async (selType: 0 | 1, ...taps: (() => unknown)[]) => {
    const { field } = await openField({ from: 'public/department_sel_w', many: !!selType })
    await tap('请选择')
    await until(() => button('诉讼部').length)
    for (const each of taps) {
      await each()
      await nextTick()
    }
    await leaveBy('确定')
    return field.value
  }
  // Climbs from the name to its row and takes the first box there, which comes before those of the
  // departments below.
  const box = (name: string) => () => button(name)[0]!.closest('li')!.querySelector('input')!.click()
  const word = (name: string) => () => tap(name)
  // With a single choice the second name replaces the first.
  expect(await choose(0, word('民事组'), word('诉讼部'))).toEqual({ val: '7', text: '诉讼部' })
  // Even with a single choice a box brings the whole branch, 7 and 2, and replaces 9.
  expect(await choose(0, word('行政部'), box('诉讼部'))).toEqual({ val: '7,2', text: '诉讼部,民事组' })
  // The firm at the root has an empty id and isn't handed back itself.
  expect(await choose(1, box('律所'))).toEqual({ val: '7,2,9', text: '诉讼部,民事组,行政部' })
  // Unticking 2 also takes off its parent 7, which no longer has everything below it; 9 is
  // untouched.
  expect(await choose(1, box('律所'), box('民事组'))).toEqual({ val: '9', text: '行政部' })
})

test('a list that never came leaves the field as it was', async () => {
  const value = { val: '3', text: '张三' }
  const { field, callback } = await openField({ from: 'public/psn_sel_w', many: true, value })
  server.answers = { GetPersonControl: 'refused' }
  await tap('张三')
  await until(() => top().querySelector('.ls-none'))
  await leaveBy('确定(1)')
  // Unlike 确定 on a list that loaded, this one doesn't call `callback` at all.
  expect([field.value, callback.mock.calls]).toEqual([value, []])
})
