/*
 * Draws the head of a task: its project, the tick for finished and the name in a box that starts
 * with one row. It holds no state, so the caller has to hand each typed name back through `name`
 * and each tick through `isFinished`.
 */
import type { FunctionalComponent } from 'vue'
import './title.css'
import { grow } from '@/widgets/input'
import { KivTick } from '@/widgets/tick'

interface TitleProps {
  project?: string
  name: string
  /** Every letter. */
  onInput: (name: string) => void
  /** The changed name has been left. */
  onRename: () => void
  isFinished: boolean
  onFinish: (isFinished: boolean) => void
  locked?: boolean
}

/** What is to be done, and whether it is. */
export const TaskTitle: FunctionalComponent<TitleProps> = ({
  project,
  name,
  onInput,
  onRename,
  isFinished,
  onFinish,
  locked,
}) => (
  <header class="tt-head">
    <p>{project}</p>
    <KivTick value={isFinished} locked={locked} onChange={onFinish} label="完成" />
    <div class="tt-name" {...grow(name)}>
      <textarea
        rows={1}
        value={name}
        readonly={locked}
        placeholder="请输入任务名称，如：准备演示PPT"
        aria-label="任务名称"
        onInput={(event) => onInput((event.target as HTMLTextAreaElement).value)}
        onChange={onRename}
      />
    </div>
  </header>
)
// Vue also binds undeclared `on…` props of a functional component to its root element. Without
// this list the header would call `onInput` a second time, with the bubbling event instead of a
// string.
TaskTitle.props = ['project', 'name', 'onInput', 'onRename', 'isFinished', 'onFinish', 'locked']
