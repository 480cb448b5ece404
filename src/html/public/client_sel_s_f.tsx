import { initReady } from '../../core/page'
import { filterPanel } from '../../layouts/panel'
import { NOTHING } from '../../widgets/picked'

declare global {
  interface Pages {
    'public/client_sel_s_f': { given: { framePage: 'public/client_sel_f' } }
  }
}

const STATES = [
  ['', '全部'],
  ['2', '现有客户'],
  ['3', '潜在客户'],
  ['4', '已完成客户'],
  ['5', '黑名单'],
] as const
const LEVELS = [['', '全部'], ...[1, 2, 3, 4, 5, 6].map((stars) => [`${stars}`, '★'.repeat(stars)] as const)] as const

export default initReady('public/client_sel_s_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: () => ({ clientState: '', clientLevel: '', sharer: NOTHING }),
      fields: [
        { label: '状态：', choice: 'clientState', of: STATES },
        { label: '等级：', choice: 'clientLevel', of: LEVELS },
        { label: '共享人：', pick: 'sharer', from: 'public/psn_sel_w' },
      ],
      conditions: ({ sharer, ...chosen }) => ({ ...chosen, clientShare: sharer.val }),
    }),
})
