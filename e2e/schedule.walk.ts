/*
 * Takes hearings, meetings, plans and tasks from their forms to list and calendar and back.
 * Results are checked both on the screen and in the requests that sent and allSent report, where a
 * date or filter left out counts as much as one put in. The expected dates rest on 10 June 2026
 * being today, which one test moves on by shiftClock. Answers prepared by practice or alter have
 * to be set before the tap that asks for them.
 */
import { expect, test } from 'vitest'
import { shiftClock } from './clock'
import { type Ask, read } from './firm'
import { openWindow } from './inside'
import { allSent, alter, front, practice, see, sent, signIn, tap } from './phone'

test('a hearing is planned once, found in list and calendar with all that was typed, and deleted', async () => {
  const phone = await signIn()
  await tap(phone, '新增')
  await phone.getByRole('dialog', { name: '新增' }).getByText('日程').tap()
  await tap(phone, '请选择')
  await tap(phone, '开庭')
  await tap(phone, '保存')
  await see(phone, '请完善信息')
  await phone.getByLabel('项目名称:').tap()
  const project = phone.getByRole('button', { name: /诉/ }).first()
  // Only the first line of the button is the name that list and calendar show. It is read before
  // the tap, while the choice is still open.
  const [name = ''] = (await project.innerText()).split('\n')
  await project.tap()
  await phone.getByLabel('开庭地点：').fill('杭州仲裁委员会')
  // Quotation marks, an angle bracket, an ampersand and a line break: each would come back changed
  // if the text were escaped once too often or too seldom on its way. The edit form must return it
  // as typed.
  const note = '带“原件” <3 份 & 公章\n第二行'
  await phone.getByLabel('备注：').fill(note)
  await practice('next', { action: 'CaseOpenService/SaveCaseOpen', as: 'refuse' })
  await tap(phone, '保存')
  await see(phone, '服务器拒绝了请求')
  await phone.getByText('保存', { exact: true }).dblclick()

  await tap(phone, '已到期') // it was planned for this very minute
  // A locator is looked up anew at each use, so this one finds the entry in whichever window is
  // last by then, here the calendar opened further down.
  const item = phone.locator('.sh-window').last().getByText(`开庭：${name}`, { exact: true })
  await phone.getByRole('article').filter({ hasText: '06/10' }).getByText(`开庭：${name}`).tap() // a second one would make this fail
  await phone.getByText('编辑日程').waitFor()
  expect(await phone.getByLabel('备注：').inputValue()).toBe(note)
  expect(await phone.getByLabel('开庭地点：').inputValue()).toBe('杭州仲裁委员会')
  await phone.goBack()

  await tap(phone, '日程')
  await item.waitFor()
  // Ancestors are counted from the inside out, so [1] is the nearest one that contains a button.
  // That keeps the deletion to this entry and off its neighbours.
  await item.locator('xpath=ancestor::*[.//button][1]').getByRole('button', { name: '删除' }).tap()
  await tap(phone, '确定')
  await item.waitFor({ state: 'detached' })
})

test('a meeting about a lawsuit is in no court, and a corrected hour leaves the reminder', async () => {
  const phone = await signIn()
  const save = () => sent('CaseOpenService/SaveCaseOpen', () => tap(phone, '保存'))
  // The reminders travel as escaped JSON inside one field. The first of them is unpacked here.
  const readReminder = ({ alertList }: Ask) => JSON.parse(unescape(`${alertList}`))[0]
  const choose = async (shown: string, next: string) => {
    await phone.getByRole('button', { name: shown }).tap()
    await phone.getByRole('button', { name: next }).tap()
    await tap(phone, '确定')
  }
  await openWindow(phone, 'holdcourt/opening_add_w')
  await tap(phone, '请选择')
  await tap(phone, '会议')
  await phone.getByLabel('项目名称:').tap()
  await sent('CaseService/GetCaseInfo', () => phone.getByText(/^恒屿重工诉辽汀机床/).tap())
  await choose('2026-06-10', '07月')
  await tap(phone, '设置提醒')
  await tap(phone, '1个月前')
  await tap(phone, '1天前')
  await choose('10:', '11时') // the walk's clock runs on
  const item = await save()
  // The case chosen is a lawsuit and its details have been asked for, yet a meeting must not take
  // over a court or an address from it.
  expect(item).toMatchObject({ PlanAddress: '', PlanContent: '', JudgeContent: '', CourtCode: '' })
  // The date has moved from 10 June to 10 July, and a day before that is the 9th. Changing the
  // meeting's hour to 11 must not move the reminder's own 09:00.
  expect(readReminder(item)).toMatchObject({ RemindStartTime: '2026-07-09 09:00' })

  alter('CaseOpenService/GetCaseOpenInfo', (item) => ({
    ...item,
    CaseOpenDate: '2026-06-12T09:30:00',
    AlertEndTime: '2026-06-12T09:30:00',
    AlertStartime: '2026-06-11T15:00:00',
  }))
  await openWindow(phone, 'holdcourt/opening_add_w', { id: 1 })
  await choose('09:30', '10时')
  await see(phone, '1天前')
  await choose('2026-06-12', '10日')
  await see(phone, '当天') // the day before is over
  await choose('2026-06-10', '12日')
  // The reminder was at 15:00 on the day before. With the meeting on the 10th, today, it had to
  // become 当天; back on the 12th it has to be the 11th at 15:00 again, while the end follows the
  // new hour, 10:30.
  expect(readReminder(await save())).toMatchObject({
    AlertEndDate: '2026-06-12 10:30',
    RemindStartTime: '2026-06-11 15:00',
  })
})

