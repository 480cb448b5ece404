/*
 * Collects the conditions for the list of cases and turns the typed fields and two picked people
 * into the filter which that list spreads into its search.
 */
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import { NOTHING } from '@/widgets/picked'

declare global {
  interface Pages {
    'public/proj_sel_s_f': { given: { framePage: 'public/proj_sel_f'; qryType: string } }
  }
}

const SCOPES = [
  ['0', '全部项目'],
  ['1', '我的项目'],
] as const

export default initReady('public/proj_sel_s_f', {
  plusReady: (page) =>
    filterPanel(page, {
      // Begins with the list's own scope: `qryType` "1" preselects 我的项目. Both people start as
      // `NOTHING`, so `conditions` can read their `text` before anyone is picked.
      values: () => ({ selQryType: page.given.qryType, clientName: '', taker: NOTHING, doer: NOTHING }),
      fields: [
        { label: '类型：', choice: 'selQryType', of: SCOPES },
        { label: '客户名称：', text: 'clientName' },
        { label: '承接律师：', pick: 'taker', from: 'public/psn_sel_w' },
        { label: '承办律师：', pick: 'doer', from: 'public/psn_sel_w' },
      ],
      /** The server looks for the names. */
      conditions: ({ taker, doer, ...typed }) => ({ ...typed, tackPsnName: taker.text, takeDoPsnName: doer.text }),
      keeps: ['selQryType'],
    }),
})
