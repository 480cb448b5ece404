/*
 * The filter of the task lists. It offers name, project, people, state and date, and turns them
 * into query conditions under the keys the server reads. Which people can be asked for depends on
 * the open tab: type 0 drops the executor, type 1 the creator, and other types show both.
 */
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import { NOTHING } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'
import type { TaskListName } from './blocks/list'

declare global {
  interface Pages {
    'task/task_search_f': {
      given: {
        framePage: TaskListName
        /** The tab that is open: whose tasks these are needs no filter. */
        queryType: number
      }
    }
  }
}

/**
 * The codes are those the older list works with: 0, 1 and 2 each open one of its groups, and 3
 * opens its finished fold. The empty code sets no state.
 */
const STATES = [
  ['', '所有'],
  ['0', '今天'],
  ['1', '以后'],
  ['2', '延误'],
  ['3', '已完成'],
] as const
/**
 * An empty code means no limit by time and hides the date field.
 */
const DATES = [
  ['', '所有'],
  ['1', '截止时间'],
  ['2', '完成时间'],
] as const

export default initReady('task/task_search_f', {
  plusReady(page) {
    // Functions rather than values, so `queryType` is read anew each time the panel is drawn or
    // its conditions are built.
    const asksExecutor = () => page.given.queryType !== 0
    const asksCreator = () => page.given.queryType !== 1
    return filterPanel(page, {
      values: () => ({
        txtTaskName: '',
        project: NOTHING,
        executor: NOTHING,
        creator: NOTHING,
        selStatus: '',
        selTimeType: '',
        txtDate: '',
      }),
      fields: [
        { label: '任务：', text: 'txtTaskName', hint: '请输入任务名称' },
        {
          label: '项目：',
          pick: 'project',
          from: 'public/proj_sel_w',
          param: { qryType: '1' },
          hint: '请选择项目',
        },
        {
          label: '负责人',
          pick: 'executor',
          from: 'public/psn_sel_w',
          hint: '请选择负责人',
          shown: asksExecutor,
        },
        {
          label: '发起人：',
          pick: 'creator',
          from: 'public/psn_sel_w',
          hint: '请选择发起人',
          shown: asksCreator,
        },
        { label: '状态：', choice: 'selStatus', of: STATES },
        { label: '时间：', choice: 'selTimeType', of: DATES },
        { label: '', date: 'txtDate', shown: ({ selTimeType }) => selTimeType !== '' },
      ],
      // A person whose field is hidden is replaced by `NOTHING`. Otherwise someone chosen while
      // the field was shown would go on narrowing the list unseen.
      conditions: ({ project, executor, creator, ...typed }) => ({
        ...typed,
        ...threeKeys('txtCase', project, 'public/proj_sel_w'),
        ...threeKeys('qryExecutor', asksExecutor() ? executor : NOTHING, 'public/psn_sel_w'),
        ...threeKeys('txtPersonId', asksCreator() ? creator : NOTHING, 'public/psn_sel_w'),
      }),
    })
  },
})
