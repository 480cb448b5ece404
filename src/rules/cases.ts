import type { CaseListRow } from '@/records/CaseService'
import type { InvolveEntry } from '@/records/caseInfo'
import { isCode, spell, toNumber, type Value } from './values'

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
/**
 * How far a case has come, as the list of one of its flows says it: a step of another flow is named with that flow, since
 * both may have one of the same name. Only the list of closings tells that a closing was rejected.
 */
export function nameFlowState(row: States, list: '立项' | '结案' | '作废'): string {
  const waits = (flow: typeof list, step = '') => `${flow === list ? '' : flow}待${step}`
  if (isCode(row.DelFlag, 1)) {
    const voiding = ['', waits('作废', row.InvalidNowStepName), '作废通过', '作废否决'][toNumber(row.InvalidTaskState)]
    return voiding || (isCode(row.CaseTaskState, 3) ? '立项否决' : '')
  }
  if (isCode(row.CaseTaskState, 1)) return waits('立项', row.NowStepName)
  if (!isCode(row.CaseTaskState, 2)) return ''
  const closings = ['', waits('结案', row.GuiDangNowStepName), '结案通过', list === '结案' ? '结案否决' : '']
  return closings[toNumber(row.GuiDangTaskState)] || '立项通过'
}

/** The parties in their order. The first of each side is named; those that follow have no label. */
export function partyLines(parties: readonly InvolveEntry[] = []): (readonly [label: string, party: string])[] {
  const isOurs = ({ ProxyFlag }: InvolveEntry) => isCode(ProxyFlag, 1)
  const labels = new Map([
    [parties.find(isOurs), '我方客户'],
    [parties.find((party) => !isOurs(party)), '相对方'],
  ])
  return parties.map((party) => [labels.get(party) ?? '', spell`【${party.InvolveType}】${party.InvolveName}`])
}

/** To the nearest hundredth, always with both decimals. */
export const toDecimal = (amount: Value) => (Math.round(toNumber(amount) * 100) / 100).toFixed(2)

/** An amount as the server writes it; one that was never filled in is none. */
export const yuan = (amount: Value) => `${amount || 0}元`

/** 1 is yes, 0 is no; all else is not known. */
export const yesOrNo = (flag: Value) => (isCode(flag, 1) ? '是' : isCode(flag, 0) ? '否' : '')

/** The same where all but a yes is a no. Some come in words already. */
export const yesElseNo = (flag: Value) => (isCode(flag, 1, '是') ? '是' : '否')
