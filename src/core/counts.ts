import { shallowReactive } from 'vue'
import type { AuditCounts } from '@/records/AuditService'
import type { MessageStatCounts } from '@/records/MessageService'
import { CC } from './context'
import { type Answer, mySubmit } from './requests'
import { GetActionUrl } from './transport'

/** What waits for the person: the footer shows a dot for each that is above 0. */
export const counts = shallowReactive({ audit: CC.AuditCount, message: CC.MessageCount })

/** Counts what waits in each flow; whoever asks keeps the dot true. */
export const refreshAuditCount = inOrder(
  () => mySubmit({ url: GetActionUrl('GetAuditCount', 'AuditService'), data: {} }),
  (found) => keep('AuditCount', 'audit', sum(found, AUDITS)),
)
/** The same of what is unread, by kind. */
export const refreshMessageCount = inOrder(
  () => mySubmit({ url: GetActionUrl('GetMessageStatCount', 'MessageService'), data: {} }),
  (found) => keep('MessageCount', 'message', sum(found, MESSAGES)),
)

/** Several may ask at once. Whose answer comes after one to a later question gets that one. */
function inOrder<C>(ask: () => Promise<Answer<C | undefined>>, count: (found: C) => void) {
  let [asked, told] = [0, 0]
  let last: Answer<C | undefined>
  return async () => {
    const own = ++asked
    const answer = await ask()
    if (!answer.ok || !answer.data) return answer
    if (own > told) {
      told = own
      last = answer
      count(answer.data)
    }
    return last
  }
}

/** After a change of person: the last one's dots are not his. */
export const showStoredCounts = () => Object.assign(counts, { audit: CC.AuditCount, message: CC.MessageCount })

/** The server's own sum of what is unread; nothing without an answer. */
export async function UpdateUnreadMsgCount() {
  const answer = await mySubmit({ url: GetActionUrl('GetUnreadMsgCount', 'MessageService'), data: {} })
  return answer.ok ? answer.data : undefined
}
/** What is unread by kind, asked without the loading bar; nothing without an answer. */
export async function GetMessageStatCount() {
  const url = GetActionUrl('GetMessageStatCount', 'MessageService')
  const answer = await mySubmit({ url, data: {}, showLoading: false })
  return answer.ok ? answer.data : undefined
}

function keep(stored: 'AuditCount' | 'MessageCount', shown: keyof typeof counts, count: number) {
  CC[stored] = count
  counts[shown] = count
}

export const sum = <T extends object>(all: T, names: readonly (keyof T)[]) =>
  names.reduce((total, name) => total + (Number(all[name]) || 0), 0)

/** Leave, documents and distributions are not among them: they have no dot. */
const AUDITS: readonly (keyof AuditCounts)[] = [
  'CaseCount',
  'CloseCaseCount',
  'CancelCaseCount',
  'ChapterCount',
  'WorkCount',
  'InvoiceCount',
  'PersonCostCount',
  'ApplyCount',
  'AllotCount',
  'CommonCount',
]
/** Notices of requests that were approved, one count a flow. */
export const APPROVED: readonly (keyof MessageStatCounts)[] = [
  'SetCaseMessage',
  'ChapterMessage',
  'FinshCaseMessage',
  'ApplyMoneyMessage',
  'ReimburseApplyMessage',
  'LeaveMessage',
  'InvoiceMessage',
  'TongyongMessage',
  'FenanMessage',
]
const MESSAGES: readonly (keyof MessageStatCounts)[] = [
  'scheduleCount',
  'afficheCount',
  'taskCount',
  'financialCount',
  'receiptCount',
  'CaseChangeCount',
  ...APPROVED,
]
