import type { CaseListRow } from '@/records/CaseService'
import type { InvolveEntry } from '@/records/caseInfo'

type States = Pick<
  CaseListRow,
  | 'DelFlag'
  | 'CaseTaskState'
  | 'NowStepName'
  | 'GuiDangTaskState'
  | 'GuiDangNowStepName'
  | 'InvalidTaskState'
  | 'InvalidNowStepName'
>
/** How far a case has come in its flows. Only the list of closings tells that a closing was rejected. */
export function nameFlowState(row: States, isClosing = false): string {
  const opening = Number(row.CaseTaskState)
  if (Number(row.DelFlag) === 1) {
    const voiding = ['', `待${row.InvalidNowStepName}`, '作废通过', '作废否决'][row.InvalidTaskState]
    return voiding || (opening === 3 ? '立项否决' : '')
  }
  if (opening === 1) return `待${row.NowStepName}`
  if (opening !== 2) return ''
  const closing = ['', `待${row.GuiDangNowStepName}`, '结案通过', isClosing ? '结案否决' : ''][row.GuiDangTaskState]
  return closing || '立项通过'
}

/** The parties in their order. The first of each side is named; those that follow have no label. */
export function partyLines(parties: readonly InvolveEntry[]): (readonly [label: string, party: string])[] {
  const isOurs = ({ ProxyFlag }: InvolveEntry) => Number(ProxyFlag) === 1
  const labels = new Map([
    [parties.find(isOurs), '我方客户'],
    [parties.find((party) => !isOurs(party)), '相对方'],
  ])
  return parties.map((party) => [labels.get(party) ?? '', `【${party.InvolveType}】${party.InvolveName}`])
}

/** To the nearest hundredth, always with both decimals. */
export const toDecimal = (amount: number) => (Math.round(amount * 100) / 100).toFixed(2)

/** An amount as the server writes it; one that was never filled in is none. */
export const yuan = (amount?: number | string | null) => `${amount || 0}元`

/** 1 is yes, 0 is no; all else is not known. */
export const yesOrNo = (flag: number | null | undefined) => (flag === 1 ? '是' : flag === 0 ? '否' : '')
