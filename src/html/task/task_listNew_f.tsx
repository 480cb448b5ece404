/*
 * Lists tasks in tabs, one row for each with its project, group, people and whether the user has
 * read it. Opening a row shows the task in a window of its own and tells the server in the
 * background that it has been read. Tabs, tools and the rights check come from the helpers shared
 * with the older list.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { TaskListRow } from '@/records/TaskService'
import { DateFormat } from '@/rules/dates'
import { hasRead } from '@/rules/tasks'
import { toText } from '@/rules/values'
import { named, Row } from '@/widgets/row'
import { knownToLists, offerTabs, offerTools, type TaskListPage } from './blocks/list'

declare global {
  interface Pages {
    'task/task_listNew_f': TaskListPage
  }
}

/** Tasks that one answers for, has given to others, or may look after. */
export default initReady('task/task_listNew_f', {
  ...knownToLists,
  plusReady(page, { isManager }) {
    const list = tabbedList(page, {
      url: GetActionUrl('GetPageList', 'TaskService'),
      ...offerTabs(page),
      row: (row) => <TaskLine key={row.TaskId} task={row} />,
      open({ TaskId, ReadPsnIDs }) {
        page.OpenWindowPage('task/task_info_w', { id: TaskId }) // first: what is saved there outdates this list
        const url = GetActionUrl('updateTaskReadPsnIDs', 'TaskService')
        // Not awaited: the task opens whatever becomes of this request, and no loading sign covers
        // it. The readers go out as the row holds them, with a missing value turned into text.
        mySubmit({
          url,
          data: { TaskId, ReadPsnIDs: toText(ReadPsnIDs) },
          isSave: true,
          isEmptyYes: true,
          showLoading: false,
        })
      },
    })
    // A function, so the tools ask for the tab that is open when they are used; type 0 stands in
    // as long as no list is current.
    offerTools(page, isManager, () => list.current.value?.query.QueryType ?? 0)
    return list
  },
})

const TaskLine = ({ task }: { task: TaskListRow }) => {
  // If the formatted time is empty, the label '更新：' is left out with it.
  const changedOn = DateFormat.format(task.maxActionTime)
  return (
    <Row
      title={task.TaskName}
      lines={[
        [named('项目名称：', task.CaseName)],
        [named('任务组：', task.PlanName), changedOn && named('更新：', changedOn)],
        [named('负责人：', task.ExecutorName)],
      ]}
      state={hasRead(task.ReadPsnIDs, CC.UserID) ? '已读' : '未读'}
    />
  )
}
