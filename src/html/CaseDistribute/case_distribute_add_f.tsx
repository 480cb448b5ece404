/*
 * Lets a person enter or change a distribution and saves it. Choosing a project fetches its header
 * and payments, the ticked payments add up to the whole, and the share lines are worked out
 * against that whole. The values live in `record`, which `form` returns and the functions below
 * change in place. While another project's payments are on their way, `last` stands in for the
 * whole. Filling the shares from the project's template runs beside the form, and saving waits for
 * it.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit, QUERY_FAILED, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import { form } from '@/layouts/form'
import type { DistributeCaseHeader } from '@/records/CaseDistributeService'
import { readTemplate, showMoney } from '@/rules/distribution'
import { KivConfirm, KivTips } from '@/shell/dialogs'
import { beginWork, isLeft } from '@/shell/work'
import { NOTHING, toPicked } from '@/widgets/picked'
import { costLines } from './blocks/costs'
import { PaymentTicks, sumChosen } from './blocks/payments'
import { type Distribution, fromSaved, toPayments, toRequest } from './blocks/record'
import { fromTemplate, shareLines } from './blocks/shares'

declare global {
  interface Pages {
    'CaseDistribute/case_distribute_add_f': {
      /** The application to change or to send again; without one it is a new one. */
      given: { DistributeID?: number }
    }
  }
}

