import type { SysSwitchs } from '@/records/AccountService'
import { Unreached } from '@/shell/mistakes'
import { CC } from './context'
import { mySubmit, rowsOf } from './requests'
import { type Settings, settings } from './settings'
import { GetActionUrl } from './transport'

/** Right codes to whether the person holds them; all false when the lookup fails. */
export type Rights = Record<string, boolean>
const noneOf = (codes: readonly (number | string)[]): Rights => Object.fromEntries(codes.map((code) => [code, false]))

export const CheckRights = async (codes: readonly number[]) => (await askRights(codes)) ?? noneOf(codes)

/** The same for what can't do without: nothing when the server wasn't reached. */
export async function askRights(codes: readonly number[]): Promise<Rights | undefined> {
  const url = GetActionUrl('GetUserRightList', 'AccountService')
  const answer = await mySubmit({ url, data: { RightCodes: codes.join() }, showLoading: false })
  if (!answer.ok && answer.why === 'unreachable') return
  const rights = noneOf(codes)
  for (const { MenuRightCode } of rowsOf(answer)) if (MenuRightCode) rights[MenuRightCode] = true
  return rights
}
export async function askSimpleRights(codes: readonly string[]): Promise<Rights | undefined> {
  const url = GetActionUrl('GetUserSimpleRightList', 'AccountService')
  const answer = await mySubmit({ url, data: { RightCodes: codes.join() }, showLoading: false })
  if (!answer.ok && answer.why === 'unreachable') return
  return { ...noneOf(codes), ...(answer.ok && answer.data) }
}

/** A right that not every server has: without a code it is neither asked nor held. */
export async function CheckOptionalRight(name: keyof NonNullable<Settings['OptionalRights']>): Promise<boolean> {
  const right = (await settings()).OptionalRights?.[name]
  return right !== undefined && !!(await CheckRights([right]))[right]
}

/** One firm leaves tasks to those who manage them, and each to its own people; in all others everybody manages them. */
export async function CheckTaskManager() {
  const isRestricted = CC.CorpID === (await settings()).TaskRestrictedCorpID
  const isManager = !isRestricted || (await CheckOptionalRight('XiangMuGuanLi_TaskManager'))
  return { isRestricted, isManager }
}

/**
 * The firm's switches, as texts and asked anew each time. Without them a page doesn't open: as if none were on, it would
 * miss conflicts, and ask for too little.
 */
export async function GetSysSwitchs(): Promise<SysSwitchs> {
  const switches = await askSysSwitchs()
  if (!switches) throw new Unreached()
  return switches
}

/** The same for what stays open: nothing when the server wasn't reached. */
export async function askSysSwitchs(): Promise<SysSwitchs | undefined> {
  const answer = await mySubmit({ url: GetActionUrl('GetSysSwitchs', 'AccountService'), data: {}, showLoading: false })
  if (!answer.ok && answer.why === 'unreachable') return
  const switches = Object.entries((answer.ok && answer.data) || {})
  return Object.fromEntries(switches.map(([name, value]) => [name, `${value}`]))
}
