import { computed, shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { askRecord } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { AttachmentFile } from '@/records/AttachFilesService'
import type { WorkLog } from '@/records/WorkService'
import { toNumber, toText } from '@/rules/values'
import { withStored } from '@/widgets/select'
import { type Setting, type WorkEntry, workFields } from './blocks/form'
import { loadWorkRules, loadWorkTypes, newWork, readWork, saveWork } from './blocks/record'

declare global {
  interface Pages {
    'work/work_add_f': { given: { id: number } }
  }
}

/** Changes a work log, in the fields of its category. */
export default initReady('work/work_add_f', {
  plusReady(page) {
    const { id } = page.given
    const loaded = shallowRef<Setting & { log: WorkLog }>()
    let files: readonly AttachmentFile[] = []
    function listed(all: readonly AttachmentFile[]) {
      files = all
    }

    return form<WorkEntry>({
      values: newWork,
      async load() {
        const url = GetActionUrl('GetWorkInfo', 'WorkService')
        const [answer, { reviewOf, needsTimes }] = await Promise.all([askRecord(url, { WorkID: id }), loadWorkRules()])
        if (!answer.ok) return undefined
        const log = answer.data
        const category = toNumber(log.Property)
        const offered = await loadWorkTypes(category)
        if (!offered) return undefined
        const review = reviewOf(category)
        const types = withStored(offered, log.TypeID, log.TypeName)
        loaded.value = { log, id, category, types, review, needsTimes, place: toText(log.WorkAddress), listed }
        return readWork(log, review)
      },
      fields: computed(() => (loaded.value ? workFields(loaded.value) : [])),
      save: async (r) => loaded.value && saveWork(r, { ...loaded.value, files }),
      saved() {
        page.OpenWindowPage('work/work_list_w', { reload: true, to: 0 })
        page.CloseWindowPage()
      },
    })
  },
})
