/*
 * Loads the plans of one case and draws them as a board, from which a task opens in its own
 * window. The read-only flag isn't weighed here; it travels on to that window.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { loadable } from '@/layouts/loadable'
import { TaskBoard } from './blocks/doings'

declare global {
  interface Pages {
    'case/case_task_f': {
      given: {
        id: number
        /** Its tasks can only be read. */
        isGoPageUrl?: boolean
      }
    }
  }
}

/** The tasks of a case. */
export default initReady('case/case_task_f', {
  plusReady(page) {
    const { id, isGoPageUrl } = page.given
    const { draw } = loadable(async () => {
      const answer = await mySubmit({ url: GetActionUrl('GetCasePlaninfo', 'TaskService'), data: { CaseID: id } })
      // Success without data becomes an empty list, so the board has something to go through. A
      // failed answer is passed on unchanged.
      return answer.ok ? { ok: true, data: answer.data ?? [] } : answer
    })
    const open = (TaskId: number) => page.OpenWindowPage('task/task_info_w', { id: TaskId, isGoPageUrl })
    return () => draw((plans) => <TaskBoard plans={plans} onOpen={open} />)
  },
})
