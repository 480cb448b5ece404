/*
 * Runs `getappWorkPlan` with real dialogs in a browser, while `fetch` and the download are
 * replaced. `asked` collects the actions sent to the server with their plan ids, `handed` the text
 * of each calendar file, and `isReached` decides whether `UpdateWorkPlan` gets an answer. What was
 * written or declined outlasts a test, so each sets its own `CorpID`: it is part of an event's id,
 * and makes the same plans new.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { createApp } from 'vue'
import { CC } from '@/core/context'
import { Dialogs } from '@/shell/dialogs'
import { getappWorkPlan } from './calendarSync'

const plan = (PlanID: number, PlanTitle: string, Remark = '') => ({
  PlanID,
  PlanTitle,
  Remark,
  PlanBeginTime: '2026-03-05T14:07:00',
})
const asked: string[] = []
const handed: Promise<string>[] = []
let isReached = true

/**
 * Repeated four times, the title is too long for one line of a calendar file and has to be folded.
 */
const plans = [plan(11, '开庭'), plan(12, '会见A&amp;B，带上委托书;原件'.repeat(4), '&lt;5%\n第二行')]

beforeAll(() => {
  createApp(Dialogs).mount(document.body.appendChild(document.createElement('div')))
  vi.stubGlobal('fetch', async (url: string) => {
    const { pathname, searchParams } = new URL(url, location.href)
    const { planIDs } = JSON.parse(searchParams.get('strData')!)
    asked.push([pathname.split('/').at(-1), planIDs].filter(Boolean).join(' '))
    if (!planIDs) return Response.json({ IsSuccess: true, Data: JSON.stringify(plans) })
    return isReached ? Response.json({ IsSuccess: true, Data: 'True' }) : Response.error()
  })
  vi.spyOn(URL, 'createObjectURL').mockImplementation((file) => {
    handed.push((file as File).text())
    return 'blob:nothing'
  })
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  Object.assign(CC, { IsLogin: true, CorpID: 'F1', SrvUrl: '/firm' })
})

const answer = (label: string) => page.getByRole('button', { name: label }).click()

test('each plan is written once, on the user’s tap, and the server hears of those that were', async () => {
  isReached = false
  // The second call returns at once while the first is running, so there is one question and one
  // list.
  const first = [getappWorkPlan(), getappWorkPlan()]
  await answer('确定')
  await Promise.all(first)
  expect(asked.splice(0)).toEqual(['GetWorkPlanList', 'UpdateWorkPlan 11,12'])
  const [calendar = ''] = await Promise.all(handed.splice(0))
  // A line may have 75 bytes, not characters: a Chinese one takes three in UTF-8.
  expect(Math.max(...calendar.split('\r\n').map((line) => new TextEncoder().encode(line).length))).toBeLessThan(76)
  const lines = calendar.replaceAll('\r\n ', '').split('\r\n')
  expect(lines).toContain(`SUMMARY:Corvane：${'会见A&B，带上委托书\\;原件'.repeat(4)}`)
  expect(lines).toContain('DESCRIPTION:<5%\\n第二行')
  expect(lines).toContain('DTSTART:20260305T140700')

  isReached = true
  await getappWorkPlan()
  // The plans were still kept as written, so the server is told again and no second file is made.
  expect(asked.splice(0)).toEqual(['GetWorkPlanList', 'UpdateWorkPlan 11,12'])
  // Closes the word of success, which `getappWorkPlan` doesn't wait for. The server has now heard,
  // so the plans are forgotten here and the next call asks about them anew.
  await answer('确定')

  const declined = getappWorkPlan()
  await answer('取消')
  await declined
  await getappWorkPlan()
  CC.IsLogin = false
  await getappWorkPlan()
  // One list for the declined call and one for the next, which asks the user nothing; logged out,
  // nothing is sent.
  expect(asked).toEqual(['GetWorkPlanList', 'GetWorkPlanList'])
  expect(handed).toEqual([])
})

test('plans whose file was put away or not taken are offered again, and no word says that they were copied', async () => {
  Object.assign(CC, { IsLogin: true, CorpID: 'F2' })
  Object.assign(navigator, { standalone: true }) // an iPhone's home screen, where the file is opened on a tap of its own
  asked.length = 0
  const copying = getappWorkPlan()
  await answer('确定')
  await expect.element(page.getByText('是否打开日程.ics？')).toBeVisible()
  await answer('取消')
  await copying
  Reflect.deleteProperty(navigator, 'standalone')
  // No `UpdateWorkPlan` follows, as plans that were not handed over don't count as written.
  expect(asked).toEqual(['GetWorkPlanList'])

  CC.CorpID = 'F3'
  const agent = vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('(iPhone) Mobile/15E148 MicroMessenger/8.0.49')
  const refused = getappWorkPlan() // that browser takes no file
  await answer('确定')
  await expect.element(page.getByText(/^聊天软件中无法打开文件/)).toBeVisible()
  await answer('确定')
  await refused
  agent.mockRestore()
  expect(asked).toEqual(['GetWorkPlanList', 'GetWorkPlanList'])
})

test('a hearing that was moved before the server heard of its copy is copied once more', async () => {
  CC.CorpID = 'F4'
  // Unreached, the server never confirms, so the written plans stay remembered between the copies.
  isReached = false
  const copy = async () => {
    const copying = getappWorkPlan()
    await answer('确定')
    await copying
    return (await handed.at(-1))?.match(/(?<=DTSTART:.*T)\d+/g)
  }
  expect(await copy()).toEqual(['140700', '140700'])
  plans[0]!.PlanBeginTime = '2026-03-05T16:07:00'
  // Only the moved plan has a new name. Its old one is no longer listed and is forgotten, which is
  // why moving it back to 14:07 copies it again.
  expect(await copy()).toEqual(['160700'])
  plans[0]!.PlanBeginTime = '2026-03-05T14:07:00'
  expect(await copy()).toEqual(['140700'])
})
