/*
 * Runs five steps through a single form whose record they share. A place in the list of steps
 * decides which fields, check and button label are in force, so moving on means changing that
 * number. Pressing the button checks the current step; before the last one the save merely
 * succeeds without sending, and the handler after it advances. Only the last step sends the
 * request and leaves the page.
 */
import { ref } from 'vue'
import { initReady } from '@/core/page'
import { myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { type Form, form } from '@/layouts/form'
import { clientStep } from './blocks/wizard/client'
import { conflictStep } from './blocks/wizard/conflict'
import { dataStep } from './blocks/wizard/data'
import { proofStep } from './blocks/wizard/proof'
import { newSteps, type Steps } from './blocks/wizard/record'
import { toRequest } from './blocks/wizard/request'
import type { Step } from './blocks/wizard/step'
import { typeStep } from './blocks/wizard/type'

declare global {
  interface Pages {
    'case/case_add_first_f': object
  }
}

/** The older way to register a case: in five steps, each complete before the next one shows. */
export default initReady('case/case_add_first_f', {
  plusReady(page) {
    const steps: readonly Step[] = [clientStep, typeStep(), conflictStep(), dataStep, proofStep]
    const place = ref(0)
    const step = () => steps[place.value]
    const isLast = () => step() === proofStep
    const url = GetActionUrl('AddCase', 'CaseService')
    const back = {
      text: '上一步',
      // Waits until the step is complete, then goes back if nobody moved meanwhile: two quick
      // presses at place 2 both remember 2, the first makes it 1, and the second finds 1 and does
      // nothing. While the final request is being sent, going back is refused.
      async run() {
        const left = place.value
        if (isLast() && wizard.isSaving()) return
        if ((await wizard.isComplete()) && place.value === left) place.value-- // a file on its way would be lost
      },
    }

    const wizard: Form<Steps> = form({
      values: newSteps,
      fields: (r) => [
        { label: step().title, heading: true, link: place.value ? () => back : undefined },
        ...step().fields(r, (member) => wizard.focus(member)),
      ],
      checks: [(r) => step().check?.(r)],
      label: () => (isLast() ? '提交申请' : '下一步'),
      // Earlier steps answer with a ready success, which is what brings the form to saved below.
      save: async (r) =>
        isLast()
          ? myConfirmSubmit({ url, data: toRequest(r), isPost: true, type: 'AddData' })
          : { ok: true, data: true },
      // The last step is tested before the place is raised; the other way round, arriving at the
      // proof would leave the page at once. The new step's enter runs after the raise, because
      // step() reads the place.
      async saved(r) {
        if (isLast()) return page.leaveFor('case/case_list_w', { to: 0, reload: true })
        place.value++
        page.scrollTop()
        await step().enter?.(r)
      },
    })
    return wizard.draw
  },
})
