/*
 * Opens a stored work log in the full form, or an empty one in a given category, and saves it.
 * Loading fetches the log and the rules, then the kinds of work of its category, and puts all of
 * it into loaded; the fields are computed from that, so there are none before. On saving, the same
 * setting goes to saveWork, together with the files that were reported meanwhile.
 */
import { computed, shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { askRecord } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { AttachmentFile } from '@/records/AttachFilesService'
import { toNumber, toText } from '@/rules/values'
import { withStored } from '@/widgets/select'
import { findLostReviewer, type Setting, type WorkEntry, workFields } from './blocks/form'
import { loadWorkRules, loadWorkTypes, newWork, readWork, saveWork } from './blocks/record'

declare global {
  interface Pages {
    'work/work_add_f': {
      given: {
        /** The log to change. */
        id?: number
        /** Without one the form starts empty, in this category, and ends on this tab of the list. */
        typeId?: number
        to?: number
      }
    }
  }
}

/** Changes a work log, in the fields of its category. */
export default initReady('work/work_add_f', {
  plusReady(page) {
    const { id, typeId, to } = page.given
    const loaded = shallowRef<Setting>()
    // A plain variable is enough, since nothing is drawn from it: listed replaces it, and save
    // reads it.
    let files: readonly AttachmentFile[] = []
    function listed(all: readonly AttachmentFile[]) {
      files = all
    }

    return form<WorkEntry>({
      values: newWork,
      async load() {
        const url = GetActionUrl('GetWorkInfo', 'WorkService')
        // The types have to wait for these two, because a stored log brings its own category in
        // Property.
        const [answer, { reviewOf, needsTimes }] = await Promise.all([
          id ? askRecord(url, { WorkID: id }) : undefined,
          loadWorkRules(),
        ])
        if (answer && !answer.ok) return undefined
        const log = answer?.data
        const category = toNumber(log ? log.Property : typeId)
        const offered = await loadWorkTypes(category)
        if (!offered) return undefined
        const review = reviewOf(category)
        // The log's own type goes in beside the offered ones; saveWork later looks up the name of
        // the type in this list.
        const types = withStored(offered, log?.TypeID, log?.TypeName)
        const place = log && toText(log.WorkAddress)
        loaded.value = { isEdit: true, log, id, category, types, review, needsTimes, place, listed }
        // Without a log, date and place are given as empty, where newWork has today and 本所.
        return log ? readWork(log, review) : { date: '', place: '' }
      },
      fields: computed(() => (loaded.value ? workFields(loaded.value) : [])),
      checks: [findLostReviewer],
      save: async (r) => loaded.value && saveWork(r, { ...loaded.value, files }),
      // A changed log leads back to the first tab, a new one to the tab that was given.
      saved: () => page.leaveFor('work/work_list_w', { reload: true, to: id ? 0 : to }),
    })
  },
})
