import { computed, ref, shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { AttachmentFile } from '@/records/AttachFilesService'
import type { Bounds } from '@/rules/days'
import { isCode } from '@/rules/values'
import type { Option } from '@/widgets/select'
import { type WorkEntry, workFields } from './blocks/form'
import { loadWorkRules, loadWorkTypes, newWork, saveWork } from './blocks/record'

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
    return { ...rules, startsShort: preference.ok && !!preference.data && !isCode(preference.data.WorkEntry, 0) }
  },
  plusReady(page, { reviewOf, needsTimes, startsShort }) {
    const category = Number(page.given.typeId)
    const review = reviewOf(category)
    const isShort = ref(startsShort)
    const types = shallowRef<readonly Option[]>([])
    const bounds = shallowRef<Bounds>()
    let files: readonly AttachmentFile[] = []

    mySubmit({ url: GetActionUrl('GetWorkTimeRange', 'WorkService'), data: {} }).then((range) => {
      if (range.ok && range.data) bounds.value = { beginDate: range.data.StartDate, endDate: range.data.EndDate }
    })

    const save = (r: WorkEntry) => saveWork(r, { category, types: types.value, files })
    const goOn = (next: 'work/work_list_w' | 'work/work_type_list_w') => () => {
      page.OpenWindowPage(next, { reload: true })
      page.CloseWindowPage()
    }
    return form<WorkEntry>({
      values: newWork,
      async load() {
        const offered = await loadWorkTypes(category)
        types.value = offered ?? []
        return offered && {}
      },
      fields: computed(() =>
        workFields({
          category,
          types: types.value,
          review,
          needsTimes,
          bounds: bounds.value,
          isShort: isShort.value,
          link: () => ({
            text: isShort.value ? '完整填写' : '简单填写',
            run() {
              isShort.value = !isShort.value
            },
          }),
          listed(all) {
            files = all
          },
        }),
      ),
      checks: [showLacking, 'required'],
      save,
      saved: goOn('work/work_list_w'),
      others: [{ label: '保存并新建', save, saved: goOn('work/work_type_list_w') }],
    })

    /** A case that nobody took on has no reviewer to offer: then his field must be seen to be filled. */
    function showLacking({ project, reviewer, worker }: WorkEntry) {
      if (!worker.val || (review === '1' && project.val && !reviewer.val)) isShort.value = false
      return undefined
    }
  },
})
