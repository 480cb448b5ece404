/*
 * Shows a request for an invoice and lets those entitled to it confirm it with the invoice's
 * number, date and recipient. `mayConfirm` decides between the two views: with it the inputs
 * appear, without it only a titled part of the sheet. The inputs start from the loaded record, and
 * `send` joins them with the record's workflow ids. While they are filled in, `refuseTaken` asks
 * the server whether the number is already in use.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import { mayDecide } from '@/rules/approvals'
import { DateFormat } from '@/rules/dates'
import { isCode, toText } from '@/rules/values'
import { KivAlert } from '@/shell/dialogs'
import { beginWork, isLeft } from '@/shell/work'
import { type Picked, toPicked } from '@/widgets/picked'
import { INVOICE_TYPES, type Invoice, invoicedCasePart, invoiceFiles, loadInvoice, moneyTables } from './blocks/sheet'

declare global {
  interface Pages {
    'invoice/invoice_audit_f': { given: { id: number } }
  }
}

/**
 * What the inputs hold. `drawer` is only read on the page and isn't among the values `send` takes
 * from here.
 */
interface Confirmation {
  money: string
  drawer?: string
  date: string
  num: string
  receiver: Picked
  department: Picked
  type: string
  remark: string
}

/** Finance has written the invoice, and says its number and date. */
export default initReady('invoice/invoice_audit_f', {
  plusReady(page) {
    const { id } = page.given

    // Kept in a constant because `refuseTaken` needs it to put the focus back. That works since it
    // runs only after an input has changed, when the page already exists.
    const confirmation = approvalPage<Invoice, Confirmation>(page, {
      sheet: {
        load: () => loadInvoice(id),
        parts: [
          invoicedCasePart,
          { tables: moneyTables },
          invoiceFiles(id),
          { title: '开票信息', shown: (invoice) => !mayConfirm(invoice) },
        ],
      },
      // False means that there is nothing to confirm. Otherwise `next` names the step whose
      // approvers are to be chosen, and it is given only when `NowStepFlag` is 1.
      may: (invoice) =>
        mayConfirm(invoice) && {
          next: isCode(invoice.NowStepFlag, 1)
            ? { stepId: invoice.ModelStepID, flowType: 'InvoiceApplyFlow' }
            : undefined,
        },
      title: '开票信息',
      opinion: false,
      cancel: '取消',
      buttons: [undefined, '确认'],
      inputs: {
        // The number starts empty and must be typed. An empty server date becomes an empty text,
        // so the required field asks for a real one instead of showing year 1.
        values: (invoice) => ({
          money: toText(invoice.InvoiceMoney),
          drawer: invoice.InvoicePsnName,
          date: DateFormat.format(invoice.InvoiceDate).replace('0001-01-01', ''), // the server's empty date
          num: '',
          receiver: toPicked(invoice.InvoicePsnID, invoice.InvoicePsnName),
          department: toPicked(invoice.DepartmentID, invoice.DepartmentName),
          type: toText(invoice.InvoiceType),
          remark: toText(invoice.Remark),
        }),
        fields: [
          { label: '开票金额：', text: 'money', as: 'number', hint: '请填写(必填)' },
          { label: '开票人：', read: ({ drawer }) => drawer },
          { label: '开票日期：', date: 'date', hint: '请选择(必选)', required: true },
          { label: '发票号:', text: 'num', hint: '请填写(必填)', required: true, changed: refuseTaken },
          { label: '领取人：', pick: 'receiver', from: 'public/psn_sel_w', hint: '请选择领取人' },
          { label: '部门：', pick: 'department', from: 'public/department_sel_w', hint: '请选择部门' },
          { label: '开票类型：', choice: 'type', of: INVOICE_TYPES, hint: '----请选择发票类型----', required: true },
          { label: '备注：', text: 'remark', as: 'long', hint: '请填写' },
        ],
      },
      // The person who writes the invoice is taken from the record, not from the inputs, as it
      // can't be changed here. `approvers` are those chosen for the next step, and the task and
      // step ids tell the server which step is being decided.
      send(invoice, { approvers }, { money, date, num, receiver, department, type, remark }) {
        return mySubmit({
          url: GetActionUrl('AuditInvoice', 'InvoiceService'),
          data: {
            InvoiceID: id,
            InvoiceType: type,
            InvoiceNum: num,
            InvoiceGetPsnID: receiver.val,
            InvoiceGetPsnName: receiver.text,
            InvoiceDepID: department.val,
            InvoiceDate: date,
            InvoiceMoney: money,
            InvoicePsnID: invoice.InvoicePsnID,
            InvoicePsnName: invoice.InvoicePsnName,
            InvoiceChkPsnID: approvers.val,
            TaskId: invoice.TaskID,
            NowStepId: invoice.NowStepID,
            ApproveState: 0,
            InvoiceRemark: remark,
          },
          type: 'SubmitData',
        })
      },
      step: ({ NowStepID }) => NowStepID,
      list: 'invoice/invoice_audit_list_w',
    })
    return confirmation

    /** No two invoices have the same number. */
    async function refuseTaken(r: Confirmation): Promise<Partial<Confirmation> | undefined> {
      // An empty number, or one of blanks only, isn't checked at all.
      const num = r.num.trim()
      if (!num) return
      const work = beginWork()
      const url = GetActionUrl('CheckInvoiceNum', 'InvoiceService')
      const answer = await mySubmit({ url, data: { num }, showLoading: false })
      // The answer counts only if it is exactly true and still fits the page. If A1 was asked
      // about and A12 stands in the field by now, the answer is dropped, and likewise when the
      // work was left in the meantime.
      if (!answer.ok || answer.data !== true || r.num.trim() !== num || isLeft(work)) return
      // The alert isn't awaited, so the number is cleared while the message is still open; the
      // focus returns to the field once it is closed.
      KivAlert(`发票号[${num}]已存在，请重新输入！`).then(() => confirmation.focus('num'))
      return { num: '' }
    }
  },
})

/**
 * Relies on `HaveKaiPiaoAdmin`, which `loadInvoice` adds to the record. The sheet and the inputs
 * both go by this one answer, so they can't disagree about who may confirm.
 */
const mayConfirm = (invoice: Invoice) => mayDecide(invoice, CC.UserID, isCode(invoice.HaveKaiPiaoAdmin, true))
