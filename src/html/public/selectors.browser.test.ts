import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createApp, h, reactive } from 'vue'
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
  return ask
}
const settle = (time = 50) => new Promise((done) => setTimeout(done, time))

const top = () => document.querySelector('.sh-window:not(.out):last-of-type')!
const button = (label: string) =>
  [...top().querySelectorAll('button')].filter((one) => (one.ariaLabel ?? one.textContent) === label)
const tap = (label: string) => button(label)[0]!.click()
const lines = () => [...top().querySelectorAll<HTMLElement>('.ls-list .cl-line')]
const lineOf = (text: string) =>
  [...top().querySelectorAll<HTMLElement>('.cl-line')].find((one) => one.textContent === text)!
function type(text: string) {
  const box = top().querySelector<HTMLInputElement>('.sb-box input')!
  box.value = text
  box.dispatchEvent(new InputEvent('input'))
}

async function open(name: string, given = {}) {
  setFinder((name) => pages.get(name)!)
  openWindow(name, given)
  await settle(100)
}
/** What a filter panel does with its list. */
const callContent = (filter: object) =>
  (stack.at(-1)!.content!.offers as { queryList(filter: object): void }).queryList(filter)

/** A page with one field. */
async function openField(props: Partial<SelectorProps>) {
  const field = reactive({ value: { val: '', text: '' } as Picked })
  if (props.value) field.value = props.value
  const callback = vi.fn()
  const onChange = (value: Picked) => {
    field.value = value
  }
  const form: PageCode = {
    start: () => () => h(KivSelector, { ...props, value: field.value, onChange, callback } as SelectorProps),
  }
  setFinder((name) => pages.get(name) ?? form)
  openWindow('form')
  await settle(100)
  return { field, callback }
}

beforeAll(() => {
  vi.stubGlobal('fetch', async (url: string) => {
    const { pathname, searchParams } = new URL(url, location.href)
    const action = pathname.split('/').at(-1)!
    requests.push({ action, ask: JSON.parse(searchParams.get('strData') ?? '{}') })
    const data = server.answers[action] ?? []
    return new Response(JSON.stringify({ IsSuccess: data !== 'refused', Data: JSON.stringify(data) }))
  })
  CC.IsLogin = true
  document.documentElement.style.setProperty('--slide', '0ms')
  setFinder(() => ({ start: () => () => null }))
  createApp(Stage).mount(document.body.appendChild(document.createElement('div')))
  openWindow('root')
})
beforeEach(async () => {
  server.answers = {}
  closeAbove(stack[0]!)
  await settle()
  requests.length = 0
})

test('each selector asks what its list needs, at first and in a search', async () => {
  const typed = '恒"\\%<屿>'
  const chosen = { selIds: '3,5', selNames: '甲,乙' }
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

  for (const [name, given] of table) {
    openWindow(`public/${name}_sel_w`, { ...chosen, ...given })
    await settle(20)
  }
  expect(asked()).toEqual(table.map(([, , action, first]) => [action, first]))

  requests.length = 0
  for (const box of document.querySelectorAll<HTMLInputElement>('.sb-box input')) {
    box.value = typed
    box.dispatchEvent(new InputEvent('input'))
  }
  await settle(700)
  expect(asked()).toEqual(table.filter((row) => row[4]).map(([, , action, , search]) => [action, search]))
})

