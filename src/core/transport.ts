import type { Identity, PlainText, ServiceResult } from '@/records/envelope'
import type { AppSrvUrl } from '@/records/ProductService'
import { isWebAddress, lrtrim } from '@/rules/texts'
import { toText } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import { HideMask, ShowMask } from '@/shell/work'
import { CC, forThisPerson } from './context'
import { settings } from './settings'

declare const types: unique symbol
/** An action's address, which knows what the action asks and answers. */
export type ActionUrl<Ask, Data> = string & { [types]?: (ask: Ask) => Data }
export type AskOf<F> = F extends (ask: infer A) => unknown ? A : never
export type DataOf<F> = F extends (...ask: never[]) => infer D ? D : never
type Address<S extends keyof Services, A extends keyof Services[S]> = ActionUrl<
  AskOf<Services[S][A]>,
  DataOf<Services[S][A]>
>

/** A firm and its server. */
export interface Firm {
  SrvUrl: string
  CorpID: string
}

export const GetActionUrl = <S extends keyof Services, A extends keyof Services[S]>(
  action: A,
  service: S,
  firm: Firm = CC,
): Address<S, A> => `${firm.SrvUrl}/${service}.svc/${String(action)}`

export const GetMasterActUrl = async <S extends keyof Services, A extends keyof Services[S]>(
  action: A,
  service: S,
): Promise<Address<S, A>> => `${(await settings()).MasterSrvUrl}/${service}.svc/${String(action)}`

/** Photos and pictures that the firm server keeps. */
export const GetPersonPhotoUrl = (personId: number | string) =>
  `${CC.SrvUrl}/UploadFiles/${CC.CorpID}/PersonPhoto/${personId}.jpg?t=${Date.now()}`
export const GetImageFullUrl = (path: string) => CC.SrvUrl + path
/** Records name a file by its path on the server, which may begin with ".." and have backslashes. */
export const GetStoredFileUrl = (path: string) => GetImageFullUrl(path.replace('..', '').replaceAll('\\', '/'))

/** What an action answered. A no is no success, whether it came as a text or as a value. */
export type Reply<T> =
  | { ok: true; data: T | undefined; envelope: ServiceResult; isPlainYes: boolean }
  | { ok: false; why: 'no' }
  | { ok: false; why: 'refused'; message: string }
  | { ok: false; why: 'unreachable' }

interface Sending {
  isPost?: boolean
  /** Lists, records and forms ask without the account and without a time stamp. */
  isWidget?: boolean
  /** Before a sign-in: the firm of the typed number, in place of the last person's. */
  firm?: Firm
}

export async function ask<A, T>(url: ActionUrl<A, T>, data: NoInfer<A>, sending: Sending = {}): Promise<Reply<T>> {
  const { AccountID, ...identity } = { ...getIdentity(), CorpID: (sending.firm ?? CC).CorpID }
  const record = sending.isWidget ? { ...data, ...identity } : { ...data, AccountID, ...identity }
  const stamp: Record<string, string> = sending.isWidget ? {} : { t: `${Date.now()}` }
  return readEnvelope(await send(url, stamp, JSON.stringify(record), sending.isPost))
}

/** The few master actions with plain query parameters and a text for an answer; nothing when there was none. */
export async function askMaster<S extends keyof Services, A extends keyof Services[S]>(
  action: A,
  service: S,
  query: AskOf<Services[S][A]> & (DataOf<Services[S][A]> extends PlainText ? object : never),
): Promise<string | undefined> {
  const fields = Object.entries(query).map(([name, value]) => [name, String(value)])
  const answer = await send(await GetMasterActUrl(action, service), {
    t: `${Date.now()}`,
    ...Object.fromEntries(fields),
  })
  return answer && lrtrim(answer, '"')
}

/**
 * Sets the firm for one attempt to sign in or to reset a password, by the mobile number; what went wrong is said here.
 * Nothing is stored: a number proves nothing, and only `startSignIn` changes whose client this is.
 */
