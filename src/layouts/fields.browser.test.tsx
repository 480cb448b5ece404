/*
 * Drives forms, field tables, a filter panel and calculators in a real browser, by taps and typing
 * as well as by writes to their records. One Stage is mounted for all tests, and each test opens
 * its content in a window above the root window, which stays. Where timing matters, a test
 * collects the resolvers of pending promises in `answers` and calls them itself, so it decides
 * when a save or a lookup finishes. The results are read from the record, from the mocks and from
 * what stands on the screen.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { page as phone, userEvent } from 'vitest/browser'
import { createApp } from 'vue'
import { line, total } from '@/rules/fee'
import '@/styles/tokens.css'
import '@/styles/global.css'
import type { Saved } from '@/core/requests'
import type { PageCode } from '@/shell/pages'
import { Stage } from '@/shell/stage'
import { closeAbove, openWindow, setFinder, stack } from '@/shell/windows'
import { NOTHING } from '@/widgets/picked'
import type { Option } from '@/widgets/select'
import { calculator } from './calculator'
import { fieldTable } from './fields'
import { form } from './form'
import { filterPanel } from './panel'

type Start = PageCode['start']
/** All that follows from an answer without waiting for anything else has happened. */
const settle = () => new Promise((done) => setTimeout(done))
/** Opens a window with this content; `others` are pages that it calls by name. */
async function open(start: Start, others: Record<string, Start> = {}) {
  // The content under test is framed as form_f inside the window form_w. Both come after the
  // spread, so a page in `others` can't take their names.
  const pages: Record<string, Start> = { ...others, form_f: start, form_w: (page) => page.frame('form_f' as 'index') }
  // This replaces the finder of the test before, and has to come before `openWindow`, which gets
  // nothing but a name.
  setFinder((name) => ({ start: pages[name]! }))
  openWindow('form_w')
  // Waits for the first text, so content that draws no text at all would time out here.
  await expect.element(phone.getByText(/./).first()).toBeInTheDocument()
}
const tap = (name: string) => phone.getByRole('button', { name, exact: true }).last().click() // what lies on top comes last
const typed = (label: string) => phone.getByLabelText(label)
/**
 * The names of the gaps as the rows show them, in the order of the document.
 */
const named = () => [...document.querySelectorAll('.fd-row em')].map((one) => one.textContent)

beforeAll(() => {
  // The root window needs a page too; an empty one adds no text or buttons that the locators could
  // find.
  setFinder(() => ({ start: () => () => null }))
  createApp(Stage).mount(document.body.appendChild(document.createElement('div')))
  openWindow('root')
})
beforeEach(async () => {
  // The windows of the last test go, but the root stays as the bottom of the stack. The wait is
  // for the document, since elements that are still there would be found by the next test.
  closeAbove(stack[0]!)
  await vi.waitUntil(() => document.querySelectorAll('.sh-window').length === 1)
})

test('a form is sent once every required value that it sends is there, whatever its fields show', async () => {
  const save = vi.fn(async () => ({ ok: true, data: true }) as const)
  const values = {
    title: '',
    person: { val: '', text: '张三' },
    hidden: '',
    fixed: '',
    hours: '-',
  }
  // Starts as the plain object for its type only; once the form is set up it is the form's own
  // reactive record, so that later writes are seen by the form.
  let record = values
  await open(() => {
    const { draw, record: own } = form({
      values: () => values,
      fields: [
        { label: '标题：', text: 'title', required: true },
        { label: '人员：', pick: 'person', from: 'public/psn_sel_w', required: true },
        { label: '备注：', text: 'hidden', required: ({ title }) => title === '急', shown: () => false },
        { label: '编号：', text: 'fixed', required: true, fixed: true },
        { label: '合计：', text: 'hours', as: 'number', required: true },
      ],
      save,
      saved: () => {},
    })
    record = own
    return draw
  })

  await tap('保存')
  await expect.element(phone.getByText('请完善信息')).toBeVisible()
  // A person with a text but an empty `val` counts as missing, and so does '-' as a number. The
  // fixed field is left out although it is empty, and 备注 isn't required while the title isn't 急.
  expect(named()).toEqual(['请填写标题', '请选择人员', '请填写合计'])
  await expect.element(typed('标题：')).toHaveFocus()

  await userEvent.fill(typed('标题：'), '急')
  await userEvent.fill(typed('合计：'), '1,000元')
  // There is no picker page here, so the choice is written straight into the record.
  record.person = { val: '7', text: '张三' }
  await tap('保存')
  // With the title 急 the hidden 备注 becomes required. It stops the save although it has no row that
  // could name it.
  expect([named(), save.mock.calls.length]).toEqual([[], 0]) // what is missing isn't shown
  record.hidden = '有'
  await tap('保存')
  await vi.waitUntil(() => save.mock.calls.length)
  // The typed '1,000元' has lost its comma and its unit by the time it is sent.
  expect(record.hours).toBe('1000')
})

