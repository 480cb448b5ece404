/*
 * Shows the full form for a work plan, new or existing. The work types are asked for before the
 * form is built, and planForm brings the starting values, the loading and what follows saving.
 * Which lines appear depends on the plan's type and on how it is shared, through the small tests
 * at the end. On saving, the picks are flattened into ids and names and go through savePlan.
 */
import { initReady } from '@/core/page'
import { mySubmit, QUERY_FAILED, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import { toText } from '@/rules/values'
import { showPicked } from '@/widgets/pickField'
import { type Option, toOption, withStored } from '@/widgets/select'
import { field, type Plan, planForm, savePlan } from './blocks/form'

declare global {
  interface Pages {
    'plan/plan_add_f': {
      /** The plan to change, or the day of a new one. */
      given: { planId?: number; currentDay?: string }
    }
  }
}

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

/**
 * What before returns arrives in plusReady as workTypes, so the choice has its options from the
 * start. Without a planId, Number gives NaN, which planForm takes as no id, just like 0.
 */
export default initReady('plan/plan_add_f', {
  async before() {
    const url = GetActionUrl('GetWorkTypeList', 'WorkService')
    const answer = await mySubmit({ url, data: { TypeID: 0 }, errorInfo: QUERY_FAILED })
    return rowsOf(answer).map(({ TypeID, TypeName }) => toOption(TypeID, TypeName))
  },
  plusReady: (page, workTypes) =>
    form<Plan>({
      ...planForm(page, Number(page.given.planId), page.given.currentDay),
      fields: [
        { label: '计划内容', heading: true },
        field.title,
        field.type,
        {
          label: '案件名称：',
          pick: 'project',
          from: 'public/proj_sel_w',
          // A new plan starts with type 1, so this line stays hidden until another type is chosen.
          shown: ({ PlanType }) => PlanType !== '1',
        },
        field.share,
        {
          label: '协同人员：',
          pick: 'people',
          from: 'public/psn_sel_w',
          many: true,
          shown: isShared,
          required: isShared,
        },
        { label: '提前提醒：', choice: 'AdvanceTime', of: offerAdvances },
        field.begin,
        field.end,
        {
          label: '工作类型：',
          choice: 'WorkType',
          optional: true,
          // The stored work type is added to the fetched ones, so a plan keeps a type that the
          // list no longer has.
          of: ({ stored }) => withStored(workTypes, stored?.WorkType, stored?.WorkTypeName),
        },
        { ...field.content, shown: isOther },
        { label: '计划地点：', text: 'PlanAddress', hint: '请输入计划地点', shown: isOther },
        { ...field.content, label: '法庭编号：', shown: isHearing },
        { label: '审理法院：', text: 'PlanAddress', hint: '请输入计划地点', shown: isHearing },
        { label: '计划所属：', pick: 'owner', from: 'public/psn_sel_w', hint: '请选择计划所属' },
        field.files,
      ],
      // The three picks and stored are taken out, so only plain typed values are spread into the
      // request. The whole stored record is dropped here, since it serves only the form's choices.
      save: ({ project, people, owner, stored, ...typed }) =>
        savePlan({
          ...typed,
          CaseID: project.val,
          CaseName: showPicked(project, 'public/proj_sel_w'),
          PsnPartIDs: people.val,
          PlanPsnID: owner.val,
          PlanPsnName: owner.text,
        }),
    }),
})

/**
 * A new plan starts with 0, so the people are neither shown nor required until 1 is chosen.
 * Showing and requiring share this test, so a hidden line is never demanded.
 */
const isShared = ({ ShareFlag }: Plan) => ShareFlag === '1'
/**
 * Compared as text, because the form holds the type as an option's id.
 */
const isHearing = ({ PlanType }: Plan) => PlanType === '3'
/**
 * The exact opposite of isHearing, so of the two lines for PlanContent, and of the two for
 * PlanAddress, one is shown at a time. Both lines of a pair write to the same value and differ in
 * their labels.
 */
const isOther = (plan: Plan) => !isHearing(plan)

/** Here a stored 0 is a time like any other. */
function offerAdvances({ stored }: Plan): readonly Option[] {
  // Looks at the stored record and not at the present choice, so the old time stays on offer after
  // another is chosen. A stored 45 is already listed and changes nothing; a stored 50 is put first
  // as 50 分钟. A new plan has no stored time and gets the fixed list.
  const own = toText(stored?.AdvanceTime)
  return !own || ADVANCES.some(([minutes]) => minutes === own) ? ADVANCES : [[own, `${own} 分钟`], ...ADVANCES]
}
