/*
 * Shows the logged hours in three tabs, where a log can be opened, changed or deleted. The table
 * of tabs drives the page: it gives the queries, the rights that the page asks for, and the codes
 * that decide on the two buttons.
 */
import { initReady } from '@/core/page'
import { myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { enumRightCode as right } from '@/records/rights'
import { type WorkListPage, workList } from './blocks/list'

declare global {
  interface Pages {
    'work/work_list_f': WorkListPage & {
      given: {
        /** The tab to begin with. */
        to?: number
        /** Whoever says where he comes from gets the rows alone. */
        from?: string
      }
    }
  }
}

/**
 * The place of a tab, its QueryType and the order of editors in the window table must agree. A log
 * opened from the second tab is given QueryType 1 as its tab, and the window then asks for
 * BuMenGongZuo_Edit.
 */
const tabs = [
  {
    label: '我的',
    rights: [right.WoDeGongZuo_Access],
    query: { QueryType: 0 },
    edit: right.WoDeGongZuo_Edit,
    del: right.WoDeGongZuo_Del,
    isOwn: true,
  },
  {
    label: '部门',
    rights: [right.BuMenGongZuo_Access],
    query: { QueryType: 1 },
    edit: right.BuMenGongZuo_Edit,
    del: right.BuMenGongZuo_Del,
  },
  {
    label: '全所',
    rights: [right.TaRenGongZuo_Access],
    query: { QueryType: 2 },
    edit: right.TaRenGongZuo_Edit,
    del: right.TaRenGongZuo_Del,
  },
] as const

/** The hours that were logged: one's own, the department's and all. */
export default initReady('work/work_list_f', {
  rightCodes: tabs.flatMap(({ rights, edit, del }) => [...rights, edit, del]),
  // A missing tab counts as 0, so the list begins with one's own logs.
  plusReady: (page) =>
    workList(page, {
      tabs,
      showsState: true,
      isBare: !!page.given.from,
      first: Number(page.given.to ?? 0),
      open: ({ WorkID: id }, { query }) => page.OpenWindowPage('work/work_audit_w', { id, to: query.QueryType }),
      actions: [
        {
          label: '修改',
          // The right comes from the tab and not from the log, so the same log may be changeable
          // in one tab and not in another.
          shown: (_, { edit }) => page.has(edit),
          run: ({ WorkID: id }) => page.OpenWindowPage('work/work_add_w', { id }),
        },
        {
          label: '删除',
          shown: (_, { del }) => page.has(del),
          send: ({ WorkID: id }) =>
            myConfirmSubmit({ url: GetActionUrl('DeleteWork', 'WorkService'), data: { id }, type: 'DelData' }),
        },
      ],
    }),
})
