/*
 * Shows open tasks in groups and finished ones in a fold below, each from its own request. Both
 * lists follow the tab in `tab` and the conditions given to `queryList`, which the page returns
 * beside its drawing. The finished list reports its count into `total`, shown in the title of its
 * fold. Pulling down reloads the two together.
 */
import { onMounted, ref, shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import type { TaskConditions, TaskGroup, TaskListRow, TaskQuery } from '@/records/TaskService'
import { toNumber } from '@/rules/values'
import { Fold } from '@/widgets/fold'
import { KivList, type ListHandle, PULL_TEXTS } from '@/widgets/list'
import { Tabs } from '@/widgets/tabs'
import { DueTask } from './blocks/due'
import { knownToLists, offerTabs, offerTools, type TaskListPage } from './blocks/list'

declare global {
  interface Pages {
    'task/task_list_f': TaskListPage
  }
}

/** The group that each state of the filter opens. */
const GROUPS: Record<string, string> = { 0: 'todayBox', 1: 'lastBox', 2: 'expireBox' }
const FINISHED = '3'

/** The older list: open tasks by how soon they are due, and the finished ones below. */
export default initReady('task/task_list_f', {
  ...knownToLists,
  plusReady(page, { isManager }) {
    const { tabs, first } = offerTabs(page)
    // Shallow, so that `tab.value` is the very object from `tabs`. A deep ref would give a proxy,
    // and the comparisons with `tabs` in `show` would fail.
    const tab = shallowRef(tabs[first])
    const [open, finished] = [ref<ListHandle<TaskQuery>>(), ref<ListHandle<TaskQuery>>()]
    const total = ref(0)
    const showsFinished = ref(false)
    offerTools(page, isManager, () => tab.value.query.QueryType)

    /** Without the state the server lists the open ones too. */
    const onlyFinished = (conditions?: TaskConditions) => ({ ...conditions, ...tab.value.query, selStatus: FINISHED })
    function queryList(conditions: TaskConditions) {
      showsFinished.value = conditions.selStatus === FINISHED
      // The tab's query is spread last and wins over a condition of the same name. Both lists are
      // asked, whichever state the filter names.
      open.value?.queryList({ ...conditions, ...tab.value.query })
      finished.value?.queryList(onlyFinished(conditions))
    }
    const reload = () =>
      Promise.all([open, finished].map((list) => list.value?.queryList(undefined, { showLoading: false })))
    onMounted(() => page.pullDown(reload, PULL_TEXTS)) // the list of the finished ones has just asked for itself alone
    function show(next: (typeof tabs)[number]) {
      if (next === tab.value) return
      // Set before the query, as `queryList` reads the tab from here. The empty conditions drop
      // the filter of the tab before and shut the finished fold.
      tab.value = next
      queryList({})
    }
    const openTask = (id: number) => page.leaveFor('task/task_info_w', { id })
    const drawTask = (task: TaskListRow, isOverdue = false) => (
      <DueTask key={task.TaskId} task={task} isOverdue={isOverdue} onOpen={() => openTask(task.TaskId)} />
    )
    // Passes the task alone. Given `drawTask` itself, the list would hand its second argument over
    // as `isOverdue`, and an object counts as true.
    const drawFinished = (task: TaskListRow) => drawTask(task)
    // State '1' opens the group 'lastBox'. With no state `GROUPS` has no entry, and the test of
    // `id` keeps a group without an id from matching that `undefined`. The state is part of the
    // key, so a new filter builds the folds anew instead of keeping those the user turned.
    const drawGroup = ({ id, name, count, list = [] }: TaskGroup, { selStatus = '' }: TaskQuery) => (
      <Fold
        key={`${selStatus} ${id}`}
        title={name}
        fact={`(${toNumber(count)})`}
        isOpen={!!id && id === GROUPS[selStatus]}
      >
        {list.map((task) => drawTask(task, id === 'expireBox'))}
      </Fold>
    )

    const draw = () => (
      <>
        <Tabs tabs={tabs} open={tab.value} onOpen={show} />
        <KivList
          ref={open}
          url={GetActionUrl('GetNoFinishList', 'TaskService')}
          data={tab.value.query}
          row={drawGroup}
          isPaged={false}
        />
        <Fold
          title="已完成"
          fact={`(${total.value})`}
          isOpen={showsFinished.value}
          onTurn={(isOpen) => (showsFinished.value = isOpen)}
        >
          <KivList
            ref={finished}
            url={GetActionUrl('GetPageList', 'TaskService')}
            data={onlyFinished()}
            row={drawFinished}
            isShut={!showsFinished.value}
            loaded={(_rows, _asked, count) => (total.value = toNumber(count))}
          />
        </Fold>
      </>
    )
    return { draw, queryList }
  },
})