test('what the schedule shows is what it has asked for, after midnight, another tab and a deletion', async () => {
  const phone = await signIn()
  const filter = () => tap(phone, '筛选')
  const apply = () => tap(phone, '确定')
  await tap(phone, '日程')
  await see(phone, '06月10日 星期三')
  // Midnight passes with the page open and in view, without leaving the app. The next request must
  // carry the new day although the heading still dates from the old one.
  await phone.evaluate(shiftClock, 24 * 3_600_000)
  await filter()
  expect(await sent('WorkPlanService/GetPageList', apply)).toMatchObject({ startDate: '2026-06-11', receiveCode: '' })
  await see(phone, '06月11日 星期四')

  await phone.getByRole('button', { name: '日程列表' }).tap()
  await see(phone, '未到期')
  await filter()
  await tap(phone, '请选择日程类型')
  await tap(phone, '传唤')
  await sent('CaseOpenService/GetCaseOpenList', apply)
  // The type was chosen under 未到期 and must not narrow 已到期, neither on changing the tab nor when
  // the list is fetched again after a deletion. The search at the end carries it again.
  expect(await sent('CaseOpenService/GetCaseOpenList', () => tap(phone, '已到期'))).not.toHaveProperty('planTypes')
  await phone.locator('.sh-window').last().getByRole('button', { name: '删除' }).first().tap()
  // apply is no more than a tap on 确定, which here confirms the deletion.
  expect(await sent('CaseOpenService/GetCaseOpenList', apply)).not.toHaveProperty('planTypes')
  await tap(phone, '搜索')
  await phone.getByPlaceholder('输入项目名称搜索').fill('诉')
  const search = () => phone.keyboard.press('Enter')
  expect(await sent('CaseOpenService/GetCaseOpenList', search)).toMatchObject({
    planTypes: '13',
    caseName: '诉',
    State: 1,
  })
})

test('the plans below the calendar are those of today, of a filter, or after a deletion of any day', async () => {
  const phone = await signIn()
  const listed = (deed: () => Promise<unknown>) => sent('WorkPlanService/GetPageList', deed)
  await openWindow(phone, 'plan/plan_list_w')
  await phone.getByRole('button', { name: '筛选' }).tap()
  await phone.getByLabel('计划名称').fill('开庭')
  // A search by name goes over plans of any day, so no startDate may be sent.
  expect(await listed(() => tap(phone, '确定'))).not.toHaveProperty('startDate')
  const today = await listed(() => tap(phone, '周'))
  // The calendar's button returns to today's plans and drops the name that was searched for.
  expect([today.startDate, today.txtPlanName]).toEqual(['2026-06-10', undefined])
  await phone.getByRole('button', { name: '删除' }).first().tap()
  expect(await listed(() => tap(phone, '确定'))).not.toHaveProperty('startDate')
  await phone.getByRole('button', { name: /6月\/\s*14日/ }).tap()
  await see(phone, '2026-06-14')
})

