import { ref, shallowRef } from 'vue'
import './approval.css'
import { watchCompleteness } from '@/core/completeness'
import { refreshAuditCount } from '@/core/counts'
import type { ClientPage } from '@/core/page'
import type { Answer } from '@/core/requests'
import type { Decision } from '@/records/approval'
import { enumStepApproveState as codes } from '@/records/codes'
import type { PageName } from '@/shell/pages'
import { NOTHING, type Picked } from '@/widgets/picked'
import type { PickerParam } from '@/widgets/pickField'
import type { Field } from './field'
import { fieldTable } from './fields'
import { type Sheet, sheet } from './sheet'

/** A request with its sheet, and below it the decision of whoever may take one. */
export interface ApprovalPage<D, I extends object = object> {
  /** The same as on the page that only shows the request. */
  sheet: Sheet<D>
  /** Whether the person may decide now, and who must be named when he passes it on. */
  may: (d: D) => May | false | Promise<May | false>
  send: (d: D, decided: Decided, inputs: I) => Promise<Answer<unknown>>
  /** The approval list, loaded anew afterwards. */
  list: PageName
  /** What the list is given, where it shows only such requests. */
  listGiven?: (d: D) => object
  /** The approval centre does not count these. */
  isUncounted?: true
  opinion?: false | (Wording & { required?: boolean; max?: number })
  /** How the flow calls the next approvers. */
  approvers?: Wording
  /** More to fill in with the decision; some must be complete also for a rejection. */
  inputs?: { values: (d: D) => I; fields: readonly Field<I>[]; isAlwaysChecked?: true }
  /** 转交: others decide instead, chosen among these. */
  transfer?: Approvers
  /** The words on the buttons; without the first nothing can be rejected. */
  buttons?: readonly [reject: string | undefined, pass: string]
  /** The word on a button that only closes the page. */
  cancel?: string
}

type Wording = Partial<Pick<Field<object>, 'label' | 'hint' | 'missing'>>
type Approvers = PickerParam<'public/approver_sel_w'>
export interface May {
  /** Passing needs the approvers of the next step, chosen among these. */
  next?: Approvers
  /** It passes without them, too. */
  isNextOptional?: boolean
  /** Those that the server proposes. */
  preset?: Picked
  /** Some flows send it back with the decision. */
  nextStepId?: number
}
export interface Decided {
  state: Decision
  comments: string
  /** The next approvers, or those who take over; nobody where none were needed. */
  next: Picked
  /** Who stands in the field, needed or not: some flows are told with every decision. */
  picked: Picked
  /** Empty where no step follows. */
  nextStepId: number | ''
}

const MODES = [
  ['审核', '审核'],
  ['转交', '转交'],
] as const

export function approvalPage<D, I extends object = object>(page: ClientPage<PageName>, approval: ApprovalPage<D, I>) {
  const { transfer, buttons = ['否决', '通过'], cancel, inputs } = approval
  const opinion = approval.opinion === false ? undefined : (approval.opinion ?? {})
  const allowed = shallowRef<May>()
  const isComplete = watchCompleteness()
  const isSending = ref(false)
  const approvers = (mode: string) => (mode === '转交' ? transfer : allowed.value?.next)

  const request = sheet({
    ...approval.sheet,
    async loaded(d) {
      approval.sheet.loaded?.(d)
      const may = d && (await approval.may(d))
      if (!may) return
      if (may.preset) decision.record.next = may.preset
      if (inputs) Object.assign(more.record, inputs.values(d))
      allowed.value = may
    },
  })
  const more = fieldTable<I>(
    () => ({}) as I,
    () => (allowed.value && inputs?.fields) ?? [], // their values come with the request
  )
  const decision = fieldTable(
    () => ({ mode: '审核', next: NOTHING, comments: '', isRejection: false }),
    [
      { label: '审核操作：', choice: 'mode', of: MODES, shown: () => !!transfer },
      {
        label: '选择下步审核人',
        ...approval.approvers,
        pick: 'next',
        from: 'public/approver_sel_w',
        many: true,
        chips: true,
        param: ({ mode }) => approvers(mode) ?? {},
        shown: ({ mode }) => !!approvers(mode),
        required: ({ isRejection, mode }) =>
          !isRejection && !!approvers(mode) && (mode === '转交' || !allowed.value?.isNextOptional),
      },
      {
        label: '审核意见:',
        hint: '请输入审核意见',
        ...opinion,
        text: 'comments',
        as: opinion?.max ? 'long' : undefined,
        shown: () => !!opinion,
      },
    ],
  )

  /** One decision at a time. Whatever fails leaves everything as it was typed. */
  async function decide(state: Decision) {
    const d = request.record.value
    if (!d || isSending.value) return
    isSending.value = true
    decision.record.isRejection = state === codes.Return
    const needsInputs = state === codes.Pass || inputs?.isAlwaysChecked
    if (!(await isComplete()) || !decision.check() || (needsInputs && !more.check())) {
      isSending.value = false
      return
    }
    if (!approval.isUncounted) refreshAuditCount()
    const { comments, next, isRejection, mode } = decision.record
    const decided = {
      state,
      comments,
      next: !isRejection && approvers(mode) ? next : NOTHING,
      picked: next,
      nextStepId: allowed.value?.nextStepId ?? ('' as const),
    }
    const answer = await approval.send(d, decided, more.record)
    isSending.value = false
    if (answer.ok && answer.data) FinishAuditPage(page, { ...approval, given: approval.listGiven?.(d) })
  }

  function drawDecision() {
    const button = (label: string, state: Decision, look: 'go' | 'no') => (
      <button type="button" class={look} disabled={isSending.value} onClick={() => decide(state)}>
        {label}
      </button>
    )
    const [reject, pass] = buttons
    return (
      <div class={['ap-decide', { long: inputs }]}>
        {inputs && more.draw()}
        {decision.draw()}
        <footer class="bt-bar">
          {decision.record.mode === '转交' ? (
            button('保存', codes.Change, 'go')
          ) : (
            <>
              {cancel && (
                <button type="button" disabled={isSending.value} onClick={() => page.CloseWindowPage()}>
                  {cancel}
                </button>
              )}
              {reject && button(reject, codes.Return, 'no')}
              {button(pass, codes.Pass, 'go')}
            </>
          )}
        </footer>
      </div>
    )
  }
  const draw = () => (
    <>
      {request.draw()}
      {allowed.value && drawDecision()}
    </>
  )
  return { draw, focus: more.focus }
}

/** After a decision: the approval centre counts again, the list loads anew, and the request closes. */
function FinishAuditPage(
  page: ClientPage<PageName>,
  { list, given, isUncounted }: { list: PageName; given?: object; isUncounted?: true },
) {
  if (!isUncounted) page.FrameExecScript((centre) => centre.getAudit(), 'audit/audit_page_f', 'audit/audit_page_w')
  const open = page.OpenWindowPage as (page: PageName, given: object) => void // every list opens without more
  open(list, { ...given, reload: true })
  page.CloseWindowPage()
}