/** Hands out what a case has brought in, by fixed amounts and by percentages of the whole. */
export default initReady('CaseDistribute/case_distribute_add_f', {
  plusReady(page) {
    // Empty for a new application, and then `load` is left out too. The same text goes with the
    // query for payments and with the saved request.
    const id = page.given.DistributeID ? `${page.given.DistributeID}` : ''
    let last: string | undefined // what the shares are of, until the money of another project has come
    // Passed on as a function because `record` comes out of `form` further down: calling it before
    // `form` has returned would throw. `??` lets a `last` of 0 count as a sum.
    const whole = () => last ?? sumChosen(record.payments, record.theFeeRegisterIDs)
    const shares = shareLines(whole, () => record.shares)
    const costs = costLines()
    const { draw, record, focus } = form<Distribution>({
      values: () => ({
        project: NOTHING,
        payments: [],
        theFeeRegisterIDs: '',
        shares: [],
        costs: [],
        applicant: toPicked(CC.UserID, CC.UserName),
        partners: NOTHING,
      }),
      load: id ? loadDistribution : undefined,
      fields: [
        { label: '项目信息', heading: true },
        {
          label: '项目名称',
          pick: 'project',
          from: 'public/proj_sel_w',
          hint: '请选择项目(必选)',
          required: true,
          missing: '请选择项目名称',
          changed: loadProject,
        },
        ...projectLines,

        { label: '到账信息', heading: true },
        {
          label: '',
          own: ({ payments, theFeeRegisterIDs }) => (
            <PaymentTicks payments={payments} value={theFeeRegisterIDs} onChange={tickPayments} />
          ),
          fills: 'theFeeRegisterIDs',
          required: true,
          missing: '请勾选要分配到账',
        },

        { label: '分配比例', heading: true, link: () => ({ text: '查看立项表分配比例', run: showTemplate }) },
        { label: '分配', heading: true, link: () => ({ text: '自动生成', run: startFilling }) },
        shares.field,
        { label: '成本', heading: true },
        costs.field,

        { label: '申请信息', heading: true },
        {
          label: '申请人',
          pick: 'applicant',
          from: 'public/psn_sel_w',
          hint: '请选择(必选)',
          required: true,
          missing: '请选择申请人',
        },
        { label: '合作方', pick: 'partners', from: 'public/psn_sel_w', many: true },
      ],
      checks: [() => filling, 'required'],
      // The costs are written with the project's id, taken from `distribution` at the time of
      // saving.
      save: (distribution) =>
        mySubmit({
          url: GetActionUrl('saveCaseDistribute', 'CaseDistributeService'),
          data: toRequest(distribution, id, costs.write(distribution.project.val, distribution.costs)),
          type: 'AddData',
          troubleInfo: '保存失败，请联系管理员',
        }),
      // Tab 0 of the list holds one's own applications, where the saved one belongs.
      saved: () => page.leaveFor('CaseDistribute/case_distribute_list_w', { reload: true, tabState: 0 }),
    })

    /** The last project's money goes at once: it must not be handed out with this one. */
    async function loadProject({ project: { val: caseID } }: Distribution) {
      // Must come before the payments are emptied, or the whole would be taken from an empty list.
      // Say 10000 was ticked: `last` keeps 10000 while the queries run. If the new payments come
      // to 8000, `before` is 10000 and the whole is now 8000, so the shares follow. A second
      // change of project during the wait finds `last` set and carries the same 10000 on.
      last = whole()
      // Without `about` the lines of `projectLines` are hidden, so the old header goes together
      // with the old payments.
      Object.assign(record, { about: undefined, ...toPayments() })
      const [about, payments] = await Promise.all([
        mySubmit({
          url: GetActionUrl('GetCaseInfo', 'CaseDistributeService'),
          data: { caseID },
          errorInfo: QUERY_FAILED,
        }),
        mySubmit({
          url: GetActionUrl('getCaseReceiptList', 'CaseDistributeService'),
          data: { caseID, CaseDistributeID: id },
          type: 'QueryData', // or a failure would look like a project without money
          errorInfo: QUERY_FAILED,
        }),
      ])
      const before = whole()
      // After a failed query `last` stays, so the whole is unchanged and the shares are left as
      // they were.
      if (payments.ok) last = undefined
      Object.assign(record, toPayments(rowsOf(payments)))
      if (whole() !== before) shares.follow() // of the same money an amount may have been typed
      return { about: about.ok ? about.data : undefined }
    }

    // The ids are stored first, since `whole` reads them from `record` when the shares are worked
    // out again.
    function tickPayments(ids: string) {
      record.theFeeRegisterIDs = ids
      shares.follow()
    }

    // Besides answering, it tells the person what is missing and puts the focus there, so callers
    // simply stop on false.
    function hasProject() {
      if (record.project.val) return true
      KivTips('请选择项目名称')
      focus('project')
      return false
    }
    function showTemplate() {
      if (hasProject()) page.OpenWindowPage('case/case_allocation_view_w', { id: Number(record.project.val) })
    }
    let filling: Promise<undefined> | undefined // nothing is saved before the shares are there
    // Keeps the promise without waiting for it. The first of the form's `checks` reads the
    // variable when it runs, so it gets the latest filling, or undefined if there was none.
    function startFilling() {
      filling = fillFromTemplate()
    }
    // An empty list is replaced without a question.
    const mayReplace = async () => !record.shares.length || (await KivConfirm('此操作会覆盖现有数据，是否确认操作?'))
    async function fillFromTemplate(): Promise<undefined> {
      if (!hasProject() || !(await mayReplace())) return
      const caseID = record.project.val
      // This `shares` is the array in `record`, not the field helper of the same name outside. The
      // array itself shows later whether the list was replaced, and its length whether lines were
      // added to it.
      const { shares } = record
      const { length } = shares
      const work = beginWork()
      const answer = await mySubmit({
        url: GetActionUrl('getCaseAllocationList', 'CaseDistributeService'),
        data: { caseID },
        type: 'QueryData',
        errorInfo: QUERY_FAILED,
      })
      // A failed answer, another project or a replaced list ends the filling and leaves the shares
      // alone.
      if (!answer.ok || record.project.val !== caseID || record.shares !== shares) return // the first of two taps was faster
      // The first consent covered the lines there at the time. With 2 lines then and 3 now, the
      // person is asked again, but not once the work counts as left; with 2 still there, filling
      // goes on.
      if (shares.length > length && (isLeft(work) || !(await mayReplace()))) return
      const { listData = [] } = readTemplate(answer.data)
      // The whole is read now and not at the tap, so payments ticked during the wait count. A
      // template without lines empties the list.
      record.shares = listData.map((line) => fromTemplate(line, whole()))
    }

    async function loadDistribution() {
      const answer = await mySubmit({
        url: GetActionUrl('getCaseDistriubteAllInfo', 'CaseDistributeService'),
        data: { DistributeID: Number(id) },
      })
      // A failed or empty answer gives undefined instead of values.
      return answer.ok && answer.data ? fromSaved(answer.data) : undefined
    }
    return draw
  },
})

/**
 * Builds a read-only line about the chosen project, hidden as long as `about` is not there.
 */
const projectLine = (
  label: string,
  read: (about: DistributeCaseHeader) => string | undefined,
): Field<Distribution> => ({
  label,
  read: ({ about }) => about && read(about),
  shown: ({ about }) => !!about,
})
/**
 * `??` falls back to `ClientName` when the full name is null or undefined, not when it is an empty
 * text.
 */
const projectLines = [
  projectLine('客户名称', ({ ClientFullName, ClientName }) => ClientFullName ?? ClientName),
  projectLine('案号', ({ CaseCode }) => CaseCode),
  projectLine('合同金额', ({ ContractAmount }) => `${showMoney(ContractAmount)}元`),
  projectLine('差旅费', ({ TravelFee }) => `${showMoney(TravelFee)}元`),
]
