/*
 * Draws the history of a task as one list in the order received. Events become a single line with
 * a short date, comments a block with the person's seal, the full date and any files.
 */
import type { FunctionalComponent } from 'vue'
import './actions.css'
import type { TaskAction } from '@/records/TaskService'
import { DateFormat } from '@/rules/dates'
import { isCode } from '@/rules/values'
import { FileRow } from '@/widgets/fileRow'
import { PersonSeal } from '@/widgets/person'

/** What has happened to a task, and what people say of it. */
export const TaskActions: FunctionalComponent<{ actions?: readonly TaskAction[] }> = ({ actions = [] }) => (
  <ol class="ta-list">
    {actions.map((action, place) => (
      <Action key={place} {...action} />
    ))}
  </ol>
)
// Vue reads this list at run time, as the TypeScript type is gone by then.
TaskActions.props = ['actions']

const Action = ({ Type, PersonID, PersonName, AddTime, Content, FileList }: TaskAction) => {
  if (isCode(Type, 0))
    return (
      <li class="ta-event">
        {DateFormat.format(AddTime, 'MM月dd日')} <b>{PersonName}</b> {Content}
      </li>
    )
  // Entries that are neither events (0) nor comments (1) draw nothing.
  if (!isCode(Type, 1)) return null
  return (
    <li class="ta-comment">
      <PersonSeal id={PersonID} name={PersonName} />
      <div>
        <header>
          <b>{PersonName}</b>
          <time>{DateFormat.format(AddTime, 'yyyy年MM月dd日')}</time>
        </header>
        <p>{Content}</p>
        {FileList?.map((file) => (
          <FileRow key={file.FileID} file={file} />
        ))}
      </div>
    </li>
  )
}