test('one save at a time, and whatever goes wrong, the button comes back with all that was typed', async () => {
  // One resolver for each save that was started, so the length counts the saves and the test ends
  // each of them by hand.
  const answers: ((answer: Saved | undefined) => void)[] = []
  const saved = vi.fn()
  const draw: Start = () =>
    form({
      values: () => ({ title: '' }),
      fields: [{ label: '标题：', text: 'title' }],
      checks: [async ({ title }) => (title === '旧' ? { say: '标题已存在', at: 'title' } : undefined)],
      save: () => new Promise((answer) => answers.push(answer)),
      saved,
    }).draw
  await open(draw)
  await userEvent.fill(typed('标题：'), '旧')
  // The check answers with a message for the title 旧, so this tap doesn't get as far as `save`.
  await tap('保存')
  await expect.element(phone.getByText('标题已存在')).toBeVisible()

  await userEvent.fill(typed('标题：'), '新')
  const button = phone.getByRole('button', { name: '保存' })
  // A refusal, a server out of reach, and no answer at all.
  const failures = [{ ok: false, why: 'no' }, { ok: false, why: 'unreachable' }, undefined] as const
  for (const [turn, failure] of failures.entries()) {
    const element = button.element() as HTMLElement
    // Two clicks in the same task, before Vue can draw the button as disabled. A click through the
    // locator would wait for an enabled button and so miss this case.
    element.click()
    element.click()
    // In turn 0 this waits for the first save, in turn 1 for the second. A double click that saved
    // twice would show in the count after the loop.
    await vi.waitUntil(() => answers.length > turn)
    await expect.element(button).toBeDisabled()
    answers[turn]!(failure)
    await expect.element(button).toBeEnabled()
  }
  expect([answers.length, saved.mock.calls.length]).toEqual([failures.length, 0])
  await expect.element(typed('标题：')).toHaveValue('新')

  await button.click()
  // Three saves have failed, so the fourth resolver is the one to wait for.
  await vi.waitUntil(() => answers.length > failures.length)
  answers.at(-1)!({ ok: true, data: true })
  await vi.waitUntil(() => saved.mock.calls.length)
})

test('leaving a number that was changed is heard once, also in a browser that sends no change', async () => {
  const changed = vi.fn()
  const fields = [
    { label: '比例', text: 'share', as: 'amount', changed: ({ share }: { share: string }) => changed(share) },
    { label: '备注', text: 'note' },
  ] as const
  await open(() => fieldTable(() => ({ share: '', note: '' }), fields).draw)
  // Caught at the window in the capture phase, the event never reaches the control, which then has
  // only the loss of focus to go by.
  const swallow = (event: Event) => event.stopImmediatePropagation()
  for (const [text, isSilent] of [['33.333', true], ['5,000'], ['5000元', true]] as const) {
    if (isSilent) addEventListener('change', swallow, { capture: true })
    await userEvent.fill(typed('比例'), text)
    // Going to the other field is what leaves the number.
    await typed('备注').click()
    // The capture flag has to match, or the listener would stay on for the next round. Where none
    // was added this does nothing.
    removeEventListener('change', swallow, { capture: true })
  }
  // 33.333 is cut to two decimals. '5,000' is heard once although both the change and the leaving
  // happen, and '5000元' isn't heard, as it comes to the 5000 that is already there.
  expect(changed.mock.calls).toEqual([['33.33'], ['5000']])
})

