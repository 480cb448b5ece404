/*
 * Builds the form for a new work log from the fields, checks and saving that its neighbours
 * supply. Loading fetches the work types and the first values together, while the permitted dates
 * are asked for on the side. The computed fields follow the types, the bounds and isShort, which
 * belongs to the caller but is also set to false here when a hidden field needs attention.
 */
import { computed, type Ref, shallowRef } from 'vue'
import type { ClientPage } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { AttachmentFile } from '@/records/AttachFilesService'
import type { Bounds } from '@/rules/days'
import { whenOutdated } from '@/shell/outdated'
import type { PageName } from '@/shell/pages'
import type { Option } from '@/widgets/select'
import { findLostReviewer, type Setting, type WorkEntry, workFields } from './form'
import { loadWorkTypes, newWork, saveWork } from './record'

interface Entry extends Pick<Setting, 'category' | 'review' | 'needsTimes' | 'link' | 'isLight'> {
  isShort: Ref<boolean>
  /** What the log begins with; nothing when that didn't come. */
  fill?: () => Promise<Partial<WorkEntry> | undefined>
}

/** The form for a new log. It ends in the list, or begins the next one. */
export function entryForm(page: ClientPage<PageName>, { isShort, fill, ...setting }: Entry) {
  const { category, review } = setting
  const types = shallowRef<readonly Option[]>([])
  const bounds = shallowRef<Bounds>()
  // Not reactive: save reads it when it runs, and no field depends on it.
  let files: readonly AttachmentFile[] = []
  function listed(all: readonly AttachmentFile[]) {
    files = all
  }

  async function askBounds() {
    const range = await mySubmit({ url: GetActionUrl('GetWorkTimeRange', 'WorkService'), data: {} })
    // A failed answer leaves the former bounds in place.
    if (range.ok && range.data) bounds.value = { beginDate: range.data.StartDate, endDate: range.data.EndDate }
    return range.ok
  }
  askBounds()
  whenOutdated((why) => (why === 'day' ? askBounds() : undefined)) // the log may be half written

  async function findHiddenReviewer(r: WorkEntry) {
    const isHidden = isShort.value && category === 0
    // The reviewer's field is hidden under this same condition, so a stop that points at it needs
    // the whole layout opened.
    const stop = await findLostReviewer(r, isHidden)
    if (stop && isHidden) isShort.value = false
    return stop
  }
  /** A case that nobody took on has no reviewer to offer: then his field must be seen to be filled. */
  function showLacking({ project, reviewer, worker }: WorkEntry) {
    // This stands before 'required' and stops nothing itself; it brings the empty field into view
    // for the check that follows.
    if (!worker.val || (review === '1' && project.val && !reviewer.val)) isShort.value = false
    return undefined
  }
  const save = (r: WorkEntry) => saveWork(r, { category, types: types.value, files })
  const given = { reload: true, to: 0 }
  return form<WorkEntry>({
    values: newWork,
    async load() {
      const [offered, filled] = await Promise.all([loadWorkTypes(category), fill ? fill() : {}])
      types.value = offered ?? []
      // Without fill the {} counts as filled, so the work types alone decide; if either answer is
      // lost, the result is falsy.
      return offered && filled
    },
    fields: computed(() =>
      workFields({ ...setting, types: types.value, bounds: bounds.value, isShort: isShort.value, listed }),
    ),
    checks: [findHiddenReviewer, showLacking, 'required'],
    save,
    saved: () => page.leaveFor('work/work_list_w', given),
    others: [{ label: '保存并新建', save, saved: () => page.leaveFor('work/work_type_list_w', given) }],
  })
}
