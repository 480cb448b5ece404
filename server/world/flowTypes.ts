/*
 * Describes the approval flows as plain data: what each is called, its steps, which rights let
 * someone approve, watch or step in, and which counters it feeds. The keys of the table are the
 * flow names that other modules pass around, and FlowType is derived from them, so a new entry
 * extends the type by itself. Text from outside goes through isFlowType first and then to flowOf.
 * Flows may share rights, as CommonAppFlow does with LeaveApplyFlow, so changing who holds one can
 * affect several.
 */
import type { AuditCounts } from '@/records/AuditService'
import type { MessageStatCounts } from '@/records/MessageService'
import { enumRightCode as right } from '@/records/rights'

export interface Flow {
  name: string
  /**
   * The names of the steps in their order; the flows here have one or two.
   */
  steps: readonly string[]
  /** Who holds it may be asked to approve. */
  approver: number
  /** Who holds it sees everybody's requests. */
  monitor: number
  /** Who holds it may decide in the place of the one who was asked. */
  admin?: number
  /**
   * Several flows may name the same counter, as the three document flows do.
   */
  count: keyof AuditCounts
  /**
   * Left out where a flow has no message counter, as with WorkApplyFlow and documents.
   */
  notice?: keyof MessageStatCounts
  /** Its word for 否决. */
  rejection?: string
}

/**
 * One object stands under three keys below, so a change here reaches all three, and only the key
 * tells them apart.
 */
const document: Flow = {
  name: '文档',
  steps: ['文档审批'],
  approver: right.DaiPiWenDang_Access,
  monitor: right.QuanSuoWenDang_Access,
  admin: right.DaiPiWenDang_Admin,
  count: 'DocumentCount',
}
/** The firm's flows. A service that has one starts its tasks here; steps, history and counts follow. */
export const flows = {
  CaseApplyFlow: {
    name: '立项',
    steps: ['冲突审查', '主任审批'],
    approver: right.DaiPiLiXiang_Access,
    monitor: right.QuanSuoXiangMu_Access,
    admin: right.DaiPiLiXing_Admin,
    count: 'CaseCount',
    notice: 'SetCaseMessage',
  },
  FiniCaseApplyflow: {
    name: '结案',
    steps: ['档案审查', '主任审批'],
    approver: right.DaiPiJieAn_Access,
    monitor: right.TaRenJieAn_Access,
    admin: right.DaiPiJieAn_Admin,
    count: 'CloseCaseCount',
    notice: 'FinshCaseMessage',
  },
  CaseInvalidApplyFlow: {
    name: '作废',
    steps: ['主任审批'],
    approver: right.DaiPiZuoFei_Access,
    monitor: right.TaRenZuoFei_Access,
    admin: right.DaiPiZuoFei_Admin,
    count: 'CancelCaseCount',
    notice: 'SetCaseMessage',
  },
  CaseDivisionApplyFlow: {
    name: '分案',
    steps: ['合伙人审批', '主任审批'],
    approver: right.DaiPiLiXiang_Access,
    monitor: right.QuanSuoXiangMu_Access,
    count: 'AllotCount',
    notice: 'FenanMessage',
  },
  ChapterApplyFlow: {
    name: '用章',
    steps: ['用章审批', '主任审批'],
    approver: right.DaiPiYongZhang_Access,
    monitor: right.YiPiGongZhang_Access,
    admin: right.DaiPiYongZhang_Admin,
    count: 'ChapterCount',
    notice: 'ChapterMessage',
  },
  WorkApplyFlow: {
    name: '工时',
    steps: ['工时审核'],
    approver: right.DaiPiGongZuo_Access,
    monitor: right.TaRenGongZuo_Access,
    admin: right.DaiPiGongZuo_Admin,
    count: 'WorkCount',
  },
  LeaveApplyFlow: {
    name: '请假',
    steps: ['请假审批', '主任审批'],
    approver: right.DaiPiQingJia_Access,
    monitor: right.TaRenQingJia_Access,
    admin: right.DaiPiQingJia_Admin,
    count: 'LeaveCount',
    notice: 'LeaveMessage',
  },
  InvoiceApplyFlow: {
    name: '开票',
    steps: ['财务开票'],
    approver: right.KaiPiaoGuanLi_Access,
    monitor: right.KaiPiaoGuanLi_Access,
    admin: right.KaiPiaoGuanLi_Access,
    count: 'InvoiceCount',
    notice: 'InvoiceMessage',
  },
  ApplyMoneyApplyFlow: {
    name: '请款',
    steps: ['合伙人审批', '财务付款'],
    approver: right.DaiPiYongKuan_Access,
    monitor: right.TaRenYongKuan_Access,
    admin: right.DaiPiYongKuan_Admin,
    count: 'ApplyCount',
    notice: 'ApplyMoneyMessage',
  },
  ReimburseApplyFlow: {
    name: '报销',
    steps: ['合伙人审批', '财务付款'],
    approver: right.MyPersonalCost_Approve,
    monitor: right.MyPersonalCost_AllFirm,
    count: 'PersonCostCount',
    notice: 'ReimburseApplyMessage',
    rejection: '退回',
  },
  CommonAppFlow: {
    name: '通用',
    steps: ['部门审批'],
    approver: right.DaiPiQingJia_Access,
    monitor: right.TaRenQingJia_Access,
    count: 'CommonCount',
    notice: 'TongyongMessage',
  },
  GeneralDocumentApprovalFlow: document,
  CaseDocumentApprovalFlow: document,
  LegalOpinionBookApprovalFlow: document,
} satisfies Record<string, Flow>
/**
 * Works because satisfies checks the entries yet keeps the exact keys; annotating the table as a
 * Record would widen this to string.
 */
export type FlowType = keyof typeof flows
/**
 * Returning Flow lets callers read admin, notice and rejection, which some entries lack.
 */
export const flowOf = (type: FlowType): Flow => flows[type]
/**
 * Looks at own keys only, so "toString" is not taken for a flow.
 */
export const isFlowType = (type: string): type is FlowType => Object.hasOwn(flows, type)
