/*
 * Opens the short form for a category and, where a task is given, fills it from that task. The
 * rules are loaded before the page is built, because the review switch decides whether filling
 * also looks for a reviewer.
 */
import { ref } from 'vue'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { DateFormat } from '@/rules/dates'
import { peopleOf } from '@/rules/tasks'
import { NOTHING, toPicked } from '@/widgets/picked'
import { entryForm } from './blocks/entry'
import { findReviewer, type WorkEntry } from './blocks/form'
import { loadWorkRules } from './blocks/record'

declare global {
  interface Pages {
    /** The category, and the task that was worked on. */
    'work/work_simple_add_f': { given: { typeId: number; taskId?: number } }
  }
}

/** Logs a piece of work in few fields, which a task can fill. */
export default initReady('work/work_simple_add_f', {
  before: loadWorkRules,
  plusReady(page, { reviewOf }) {
    // Without a taskId this gives NaN, which is falsy, so fill stays undefined and no task is
    // asked for.
    const [category, TaskId] = [Number(page.given.typeId), Number(page.given.taskId)]
    const review = reviewOf(category)

    async function readTask(): Promise<Partial<WorkEntry> | undefined> {
      const answer = await mySubmit({ url: GetActionUrl('GetCaseTaskInfo', 'TaskService'), data: { TaskId } })
      const task = answer.ok && answer.data
      if (!task) return undefined
      const [project, people] = [toPicked(task.CaseID, task.CaseName), peopleOf(task)]
      // People or a deadline that the task lacks become undefined rather than empty values. The
      // project is filled in only for category 0, yet a reviewer is looked up by it whenever the
      // switch is '1'.
      return {
        project: category === 0 ? project : NOTHING,
        worker: people.val ? people : undefined,
        date: DateFormat.format(task.Deadline) || undefined,
        content: task.TaskName,
        ...(review === '1' && (await findReviewer({ project }))),
      }
    }
    // Whatever its name suggests, this window holds work_complete_add_f, the page that can show
    // all fields.
    const complete = () => page.leaveFor('work/work_simple_add_w', { typeId: category })
    return entryForm(page, {
      category,
      review,
      isLight: true,
      isShort: ref(true),
      link: () => ({ text: '完整填写', run: complete }),
      fill: TaskId ? readTask : undefined,
    })
  },
})