test('nothing is saved before the record has what a choice brings along, and a folded gap shows itself', async () => {
  const answers: (() => void)[] = []
  const save = vi.fn(async (_: unknown) => ({ ok: true, data: true }) as const)
  await open(
    () =>
      form({
        values: () => ({ title: '', code: '' }),
        fields: [
          {
            label: '标题：',
            text: 'title',
            changed: ({ title }) => new Promise((answer) => answers.push(() => answer({ code: `${title}1` }))),
          },
          { label: '更多', fold: [{ label: '编号：', text: 'code', required: true }] },
        ],
        save: (r) => save({ ...r }),
        saved: () => {},
      }).draw,
  )
  await tap('保存')
  // The required 编号 lies in a fold, so the fold has to open before the focus can get there.
  await expect.element(typed('编号：')).toHaveFocus()
  await userEvent.fill(typed('标题：'), '新')
  // The tap leaves the title, which starts the lookup; the save then has to wait for it, as 编号 is
  // still empty.
  await tap('保存')
  // Gives a save that didn't wait the time to show itself; without this the next line would prove
  // little.
  await settle()
  expect(save).not.toHaveBeenCalled()
  // The lookup brings the code '新1', which fills the required field, and the waiting save goes on
  // by itself.
  answers[0]!()
  await vi.waitUntil(() => save.mock.calls.length)
  expect(save).toHaveBeenCalledWith({ title: '新', code: '新1' })

  await userEvent.fill(typed('标题：'), '旧')
  await tap('保存')
  // The window closes while the save still waits for the second lookup.
  closeAbove(stack[0]!)
  await vi.waitUntil(() => document.querySelectorAll('.sh-window').length === 1)
  answers[1]!() // too late for the record
  await expect.element(phone.getByText('页面已关闭，内容没有提交')).toBeVisible()
  // The one call is that of the first save; the second was given up with its window.
  expect(save).toHaveBeenCalledOnce()
})

test('a field keeps what it holds while others come and go above it', async () => {
  const values = { kind: 'A', own: '', title: '' }
  let table: ReturnType<typeof fieldTable<typeof values>>
  await open(() => {
    table = fieldTable(
      () => values,
      ({ kind }) => [
        ...(kind === 'B' ? [{ label: '车型：', text: 'own' } as const] : []),
        { label: '标题：', text: 'title' },
      ],
    )
    return table.draw
  })
  const before = typed('标题：').element()
  // Written into the record from outside, this makes the list of fields grow by one at the top.
  table!.record.kind = 'B'
  await expect.element(typed('车型：')).toBeVisible()
  // It must be the same element, not just one that looks alike: a new one would lose the focus and
  // the cursor of whoever is typing.
  expect(typed('标题：').element()).toBe(before)
})

test('a record that did not load cannot be saved', async () => {
  // The first load answers undefined, which stands for a failure; the retry gets a record.
  const load = vi.fn<() => Promise<{ title: string } | undefined>>(async () => undefined)
  const changed = vi.fn()
  await open(
    () =>
      form({
        values: () => ({ title: '新的' }),
        load,
        fields: [{ label: '标题：', text: 'title', changed }],
        save: async () => undefined,
        saved: () => {},
      }).draw,
  )
  // The first values aren't shown for editing either: saving them could overwrite a record that
  // nobody has seen.
  await expect.element(phone.getByRole('button', { name: '保存' })).not.toBeInTheDocument()
  load.mockResolvedValue({ title: '原来的' })
  await tap('没有加载成功，点此重试')
  await expect.element(typed('标题：')).toHaveValue('原来的')
  // Values that come from loading aren't somebody's change, so they start no lookup.
  expect(changed).not.toHaveBeenCalled()
})

test('what a choice brings along belongs to the last one, and a new start wants none of it', async () => {
  // Each lookup waits here until the test lets it answer.
  const answers: (() => void)[] = []
  const people: Option[] = ['甲', '乙', '丙'].map((name) => [name, name])
  let table: ReturnType<typeof fieldTable<{ person: string; office: string }>>
  await open(() => {
    table = fieldTable(
      () => ({ person: '', office: '' }),
      [
        {
          label: '申请人',
          choice: 'person',
          of: people,
          changed: ({ person }) => new Promise((answer) => answers.push(() => answer({ office: `${person}的办公室` }))),
        },
      ],
    )
    return table.draw
  })
  const choose = (name: string) => phone.getByRole('radio', { name }).click()
  await choose('甲')
  await choose('乙')
  await choose('丙')
  answers[0]!()
  // Three choices make two lookups: 甲 at once, and 丙 when that one is done. 乙 was passed over in
  // between and is never asked for.
  await vi.waitUntil(() => answers.length === 2)
  answers[1]!()
  await vi.waitUntil(() => table.record.office)
  expect(table!.record.office).toBe('丙的办公室')

  await choose('乙')
  table!.record.office = '三楼' // typed before the answer came
  // The answer for 乙 would write 乙的办公室, but the office has changed since the question, so it is
  // dropped.
  answers[2]!()
  await settle()
  expect(table!.record.office).toBe('三楼')

  await choose('甲')
  table!.reset()
  // This lookup was started before the reset, so its answer must not fill the new record.
  answers[3]!()
  await settle()
  expect(table!.record).toEqual({ person: '', office: '' })
})

