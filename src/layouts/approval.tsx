import { inject, ref, shallowRef } from 'vue'
import './approval.css'
import { watchCompleteness } from '@/core/completeness'
import { refreshAuditCount } from '@/core/counts'
import type { ClientPage } from '@/core/page'
import type { Saved } from '@/core/requests'
import type { Decision } from '@/records/approval'
import { enumStepApproveState as codes } from '@/records/codes'
import { toText, type Value } from '@/rules/values'
import { KivAlert } from '@/shell/dialogs'
import { attempt, catchDrawing, Retry } from '@/shell/mistakes'
import { PLACE } from '@/shell/outdated'
import type { PageName } from '@/shell/pages'
import { stack } from '@/shell/windows'
import { NOTHING, type Picked } from '@/widgets/picked'
import type { PickerParam } from '@/widgets/pickField'
import type { Field } from './field'
import { fieldTable } from './fields'
import { type Sheet, sheet } from './sheet'

/** A request with its sheet, and below it the decision of whoever may take one. */
export interface ApprovalPage<D, I extends object = object> {
  /** The same as on the page that only shows the request. */
  sheet: Sheet<D>
  /**
   * Whether the person may decide now, and who must be named when he passes it on; nothing when that didn't come: then
   * the request can be read, and the question asked again.
   */
  may: (d: D) => May | false | Promise<May | false | undefined>
  send: (d: D, decided: Decided, inputs: I) => Promise<Saved>
  /** The step that the decision names, or what is decided where it names none. A flow tells its step by itself. */
  step?: (d: D) => Value
  /** The list that is told afterwards, and loads anew; with what it is given, where that depends on the request. */
  list: PageName | ((d: D) => readonly [list: PageName, given: object])
  /** The heading over the decision. */
  title?: string
  opinion?: false | (Wording & { required?: boolean; max?: number; isHiddenAtTransfer?: true })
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
  /** Who stands in the field, whatever the decision: at first those whom the server proposes. Nobody where there is none. */
  approvers: Picked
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
  const { isComplete } = watchCompleteness()
  const isSending = ref(false)
  const approvers = (mode: string) => (mode === '转交' ? transfer : allowed.value?.next)
  const needsApprovers = (mode: string) => !!approvers(mode) && (mode === '转交' || !allowed.value?.isNextOptional)
  const hasFailed = ref(false)
  /** What the request itself put into the inputs: once that changes, what was typed there no longer fits. */
  let brought: string | undefined
  /** How the request stood when it was read: its step, or else what it said. */
  let read = ''
  const nameStep = approval.step ?? ((d: D) => approval.sheet.flow?.task(d).NowStepID)
  /** Where no step is known, all that was read counts: rather a word too many than a decision too many. */
  const stepOf = (d: D) => toText(nameStep(d)) || JSON.stringify(d)
  const place = inject(PLACE, undefined)

  const request = sheet({
    ...approval.sheet,
    loaded(d) {
      approval.sheet.loaded?.(d)
      if (!d) return
      if (!allowed.value && !hasFailed.value) read = stepOf(d)
      else if (place?.window === stack.at(-1)) isAsRead(d) // else it would be said over another request
      askMay(d)
    },
  })
  /** Once it is loaded again, the server can't tell any more that it has changed since: whoever decides is told here. */
  function isAsRead(d: D) {
    const step = stepOf(d)
    if (step === read) return true
    read = step
    KivAlert('该申请已被审批或修改，请核对后再审批')
    return false
  }
  async function askMay(d: D) {
    hasFailed.value = false
    hasFailed.value = (await attempt(() => allow(d))) === undefined
  }
  async function allow(d: D) {
    const may = await approval.may(d)
    if (d !== request.record.value) return false // it was loaded again meanwhile, and asks for itself
    if (may === false) allowed.value = undefined // somebody else has decided since
    if (!may) return may
    if (!allowed.value) decision.record.next = may.preset ?? NOTHING
    const values = inputs?.values(d)
    if (JSON.stringify(values) !== brought) Object.assign(more.record, values)
    brought = JSON.stringify(values)
    allowed.value = may
    return may
  }
  const { guard } = catchDrawing(request.reload)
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
        required: ({ isRejection, mode }) => !isRejection && needsApprovers(mode),
        starred: ({ mode }) => needsApprovers(mode),
      },
      {
        label: '审核意见:',
        hint: '请输入审核意见',
        ...opinion,
        text: 'comments',
        as: 'long',
        shown: ({ mode }) => !!opinion && !(opinion.isHiddenAtTransfer && mode === '转交'),
      },
    ],
  )

  /** One decision at a time. Whatever fails leaves everything as it was typed. */
  async function decide(state: Decision) {
    const d = request.record.value
    if (!d || isSending.value) return
    isSending.value = true
    try {
      if (isAsRead(d) && (await passes(state)) && (await send(d, state)).ok) FinishAuditPage(page, approval.list, d)
    } finally {
      isSending.value = false
    }
  }
  async function passes(state: Decision) {
    decision.record.isRejection = state === codes.Return
    const needsInputs = state === codes.Pass || inputs?.isAlwaysChecked
    return (await isComplete()) && decision.check() && (!needsInputs || more.check())
  }
  function send(d: D, state: Decision) {
    const { comments, next } = decision.record
    const { next: asked = transfer, nextStepId = '' } = allowed.value ?? {}
    return approval.send(d, { state, comments, approvers: asked ? next : NOTHING, nextStepId }, more.record)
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
        {approval.title && <h2>{approval.title}</h2>}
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
  function drawRetry() {
    const d = request.record.value
    return (
      <div class="ap-decide">
        <Retry run={() => d && askMay(d)}>暂时无法审批，点此重试</Retry>
      </div>
    )
  }
  /** Nobody decides a request of which anything is missing: its history least of all. */
  const draw = guard(() => (
    <>
      {request.draw()}
      {hasFailed.value ? drawRetry() : allowed.value && request.flowState() === 'loaded' && drawDecision()}
    </>
  ))
  return { draw, focus: more.focus }
}

/** After a decision: what waits is counted again, the list loads anew, and the request closes. */
function FinishAuditPage<D>(page: ClientPage<PageName>, list: ApprovalPage<D>['list'], d: D) {
  refreshAuditCount()
  const leaveFor = page.leaveFor as (page: PageName, given: object) => void // every list opens without more
  const [name, given] = typeof list === 'function' ? list(d) : [list]
  leaveFor(name, { ...given, reload: true })
}
