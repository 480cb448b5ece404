/*
 * Lets a state, a level and a sharing person be chosen, and shapes them into the filter that
 * `client_sel_f` takes.
 */
import { CLIENT_LEVELS, CLIENT_STATES } from '@/blocks/parties/kinds'
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import { NOTHING } from '@/widgets/picked'

declare global {
  interface Pages {
    'public/client_sel_s_f': { given: { framePage: 'public/client_sel_f' } }
  }
}

/**
 * An empty value stands for no restriction, and equals the starting value of both choices.
 */
const ALL = ['', '全部'] as const

export default initReady('public/client_sel_s_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: () => ({ clientState: '', clientLevel: '', sharer: NOTHING }),
      fields: [
        { label: '状态：', choice: 'clientState', of: [ALL, ...CLIENT_STATES] },
        { label: '等级：', choice: 'clientLevel', of: [ALL, ...CLIENT_LEVELS] },
        { label: '共享人：', pick: 'sharer', from: 'public/psn_sel_w' },
      ],
      // `sharer` holds a picked person, of which the query needs just the value; the two choices
      // already bear the right names.
      conditions: ({ sharer, ...chosen }) => ({ ...chosen, clientShare: sharer.val }),
    }),
})
