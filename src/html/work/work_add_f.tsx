import { computed, shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { askRecord } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { AttachmentFile } from '@/records/AttachFilesService'
import type { WorkLog } from '@/records/WorkService'
import type { Option } from '@/widgets/select'
import { type WorkEntry, workFields } from './blocks/form'
import { loadWorkRules, loadWorkTypes, newWork, readWork, saveWork } from './blocks/record'

declare global {
  interface Pages {
    'work/work_add_f': { given: { id: number } }
  }
}

/** Changes a work log, in the fields of its category. */
export default initReady('work/work_add_f', {
  before: loadWorkRules,
  plusReady(page, { reviewOf, needsTimes }) {
    const { id } = page.given
    const loaded = shallowRef<{ log: WorkLog; types: readonly Option[] }>()
    let files: readonly AttachmentFile[] = []

    return form<WorkEntry>({
      values: newWork,
      async load() {
        const answer = await askRecord(GetActionUrl('GetWorkInfo', 'WorkService'), { WorkID: id })
        const types = answer.ok && (await loadWorkTypes(answer.data.Property))
        if (!types) return undefined
        loaded.value = { log: answer.data, types }
        return readWork(answer.data, reviewOf(answer.data.Property))
      },
      fields: computed(() => {
        if (!loaded.value) return []
        const { log, types } = loaded.value
        const listed = (all: readonly AttachmentFile[]) => {
          files = all
        }
        return workFields({
          category: log.Property,
          types,
          review: reviewOf(log.Property),
          needsTimes,
          id,
          place: log.WorkAddress,
          listed,
        })
      }),
      save: (r) => saveWork(r, { ...loaded.value!, category: loaded.value!.log.Property, files }),
      saved() {
        page.OpenWindowPage('work/work_list_w', { reload: true, to: 0 })
        page.CloseWindowPage()
      },
    })
  },
})
