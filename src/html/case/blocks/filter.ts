/*
 * Builds the panel with which cases are filtered. The caller brings the page and the states to
 * choose from; the case types and member types are requested here and reach their choices through
 * two refs. What is filled in is held in the shape that values gives, and conditions turns it into
 * what the query takes.
 */
import { shallowRef } from 'vue'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { filterPanel, type Panel } from '@/layouts/panel'
import type { CaseConditions } from '@/records/CaseService'
import type { PageName } from '@/shell/pages'
import { NOTHING } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'
import { type Option, toOption, toOptions } from '@/widgets/select'

/** The conditions for cases. The register and the flows differ in the states that they know. */
export function caseFilter<L extends PageName>(page: Panel<CaseConditions, L>, states: readonly Option[]) {
  // Both lists start empty and are replaced as a whole, so a shallow ref is enough to have the
  // choices drawn again.
  const caseTypes = shallowRef<readonly Option[]>([])
  const memberTypes = shallowRef<readonly Option[]>([])
  // Not awaited: the panel is returned at once and its choices fill up when the answer comes. A
  // failed answer is treated like one without lists.
  mySubmit({ url: GetActionUrl('GetCaseType', 'CaseService'), data: {} }).then((answer) => {
    const { caseTypeList = [], memberTypeList } = (answer.ok && answer.data) || {}
    caseTypes.value = caseTypeList.map(({ Value, Name }) => toOption(Value, Name))
    memberTypes.value = toOptions(memberTypeList)
  })

  return filterPanel(page, {
    // A function, so that each call gives a fresh object with nothing filled in.
    values: () => ({
      txtKeyWord: '',
      txtCaseCode: '',
      txtCaseName: '',
      txtContractCode: '',
      txtClientName: '',
      txtBeginDate: '',
      txtEndDate: '',
      selCaseType: '',
      selMemberType: '',
      members: NOTHING,
      selState: '',
    }),
    fields: [
      { label: '关键字', text: 'txtKeyWord', hint: '请输入项目名称、案号、合同号或客户名称' },
      { label: '案号', text: 'txtCaseCode', hint: '请输入案号' },
      { label: '项目名称', text: 'txtCaseName', hint: '请输入项目名称' },
      { label: '合同号', text: 'txtContractCode', hint: '请输入合同号' },
      { label: '客户名称', text: 'txtClientName', hint: '请输入客户名称' },
      { label: '查询期限', date: 'txtBeginDate', hint: '开始日期', to: 'txtEndDate', toHint: '结束日期' },
      { label: '项目类型', choice: 'selCaseType', optional: true, of: () => caseTypes.value },
      { label: '成员类型', choice: 'selMemberType', optional: true, of: () => memberTypes.value },
      { label: '团队成员', pick: 'members', from: 'public/psn_sel_w', many: true, hint: '请选择团队成员' },
      { label: '项目状态', choice: 'selState', of: states },
    ],
    // The picked members are one object in the form, so they are taken out and spread by threeKeys
    // under txtMembers; the rest goes on as typed.
    conditions: ({ members, ...typed }) => ({ ...typed, ...threeKeys('txtMembers', members, 'public/psn_sel_w') }),
  })
}
