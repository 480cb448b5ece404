/*
 * Fetches the rules and the user's preference before the page is built, then gives entryForm the
 * category and a switch between the short and the full form.
 */
import { ref } from 'vue'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { isCode } from '@/rules/values'
import { entryForm } from './blocks/entry'
import { loadWorkRules } from './blocks/record'

declare global {
  interface Pages {
    /** `typeId`: the category. */
    'work/work_complete_add_f': { given: { typeId: number } }
  }
}

/** Logs a piece of work, with all fields or with the few that change every time. */
export default initReady('work/work_complete_add_f', {
  async before() {
    const url = GetActionUrl('GetPreference', 'AccountService')
    const [rules, preference] = await Promise.all([
      loadWorkRules(),
      mySubmit({ url, data: { modul: 'WorkPreference' } }),
    ])
    // The form starts short when a preference is stored and its WorkEntry isn't 0. A failed or
    // empty answer starts it with all fields rather than stopping the page.
    return { ...rules, startsShort: preference.ok && !!preference.data && !isCode(preference.data.WorkEntry, 0) }
  },
  plusReady(page, { reviewOf, needsTimes, startsShort }) {
    const category = Number(page.given.typeId)
    const isShort = ref(startsShort)
    // A function, because the text follows isShort and names the other form: while it is short,
    // 完整填写 is offered. Running it flips the ref that entryForm holds too, without leaving the
    // page.
    const link = () => ({
      text: isShort.value ? '完整填写' : '简单填写',
      run() {
        isShort.value = !isShort.value
      },
    })
    return entryForm(page, { category, review: reviewOf(category), needsTimes, isShort, link })
  },
})
