/*
 * Shows the departments as a tree to tick, and answers with what the tree gives at `finish`. The
 * tree is built once from the server's answer and then holds the ticks itself, which is why the
 * loader hands back the same one when it runs again.
 */
import { initReady } from '@/core/page'
import { type Answer, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { loadable } from '@/layouts/loadable'
import { okButtons } from '@/layouts/okButtons'
import { isCode } from '@/rules/values'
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
    // The loader reads `tree`, so `loadable` must not run it before it has returned.
    const tree = loadable(async (): Promise<Answer<ReturnType<typeof departmentTree> | undefined>> => {
      if (tree.record.value) return { ok: true, data: tree.record.value } // nothing moves under who is choosing
      const answer = await mySubmit({ url: GetActionUrl('GetDepartmentTree', 'PersonService'), data: {} })
      if (!answer.ok) return answer
      const { data = [] } = answer
      // An answer that is no array gives no tree; 确定 then closes the window without an answer. A
      // `selType` of 1 reaches the tree as true.
      return { ok: true, data: Array.isArray(data) ? departmentTree(data, isCode(selType, 1), selIds) : undefined }
    })

    // Splitting an empty text gives one empty piece, which the filter drops: an empty `selIds`
    // counts 0, `3,7` counts 2.
    const given = selIds.split(',').filter(Boolean).length
    const okBar = okButtons(
      page,
      () => given, // the ticks below it may stand for more than one
      () => (tree.record.value ? page.answer(tree.record.value.finish()) : page.CloseWindowPage()),
    )
    return () => (
      <>
        {tree.draw(({ draw }) => draw())}
        {okBar()}
      </>
    )
  },
})