test('of a wrong choice nothing stays but what somebody has changed since', async () => {
  const courts: Record<string, { court?: string; room?: string }> = {
    甲: { court: '甲院', room: '一庭' },
    乙: { court: '乙院' },
    丙: {},
  }
  // `choices` are tapped one after another, `typed` is there from the start, and `later` is
  // written before `next` is tapped. In the fourth case 甲 lays 甲院 and 一庭 over what was typed, and
  // 丙, which brings nothing, gives back 原院 and 三庭. In the fifth 五庭 no longer is what 甲 filled in,
  // so it stays while the court is emptied.
  const cases = [
    { choices: '甲乙', left: { court: '乙院', room: '' } },
    { choices: '甲丙', left: { court: '', room: '' } },
    { choices: '甲丁', left: { court: '', room: '' } }, // its lookup fails
    { choices: '甲乙丙', typed: { court: '原院', room: '三庭' }, left: { court: '原院', room: '三庭' } },
    { choices: '甲', later: { room: '五庭' }, next: '丙', left: { court: '', room: '五庭' } },
  ]
  for (const { choices, typed = {}, later, next = '', left } of cases) {
    let table: ReturnType<typeof fieldTable<{ project: string; court: string; room: string }>>
    await open(() => {
      table = fieldTable(
        () => ({ project: '', court: '', room: '', ...typed }),
        [
          {
            label: '项目',
            choice: 'project',
            of: [...'甲乙丙丁'].map((name) => [name, name] as const),
            changed: async ({ project }) => courts[project],
          },
        ],
      )
      return table.draw
    })
    const choose = async (name: string) => {
      // The windows of earlier cases are still open below, so the last radio of that name is the
      // one on top.
      await phone.getByRole('radio', { name }).last().click()
      // Lets the lookup land before the next choice; otherwise the choices would overtake each
      // other and test something else.
      await settle()
    }
    for (const name of choices) await choose(name)
    Object.assign(table!.record, later)
    for (const name of next) await choose(name)
    // The project is left out of the comparison. The second argument names the case when it fails.
    expect(table!.record, choices + next).toMatchObject(left)
  }
})

test('a filter hands its list one record, keeps what was chosen while hidden, and forgets all of it at 重置', async () => {
  const queryList = vi.fn()
  const TYPES: Record<string, readonly Option[]> = { 业务: [['1', '出庭']], 所务: [['5', '培训']] }
  // The list offers `queryList` beside its drawing, and that is what the panel calls with the
  // conditions.
  const list: Start = () => ({ draw: () => <p>列表</p>, queryList })
  const panel: Start = (page) =>
    filterPanel(page as never, {
      values: () => ({ word: '', kind: '业务', type: '', at: '', people: NOTHING }),
      fields: [
        { label: '关键字', text: 'word' },
        {
          label: '对象',
          choice: 'kind',
          of: [
            ['业务', '业务'],
            ['所务', '所务'],
          ],
        },
        { label: '类型', choice: 'type', of: ({ kind }) => TYPES[kind] ?? [] },
        { label: '时间', date: 'at', mode: 'datetime' },
      ],
      conditions: (chosen) => chosen,
    })
  await open(list, { panel })
  const show = async () => {
    const { page } = stack.at(-1)!
    const { showPanel } = await import('@/shell/windows')
    showPanel(stack.at(-1)!, 'panel', { framePage: 'form_f' }, page)
    await expect.element(typed('关键字')).toBeVisible()
    // A tap on a panel that still slides could miss. `allSettled` is needed because `finished`
    // rejects when an animation is cancelled.
    await Promise.allSettled(document.getAnimations().map(({ finished }) => finished))
  }
  // A percent sign, a backslash and both kinds of quotes have to arrive just as they were typed.
  const word = '50% \\ \'引\' "号"'
  await show()
  await userEvent.fill(typed('关键字'), word)
  await phone.getByRole('radio', { name: '出庭' }).click()
  // 所务 offers only type 5, so the chosen type 1 is dropped and goes out as an empty string.
  await phone.getByRole('radio', { name: '所务' }).click()
  await tap('年-月-日')
  await tap('确定')
  await phone.getByRole('dialog', { name: '选择时间' }).getByText('取消').click()
  // The picker has a 确定 of its own, so it must be gone before the next tap is meant for the panel.
  await vi.waitUntil(() => !document.querySelector('.sh-drawer'))
  await tap('确定')
  const empty = { word: '', kind: '业务', type: '', at: '', people: NOTHING }
  expect(queryList).toHaveBeenLastCalledWith({ ...empty, word, kind: '所务' }) // half a time is none

  await show()
  await expect.element(typed('关键字')).toHaveValue(word)
  await tap('重置')
  await expect.element(phone.getByRole('button', { name: '年-月-日' })).toBeVisible()
  // 重置 empties the fields but asks for no new list; that waits for 确定.
  expect(queryList).toHaveBeenCalledTimes(1)
  await tap('确定')
  expect(queryList).toHaveBeenLastCalledWith(empty)
})

