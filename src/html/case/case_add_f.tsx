/*
 * Builds one form that serves both for a new case and for changing a stored one, depending on the
 * id the page was given. The roles, levels and rules are created once and shared between the field
 * builders and the loader, so that all work on the same state. On saving, the checks run first,
 * among them a conflict search for new cases, and the record is then turned into a request. A
 * successful save leaves for the list and reloads it.
 */
import { firstApprovers } from '@/blocks/people/approvers'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetSysSwitchs } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { type Form, form } from '@/layouts/form'
import { enumRightCode as right } from '@/records/rights'
import { requirements } from '@/rules/intake/required'
import { toNumber } from '@/rules/values'
import { allotmentFields } from './blocks/intake/allotments'
import { conflictSearch } from './blocks/intake/conflicts'
import { checkTravelFee, contractFields } from './blocks/intake/contract'
import { checkPaidBack, executionFields } from './blocks/intake/executions'
import { kindFields, listStages } from './blocks/intake/kind'
import { completeShortNames, partySections } from './blocks/intake/parties'
import { caseLevels, presetDepartment, projectFields } from './blocks/intake/project'
import { type Intake, newIntake } from './blocks/intake/record'
import { toRequest } from './blocks/intake/request'
import { partyRoles } from './blocks/intake/roles'
import { loadIntake } from './blocks/intake/stored'
import { teamFields } from './blocks/intake/team'
import { trialFields } from './blocks/intake/trials'

declare global {
  interface Pages {
    'case/case_add_f': {
      given: {
        /** The case to change; without one it is a new one. */
        CaseID?: number
      }
    }
  }
}

/** Registers a case: who is in it, what was agreed, who works on it. Then it waits for its approval. */
export default initReady('case/case_add_f', {
  rightCodes: [right.GongJuChongTuJianSuo_View],
  before: GetSysSwitchs,
  plusReady(page, switches) {
    // An id of 0 or below counts as a new case. This one flag decides on loading, on the conflict
    // search and on the presets.
    const CaseID = toNumber(page.given.CaseID)
    const isNew = CaseID <= 0
    const rules = requirements(switches)
    const roles = partyRoles()
    const levels = caseLevels()
    const conflicts = conflictSearch(page.has(right.GongJuChongTuJianSuo_View))

    // Some fields read intake.record through a function, because the form doesn't exist yet while
    // its own fields are being listed.
    const intake: Form<Intake> = form({
      values: () => ({ ...newIntake(), noInvolve: rules.isOn('ConflictNoneDistinguish') }),
      load: isNew ? undefined : () => loadIntake(CaseID, roles, levels),
      fields: [
        ...kindFields(rules, roles, levels),
        ...partySections(page, roles, () => intake.record),
        projectFields(rules, levels),
        teamFields(rules, allotmentFields(rules)),
        trialFields(() => listStages(intake.record)),
        executionFields(),
        contractFields(rules),
        { ...conflicts.fields, shown: () => isNew },
        firstApprovers('审批人', 'CaseApplyFlow'),
      ],
      checks: [
        rules.beforeSearch,
        checkPaidBack,
        checkTravelFee,
        async (r) => {
          await completeShortNames(r) // a stored case would lose its own
          // A stored case isn't searched again, and a new one only while a search is due.
          // Otherwise the later checks go on.
          if (!isNew || !conflicts.isDue(r)) return
          // The search ends this attempt to save by returning a stop with no words, which points
          // at the keyword. Once the search is no longer due, the next attempt gets past this
          // check to the rules that follow it.
          await conflicts.search(r)
          return { say: '', at: 'keyword' } // what was found is read first
        },
        rules.afterSearch,
        'required', // last, since the rules have their own words and order
      ],
      // Both kinds go through the same action, so whether a case is added or changed rests on what
      // toRequest puts in the data.
      save: (r) =>
        mySubmit({
          url: GetActionUrl('AddCase', 'CaseService'),
          data: toRequest(r),
          isPost: true,
          type: 'SaveData',
          isEmptyYes: true,
        }),
      saved: () => page.leaveFor('case/case_list_w', { reload: true }),
    })
    // These run after the form is made, since the preset writes into its record. A stored case
    // gets neither: its loader is handed the levels and brings its own values.
    if (isNew) {
      levels.load()
      presetDepartment(intake.record)
    }
    return intake.draw
  },
})
