/*
 * Shows one task and saves each change by itself. `record` holds what the fields show, `stored`
 * what the server is last known to hold. `fill` brings a fresh reading into both; `save` and
 * `finish` hand a changed member to `change`, which queues the request, settles the two by its
 * answer and reloads unless it was refused. Texts that didn't reach the server stay in `waiting`
 * until a box or the page is left. Users who may not change the task get the read-only fields.
 */
import { computed, watch } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit, type Saved } from '@/core/requests'
import { CheckTaskManager } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import { fieldTable } from '@/layouts/fields'
import { loadable } from '@/layouts/loadable'
import type { CaseTask, TaskChange } from '@/records/TaskService'
import { DateFormat } from '@/rules/dates'
import { peopleOf } from '@/rules/tasks'
import { isCode, isSame, toText } from '@/rules/values'
import { KivAlert } from '@/shell/dialogs'
import { FileList } from '@/widgets/fileList'
import { NOTHING, type Picked } from '@/widgets/picked'
import { TaskActions } from './blocks/actions'
import { TaskChecklist } from './blocks/checklist'
import { TaskCommentBar } from './blocks/comment'
import { TaskTitle } from './blocks/title'

declare global {
  interface Pages {
    'task/task_info_f': {
      /** `isGoPageUrl`: it was reached from a request for a seal, and is only to be read. */
      given: { id: number; isGoPageUrl?: boolean }
    }
  }
}

