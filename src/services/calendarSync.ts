import { CC } from '@/core/context'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { WorkPlan } from '@/records/CaseOpenService'
import { DateFormat } from '@/rules/dates'
import { fromMarkup } from '@/rules/markup'
import { addToCalendar } from '@/shell/device/calendar'
import { KivAlert, KivConfirm } from '@/shell/dialogs'
import { store } from '@/shell/store'

let isRunning = false
let declined = new Set<string>() // not asked for again before the next start

/** Copies the plans that the firm's server lists into the phone's calendar, and tells it which ones. */
export async function getappWorkPlan(): Promise<void> {
  if (isRunning || !CC.IsLogin) return
  isRunning = true
  await copyPlans().finally(() => {
    isRunning = false
  })
}

async function copyPlans() {
  const answer = await mySubmit({ url: GetActionUrl('GetWorkPlanList', 'CaseOpenService'), data: {} })
  if (!answer.ok || !CC.IsLogin) return
  const plans = rowsOf(answer)
  // what isn't listed as it was is forgotten: a plan may be moved there and back
  const listed = plans.map(nameOf)
  const written = new Set(readWritten().filter((name) => listed.includes(name)))
  declined = new Set(listed.filter((name) => declined.has(name)))
  const missing = plans.filter(
    (plan) => plan.PlanBeginTime && !written.has(nameOf(plan)) && !declined.has(nameOf(plan)),
  )

  const isHandedOver =
    missing.length > 0 &&
    (await KivConfirm(`将${missing.length}条日程写入手机日历吗？请打开随后下载的“日程.ics”。`)) &&
    CC.IsLogin &&
    (await addToCalendar(missing.map(toEvent)))
  if (!CC.IsLogin) return // he left instead of answering
  for (const plan of missing) (isHandedOver ? written : declined).add(nameOf(plan))
  keepWritten(written)

  // Those written earlier are still listed when the server was not reached: it is told again, and they stand there once.
  const copied = plans.filter((plan) => written.has(nameOf(plan)))
  if (!copied.length) return
  const planIDs = copied.map(({ PlanID }) => PlanID).join()
  const told = await mySubmit({
    url: GetActionUrl('UpdateWorkPlan', 'CaseOpenService'),
    data: { planIDs },
    isSave: true,
    isEmptyYes: true,
  })
  if (told.ok) {
    for (const plan of copied) written.delete(nameOf(plan))
    keepWritten(written)
  }
  if (told.ok || told.why === 'no') KivAlert('日程已同步成功')
}

const readWritten = (): string[] => JSON.parse(store.get('WrittenPlans') ?? '[]')
const keepWritten = (names: Set<string>) => store.set('WrittenPlans', JSON.stringify([...names]))

/** Tells a plan that was changed since from the one that the phone's calendar has. */
const nameOf = (plan: WorkPlan) => JSON.stringify(toEvent(plan))
function toEvent(plan: WorkPlan) {
  const begin = DateFormat.format(plan.PlanBeginTime, 'yyyy-MM-dd hh:mm:ss')
  return {
    id: `${CC.CorpID}_${plan.PlanID}`,
    title: `Corvane：${fromMarkup(plan.PlanTitle)}`,
    description: fromMarkup(plan.Remark),
    begin,
    end: begin,
  }
}