test('a calculation takes the place of the last one, and goes when its question changes', async () => {
  await open(() =>
    calculator({
      values: () => ({ kind: '', amount: '' }),
      fields: [
        {
          label: '',
          choice: 'kind',
          of: [
            ['1', '甲'],
            ['2', '乙'],
          ],
        },
        { label: '金额', text: 'amount', as: 'figure', required: true, shown: ({ kind }) => !!kind },
      ],
      until: [({ kind }) => kind],
      compute: ({ amount }) =>
        Number(amount) > 0
          ? { parts: [], steps: [line(`${amount}*1=`, amount), total('总计:', `${amount}元`)], source: '来源' }
          : { say: '金额应大于0', at: 'amount' },
    }),
  )
  const steps = () => [...document.querySelectorAll('.ca-steps li')].map((one) => one.textContent)
  await phone.getByRole('radio', { name: '甲' }).click()
  // The amount isn't shown until a kind is chosen, and the focus then moves on to it.
  await expect.element(typed('金额')).toHaveFocus()
  await userEvent.keyboard('5{Enter}')
  await vi.waitUntil(() => steps().length)
  await userEvent.fill(typed('金额'), '7')
  await tap('计算')
  // The old steps may still stand for a moment, so it isn't enough to wait until there are any.
  await vi.waitUntil(() => steps()[0] !== '5*1=5')
  expect(steps()).toEqual(['7*1=7', '总计:7元'])

  await userEvent.fill(typed('金额'), '-7')
  await tap('计算')
  await expect.element(phone.getByText('金额应大于0')).toBeVisible()
  // `until` watches the kind, so a new one clears the result, without another calculation.
  await phone.getByRole('radio', { name: '乙' }).click()
  await vi.waitUntil(() => !steps().length)

  const fields = [{ label: '本金', text: 'amount', as: 'figure' }] as const
  await open(() => calculator({ values: () => ({ amount: '' }), fields, compute: () => undefined }))
  await tap('重置')
  await expect.element(typed('本金')).toHaveFocus()
})

test('a tap beside a field is meant for it, and the day wheel stops at the end of a shorter month', async () => {
  await open(
    () =>
      fieldTable(
        () => ({ secret: '', day: '2026-01-31', end: '2026-03-31' }),
        [
          { label: '密码：', text: 'secret', note: '六位以上' },
          { label: '日期：', date: 'day', optional: true },
          { label: '期限：', date: 'end', optional: true, required: true },
        ],
      ).draw,
  )
  // The note isn't the control, yet a tap on it has to put the focus there.
  await phone.getByText('六位以上').click()
  await expect.element(typed('密码：')).toHaveFocus()
  await phone.getByText('日期：').click()
  // From 31 January the wheel can't keep day 31 in February 2026, so it stops at 28.
  await phone.getByText('02月').click()
  await tap('确定')
  await expect.element(typed('日期：')).toHaveTextContent('2026-02-28')
  // The locator has to match a single button, so this also shows that the required 期限 offers none
  // although it is marked optional.
  await phone.getByRole('button', { name: '清除' }).click() // the other one has to be there
  await expect.element(typed('日期：')).toHaveTextContent('年-月-日')
})
