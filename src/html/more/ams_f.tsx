import { initReady } from '@/core/page'
import { type Answer, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { loadable } from '@/layouts/loadable'
import { isWebAddress } from '@/rules/texts'
import { toText } from '@/rules/values'
import { OutsidePage } from '@/widgets/outsidePage'

declare global {
  interface Pages {
    'more/ams_f': object
  }
}

/** The firm's system for its activities, at the address that its server names. */
export default initReady('more/ams_f', {
  plusReady() {
    const { draw } = loadable(askAddress)
    return () => draw((url) => <OutsidePage url={url} title="活动系统" />)
  },
})

/** It may come escaped, a Chinese letter also as `escape` does it. */
async function askAddress(): Promise<Answer<string>> {
  const answer = await mySubmit({ url: GetActionUrl('GetAMSUrl', 'AccountService'), data: {}, type: 'QueryData' })
  const told = toText(answer.ok && answer.data)
  const address = isWebAddress(told) ? told : decodeURIComponent(told.replace(/%u[\da-f]{4}/gi, unescape))
  return isWebAddress(address) ? { ok: true, data: address } : { ok: false, why: 'no' }
}
