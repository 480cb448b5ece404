/*
 * Draws a task as one large button around a row with its name, case and deadline. Whether it is
 * overdue is decided by the caller; here it only sets a class.
 */
import type { FunctionalComponent } from 'vue'
import './due.css'
import type { TaskListRow } from '@/records/TaskService'
import { DateFormat } from '@/rules/dates'
import { Row } from '@/widgets/row'

/** A task with its case and its deadline. */
export const DueTask: FunctionalComponent<{ task: TaskListRow; isOverdue: boolean; onOpen: () => void }> = ({
  task,
  isOverdue,
  onOpen,
}) => (
  <button type="button" class={['td-task', { overdue: isOverdue }]} onClick={onOpen}>
    <Row title={task.TaskName} lines={[[task.CaseName, DateFormat.format(task.Deadline)]]} />
  </button>
)
DueTask.props = ['task', 'isOverdue', 'onOpen']