/** A task of a case. Whatever is changed here is saved at once. */
export default initReady('task/task_info_f', {
  before: CheckTaskManager,
  plusReady(page, { isRestricted, isManager }) {
    const { id: TaskId, isGoPageUrl } = page.given
    // Stands in both lists of fields, as the attachments are drawn the same way for either kind of
    // user.
    const files: Field<Typed> = {
      label: '描述附件：',
      read: () => <FileList of={{ relTable: 'CaseTask', relID: TaskId }} />,
    }
    const fields: readonly Field<Typed>[] = [
      {
        label: '任务描述：',
        text: 'description',
        as: 'long',
        hint: '请输入任务描述',
        changed: ({ description }) => void save('description', 'Description', description.trim()),
      },
      files,
      {
        label: '负责人：',
        pick: 'people',
        from: 'public/psn_sel_w',
        // A function, because the case is known only once the task has loaded.
        param: () => ({ caseId: task.value?.CaseID }),
        many: true,
        hint: '请选择负责人',
        changed({ people }) {
          // While a choice is being sent, `stored` is behind. If A is stored, B is on its way and
          // A is chosen again, A equals `stored` but must still be sent, or the server would end
          // with B.
          const isAsStored = !turns.has('people') && isSame(people, stored.people)
          if (!isAsStored) save('people', 'PersonID', `${people.val}-${people.text}`)
        },
      },
      {
        label: '截止时间：',
        date: 'deadline',
        hint: '请选择截止时间',
        changed: ({ deadline }) => void save('deadline', 'Dealine', deadline),
      },
    ]
    const readOnly: readonly Field<Typed>[] = [
      { label: '任务描述：', read: ({ description }) => description, hint: '暂无任务描述' },
      files,
      { label: '负责人：', read: ({ people }) => people.text, hint: '暂无择负责人' },
      { label: '截止时间：', read: ({ deadline }) => deadline, hint: '暂无截止时间' },
    ]

    const {
      draw,
      record: task,
      reload,
    } = loadable(() => mySubmit({ url: GetActionUrl('GetCaseTaskInfo', 'TaskService'), data: { TaskId } }))
    watch(task, (now) => now && fill(toTyped(now)))
    // Ids are compared whole after splitting: user 1 isn't found in '12,31', where a plain text
    // search would find one.
    const isOurs = () => !!task.value && peopleOf(task.value).val.split(',').includes(`${CC.UserID}`)
    // Where `isRestricted` is false nothing else is asked. Otherwise the page must have come
    // without `isGoPageUrl`, and the user must be a manager or one of the task's people. Being
    // computed, it can turn true once the task has loaded.
    const mayChange = computed(() => !isRestricted || (!isGoPageUrl && (isManager || isOurs())))
    const { record, draw: drawFields } = fieldTable<Typed>(
      () => ({ ...NO_TASK }),
      () => (mayChange.value ? fields : readOnly),
    )

    let stored = NO_TASK
    /** What has been typed or chosen since, and isn't saved yet, stays. */
    function fill(next: Typed) {
      // Compares with the old `stored`, so that is replaced only after the filter has run. With
      // 'A' stored and 'AB' in the box, a reading of 'C' leaves 'AB' on screen and makes 'C' the
      // stored name.
      const isAsStored = ([member]: [string, unknown]) =>
        !turns.has(member) && isSame(Reflect.get(record, member), Reflect.get(stored, member))
      Object.assign(record, Object.fromEntries(Object.entries(next).filter(isAsStored)))
      stored = next
    }
    function save(member: keyof Typed, FieldName: TaskChange['FieldName'], FieldValue: string) {
      // An empty value isn't sent. The record's own value is copied rather than '', since a box of
      // two blanks is trimmed to '' but still holds the blanks, and `fill` replaces only what
      // equals `stored`.
      if (!FieldValue) {
        stored = { ...stored, [member]: record[member] } // the next reading fills it again
        return
      }
      const data = { TaskId, FieldName, FieldValue, hidCaseID: toText(task.value?.CaseID) }
      const url = GetActionUrl('SaveCaseTask', 'TaskService')
      change(member, () => mySubmit({ url, data, isPost: true, type: 'UpdateData' }))
    }
    function finish(isFinished: boolean) {
      // Set before `change` is called, which takes the value it answers for from the record.
      record.isFinished = isFinished
      const url = GetActionUrl('UpdateTaskStatus', 'TaskService')
      change('isFinished', () => mySubmit({ url, data: { TaskId, Status: isFinished ? 2 : 0 }, type: 'SaveData' }))
    }
    // The latest request of each member. An entry means that something is still on its way, and
    // `fill` leaves such a member alone.
    const turns = new Map<string, Promise<Saved>>()
    const waiting = new Map<keyof Typed, { given: unknown; before: unknown; send: () => Promise<Saved> }>()
    /** Texts that were lost go again once their box, or the task, is left, unless another is typed or stored by then. */
    function sendWaiting(left?: string) {
      // `change` removes the entry before its first await, so a text isn't sent twice by two calls
      // in a row. When a box is left, only a waiting text equal to the one in that box goes;
      // without `left` the last test holds for each entry.
      for (const [member, { given, before, send }] of waiting)
        if (record[member] === given && stored[member] === before && (left ?? given) === given) change(member, send)
    }
    /**
     * The changes of a member are sent one after the other, also once the page has closed: the server ends with the last.
     * If that one fails, what is stored comes back; only a text that was refused or lost stays.
     */
    async function change(member: keyof Typed, send: () => Promise<Saved>) {
      // Taken now, because the user may type on while the request runs; the answer below concerns
      // this value only.
      const given = record[member]
      waiting.delete(member)
      const turn = Promise.resolve(turns.get(member)).then(send)
      turns.set(member, turn)
      const answer = await turn
      // If the tick is set and taken back quickly, the second turn has replaced the first in the
      // map. The first answer then updates `stored` but leaves the entry, so a reload in between
      // can't make the tick jump.
      const isLast = turns.get(member) === turn
      if (isLast) turns.delete(member)
      const isText = member === 'name' || member === 'description'
      // Keeps the text as it stands in the box, even if it was sent trimmed. 'A ' then counts as
      // stored, and the next reading may replace it by 'A'.
      if (answer.ok) stored = { ...stored, [member]: given }
      else if (isLast && isSame(record[member], given)) {
        if (answer.why === 'no' || !isText) Object.assign(record, { [member]: stored[member] })
        else if (answer.why === 'unreachable') waiting.set(member, { given, before: stored[member], send })
      }
      if (answer.ok || answer.why !== 'refused') reload() // a lost one may be stored
    }
    page.beforeClose(() => {
      // Leaving a changed box fires its change event at once, so `save` runs before `sendWaiting`
      // and a newer text takes the place of a waiting one. The answers aren't awaited here.
      if (document.activeElement instanceof HTMLElement) document.activeElement.blur() // what is being typed is saved
      sendWaiting()
      return true
    })
    // Catches clicks that bubble up from the locked fields and explains why nothing happens.
    // Buttons are left out, so that attachments can be opened without the message.
    const refuse = ({ target }: Event) => {
      const isFile = target instanceof Element && target.closest('button')
      if (!mayChange.value && !isGoPageUrl && !isFile) KivAlert('任务管理员权限或者任务负责人才能操作修改!')
    }

    function drawTask({ CaseID: caseId, CaseName, AddPersonId: addPersonId, CheckList, ActionList }: CaseTask) {
      return (
        <>
          <div
            onClick={refuse}
            onFocusout={({ target }) => target instanceof HTMLTextAreaElement && sendWaiting(target.value)}
          >
            <TaskTitle
              project={CaseName}
              name={record.name}
              onInput={(name) => (record.name = name)}
              onRename={() => save('name', 'TaskName', record.name.trim())}
              isFinished={record.isFinished}
              onFinish={finish}
              locked={!mayChange.value}
            />
            {drawFields()}
            <TaskChecklist taskId={TaskId} items={CheckList} locked={!mayChange.value} onStale={reload} />
          </div>
          <TaskActions actions={ActionList} />
          {!isGoPageUrl && (
            <TaskCommentBar of={{ taskId: TaskId, taskName: record.name, caseId, addPersonId }} onPosted={reload} />
          )}
        </>
      )
    }
    return () => draw(drawTask)
  },
})

/**
 * The part of a task that can be changed here. Its keys also name the entries of `turns` and
 * `waiting`, and `fill` matches old and new values by them.
 */
interface Typed {
  isFinished: boolean
  name: string
  description: string
  people: Picked
  deadline: string
}
const NO_TASK: Typed = { isFinished: false, name: '', description: '', people: NOTHING, deadline: '' }
/**
 * Brings a reading into the form that the fields use, so that `isSame` compares like with like.
 * Status 2 is the same code that `finish` sends for a finished task.
 */
const toTyped = (task: CaseTask): Typed => ({
  isFinished: isCode(task.TaskStatus, 2),
  name: toText(task.TaskName),
  description: toText(task.TaskDescription),
  people: peopleOf(task),
  deadline: DateFormat.format(task.Deadline),
})
