import { initReady } from '@/core/page'
import { sheet } from '@/layouts/sheet'
import type { Code } from '@/records/rows'
import { isCode } from '@/rules/values'
import { IconEdit } from '@/widgets/icons'
import { paymentSheet } from './blocks/sheet'

declare global {
  interface Pages {
    'payment/payment_info_f': { given: { ApplyID: number; TaskState?: Code } }
  }
}

/** A request for money, and how far it has come. While it waits it can be changed. */
export default initReady('payment/payment_info_f', {
  plusReady(page) {
    const { ApplyID, TaskState } = page.given
    const edit = { icon: IconEdit, label: '修改', run: () => page.OpenWindowPage('payment/payment_add_w', { ApplyID }) }
    const offerEdit = (state?: Code) => page.head({ tools: isCode(state, 1) ? [edit] : [] })
    offerEdit(TaskState)
    return sheet({ ...paymentSheet(ApplyID), loaded: (payment) => payment && offerEdit(payment.TaskState) })
  },
})
