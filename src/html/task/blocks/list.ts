import type { ClientPage } from '@/core/page'
import { CheckTaskManager } from '@/core/rights'
import { enumRightCode as right } from '@/records/rights'
import type { TaskConditions } from '@/records/TaskService'
import { IconAdjustmentsHorizontal, IconPlus, IconTemplate } from '@/widgets/icons'

export type TaskListName = 'task/task_listNew_f' | 'task/task_list_f'
export interface TaskListPage {
  given: {
    /** The tab to begin with. */
    to?: number
    /** Whoever says where he comes from sees only his own tasks. */
    from?: string
  }
  offers: { queryList(conditions: TaskConditions): void }
}

const OWN = [
  { label: '我负责', query: { QueryType: 0 } },
  { label: '我发起', query: { QueryType: 1 } },
] as const
const WIDER = [
  { label: '部门', query: { QueryType: 2 }, right: right.BuMenGongZuo_Access },
  { label: '全所', query: { QueryType: 3 }, right: right.TaRenGongZuo_Access },
] as const

/** What both lists must know first. */
export const knownToLists = { rightCodes: WIDER.map(({ right }) => right), before: CheckTaskManager }

/** The tabs that the person may open, and the place of the first. */
export function offerTabs(page: ClientPage<TaskListName>) {
  const { to, from } = page.given
  const tabs = [...OWN, ...WIDER.filter(({ right }) => !from && page.has(right))]
  const wanted = tabs.findIndex(({ query }) => query.QueryType === Number(to))
  return { tabs, first: Math.max(wanted, 0) }
}

/** The filter for the open tab; for those who manage tasks also the two ways to new ones. */
export function offerTools(page: ClientPage<TaskListName>, isManager: boolean, queryType: () => number) {
  const adding = [
    { icon: IconTemplate, label: '从模板加载任务序列', run: () => page.OpenWindowPage('task/task_add_template_w') },
    { icon: IconPlus, label: '新增', run: () => page.OpenWindowPage('task/task_add_w') },
  ]
  const filter = () => page.OpenFramePage('task/task_search_f', { framePage: page.name, queryType: queryType() })
  page.head({ tools: [...(isManager ? adding : []), { icon: IconAdjustmentsHorizontal, label: '筛选', run: filter }] })
}
