import { allotmentFields } from '../../blocks/intake/allotments'
import { conflictSearch } from '../../blocks/intake/conflicts'
import { contractFields } from '../../blocks/intake/contract'
import { executionFields } from '../../blocks/intake/executions'
import { kindFields, listStages } from '../../blocks/intake/kind'
import { partyFields } from '../../blocks/intake/parties'
import { projectFields } from '../../blocks/intake/project'
import { type Intake, newIntake } from '../../blocks/intake/record'
import { toRequest } from '../../blocks/intake/request'
import { partyRoles } from '../../blocks/intake/roles'
import { teamFields } from '../../blocks/intake/team'
import { trialFields } from '../../blocks/intake/trials'
import { CC } from '../../core/context'
import { initReady } from '../../core/page'
import { mySubmit } from '../../core/requests'
import { GetSysSwitchs } from '../../core/rights'
import { GetActionUrl } from '../../core/transport'
import { type Form, form } from '../../layouts/form'
import { enumRightCode as right } from '../../records/rights'
import { requirements } from '../../rules/intake/required'

declare global {
  interface Pages {
    'case/case_add_f': { given: { CaseID?: number } }
  }
}

/** Registers a case: who is in it, what was agreed, who works on it. Then it waits for its approval. */
export default initReady('case/case_add_f', {
  rightCodes: [right.GongJuChongTuJianSuo_View],
  before: GetSysSwitchs,
  plusReady(page, switches) {
    const rules = requirements(switches)
    const roles = partyRoles()
    const conflicts = conflictSearch(page.has(right.GongJuChongTuJianSuo_View))

    const intake: Form<Intake> = form({
      values: () => newIntake(rules.isOn('ConflictNoneDistinguish')),
      fields: [
        ...kindFields(rules, roles),
        ...partyFields(page, roles),
        projectFields(rules),
        teamFields(rules, allotmentFields(rules)),
        trialFields(() => listStages(intake.record)),
        executionFields(),
        contractFields(rules),
        conflicts.fields,
        {
          label: '审批人',
          pick: 'approvers',
          from: 'public/approver_sel_w',
          param: { stepId: '', flowType: 'CaseApplyFlow' },
          many: true,
          chips: true,
          required: true,
        },
      ],
      checks: [
        rules.beforeSearch,
        async (r) => {
          if (!conflicts.isDue(r)) return
          await conflicts.search(r)
          return { say: '', at: 'keyword' } // what was found is read first
        },
        rules.afterSearch,
        'required',
      ],
      save: (r) =>
        mySubmit({
          url: GetActionUrl('AddCase', 'CaseService'),
          data: toRequest(r),
          isPost: true,
          type: 'SaveData',
        }),
      saved() {
        page.OpenWindowPage('case/case_list_w', { reload: true })
        page.CloseWindowPage()
      },
    })
    presetDepartment(intake.record)
    return intake.draw
  },
})

/** The applicant's own, unless another is chosen by then. */
async function presetDepartment(r: Intake) {
  const url = GetActionUrl('GetPersonInfo', 'ApplyMoneyService')
  const answer = await mySubmit({ url, data: { PersonID: CC.UserID } })
  if (answer.ok && answer.data && !r.department.val)
    r.department = { val: `${answer.data.DepartmentID}`, text: answer.data.PersonDepartment }
}