test('a filter holds for every later search of clients, and of people only for its own', async () => {
  const search = async (typed: string) => {
    type(typed)
    await settle(600)
    return own(requests.at(-1)!.ask)
  }
  const none = { clientState: '', clientLevel: '', clientShare: '' }
  await open('public/client_sel_w')
  callContent({ ...none, clientState: '2' })
  expect(await search('甲')).toEqual({ ...none, clientState: '2', keyword: '甲' })
  callContent(none)
  expect(await search('乙')).toEqual({ ...none, keyword: '乙' })

  await open('public/psn_sel_w')
  callContent({ name: '丙', position: '4', mobile: '' })
  await settle()
  expect(own(requests.at(-1)!.ask)).toMatchObject({ name: '丙', position: '4' })
  expect(await search('丁')).toEqual({ keyword: '丁', depID: '', caseId: '0' })
})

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
  tap('请选择')
  await vi.waitUntil(() => lines().length)
  for (const place of [3, 2, 0]) lines()[place]!.click()
  await settle()
  expect(button('确定(3)')).toHaveLength(2)
  tap('确定(3)')
  await settle(100)
  const chosen = { val: '3,8,12', text: `张三,张三,${people[3]!.PersonName}` }
  expect(field.value).toEqual(chosen)
  expect(callback.mock.calls).toEqual([[chosen]])

  server.answers = { GetPersonControl: [{ name: 'L', list: [people[1]] }] } // none of the three is on the list any more
  tap(chosen.text)
  await vi.waitUntil(() => lines().length)
  tap('确定(3)')
  await settle(100)
  expect(field.value).toEqual(chosen)

  tap('清除')
  expect(field.value).toEqual({ val: '', text: '' })
  expect(callback).toHaveBeenCalledTimes(3)
  await settle()
  expect(button('请选择')).toHaveLength(1)
})

test('a chip goes with its own id, also beside another of the same name', async () => {
  const { field, callback } = await openField({
    from: 'public/approver_sel_w',
    chips: true,
    value: { val: '3,5,8', text: '张三,李四,张三' },
  })
  button('移除张三')[1]!.click()
  await settle()
  expect(field.value).toEqual({ val: '3,5', text: '张三,李四' })
  expect(top().querySelectorAll('.ks-chips li')).toHaveLength(3)
  expect(callback).not.toHaveBeenCalled()
})

test('who is chosen stays so through a search, and a tick shows everybody again; elsewhere a search begins anew', async () => {
  server.answers = { ...answered, GetClientControl: [{ ClientID: 1, ClientFullName: '恒屿' }] }
  const given = { selType: 1, selIds: '3', selNames: '张三' }
  await open('public/psn_sel_w', { ...given, disable: 1 })
  await vi.waitUntil(() => lines().length)
  expect(lines()[0]!.querySelector('input')).toMatchObject({ checked: true, disabled: true })
  type('李')
  await settle(600)
  lines()[1]!.click()
  await settle()
  expect(own(requests.at(-1)!.ask)).toMatchObject({ keyword: '' })
  expect(top().querySelector('input')).toMatchObject({ value: '' })
  expect(button('确定(2)')).toHaveLength(2)
  lineOf('全选').click()
  await settle()
  expect(button('确定(4)')).toHaveLength(2)
  lineOf('全选').click()
  await settle()
  expect(button('确定')).toHaveLength(2)

  await open('public/client_sel_w', given)
  expect(button('确定(1)')).toHaveLength(2)
  type('恒')
  await settle(600)
  expect(button('确定')).toHaveLength(2)
  for (const _ of ['on', 'off again, before the server has told them all']) lineOf('全选').click()
  await settle()
  expect(button('确定')).toHaveLength(2)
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
  const choose = async (selType: 0 | 1, ...taps: (() => void)[]) => {
    const { field } = await openField({ from: 'public/department_sel_w', many: !!selType })
    tap('请选择')
    await vi.waitUntil(() => button('诉讼部').length)
    for (const each of taps) {
      each()
      await settle()
    }
    tap('确定')
    await settle(100)
    return field.value
  }
  const box = (name: string) => () => button(name)[0]!.closest('li')!.querySelector('input')!.click()
  const word = (name: string) => () => tap(name)
  expect(await choose(0, word('民事组'), word('诉讼部'))).toEqual({ val: '7', text: '诉讼部' })
  expect(await choose(0, word('行政部'), box('诉讼部'))).toEqual({ val: '7,2', text: '诉讼部,民事组' })
  expect(await choose(1, box('律所'))).toEqual({ val: '7,2,9', text: '诉讼部,民事组,行政部' })
  expect(await choose(1, box('律所'), box('民事组'))).toEqual({ val: '9', text: '行政部' })
})

test('a list that never came leaves the field as it was', async () => {
  const value = { val: '3', text: '张三' }
  const { field, callback } = await openField({ from: 'public/psn_sel_w', many: true, value })
  server.answers = { GetPersonControl: 'refused' }
  tap('张三')
  await settle(100)
  tap('确定(1)')
  await settle(100)
  expect([field.value, callback.mock.calls]).toEqual([value, []])
})
