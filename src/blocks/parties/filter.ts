/*
 * Describes the search panel of a register and turns what is chosen there into the conditions for
 * the query. `values` gives the empty start, `fields` decides what can be changed, and
 * `conditions` gives the picks the names and form in which they are sent. The start is the same
 * for both parties, so conditions without a field for opposing parties still go along, empty.
 */
import { filterPanel, type Panel } from '@/layouts/panel'
import type { ClientConditions } from '@/records/ClientService'
import type { PageName } from '@/shell/pages'
import { NOTHING } from '@/widgets/picked'
import { CLIENT, CLIENT_LEVELS, CLIENT_STATES, type Party } from './kinds'

/**
 * Its code equals the starting value of the choices below, so a panel nobody has touched stands at
 * 全部.
 */
const ALL = ['', '全部'] as const
const ADVICE = [ALL, ['1', '常年顾问客户'], ['2', '非诉专项客户'], ['3', '诉讼客户']] as const
const YES_NO = [ALL, ['1', '是'], ['0', '否']] as const

/** The conditions for a register; of opposing parties less is known. */
export const partyFilter = <L extends PageName>(page: Panel<ClientConditions, L>, party: Party) =>
  filterPanel(page, {
    values: () => ({
      keyword: '',
      type: NOTHING,
      director: NOTHING,
      txtClientState: '',
      selGuWenFlag: '',
      selClientLevel: '',
      selCaseStatus: '',
      sharer: NOTHING,
    }),
    fields: [
      { label: '关键字：', text: 'keyword', hint: `请输入${party.name}名称` },
      {
        label: `${party.name}性质：`,
        pick: 'type',
        from: 'public/common_sel_w',
        param: { dataType: 'ClientType' },
        many: true,
        hint: `请选择${party.name}性质`,
      },
      ...(party === CLIENT
        ? ([
            { label: '维系人：', pick: 'director', from: 'public/psn_sel_w', hint: '请选择维系人' },
            { label: '客户状态：', choice: 'txtClientState', of: [ALL, ...CLIENT_STATES] },
            { label: '客户类别：', choice: 'selGuWenFlag', of: ADVICE },
            { label: '等级：', choice: 'selClientLevel', of: [ALL, ...CLIENT_LEVELS] },
            { label: '在办客户：', choice: 'selCaseStatus', of: YES_NO },
          ] as const)
        : []),
      { label: '录入/共享人：', pick: 'sharer', from: 'public/psn_sel_w', hint: '请选择人员' },
    ],
    label: '查询',
    // Of a pick only the id goes on: a director with `val` '3' becomes `txtClient_Director: '3'`.
    // The three are taken out first so that `director` and `sharer` are not sent under their own
    // names too; the rest is text already and passes unchanged.
    conditions: ({ type, director, sharer, ...chosen }) => ({
      ...chosen,
      type: type.val,
      txtClient_Director: director.val,
      clientShare: sharer.val,
    }),
  })
