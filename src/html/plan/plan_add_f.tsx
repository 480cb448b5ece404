import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { PlanInfo } from '@/records/WorkPlanService'
import { DateFormat, toMinute } from '@/rules/dates'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'
import { showPicked } from '@/widgets/pickField'
import { toOption } from '@/widgets/select'

declare global {
  interface Pages {
    'plan/plan_add_f': {
      /** The plan to change, or the day of a new one. */
      given: { planId?: number; currentDay?: string }
    }
  }
}

const TYPES = [
  ['1', '非项目计划'],
  ['2', '项目计划'],
  ['3', '开庭计划'],
] as const
const SHARES = [
  ['0', '仅自己可见'],
  ['1', '指定协同'],
  ['2', '全所可见'],
] as const
/** Minutes before the plan begins. */
const ADVANCES = [
  ...[5, 10, 15, 30, 45].map((minutes) => [`${minutes}`, `${minutes} 分钟`] as const),
  ...[1, 1.5, 2, 2.5, 3, 4, 5, 6, 7, 8, 9, 10, 11].map((hours) => [`${hours * 60}`, `${hours} 小时`] as const),
  ['720', '0.5 天'],
  ['1080', '18 小时'],
  ...[1, 2, 3, 4].map((days) => [`${days * 1440}`, `${days} 天`] as const),
  ['10080', '1 周'],
  ['20160', '2 周'],
] as const

export default initReady('plan/plan_add_f', {
  async before() {
    const answer = await mySubmit({ url: GetActionUrl('GetWorkTypeList', 'WorkService'), data: { TypeID: 0 } })
    return answer.ok ? (answer.data ?? []) : []
  },
  plusReady(page, workTypes) {
    const { planId = 0, currentDay } = page.given
    const isHearing = ({ PlanType }: Plan) => PlanType === '3'
    const isOther = (plan: Plan) => !isHearing(plan)

    return form<Plan>({
      values: () => ({
        Title: '',
        PlanType: '1',
        project: NOTHING,
        ShareFlag: '0',
        people: NOTHING,
        AdvanceTime: '60',
        ...proposeTimes(currentDay),
        WorkType: '',
        PlanContent: '',
        PlanAddress: '',
        owner: { val: `${CC.UserID}`, text: CC.UserName },
        FileIDs: '',
      }),
      load: planId ? loadPlan : undefined,
      fields: [
        { label: '计划名称：', text: 'Title', hint: '请输入计划名称', required: true },
        { label: '计划类型：', choice: 'PlanType', of: TYPES, required: true },
        {
          label: '案件名称：',
          pick: 'project',
          from: 'public/proj_sel_w',
          shown: ({ PlanType }) => PlanType !== '1',
        },
        { label: '分享范围：', choice: 'ShareFlag', of: SHARES, required: true },
        {
          label: '协同人员：',
          pick: 'people',
          from: 'public/psn_sel_w',
          many: true,
          shown: ({ ShareFlag }) => ShareFlag === '1',
          required: ({ ShareFlag }) => ShareFlag === '1',
        },
        { label: '提前提醒：', choice: 'AdvanceTime', of: ADVANCES, required: true },
        { label: '开始时间：', date: 'BeginDate', mode: 'datetime', required: true },
        { label: '结束时间：', date: 'EndDate', mode: 'datetime', required: true },
        {
          label: '工作类型：',
          choice: 'WorkType',
          optional: true,
          of: workTypes.map(({ TypeID, TypeName }) => toOption(TypeID, TypeName)),
        },
        { label: '计划内容：', text: 'PlanContent', hint: '请输入计划内容', shown: isOther },
        { label: '计划地点：', text: 'PlanAddress', hint: '请输入计划地点', shown: isOther },
        { label: '法庭编号：', text: 'PlanContent', shown: isHearing },
        { label: '审理法院：', text: 'PlanAddress', shown: isHearing },
        { label: '计划所属：', pick: 'owner', from: 'public/psn_sel_w', hint: '请选择计划所属' },
        { label: '上传附件', files: 'FileIDs', table: 'WorkPlan', id: () => planId },
      ],
      save: ({ project, people, owner, ...typed }) =>
        mySubmit({
          url: GetActionUrl('WorkPlanAdd', 'WorkPlanService'),
          data: {
            ...typed,
            id: `${planId || ''}`,
            CaseID: project.val,
            CaseName: showPicked(project, 'public/proj_sel_w'),
            PsnPartIDs: people.val,
            PlanPsnID: owner.val,
            PlanPsnName: owner.text,
          },
          type: 'SaveData',
        }),
      saved() {
        page.OpenWindowPage('plan/plan_list_w', { reload: true })
        page.CloseWindowPage()
      },
    })

    async function loadPlan() {
      const answer = await askRecord(GetActionUrl('GetWorkPlanModel', 'WorkPlanService'), { id: planId })
      return answer.ok ? toForm(answer.data) : undefined
    }
  },
})

interface Plan {
  Title: string
  PlanType: string
  project: Picked
  ShareFlag: string
  people: Picked
  AdvanceTime: string
  BeginDate: string
  EndDate: string
  WorkType: string
  PlanContent: string
  PlanAddress: string
  owner: Picked
  FileIDs: string
}
const toForm = (plan: PlanInfo): Partial<Plan> => ({
  Title: plan.PlanTitle,
  PlanType: `${plan.PlanType}`,
  project: { val: `${plan.CaseID || ''}`, text: plan.CaseName ?? '' },
  ShareFlag: `${plan.ShareFlag}`,
  people: { val: plan.PlanPsnIds ?? '', text: plan.PlanPsnNames ?? '' },
  AdvanceTime: `${plan.AdvanceTime}`,
  BeginDate: toMinute(plan.PlanBeginTime),
  EndDate: toMinute(plan.PlanEndTime),
  WorkType: `${plan.WorkType || ''}`,
  PlanContent: plan.PlanContent ?? '',
  PlanAddress: plan.PlanAddress ?? '',
  owner: toPicked(plan.PlanPsnID, plan.PlanPsnName),
})

/** An hour of that day, from now. */
function proposeTimes(day?: string) {
  if (!day) return { BeginDate: '', EndDate: '' }
  const begin = DateFormat.parse(`${day} ${DateFormat.format(new Date(), 'hh:mm')}`)
  return { BeginDate: toMinute(begin), EndDate: toMinute(begin && new Date(Number(begin) + 3_600_000)) }
}
