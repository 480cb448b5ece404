import { firstApprovers } from '@/blocks/people/approvers'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetSysSwitchs } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { type Form, form } from '@/layouts/form'
import { enumRightCode as right } from '@/records/rights'
import { requirements } from '@/rules/intake/required'
import { allotmentFields } from './blocks/intake/allotments'
import { conflictSearch } from './blocks/intake/conflicts'
import { contractFields } from './blocks/intake/contract'
import { intakeDraft } from './blocks/intake/draft'
import { executionFields } from './blocks/intake/executions'
import { kindFields, listStages } from './blocks/intake/kind'
import { partySections } from './blocks/intake/parties'
import { presetDepartment, projectFields } from './blocks/intake/project'
import { type Intake, newIntake } from './blocks/intake/record'
import { toRequest } from './blocks/intake/request'
import { partyRoles } from './blocks/intake/roles'
import { loadCase } from './blocks/intake/stored'
import { teamFields } from './blocks/intake/team'
import { trialFields } from './blocks/intake/trials'

declare global {
  interface Pages {
    'case/case_add_f': {
      given: {
        /** The case to change; without one it is a new one. */
        CaseID?: number
        /** Goes on with what was left unsaved. */
        isDraft?: boolean
      }
    }
  }
}

/** Registers a case: who is in it, what was agreed, who works on it. Then it waits for its approval. */
export default initReady('case/case_add_f', {
  rightCodes: [right.GongJuChongTuJianSuo_View],
  before: GetSysSwitchs,
  plusReady(page, switches) {
    const { CaseID = 0, isDraft } = page.given
    const isNew = !Number(CaseID)
    const rules = requirements(switches)
    const roles = partyRoles()
    const conflicts = conflictSearch(page.has(right.GongJuChongTuJianSuo_View))
    const draft = intakeDraft()

    async function load(): Promise<Intake | undefined> {
      const r = isNew ? (draft.read() ?? newIntake()) : await loadCase(Number(CaseID))
      if (r?.CurrentStage) await roles.load(r.CurrentStage)
      return r
    }
    const intake: Form<Intake> = form({
      values: () => ({ ...newIntake(), noInvolve: rules.isOn('ConflictNoneDistinguish') }),
      load: isNew && !isDraft ? undefined : load,
      fields: [
        {
          label: '上次填写的立项还没有保存',
          heading: true,
          link: () => ({
            text: '继续填写',
            run: () => page.OpenWindowPage('case/case_add_w', { isDraft: true, reload: true }),
          }),
          shown: () => isNew && !isDraft && draft.isLeft.value,
        },
        ...kindFields(rules, roles),
        ...partySections(page, roles, () => intake.record.hasOpposite),
        projectFields(rules),
        teamFields(rules, allotmentFields(rules)),
        trialFields(() => listStages(intake.record)),
        executionFields(),
        contractFields(rules),
        { ...conflicts.fields, shown: () => isNew },
        firstApprovers('审批人', 'CaseApplyFlow'),
      ],
      checks: [
        rules.beforeSearch,
        async (r) => {
          if (!isNew || !conflicts.isDue(r)) return
          await conflicts.search(r)
          return { say: '', at: 'keyword' } // what was found is read first
        },
        rules.afterSearch,
        'required',
      ],
      async save(r) {
        const url = GetActionUrl('AddCase', 'CaseService')
        const answer = await mySubmit({ url, data: toRequest(r), isPost: true, type: 'SaveData' })
        return answer.ok ? { ok: true, data: true } : answer // whatever it holds, an answer means that it is saved
      },
      saved() {
        draft.forget()
        page.OpenWindowPage('case/case_list_w', { reload: true })
        page.CloseWindowPage()
      },
    })
    if (isNew) {
      draft.keep(intake.record)
      presetDepartment(intake.record)
    }
    return intake.draw
  },
})
