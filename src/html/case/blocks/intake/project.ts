/*
 * Builds the project section of the case form and supplies two things it depends on, the firm's
 * case levels and the applicant's department. The levels sit in a shared reactive list that load
 * fills, and the section reads that list when its choice is drawn up, so the fields may be built
 * before the levels arrive. The department is filled in separately, straight into the record, once
 * the applicant is known.
 */
import { shallowRef } from 'vue'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import type { Requirements } from '@/rules/intake/required'
import { toPicked } from '@/widgets/picked'
import { type Option, toOptions, withStored } from '@/widgets/select'
import { NO_YES, SOURCES } from './options'
import type { Intake } from './record'

const military: Field<Intake> = { label: '涉及军工', choice: 'isMilitary', of: NO_YES, startsAtFirst: true }

export type CaseLevels = ReturnType<typeof caseLevels>
export function caseLevels() {
  // Replaced as a whole by load, since a shallow ref doesn't notice changes inside the array. Each
  // call of caseLevels has a list of its own, so whoever loads and whoever shows must share one
  // instance.
  const options = shallowRef<readonly Option[]>([])
  /** Asks only while none have come. Whether there was an answer. */
  async function load(): Promise<boolean> {
    if (options.value.length) return true
    const url = GetActionUrl('GetCaseLevelList', 'CaseService')
    const answer = await mySubmit({ url, data: {}, type: 'QueryData' })
    options.value = toOptions(rowsOf(answer))
    // True for an answer without rows as well. An empty list is asked for again at the next load,
    // because only a filled one ends the asking.
    return answer.ok
  }
  return { options, load }
}

/** What the case is called and what it is about. */
export function projectFields({ needs, isOn }: Requirements, levels: CaseLevels): Field<Intake> {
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
          {
            label: '项目等级',
            choice: 'caseLevel',
            optional: true,
            of: (r) => withStored(levels.options.value, r.caseLevel),
          },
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
          { label: '项目来源', choice: 'caseFrom', optional: true, of: (r) => withStored(SOURCES, r.caseFrom) },
          ...(isOn('VelmoraFlag') ? [military] : []),
        ],
      },
    ],
  }
}

/** The department of whoever applies, unless another is chosen by then. */
export async function presetDepartment(r: Intake) {
  if (!r.applicant.val) return
  const url = GetActionUrl('GetPersonInfo', 'ApplyMoneyService')
  const answer = await mySubmit({ url, data: { PersonID: Number(r.applicant.val) } })
  // The department is tested after the wait, since one may have been picked while the question was
  // out.
  if (answer.ok && answer.data && !r.department.val)
    r.department = toPicked(answer.data.DepartmentID, answer.data.PersonDepartment)
}
