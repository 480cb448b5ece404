/*
 * Builds the list of payment requests for the two pages in `Name`. `tabbedList` gets the tabs with
 * their queries, and the open tab also decides which window a row leads to and whether it may be
 * changed. `Place` holds what differs between the pages: the tab to start with, the words for a
 * waiting request and what is passed on to the approval window.
 */
import { deleteRequest } from '@/blocks/money/deletion'
import type { ClientPage } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { PaymentConditions, PaymentRow } from '@/records/ApplyMoneyService'
import { enumRightCode as right } from '@/records/rights'
import { nameMoneyState } from '@/rules/approvals'
import { DateFormat } from '@/rules/dates'
import { isCode, spell, withUnit } from '@/rules/values'
import { facts, named, Row } from '@/widgets/row'

export interface PaymentListPage {
  offers: { queryList(conditions?: PaymentConditions): void }
}
type Name = 'payment/payment_list_f' | 'payment/payment_audit_list_f'

const approving = [right.DaiPiYongKuan_Access, right.YiShenYongKuan_Access]
const monitoring = [right.TaRenYongKuan_Access]
/**
 * The monitoring right belongs to this set too, although it does not make anyone an approver.
 */
export const paymentRights = [...approving, ...monitoring]
/**
 * One of the two approving rights is enough. The audit list starts on tab 1, 待我审批, for such a
 * person, and on tab 0 for one who may merely monitor.
 */
export const approvesPayments = (page: ClientPage<Name>) => approving.some((code) => page.has(code))

const tabs = [
  { label: '我的申请', query: { queryType: '30115' } },
  { label: '待我审批', rights: paymentRights, query: { queryType: '30116' }, decides: true },
  { label: '我已审批', rights: paymentRights, query: { queryType: '30126' } },
  { label: '流程监控', rights: monitoring, query: { queryType: '30118' } },
] as const

interface Place {
  first?: number
  /** Ends the words of a request that waits. */
  waiting: '批' | '审批'
  /** The approver may change a request that he found here. */
  isOwn?: true
}
/** Requests for money, as their applicants and as their approvers find them. */
export const paymentList = (page: ClientPage<Name>, { first, waiting, isOwn }: Place) =>
  tabbedList(page, {
    url: GetActionUrl('GetPageList', 'ApplyMoneyService'),
    tabs,
    barRights: paymentRights,
    first,
    row: (row) => <PaymentLine key={row.ApplyID} payment={row} waiting={waiting} />,
    // Only the tab marked `decides` leads to the approval window; the others open the request for
    // reading. The mark is missing from the types of the other tabs, so it is looked for with
    // `in`. With `isOwn` the state and the step go along as well.
    open({ ApplyID, TaskState, NowStepFlag }, tab) {
      if (!('decides' in tab)) page.OpenWindowPage('payment/payment_info_w', { ApplyID, TaskState })
      else page.OpenWindowPage('payment/payment_audit_w', isOwn ? { ApplyID, TaskState, NowStepFlag } : { ApplyID })
    },
    actions: [
      {
        label: '修改',
        // State 1 rules out a change, and so does the tab for deciding: a request in state 0 has
        // this action under 我的申请 but not under 待我审批.
        shown: ({ TaskState }, tab) => !isCode(TaskState, 1) && !('decides' in tab),
        run: ({ ApplyID }) => page.OpenWindowPage('payment/payment_add_w', { ApplyID }),
      },
      {
        label: '删除',
        shown: ({ TaskState }) => !isCode(TaskState, 1),
        send: ({ ApplyID }) => deleteRequest(GetActionUrl('DelLeaveInfo', 'ApplyMoneyService'), { ApplyID }),
      },
    ],
  })

/**
 * The words for the state depend on the page as well as on the request, which is why `waiting`
 * comes down to the row.
 */
const PaymentLine = ({ payment, waiting }: { payment: PaymentRow } & Pick<Place, 'waiting'>) => (
  <Row
    title={payment.ApplyReason || '无备注'}
    lines={[
      [facts(named('金额：', withUnit(payment.ApplyAmount, '元')), spell`单号：${payment.ApplyCode}`)],
      [facts(payment.PersonName, DateFormat.format(payment.ApplyDate, 'yyyy年MM月dd日'))],
    ]}
    state={nameMoneyState(payment.TaskState, payment.NowStepAppPsnNames, waiting)}
  />
)
