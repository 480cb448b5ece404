/*
 * Loads the records behind a case, its closing and its voiding, and narrows each answer so that
 * callers can read the main records without testing for them. The three loaders differ in their
 * query and in the records they insist on; holding does the check for all.
 */
import { type Answer, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { CaseGuiDetailInfo, CaseInvalidInfo } from '@/records/caseFlows'
import type { CaseInfoModel } from '@/records/caseInfo'

export type LoadedCase = With<CaseInfoModel, 'CaseData'>
export const loadCase = async (CaseID: number, clientAllSearch?: string) =>
  holding(
    await mySubmit({ url: GetActionUrl('GetCaseInfo', 'CaseService'), data: { CaseID, clientAllSearch } }),
    'CaseData',
  )

export type LoadedClosing = With<CaseGuiDetailInfo, 'CaseData' | 'GuiDangData'>
export const loadClosing = async (gId: number) =>
  holding(
    await mySubmit({ url: GetActionUrl('GetCaseGuiDetailInfo', 'CaseService'), data: { gId } }),
    'CaseData',
    'GuiDangData',
  )

export type LoadedVoiding = With<CaseInvalidInfo, 'InvalidData'>
export const loadVoiding = async (InvalidID: number) =>
  holding(
    await mySubmit({ url: GetActionUrl('GetCaseInvalidInfo', 'CaseService'), data: { InvalidID } }),
    'InvalidData',
  )

type With<D, Main extends keyof D> = D & Required<Pick<D, Main>>

/** An answer without the records that it is about is none. */
function holding<D, Main extends keyof D>(answer: Answer<D | undefined>, ...main: Main[]): Answer<With<D, Main>> {
  // With no data at all the chain gives undefined, which also counts as not whole.
  const isWhole = (d: D | undefined): d is With<D, Main> => main.every((record) => d?.[record])
  // A failed answer passes unchanged, so its own reason survives.
  if (!answer.ok) return answer
  return isWhole(answer.data) ? { ok: true, data: answer.data } : { ok: false, why: 'no' }
}
