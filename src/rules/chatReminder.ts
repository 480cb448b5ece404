import type { ChatRow } from '@/records/chats'
import { cut, toBody } from './chat'
import { fromMarkup, toMarkup } from './markup'
import { isCode } from './values'

/** The screen of the record that a reminder is about. */
export type Leads = 'bulletin' | 'schedule' | 'case' | 'contract' | 'news'
interface Kind {
  /** What the older chat writes above it. */
  label?: string
  leads?: Leads
  /** Only its beginning is shown. */
  isCut?: true
}

const APPROVALS = {
  CaseApplyFlow: '立项审核',
  CaseDocumentApprovalFlow: '项目文档审核',
  GeneralDocumentApprovalFlow: '非项目文档审核',
  CaseInvalidApplyFlow: '项目作废审核',
  ChapterApplyFlow: '用章审核',
  FiniCaseApplyflow: '结案审核',
  InvoiceApplyFlow: '开票审核',
  LeaveApplyFlow: '请假审核',
  WorkApplyFlow: '工作审核',
  ApplyMoneyApplyFlow: '用款审核',
  BillApplyFlow: '账单审核',
  WareBuyApplyFlow: '用品购买审核',
  WarePleaApplyFlow: '用品领用审核',
  LegalOpinionBookApprovalFlow: '法律意见书审核',
  PersonalCost: '报销审核',
  CaseDivisionApplyFlow: '分案审核',
  CommonAppFlow: '通用申请审核',
}
/** What stands in a box and not in a bubble, by kind and by the record that it is about; the first that fits counts. */
const KINDS: readonly (readonly [type: number, table: string | undefined, kind: Kind])[] = [
  ...Object.entries(APPROVALS).map(([flow, label]) => [144, flow, { label }] as const),
  [144, undefined, { label: '审核消息' }],
  [3000, undefined, { label: '任务消息' }],
  [143, 'Bulletin', { label: '公告', leads: 'bulletin', isCut: true }],
  [143, 'WorkPlan', { label: '计划', leads: 'schedule', isCut: true }],
  [143, 'WorkPlanAlert', { label: '计划提醒', leads: 'schedule' }],
  [143, 'CaseOpenAlert', { label: '开庭提醒', leads: 'schedule' }],
  [143, 'CaseAlert', { label: '顾问提醒', leads: 'case' }],
  [143, 'ContractPayAlert', { label: '收款提醒', leads: 'case' }],
  [143, 'PersonContractAlert', { leads: 'contract' }],
  [143, 'MasterNews-1', { leads: 'news' }],
  [143, 'Work', { label: '工作动态' }],
  [3002, 'CaseModify', { label: '项目动态' }],
  [3002, 'Document', { label: '项目动态' }],
  [3003, 'TaskComment', { label: '任务消息' }],
  [3004, 'ShortMessage', { label: '短消息' }],
]
const LONG = 60

export interface Reminder extends Pick<Kind, 'label' | 'leads'> {
  title?: string
  /** Markup, still to be cleaned. */
  body: string
}
/** What the box of a notice or a reminder holds; nothing for a message that stands in a bubble. */
export function readReminder(row: ChatRow, { isOwn = false, isOlder = false } = {}): Reminder | undefined {
  const { MessageType, RelationTable, Title, MessageContent = '' } = row
  const [, , kind] =
    KINDS.find(([type, table]) => isCode(MessageType, type) && (!table || table === RelationTable)) ?? []
  if (!kind || (kind.leads === 'news' && isOwn) || (kind.leads === 'contract' && isOlder)) return

  const { label, leads, isCut } = kind
  const text = fromMarkup(MessageContent)
  const body = isCut && [...text].length >= LONG ? `${toMarkup(cut(text, LONG))}...` : toBody(MessageContent)
  if (!isOlder) return { leads, body }
  const hasTitle = isCut || (RelationTable === 'CaseAlert' && !isOwn)
  return { label, leads, body, title: hasTitle ? fromMarkup(Title) : undefined }
}

/** A question about a case comes with its files. */
export const isQuestion = ({ MessageType, RelationTable }: ChatRow) =>
  isCode(MessageType, 600) && RelationTable === 'CaseFaq'
