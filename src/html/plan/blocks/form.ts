/*
 * Holds what the full plan form and the short one have in common: the shape of a plan while it is
 * typed, the shared fields, and how plans are begun, loaded and saved. planForm gives the parts to
 * spread into a form, which adds its own fields and calls savePlan. A loaded plan carries its
 * record along as stored, so the choices can include values that the fixed lists lack.
 */
import { CC } from '@/core/context'
import type { ClientPage } from '@/core/page'
import { askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import type { PlanInfo, SavedPlan, ShortPlan } from '@/records/WorkPlanService'
import { DateFormat, toMinute } from '@/rules/dates'
import { PLAN_SHARES, PLAN_TYPES } from '@/rules/schedule'
import { toNumber, toText } from '@/rules/values'
import { KivAlert } from '@/shell/dialogs'
import type { PageName } from '@/shell/pages'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'
import { withStored } from '@/widgets/select'

/** A work plan as it is typed. */
export interface Plan extends ShortPlan, Pick<SavedPlan, 'AdvanceTime' | 'WorkType' | 'PlanAddress'> {
  /**
   * Stays a whole pick while typing; the full form splits it into CaseID and CaseName on saving.
   */
  project: Picked
  people: Picked
  owner: Picked
  /** As it came, for what the form doesn't offer. */
  stored?: PlanInfo
}

/** The lines that the full form and the short one share. */
export const field = {
  title: { label: '计划名称：', text: 'Title', hint: '请输入计划名称', required: true },
  type: {
    label: '计划类型：',
    choice: 'PlanType',
    // A stored type goes in with the fixed ones, so an old value can still be shown. A new plan
    // has no stored record and passes undefined.
    of: ({ stored }) => withStored(PLAN_TYPES, stored?.PlanType, stored?.PlanTypeName),
    required: true,
  },
  share: {
    label: '分享范围：',
    choice: 'ShareFlag',
    of: ({ stored }) => withStored(PLAN_SHARES, stored?.ShareFlag, stored?.ShareName),
  },
  begin: { label: '开始时间：', date: 'BeginDate', mode: 'datetime', required: true },
  end: { label: '结束时间：', date: 'EndDate', mode: 'datetime', required: true },
  content: { label: '计划内容：', text: 'PlanContent', hint: '请输入计划内容' },
  files: { label: '上传附件', files: 'FileIDs', table: 'WorkPlan', id: ({ id }) => id },
} satisfies Record<string, Field<Plan>>

/** What both forms do around their fields: with an id they change that plan, with a day they begin on it. */
export const planForm = (page: ClientPage<PageName>, id?: number, day?: string) => ({
  values: () => newPlan(day),
  load: id ? () => loadPlan(id) : undefined,
  // Leaves for the plan list and has it reload, so that the saved plan shows there.
  saved: () => page.leaveFor('plan/plan_list_w', { reload: true }),
})

/**
 * Only a failure with the reason no is announced here. The answer is returned in each case, so the
 * caller still learns how it went.
 */
export async function savePlan(data: SavedPlan | ShortPlan) {
  const answer = await mySubmit({ url: GetActionUrl('WorkPlanAdd', 'WorkPlanService'), data, type: 'SaveData' })
  if (!answer.ok && answer.why === 'no') KivAlert('保存失败')
  return answer
}

/** On a given day, an hour from the present time. */
function newPlan(day?: string): Plan {
  // Joins the given day to the present hour and minute. Without a day begin is left falsy, and
  // both times are then made from that instead of from a date.
  const begin = day && DateFormat.parse(`${day} ${DateFormat.format(new Date(), 'hh:mm')}`)
  // The end is 3,600,000 milliseconds after the beginning: 09:20 gives 10:20, and 23:30 runs into
  // the next day at 00:30. The check on begin keeps a missing date out of the sum, where it would
  // become NaN.
  return {
    id: '',
    Title: '',
    PlanType: '1',
    project: NOTHING,
    ShareFlag: '0',
    people: NOTHING,
    AdvanceTime: '60',
    BeginDate: toMinute(begin),
    EndDate: toMinute(begin && new Date(Number(begin) + 3_600_000)),
    WorkType: '',
    PlanContent: '',
    PlanAddress: '',
    owner: toPicked(CC.UserID, CC.UserName),
    FileIDs: '',
  }
}

/**
 * Turns the stored record into the form's values, with codes as text to match the ids of the
 * options. WorkType goes through a number first, so a stored 0 becomes empty and counts as no
 * choice, while PlanType, ShareFlag and AdvanceTime have no such step. A failed request gives
 * undefined.
 */
async function loadPlan(id: number): Promise<Partial<Plan> | undefined> {
  const answer = await askRecord(GetActionUrl('GetWorkPlanModel', 'WorkPlanService'), { id })
  if (!answer.ok) return undefined
  const stored = answer.data
  return {
    stored,
    id: `${id}`,
    Title: stored.PlanTitle,
    PlanType: toText(stored.PlanType),
    project: toPicked(stored.CaseID, stored.CaseName),
    ShareFlag: toText(stored.ShareFlag),
    people: toPicked(stored.PlanPsnIds, stored.PlanPsnNames),
    AdvanceTime: toText(stored.AdvanceTime),
    BeginDate: toMinute(stored.PlanBeginTime),
    EndDate: toMinute(stored.PlanEndTime),
    WorkType: toText(toNumber(stored.WorkType) || ''),
    PlanContent: stored.PlanContent,
    PlanAddress: stored.PlanAddress,
    owner: toPicked(stored.PlanPsnID, stored.PlanPsnName),
  }
}