test('a task is given to somebody, renamed in its place, talked about and finished, and a template brings more', async () => {
  const phone = await signIn()
  await tap(phone, '新增')
  await tap(phone, '任务')
  await phone.getByLabel('任务名称：').fill('整理“庭审”提纲 100%')
  const chooseCase = async (name: string) => {
    await phone.getByLabel('项目：').tap()
    await phone.getByText(name).tap()
  }
  await practice('next', { action: 'TaskService/GetCasePlanList', wait: 1000 })
  await chooseCase('青禾农业发展诉于景行')
  await tap(phone, '请选择任务清单')
  await see(phone, '庭审准备') // it has come while the list lay open
  await phone.goBack()
  // The answer for the second case is held back longer and then fails. The lists of the first case
  // must be gone as soon as the second is chosen, not only once its own answer is there.
  await practice('next', { action: 'TaskService/GetCasePlanList', as: 'fail', wait: 2000 })
  await chooseCase('恒屿重工诉辽汀机床')
  await tap(phone, '请选择任务清单')
  await phone.getByRole('listbox').waitFor()
  expect(await phone.getByText('庭审准备').count()).toBe(0) // a list of the other case
  await phone.goBack()
  await phone.getByLabel('负责人：').tap()
  await tap(phone, '沈知遥')
  await phone.getByRole('button', { name: /^确定/ }).last().tap()
  await tap(phone, '保存')

  const filter = phone.getByRole('button', { name: '筛选' })
  await filter.tap()
  await tap(phone, '请选择负责人')
  await tap(phone, '毕嘉言')
  await tap(phone, '确定')
  await see(phone, '暂无数据')
  await tap(phone, '我负责') // where nobody else can be asked for
  await filter.tap()
  await tap(phone, '确定')
  await tap(phone, '整理“庭审”提纲 100%')

  await phone.getByLabel('负责人：').tap()
  // Confirming the same person must save nothing. The check for 1-沈知遥 among all saved values
  // further down depends on this.
  await phone.getByRole('button', { name: /^确定/ }).last().tap() // as they were: nothing has changed
  const title = phone.getByLabel('任务名称')
  const item = phone.getByLabel('添加检查项')
  // The first item is still being saved when the second is entered. Both must be kept in order: at
  // the end the second, 核对印章, is the finished one.
  await practice('next', { action: 'TaskService/SaveCheckItem', wait: 1000 })
  await item.fill('核对页码')
  await tap(phone, '添加')
  await item.fill('核对印章')
  await item.press('Enter')
  await see(phone, '核对页码')
  await see(phone, '核对印章')
  await practice('next', { action: 'TaskService/SaveCaseTask', as: 'no' })
  await title.fill('不算数')
  await see(phone, '核对页码') // the first of a task that came without a list
  await title.blur()
  // The server has turned the new title down, so the field has to return to the last one saved.
  await expect.poll(() => title.inputValue(), { timeout: 10_000 }).toBe('整理“庭审”提纲 100%')
  // The first save is slow, and meanwhile the year is changed again, the title rewritten and the
  // page left. None of it may be lost: 2028-06-10 must still be sent, and the task is found under
  // its new title.
  await practice('next', { action: 'TaskService/SaveCaseTask', wait: 3000 })
  for (const year of ['2027年', '2028年']) {
    await phone.getByLabel('截止时间：').tap()
    await tap(phone, year)
    await tap(phone, '确定')
  }
  await title.fill('整理庭审提纲')
  await phone.goBack()
  await phone.getByText('我发起').tap()
  await tap(phone, '整理庭审提纲')
  const box = phone.getByLabel('评论')
  // Typed key by key, since the @ brings up the people to choose from. The choice completes the
  // text to “请@所有人 看看” and is sent as personIds 'all'.
  await box.pressSequentially('请@')
  await phone.getByText(/^所有人/).tap()
  await box.pressSequentially('看看')
  await practice('next', { action: 'TaskService/PostComment', as: 'fail' })
  await tap(phone, '提交')
  // Matches the button only while it can be pressed, and so waits until the failed attempt is
  // over. The text must still be in the box for the second one.
  const again = phone.getByRole('button', { name: '提交' }).and(phone.locator(':enabled'))
  await again.waitFor()
  await practice('next', { action: 'TaskService/PostComment', wait: 1000 })
  await again.tap()
  await box.tap()
  // Typed while the comment is still on its way. When that has arrived, only the sent text may
  // leave the box, and 尽快 must stay.
  await box.pressSequentially('尽快')
  await phone.getByText('请@所有人 看看').waitFor()
  expect(await box.inputValue()).toBe('尽快')
  expect(await sent('TaskService/PostComment')).toMatchObject({ personIds: 'all' })
  const saved = () => allSent('TaskService/SaveCaseTask').map(({ FieldValue }) => FieldValue)
  await expect.poll(saved, { timeout: 10_000 }).toContain('2028-06-10')
  expect(saved()).not.toContain('1-沈知遥')

  await sent('TaskService/UpdateFinish', () => tap(phone, '核对印章'))
  await sent('TaskService/UpdateTaskStatus', () => phone.getByLabel('完成', { exact: true }).tap())
  // Without a deed, sent gives a request that was already made. Its fields are used to ask the
  // server itself, so the check doesn't depend on what the page shows.
  const task = await read('TaskService/GetCaseTaskInfo', await sent('TaskService/GetCaseTaskInfo'))
  expect(task).toMatchObject({
    TaskName: '整理庭审提纲',
    TaskStatus: 2,
    CheckList: [{ FinishFlag: 0 }, { FinishFlag: 1 }],
  })

  await phone.goBack()
  await phone.getByLabel('从模板加载任务序列').tap()
  await phone.getByLabel('项目:').tap()
  await front(phone).getByText('恒屿重工诉辽汀机床').tap() // the list below has it, too
  await tap(phone, '请选择')
  await tap(phone, '商事仲裁')
  await tap(phone, '导入')
  await tap(phone, '确定')
  await phone.getByRole('article').filter({ hasText: '选定仲裁员' }).getByText('恒屿重工诉辽汀机床').waitFor()
})
