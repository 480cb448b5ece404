/*
 * Keeps the check items of a task, which can be added, ticked and removed unless the list is
 * locked. It works on its own copy of the items, so that an accepted change shows at once; the
 * task is then told that it is stale, and the items it hands down afterwards replace the copy.
 * Additions wait for one another, while ticks and removals are sent straight away. A text that
 * could not be saved returns to the input box.
 */
import { defineComponent, ref, shallowRef, watch } from 'vue'
import './checklist.css'
import { myConfirmSubmit, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { TaskCheckItem } from '@/records/TaskService'
import { isCode, spell } from '@/rules/values'
import { IconPlus, IconX } from '@/widgets/icons'
import { KivTick } from '@/widgets/tick'

interface ChecklistProps {
  taskId: number
  items?: readonly TaskCheckItem[]
  locked?: boolean
  /** The list has changed, or a change was refused: only the task itself tells how it stands now. */
  onStale: () => void
}

/** What has to be looked after in a task. Every change is saved at once. */
export const TaskChecklist = defineComponent(
  (props: ChecklistProps) => {
    // A shallow ref notices only a new array, so changes must replace the list and not alter it in
    // place.
    const items = shallowRef(props.items ?? [])
    const typed = ref('')
    const isOpen = ref(false)
    watch(
      () => props.items,
      (now = []) => {
        items.value = now
      },
    )

    /** Texts that come back one by one, to be sent again, once the box is free: the next may be half typed there. */
    const failed: string[] = []
    // Empties the box, or puts the oldest failed text into it.
    function clear() {
      typed.value = failed.shift() ?? ''
    }
    let last: Promise<unknown> = Promise.resolve() // they are stored in the order in which they were typed
    async function add(event: Event) {
      event.preventDefault()
      const CheckContent = typed.value.trim()
      if (!CheckContent) return
      clear() // the next one can be typed at once
      const url = GetActionUrl('SaveCheckItem', 'TaskService')
      // Each addition starts only after the one before it has been answered, whether that one was
      // accepted or not.
      const sending = last.then(() =>
        mySubmit({
          url,
          data: { CheckContent, TaskId: props.taskId },
          type: 'UpdateData',
          // An answer without a result, or with the result 0, counts as refused.
          isYes: ({ result }) => !!result && !isCode(result, 0, false),
        }),
      )
      last = sending
      const answer = await sending
      if (!answer.ok) {
        // If A and B both fail while the box is empty, A returns to it and B waits in the queue.
        // Sending or cancelling A then brings up B.
        failed.push(CheckContent)
        if (!typed.value) clear()
        return
      }
      isOpen.value = false
      const { itemId: ItemId } = answer.data
      // The row is added here only if the service told its id, and only if the refreshed task has
      // not brought it already; otherwise it would appear twice.
      if (ItemId && !items.value.some((item) => item.ItemId === ItemId))
        items.value = [...items.value, { ItemId, CheckContent, FinishFlag: 0 }]
      props.onStale()
    }
    // Cancelling drops only the text in the box. If a failed one takes its place, the buttons
    // stay, because they also show while there is text.
    function stop() {
      clear()
      isOpen.value = false
    }
    // If the service was unreachable, the item keeps its old flag and nothing is reported. A
    // refusal is reported, since the copy may no longer match the task.
    async function turn({ ItemId }: TaskCheckItem, isDone: boolean) {
      const FinishFlag = isDone ? 1 : 0
      const url = GetActionUrl('UpdateFinish', 'TaskService')
      const answer = await mySubmit({ url, data: { ItemId, FinishFlag }, type: 'SubmitData' })
      if (answer.ok) items.value = items.value.map((item) => (item.ItemId === ItemId ? { ...item, FinishFlag } : item))
      else if (answer.why === 'unreachable') return
      props.onStale()
    }
    // Without an answer, or with the service unreachable, the item stays and the task is not asked
    // again.
    async function remove({ ItemId }: TaskCheckItem) {
      const url = GetActionUrl('DelCheckItem', 'TaskService')
      const answer = await myConfirmSubmit({ url, data: { ItemId }, type: 'DelData' })
      if (answer?.ok) items.value = items.value.filter((item) => item.ItemId !== ItemId)
      else if (!answer || answer.why === 'unreachable') return
      props.onStale()
    }

    const drawItem = (item: TaskCheckItem) => (
      <div key={item.ItemId} class="tc-item">
        <KivTick value={isCode(item.FinishFlag, 1)} locked={props.locked} onChange={(isDone) => turn(item, isDone)}>
          <span class={{ done: isCode(item.FinishFlag, 1) }}>{item.CheckContent}</span>
        </KivTick>
        {!props.locked && (
          <button type="button" aria-label={spell`删除${item.CheckContent}`} onClick={() => remove(item)}>
            <IconX />
          </button>
        )}
      </div>
    )
    return () => (
      <section class="tc-list">
        {items.value.map(drawItem)}
        {props.locked && !items.value.length && <p>暂无检查项</p>}
        {!props.locked && (
          <form onSubmit={add}>
            <label>
              <IconPlus />
              <input
                value={typed.value}
                placeholder="添加检查项"
                aria-label="添加检查项"
                enterkeyhint="done"
                onFocus={() => (isOpen.value = true)}
                onInput={(event) => (typed.value = (event.target as HTMLInputElement).value)}
              />
            </label>
            {(isOpen.value || typed.value) && (
              <>
                <button type="submit">添加</button>
                <button type="button" onClick={stop}>
                  取消
                </button>
              </>
            )}
          </form>
        )}
      </section>
    )
  },
  { props: ['taskId', 'items', 'locked', 'onStale'] },
)
