/*
 * Draws two lists of what is done on a case: its tasks, folded under their plans, and its logged
 * hours with their total. Both turn their records into the same few texts and leave the row itself
 * to drawRow. A press on a row goes back to the caller through onOpen with the id of that record.
 */
import type { FunctionalComponent, VNodeChild } from 'vue'
import './doings.css'
import type { TaskPlanBoard } from '@/records/TaskService'
import type { CaseWorkSummary } from '@/records/WorkService'
import { toDecimal } from '@/rules/cases'
import { DateFormat } from '@/rules/dates'
import { isCode, spell, toNumber, toText } from '@/rules/values'
import { Fold } from '@/widgets/fold'
import { IconCircle, IconCircleCheckFilled } from '@/widgets/icons'

interface BoardProps {
  plans: readonly TaskPlanBoard[]
  onOpen: (TaskId: number) => void
}
/** The tasks of a case, under the lists that they are sorted into. */
export const TaskBoard: FunctionalComponent<BoardProps> = ({ plans, onOpen }) =>
  plans.length === 0 ? (
    <p class="wn-none">暂无任务</p>
  ) : (
    plans.map(({ PlanId, PlanName = '', TaskList = [] }) => (
      <div key={PlanId} class="cd-plan">
        <Fold title={PlanName} fact={`(${TaskList.length})`} isOpen={TaskList.length > 0}>
          {TaskList.map((task) => {
            // Status 2 alone counts as done; it decides both the icon and the done class of the
            // row.
            const isDone = isCode(task.TaskStatus, 2)
            return drawRow(task.TaskId, () => onOpen(task.TaskId), {
              mark: isDone ? <IconCircleCheckFilled /> : <IconCircle />,
              title: task.TaskName,
              people:
                toText(task.Executor ? task.ExecutorName : '') + (task.Partner ? spell`,${task.PartnerName}` : ''),
              end: DateFormat.format(task.Deadline),
              isDone,
            })
          })}
        </Fold>
      </div>
    ))
  )
// Vue doesn't see the TypeScript type at run time. Another prop has to be named here too, or it
// won't reach the first argument.
TaskBoard.props = ['plans', 'onOpen']

interface HoursProps {
  work: CaseWorkSummary
  onOpen: (WorkID: number) => void
}
/** The hours that people have logged on a case. */
export const CaseHours: FunctionalComponent<HoursProps> = ({ work: { totalAddHour = 0, list = [] }, onOpen }) => (
  <>
    <p class="cd-total">
      自报时长合计：<b>{totalAddHour}h</b>
    </p>
    {list.map((log) =>
      drawRow(log.WorkID, () => onOpen(log.WorkID), {
        title: log.WorkContent,
        people: log.WorkPsnName,
        end: `${Number(toDecimal(toNumber(log.AddMinute) / 60))}h  ${DateFormat.format(log.WorkDate, 'MM-dd')}`,
      }),
    )}
    {!list.length && <p class="wn-none">暂无工时</p>}
  </>
)
CaseHours.props = ['work', 'onOpen']

interface Shown {
  mark?: VNodeChild
  title?: string
  people?: string
  /**
   * Text ready for display. For hours, minutes are divided by 60 first, so 90 logged minutes lead
   * to 1.5h, followed by month and day.
   */
  end: string
  isDone?: boolean
}
/**
 * A plain function, not a component, so the key has to sit on the button itself. What is left out,
 * such as the mark in the hours list, draws nothing.
 */
const drawRow = (key: number, open: () => void, { mark, title, people, end, isDone }: Shown) => (
  <button key={key} type="button" class={['cd-row', { done: isDone }]} onClick={open}>
    {mark}
    <span>
      {title}
      <small>{people}</small>
    </span>
    <time>{end}</time>
  </button>
)
