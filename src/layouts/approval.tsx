import { ref, shallowRef } from 'vue'
import './approval.css'
import { watchCompleteness } from '../core/completeness'
import { refreshAuditCount } from '../core/counts'
import type { ClientPage } from '../core/page'
import type { Answer } from '../core/requests'
import type { Decision } from '../records/approval'
import { enumStepApproveState as codes } from '../records/codes'
import type { PageName } from '../shell/pages'
import { NOTHING, type Picked } from '../widgets/picked'
import type { PickerParam } from '../widgets/selector'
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
  /** The approval centre does not count these. */
  isUncounted?: true
  opinion?: false | (Wording & { required?: boolean; max?: number })
  /** How the flow calls the next approvers. */
  approvers?: Wording
  /** More to fill in with the decision. */
  inputs?: { values: (d: D) => I; fields: readonly Field<I>[] }
  /** 转交: others decide instead, chosen among these. */
  transfer?: Approvers
  /** The words on the buttons; without the first nothing can be rejected. */
  buttons?: readonly [reject: string | undefined, pass: string]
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
  /** Empty where no step follows. */
  nextStepId: number | ''
}

const MODES = [
  ['审核', '审核'],
  ['转交', '转交'],
] as const

export function approvalPage<D, I extends object = object>(page: ClientPage<PageName>, approval: ApprovalPage<D, I>) {
  const { transfer, buttons = ['否决', '通过'], inputs } = approval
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
  const more = fieldTable<I>(() => ({}) as I, inputs?.fields ?? [])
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
        shown: () => !!opinion,
      },
    ],
  )

  /** One decision at a time. Whatever fails leaves everything as it was typed. */
  async function decide(state: Decision) {
    const d = request.record.value
    decision.record.isRejection = state === codes.Return
    if (!d || isSending.value || !decision.check() || (state === codes.Pass && !more.check())) return
    isSending.value = true
    if (!(await isComplete())) {
      isSending.value = false
      return
    }
    if (!approval.isUncounted) refreshAuditCount()
    const { comments, next, isRejection, mode } = decision.record
    const decided = {
      state,
      comments,
      next: !isRejection && approvers(mode) ? next : NOTHING,
      nextStepId: allowed.value?.nextStepId ?? ('' as const),
    }
    const answer = await approval.send(d, decided, more.record)
    isSending.value = false
    if (answer.ok && answer.data) FinishAuditPage(page, approval)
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
  return { draw }
}

/** After a decision: the approval centre counts again, the list loads anew, and the request closes. */
function FinishAuditPage(page: ClientPage<PageName>, { list, isUncounted }: { list: PageName; isUncounted?: true }) {
  if (!isUncounted) page.FrameExecScript((centre) => centre.getAudit(), 'audit/audit_page_f', 'audit/audit_page_w')
  const open = page.OpenWindowPage as (page: PageName, given: object) => void // every list opens without more
  open(list, { reload: true })
  page.CloseWindowPage()
}
