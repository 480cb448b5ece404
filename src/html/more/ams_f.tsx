import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { isWebAddress } from '@/rules/texts'
import { OutsidePage } from '@/widgets/outsidePage'

declare global {
  interface Pages {
    'more/ams_f': object
  }
}

/** The firm's system for its activities, at the address that its server names. */
export default initReady('more/ams_f', {
  before: () => mySubmit({ url: GetActionUrl('GetAMSUrl', 'AccountService'), data: {}, type: 'QueryData' }),
  plusReady(_, answer) {
    const address = (answer.ok && answer.data) || ''
    const url = isWebAddress(address) ? address : decodeURIComponent(address)
    return () => url && <OutsidePage url={url} title="活动系统" />
  },
})
