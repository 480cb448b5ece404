/*
 * Holds the form for a payment request, new or stored. A stored one is loaded by `loadPayment`,
 * and `read` turns it into the form's own `Payment`; a new one starts with the user as applicant
 * and has the department looked up. The fields work on that record, and `write` turns it into the
 * shape that the server saves. After a save the page leaves for the list and has it load again.
 */
import { firstApprovers, readFirstApprovers } from '@/blocks/people/approvers'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { askRecord, mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { PaymentRequest, SavedPayment } from '@/records/ApplyMoneyService'
import { DateFormat } from '@/rules/dates'
import { writeFileList } from '@/rules/files'
import { isCode, toText } from '@/rules/values'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'

declare global {
  interface Pages {
    'payment/payment_add_f': {
      /** The request to change; without one it is a new one. */
      given: { ApplyID?: number }
    }
  }
}

/** 其他 has no code of its own, and must not look like no choice. */
const OTHER = 'other'
/**
 * The choices on the screen and the test in `readMethod` both use this list: a code added here is
 * no longer treated as `OTHER`.
 */
const METHODS = [
  ['1', '现金'],
  ['2', '支票'],
  ['3', '电汇'],
  ['4', '转账'],
] as const

/** Asks the firm to pay something out. */
export default initReady('payment/payment_add_f', {
  plusReady(page) {
    // A missing id becomes 0, and the tests below take 0 for a new request.
    const ApplyID = Number(page.given.ApplyID ?? 0)
    const today = DateFormat.format(new Date())

    const payment = form<Payment>({
      values: () => ({
        TaskID: '',
        ApplyId: '',
        applicant: toPicked(CC.UserID, CC.UserName),
        department: NOTHING,
        txtCost: '',
        method: '',
        other: NOTHING,
        project: NOTHING,
        storedProject: '',
        txtNumber: '',
        txtOpening: '',
        ApplyDate: today,
        UseDate: today,
        UseEndDate: '',
        txtContent: '',
        approvers: NOTHING,
        files: '',
      }),
      load: ApplyID ? loadPayment : undefined,
      fields: [
        {
          label: '申请人：',
          pick: 'applicant',
          from: 'public/psn_sel_w',
          required: true,
          // With no person chosen, or after a failed lookup, `findDepartment` gives `undefined`,
          // and the `??` then empties the field.
          changed: async ({ applicant }) => (await findDepartment(applicant)) ?? { department: NOTHING }, // not another's
        },
        { label: '部门：', pick: 'department', from: 'public/department_sel_w' },
        { label: '金额：', text: 'txtCost', as: 'amount', unit: '元', hint: '请输入金额', starred: true },
        {
          label: '支付方式：',
          choice: 'method',
          // A stored way outside the four shows its own name as the fifth choice: with
          // `other.text` '汇票' that stands there in place of 其他.
          of: ({ other }) => [...METHODS, [OTHER, other.text || '其他']],
          hint: '请选择支付方式',
          required: true,
        },
        {
          label: '项目名称：',
          pick: 'project',
          from: 'public/proj_sel_w',
          // Shown while the stored project has a name but no id. Picking a project fills `val` and
          // ends the note.
          note: ({ project, storedProject }) => !project.val && storedProject && `原项目：${storedProject}，请重新选择`,
        },
        { label: '账号：', text: 'txtNumber', hint: '请输入账号' },
        { label: '开户行：', text: 'txtOpening', hint: '请输入开户行' },
        { label: '申请日期：', date: 'ApplyDate', hint: '请选择申请日期', required: true },
        {
          label: '使用时段:',
          date: 'UseDate',
          hint: '请选择使用时段',
          to: 'UseEndDate',
          toHint: '选择结束时段',
          required: true,
        },
        { label: '请款事由：', text: 'txtContent', as: 'long', max: 300, hint: '在此输入内容简介', required: true },
        firstApprovers('审核人：', 'ApplyMoneyApplyFlow', '请选择审核人'),
        { label: '上传附件', files: 'files', table: 'ApplyMoney', id: () => ApplyID, param: { delFlag: 0 } },
      ],
      save: (r) =>
        mySubmit({ url: GetActionUrl('SaveLeaveInfo', 'ApplyMoneyService'), data: write(r), type: 'SubmitData' }),
      saved: () => page.leaveFor('payment/payment_list_w', { reload: true }),
    })
    // A stored request brings its department along, so just a new one needs the lookup.
    if (!ApplyID)
      findDepartment(payment.record.applicant).then((found) => {
        // Read after the wait, because the user may have been faster. The answer counts only if
        // the applicant is still the user and no department has been filled in; otherwise it would
        // overwrite a choice.
        const { applicant, department } = payment.record
        // After a failed lookup `found` is `undefined`, and `Object.assign` then changes nothing.
        if (isCode(applicant.val, CC.UserID) && !department.text) Object.assign(payment.record, found)
      })
    return payment

    // Asks in turn, since the history needs the `TaskID` of the record. If either question fails
    // it returns nothing, so the form does not get a request whose approvers are unknown.
    async function loadPayment() {
      const answer = await askRecord(GetActionUrl('ShowLeaveInfo', 'ApplyMoneyService'), { ApplyID })
      if (!answer.ok) return
      const { TaskID = 0 } = answer.data
      const url = GetActionUrl('GetApproveList', 'ApplyMoneyService')
      const history = TaskID > 0 ? await mySubmit({ url, data: { TaskID } }) : undefined
      // Without a task `history` is `undefined`, which is no failure. The comparison with `false`
      // lets it pass, where a plain `!history?.ok` would stop here.
      if (history?.ok === false) return
      return { ...read(answer.data), approvers: readFirstApprovers(answer.data, history?.data) }
    }
  },
})

/**
 * The record as the form edits it: plain text for what is typed, `Picked` for what is chosen
 * elsewhere. `storedProject` serves the screen alone, and `write` does not send it.
 */
interface Payment {
  TaskID: string
  ApplyId: string
  applicant: Picked
  department: Picked
  txtCost: string
  method: string
  /** The stored way to pay, where it is none of the four. */
  other: Picked
  project: Picked
  /** The name of one that came without its id. */
  storedProject: string
  txtNumber: string
  txtOpening: string
  ApplyDate: string
  UseDate: string
  UseEndDate: string
  txtContent: string
  approvers: Picked
  files: string
}

/** A department that nobody has chosen goes by its name alone: the server knows where a person belongs. */
const byName = (text = ''): Picked => ({ val: '', text })

/**
 * Gives a part of the record that can be laid over it, or `undefined` if there is none. Each
 * caller decides what that means: the applicant field empties the department, a new request leaves
 * it.
 */
async function findDepartment({ val }: Picked): Promise<Partial<Payment> | undefined> {
  // An empty `val` would become 0 in `Number` and ask for person 0.
  if (!val) return
  const url = GetActionUrl('GetPersonInfo', 'ApplyMoneyService')
  const answer = await mySubmit({ url, data: { PersonID: Number(val) }, errorInfo: QUERY_FAILED })
  if (answer.ok && answer.data) return { department: byName(answer.data.PersonDepartment) }
}

/**
 * Brings a stored request into the form's fields. The approvers are missing here because they also
 * need the history; `loadPayment` adds them. A project goes into `storedProject` only if its id is
 * missing, so that the user is asked to choose it again.
 */
const read = (payment: PaymentRequest): Partial<Payment> => ({
  TaskID: toText(payment.TaskID),
  ApplyId: toText(payment.ApplyID),
  applicant: toPicked(payment.ApplyPsnID, payment.PersonName),
  department: byName(payment.DepartmentName),
  txtCost: toText(payment.ApplyAmount),
  ...readMethod(payment),
  project: toPicked(payment.CaseID, payment.CaseName),
  storedProject: payment.CaseID ? '' : toText(payment.CaseName),
  txtNumber: toText(payment.AccountCode),
  txtOpening: toText(payment.BankName),
  ApplyDate: DateFormat.format(payment.ApplyDate),
  UseDate: DateFormat.format(payment.UseDate),
  UseEndDate: DateFormat.format(payment.UseEndDate),
  txtContent: toText(payment.ApplyReason),
})
/**
 * A known code becomes the choice itself. Any other is kept in `other`, so that saving does not
 * lose it: code 7 gives the method 'other', and `write` sends the 7 back from `other.val`.
 */
const readMethod = ({ ApplyMethod, ApplyMethodName }: PaymentRequest) =>
  METHODS.some(([code]) => isCode(ApplyMethod, code))
    ? { method: toText(ApplyMethod) }
    : { method: OTHER, other: toPicked(ApplyMethod, ApplyMethodName) }

/**
 * Gives the record the names that the server saves by. What is taken out by name goes over as it
 * is; the rest, `r`, needs converting, as with the picked values that `threeKeys` spreads over
 * several keys.
 */
function write({ TaskID, ApplyId, txtCost, txtNumber, txtOpening, txtContent, ...r }: Payment): SavedPayment {
  const approvers = threeKeys('txtPayPsnID', r.approvers, 'public/approver_sel_w')
  // Goes out twice, on the request and on the one line of `PayList`, so that both have the same
  // reason, approvers and files.
  const shared = { txtContent, ...approvers, hid_btnAddFile_1: r.files }
  // The three days are sent on the line of `PayList` and not on the request. The end of use fills
  // `txtCostDate` there as well.
  const { ApplyDate, UseDate, UseEndDate } = r
  return {
    TaskID,
    ApplyId,
    ...threeKeys('txtAddPsnID', r.applicant, 'public/psn_sel_w'),
    ...threeKeys('txtDepartment', r.department, 'public/department_sel_w'),
    txtCost,
    selPayType: r.method === OTHER ? r.other.val : r.method,
    ...threeKeys('txtCaseID', r.project, 'public/proj_sel_w'),
    txtNumber,
    txtOpening,
    ...shared,
    PayList: [{ ApplyDate, UseDate, UseEndDate, txtCostDate: UseEndDate, ...shared, ...writeFileList(r.files) }],
  }
}
