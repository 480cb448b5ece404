import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { CheckTaskManager } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import { enumRightCode as right } from '@/records/rights'
import type { TaskConditions, TaskListRow } from '@/records/TaskService'
import { DateFormat } from '@/rules/dates'
import { hasRead } from '@/rules/tasks'
import { toText } from '@/rules/values'
import { IconAdjustmentsHorizontal, IconPlus, IconTemplate } from '@/widgets/icons'
import { named, Row } from '@/widgets/row'

declare global {
  interface Pages {
    'task/task_listNew_f': {
      given: {
        /** The tab to begin with. */
        to?: number
      }
      offers: { queryList(conditions: TaskConditions): void }
    }
  }
}

const tabs = [
  { label: '我负责', query: { QueryType: 0 } },
  { label: '我发起', query: { QueryType: 1 } },
  { label: '部门', query: { QueryType: 2 }, rights: [right.BuMenGongZuo_Access] },
  { label: '全所', query: { QueryType: 3 }, rights: [right.TaRenGongZuo_Access] },
] as const

/** Tasks that one answers for, has given to others, or may look after. */
export default initReady('task/task_listNew_f', {
  rightCodes: [right.BuMenGongZuo_Access, right.TaRenGongZuo_Access],
  before: CheckTaskManager,
  plusReady(page, { isManager }) {
    const list = tabbedList(page, {
      url: GetActionUrl('GetPageList', 'TaskService'),
      tabs,
      first: Number(page.given.to ?? 0),
      row: (row) => <TaskLine key={row.TaskId} task={row} />,
      open({ TaskId, ReadPsnIDs }) {
        const url = GetActionUrl('updateTaskReadPsnIDs', 'TaskService')
        mySubmit({
          url,
          data: { TaskId, ReadPsnIDs: toText(ReadPsnIDs) },
          isSave: true,
          isEmptyYes: true,
          showLoading: false,
        })
        page.OpenWindowPage('task/task_info_w', { id: TaskId })
      },
    })

    const importTemplate = () => page.OpenWindowPage('task/task_add_template_w')
    const add = () => page.OpenWindowPage('task/task_add_w')
    const filter = () => {
      const { QueryType: queryType = 0 } = list.current.value?.query ?? {}
      page.OpenFramePage('task/task_search_f', { framePage: 'task/task_listNew_f', queryType })
    }
    page.head({
      tools: [
        ...(isManager
          ? [
              { icon: IconTemplate, label: '从模板加载任务序列', run: importTemplate },
              { icon: IconPlus, label: '新增', run: add },
            ]
          : []),
        { icon: IconAdjustmentsHorizontal, label: '筛选', run: filter },
      ],
    })
    return list
  },
})

const TaskLine = ({ task }: { task: TaskListRow }) => (
  <Row
    title={task.TaskName}
    lines={[
      [named('项目名称：', task.CaseName)],
      [named('任务组：', task.PlanName), DateFormat.format(task.maxActionTime)],
      [named('负责人：', task.ExecutorName)],
    ]}
    state={hasRead(task.ReadPsnIDs, CC.UserID) ? '已读' : '未读'}
  />
)
