/*
 * A form that creates or changes a request for an invoice, depending on whether an `InvoiceID` was
 * given. Picking a project fetches its summary, which is drawn below the name with the money
 * already invoiced and received. For an existing request, `loadEntry` fetches the record first and
 * then the summary of its project. Saving sends the entry and leaves for the list, which is
 * reloaded.
 */
import { firstApprovers } from '@/blocks/people/approvers'
import { initReady } from '@/core/page'
import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import { type Part, repeat } from '@/layouts/sheet'
import type { InvoiceCaseSummary } from '@/records/InvoiceService'
import { toNumber, toText } from '@/rules/values'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'
import { INVOICE_TYPES, loadInvoice, moneyTables } from './blocks/sheet'

declare global {
  interface Pages {
    'invoice/invoice_add_f': {
      /** The request to change; without one it is a new one. */
      given: { InvoiceID?: number }
    }
  }
}

/** Asks finance to write an invoice. What was invoiced for the project before stands below its name. */
export default initReady('invoice/invoice_add_f', {
  plusReady(page) {
    // 0 stands for a new request. Being falsy, it switches off `load`, keeps the id out of the
    // saved data and leaves the files field open to change.
    const InvoiceID = Number(page.given.InvoiceID ?? 0)

    return form<Entry>({
      values: () => ({
        project: NOTHING,
        summary: undefined,
        InvoiceMoney: '',
        InvoiceType: '',
        Remark: '',
        approvers: NOTHING,
        files: '',
      }),
      load: InvoiceID ? loadEntry : undefined,
      fields: [
        {
          label: '项目名称',
          pick: 'project',
          from: 'public/proj_sel_w',
          hint: '请选择项目(必选)',
          changed(r) {
            r.summary = undefined // never beside another project
            // The old summary is gone as soon as the project changes; the new one follows when
            // this promise is done.
            return loadSummary(r.project.val)
          },
        },
        {
          label: '',
          wide: true,
          own: repeat(
            ({ summary }) => (summary ? [summary] : []),
            () => summaryPart,
          ),
          // `repeat` gets a list of one summary or none. Hiding the field as well keeps an
          // unlabelled row from standing empty before a project is chosen.
          shown: ({ summary }) => !!summary,
        },
        { label: '金额', text: 'InvoiceMoney', as: 'number', hint: '请填写金额(必填)', required: true },
        { label: '开票类型', choice: 'InvoiceType', of: INVOICE_TYPES, hint: '请选择开票类型(必选)', required: true },
        { label: '备注', text: 'Remark', as: 'long', hint: '请填写备注' },
        firstApprovers('审批人', 'InvoiceApplyFlow', '请选择审批人(必选)'),
        {
          label: '附件',
          files: 'files',
          table: 'Invoice',
          id: () => InvoiceID,
          param: { delFlag: 0 },
          fixed: !!InvoiceID,
        },
      ],
      // Spreading 0 adds no key, so a new request is sent without `InvoiceID`, while a change
      // carries it. The picked project and approvers are sent by their `val`, not their text.
      save: ({ project, InvoiceMoney, InvoiceType, Remark, approvers, files }) =>
        mySubmit({
          url: GetActionUrl('SaveMyCaseFeeInvoice', 'InvoiceService'),
          data: {
            ...(InvoiceID && { InvoiceID }),
            CaseID: project.val,
            InvoiceMoney,
            InvoiceType,
            Remark,
            AppPeronID: approvers.val,
            fileIds: files,
          },
          type: 'SubmitData',
        }),
      // `reload` has the list ask again, so that it shows what was just saved.
      saved: () => page.leaveFor('invoice/invoice_list_w', { reload: true }),
    })

    /** The approvers are chosen again. */
    async function loadEntry(): Promise<Partial<Entry> | undefined> {
      // A failed answer and a missing record both end here with undefined, and no summary is asked
      // for.
      const answer = await loadInvoice(InvoiceID)
      if (!answer.ok || !answer.data) return
      const { CaseID, CaseName, InvoiceMoney, InvoiceType, Remark } = answer.data
      // The summary isn't part of the request's record, so it takes a second question, which can
      // only follow once `CaseID` is known. Numbers are turned into text because the inputs hold
      // text. `approvers` and `files` are left out of the result.
      return {
        ...(await loadSummary(toText(CaseID))),
        project: toPicked(CaseID, CaseName),
        InvoiceMoney: toText(InvoiceMoney),
        InvoiceType: toText(InvoiceType),
        Remark: toText(Remark),
      }
    }
  },
})

/**
 * What the inputs hold while being edited. The amount and type are text, and an empty text means
 * not filled in.
 */
interface Entry {
  project: Picked
  summary: InvoiceCaseSummary | undefined
  InvoiceMoney: string
  InvoiceType: string
  Remark: string
  approvers: Picked
  files: string
}

/**
 * Returns a piece of the entry, so both `changed` and `loadEntry` can use it as it is. On failure
 * the `summary` key is still there, set to undefined: the form goes on without the project's
 * details, and no old ones are kept.
 */
async function loadSummary(caseID: string): Promise<Partial<Entry>> {
  const url = GetActionUrl('GetCaseInfo', 'InvoiceService')
  const answer = await mySubmit({ url, data: { caseID }, errorInfo: QUERY_FAILED })
  return { summary: answer.ok ? answer.data : undefined }
}

/**
 * Only the first contact is shown, and a missing or empty list leaves both contact lines without a
 * value. The contract amount gets two decimals: 1234.5 reads 1234.50.
 */
const summaryPart: Part<InvoiceCaseSummary> = {
  lines: [
    ['案号', (summary) => summary.CaseCode],
    ['承接律师', (summary) => summary.TackPsnName],
    ['承办律师', (summary) => summary.TakeDoPsnName],
    ['合同金额', (summary) => toNumber(summary.ContractAmount).toFixed(2), { key: true }],
    ['客户名称', (summary) => summary.ClientName],
    ['客户联系人', (summary) => summary.ClientLinkList?.[0]?.ClientLinkName],
    ['联系人电话', (summary) => summary.ClientLinkList?.[0]?.ClientLinkMobile],
  ],
  tables: moneyTables,
}
