import { shallowRef } from 'vue'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import type { Requirements } from '@/rules/intake/required'
import { type Option, toOptions } from '@/widgets/select'
import { type Intake, NO_YES } from './record'

const military: Field<Intake> = { label: '涉及军工', choice: 'isMilitary', of: NO_YES, startsAtFirst: true }
const SOURCES = ['续约', '新拓展', '老客户', '常年顾问', '其他'].map((source): Option => [source, source])

/** What the case is called and what it is about. */
export function projectFields({ needs, isOn }: Requirements): Field<Intake> {
  const levels = shallowRef<readonly Option[]>([])
  mySubmit({ url: GetActionUrl('GetCaseLevelList', 'CaseService'), data: {}, type: 'QueryData' }).then((answer) => {
    if (answer.ok) levels.value = toOptions(answer.data)
  })
  return {
    label: '项目信息',
    isOpen: true,
    fold: [
      { label: '项目名称', text: 'caseName', hint: '请填写(必填)', required: needs('caseName') },
      { label: '律所案号', text: 'caseCode', required: needs('caseCode') },
      {
        label: '标的额',
        text: 'ContractDisputed',
        as: 'amount',
        hint: isOn('ResLitigiosaRequired') ? '请填写(必填)' : '请填写',
        required: needs('ContractDisputed'),
      },
      { label: '项目信息备注', text: 'caseIntroduction', as: 'long', hint: '请填写' },
      {
        label: '查看更多',
        openLabel: '收起更多',
        fold: [
          { label: '项目等级', choice: 'caseLevel', optional: true, of: () => levels.value },
          { label: '是否涉外', choice: 'isForeign', of: NO_YES, startsAtFirst: true },
          { label: '法律援助', choice: 'caseIfFree', of: NO_YES, startsAtFirst: true },
          { label: '委托事项', text: 'caseMatter', as: 'long', hint: '请填写' },
          {
            label: '部门：',
            pick: 'department',
            from: 'public/department_sel_w',
            hint: '请选择部门',
            required: needs('department'),
          },
          { label: '申请人', read: ({ applicant }) => applicant.text },
          { label: '项目来源', choice: 'caseFrom', optional: true, of: SOURCES },
          ...(isOn('VelmoraFlag') ? [military] : []),
        ],
      },
    ],
  }
}

/** The department of whoever applies, unless another is chosen by then. */
export async function presetDepartment(r: Intake) {
  const url = GetActionUrl('GetPersonInfo', 'ApplyMoneyService')
  const answer = await mySubmit({ url, data: { PersonID: Number(r.applicant.val) } })
  if (answer.ok && answer.data && !r.department.val)
    r.department = { val: `${answer.data.DepartmentID}`, text: answer.data.PersonDepartment }
}
