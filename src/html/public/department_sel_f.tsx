import { shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { okButtons } from '@/layouts/okButtons'
import { Retry } from '@/shell/mistakes'
import { Ghost } from '@/shell/page'
import type { Picked, Selecting } from '@/widgets/picked'
import { departmentTree } from '@/widgets/tree'

declare global {
  interface Pages {
    'public/department_sel_f': { given: Selecting; answer: Picked }
  }
}

export default initReady('public/department_sel_f', {
  plusReady(page) {
    const { selType, selIds = '' } = page.given
    const tree = shallowRef<ReturnType<typeof departmentTree>>()
    const hasFailed = shallowRef(false)
    async function load() {
      hasFailed.value = false
      const answer = await mySubmit({ url: GetActionUrl('GetDepartmentTree', 'PersonService'), data: {} })
      if (answer.ok) tree.value = departmentTree(answer.data ?? [], Number(selType) === 1, selIds)
      else hasFailed.value = true
    }
    load()

    const given = selIds.split(',').filter(Boolean).length
    const okBar = okButtons(
      page,
      () => given, // the ticks below it may stand for more than one
      () => (tree.value ? page.answer(tree.value.finish()) : page.CloseWindowPage()),
    )
    return () => (
      <>
        {tree.value?.draw() ?? (hasFailed.value ? <Retry run={load} /> : <Ghost />)}
        {okBar()}
      </>
    )
  },
})
