/*
 * Describes a payment request for the sheet layout: how it is loaded, where its approval flow
 * comes from, and which lines and files are shown. The functions of the flow work on the loaded
 * record, while the loading and the attachments need just the `ApplyID`. `isForApprover` changes
 * no more than the colon after two labels.
 */
import { askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Sheet } from '@/layouts/sheet'
import type { PaymentRequest } from '@/records/ApplyMoneyService'
import { DateFormat } from '@/rules/dates'
import { withUnit } from '@/rules/values'

/** A request for money, the same for whoever reads it and whoever decides. */
export const paymentSheet = (ApplyID: number, isForApprover = false): Sheet<PaymentRequest> => ({
  load: () => askRecord(GetActionUrl('ShowLeaveInfo', 'ApplyMoneyService'), { ApplyID }),
  flow: {
    first: '请款申请',
    last: '请款通过',
    // The steps depend on the kind of flow, not on this one request. A record without `FlowType`
    // asks with an empty text.
    steps: ({ FlowType = '' }) => mySubmit({ url: GetActionUrl('LoadFlowInfo', 'ChapterService'), data: { FlowType } }),
    // The request carries its task fields itself, so it serves as its own task.
    task: (payment) => payment,
    // Renames the applicant's fields to the `id`, `name` and `day` that the flow shows for its
    // first step.
    by: ({ ApplyPsnID: id, PersonName: name, ApplyDate: day }) => ({ id, name, day }),
    // The history is found by `TaskID` and not by `ApplyID`, so it has to wait for the record.
    history: ({ TaskID }) => mySubmit({ url: GetActionUrl('GetApproveList', 'ApplyMoneyService'), data: { TaskID } }),
  },
  parts: [
    {
      title: '请款信息',
      lines: [
        [isForApprover ? '申请人:' : '申请人：', (payment) => payment.PersonName],
        [isForApprover ? '部门:' : '部门：', (payment) => payment.DepartmentName],
        ['金额：', (payment) => withUnit(payment.ApplyAmount, '元'), { key: true }],
        ['支付方式：', (payment) => payment.ApplyMethodName],
        ['项目名称：', (payment) => payment.CaseName],
        ['账号：', (payment) => payment.AccountCode],
        ['开户行：', (payment) => payment.BankName],
        ['申请日期：', (payment) => DateFormat.format(payment.ApplyDate)],
        [
          '使用时段：',
          ({ UseDate, UseEndDate }) =>
            (UseDate || UseEndDate) && `${DateFormat.format(UseDate)} 至 ${DateFormat.format(UseEndDate)}`,
        ],
        ['请款事由：', (payment) => payment.ApplyReason],
      ],
    },
    { title: '附件', files: () => ({ relTable: 'ApplyMoney', relID: ApplyID }) },
  ],
})
