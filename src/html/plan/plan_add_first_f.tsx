import { initReady } from '@/core/page'
import { form } from '@/layouts/form'
import { DateFormat } from '@/rules/dates'
import { field, type Plan, planForm, savePlan } from './blocks/form'

declare global {
  interface Pages {
    'plan/plan_add_first_f': {
      given: {
        /** The plan to change. */
        id?: number
        /** A query text; a new plan begins on the day of its `start`. */
        data?: string
      }
    }
  }
}

/** A plan in few words. */
export default initReady('plan/plan_add_first_f', {
  plusReady(page) {
    const day = DateFormat.format(new URLSearchParams(page.given.data).get('start') ?? '')
    const link = () => ({ text: '完整填写', run: () => page.OpenWindowPage('plan/plan_add_w') })
    const { title, type, share, begin, end, content, files } = field
    return form<Plan>({
      ...planForm(page, Number(page.given.id), day),
      fields: [{ label: '计划内容', heading: true, link }, title, type, share, begin, end, content, files],
      save: ({ id, Title, PlanType, ShareFlag, BeginDate, EndDate, PlanContent, FileIDs }) =>
        savePlan({ id, Title, PlanType, ShareFlag, BeginDate, EndDate, PlanContent, FileIDs }),
    })
  },
})