export async function SetAppSrvUrl(accountName: string): Promise<Firm | undefined> {
  const work = ShowMask()
  const url = await GetMasterActUrl('GetAppSrvUrlByAccount', 'ProductService')
  const answer = await send(url, { t: `${Date.now()}`, accountName, productID: `${CC.ProductID}` })
  HideMask(work)

  const { AppSrvUrl: SrvUrl = '', CorpID } = readData<AppSrvUrl>(answer)
  // an address that is none would send the password that follows to the wrong place
  if (isWebAddress(SrvUrl)) return { SrvUrl, CorpID: toText(CorpID) }
  KivTips(readRecord(answer) ? '手机号未授权!' : '请求失败')
}

export const getIdentity = (): Identity => ({
  AccountID: CC.AccountID,
  CorpID: CC.CorpID,
  UserID: CC.UserID,
  UserName: CC.UserName,
  RoleID: CC.RoleID,
  DepartmentID: CC.DepartmentID,
  DepFatherID: CC.DepFatherID,
  ProductID: CC.ProductID,
})

/** The answer's text; nothing after a time-out, without a network, or when the server reports an error of its own. */
export function send(
  address: string,
  query: Record<string, string>,
  strData?: string,
  isPost?: boolean,
): Promise<string | undefined> {
  const text = writeQuery(strData === undefined || isPost ? query : { ...query, strData })
  const url = text ? `${address}${address.includes('?') ? '&' : '?'}${text}` : address
  const body = isPost ? new URLSearchParams({ strData: strData ?? '' }) : undefined
  return forThisPerson(fetchText(url, { method: isPost ? 'POST' : 'GET', body }))
}
/** Not every server reads a plus as a blank. */
export const writeQuery = (fields: Record<string, string> | string[][]) =>
  new URLSearchParams(fields).toString().replaceAll('+', '%20')

async function fetchText(url: string, request: RequestInit) {
  try {
    const answer = await fetch(url, { ...request, cache: 'no-store', signal: AbortSignal.timeout?.(60_000) })
    return answer.ok ? await answer.text() : undefined
  } catch {
    return undefined
  }
}

export function readEnvelope<T>(answer: string | undefined): Reply<T> {
  const envelope = readRecord(answer)
  if (!envelope || (envelope.IsSuccess ?? envelope.Data ?? undefined) === undefined)
    return { ok: false, why: 'unreachable' }
  if (envelope.IsSuccess === false) return { ok: false, why: 'refused', message: envelope.ErrMsg ?? '' }
  const data = readValue(envelope.Data)
  if (data === false) return { ok: false, why: 'no' }
  return {
    ok: true,
    data: data as T | undefined,
    envelope,
    isPlainYes: data === true && envelope.Data !== true && envelope.Data !== 'true',
  }
}

/** For the few actions whose `Data` counts whatever `IsSuccess` says. */
export const readData = <T extends object>(answer: string | undefined): Partial<T> => ({
  ...(readValue(readRecord(answer)?.Data) as T | undefined),
})

/** `Data` holds a value, the JSON text of one, or a plain text, of which "True" and "False" are yes and no. */
function readValue(data: unknown): unknown {
  if (data === '' || data === 0) return undefined
  if (typeof data !== 'string') return dropNulls(data)
  try {
    const value: unknown = JSON.parse(data)
    // a code like "2026.10" or one of twenty digits would come out of a number as another code
    return typeof value === 'number' && `${value}` !== data.trim() ? data : dropNulls(value)
  } catch {
    return /^true$/i.test(data) || (/^false$/i.test(data) ? false : data)
  }
}

/** The server writes null for what is unset, or leaves it out: from here on it is left out. */
export function dropNulls(value: unknown): unknown {
  if (typeof value !== 'object' || !value) return value ?? undefined
  if (Array.isArray(value)) return value.filter((item) => item !== null).map(dropNulls)
  const record: Record<string, unknown> = {}
  for (const [name, member] of Object.entries(value)) if (member !== null) record[name] = dropNulls(member)
  return record
}

function readRecord(answer: string | undefined): ServiceResult | undefined {
  try {
    const read: unknown = JSON.parse(answer ?? '')
    return typeof read === 'string' ? readRecord(read) : typeof read === 'object' && read ? read : undefined
  } catch {
    return undefined
  }
}
