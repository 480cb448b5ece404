/*
 * Answers the app's service calls from the world in memory. `answerAction` finds the action by its
 * address, reads what is asked, and runs it with a `Call` that looks up firm and person on demand.
 * The result is wrapped in an envelope, unless it is plain; a `Refusal` becomes an unsuccessful
 * answer, and other errors go on to the caller.
 */
import type { Identity, Paging, PlainText, ServiceResult } from '@/records/envelope'
import { type Call, isWhole, Refusal, refuse } from './service'
import { findPerson } from './world/people'
import type { World } from './world/world'

type Action = (ask: never, call: Call) => unknown
const files = import.meta.glob<Record<string, Action>>('./{firm,master}/*Service.ts', {
  eager: true,
  import: 'default',
})

/**
 * Three parts are captured: `/firm/CaseService.svc/GetPageList` gives `firm`, `CaseService` and
 * `GetPageList`, which lead to `./firm/CaseService.ts`.
 */
const ADDRESS = /^\/(firm|master)\/(\w+)\.svc\/(\w+)$/
/** Such as `CaseService/GetPageList`; nothing for a file or a page. */
export const actionOf = ({ url }: Request) => ADDRESS.exec(new URL(url).pathname)?.slice(2).join('/')

const missing = new Set<string>() // printed once each

/** Runs the action behind an address such as `/firm/CaseService.svc/GetPageList`; nothing when it isn't one. */
export async function answerAction(request: Request, world: World): Promise<Response | undefined> {
  const url = new URL(request.url)
  const [, server, service, name] = ADDRESS.exec(url.pathname) ?? []
  if (!name) return

  const ask = await readAsk(request)
  const action = files[`./${server}/${service}.ts`]?.[name]
  if (!action) {
    if (!missing.has(url.pathname)) console.log(`Not served yet: ${url.pathname}`)
    missing.add(url.pathname)
    return Response.json(refusal(`没有这个服务：${service} ${name}`))
  }
  try {
    const data = action(ask as never, callOf(ask, world, url.origin)) // `records/` says what each action is asked
    if (isPlain(data)) return Response.json(data.plain)
    return Response.json(envelope(data, ask))
  } catch (reason) {
    if (reason instanceof Refusal) return Response.json(refusal(reason.message))
    throw reason
  }
}

export async function readAsk(request: Request): Promise<Ask & Record<string, unknown>> {
  const { searchParams } = new URL(request.url)
  const fields = request.method === 'POST' ? await request.formData() : searchParams
  const strData = fields.get('strData')
  // The question is JSON in the one field `strData`; without it, the address's own parameters are
  // taken, as text.
  return typeof strData === 'string' ? JSON.parse(strData) : Object.fromEntries(searchParams)
}
type Ask = Partial<Identity> & Paging & { corpID?: string; corpId?: string; userID?: string; fields?: string }

function callOf(ask: Ask, world: World, origin: string): Call {
  return {
    world,
    origin,
    // Looked up when read, so an action that needs no firm or person also works for someone not
    // signed in. A failed lookup refuses inside the action, where it is caught.
    get firm() {
      const corp = ask.CorpID || ask.corpID || ask.corpId
      return world.firms.find((firm) => firm.CorpID === corp) ?? refuse('找不到该律所')
    },
    get me() {
      return findPerson(this.firm, ask.UserID ?? ask.userID) ?? refuse('请先登录')
    },
  }
}

/** Lists are cut to the page that was asked for; `fields` picks columns, for "select all". */
function envelope(data: unknown, { p = 1, s, fields }: Ask): ServiceResult {
  if (!Array.isArray(data)) return { IsSuccess: true, Data: asText(data), ErrMsg: null }
  // Pages count from 1: `p` 2 with `s` 20 gives rows 20 to 39. Without `s`, or for a list marked
  // whole, nothing is cut.
  const rows: object[] = s && !isWhole(data) ? data.slice((p - 1) * s, p * s) : data
  const columns = fields?.split(',')
  const pick = (row: object) => Object.fromEntries(Object.entries(row).filter(([name]) => columns?.includes(name)))
  const Data = write(columns ? rows.map(pick) : rows)
  // `Data` is JSON text within the JSON answer, and the total counts the rows before the cut.
  return { IsSuccess: true, Data, ErrMsg: null, TotalCount: data.length, Rights: null }
}
const refusal = (reason: string): ServiceResult => ({ IsSuccess: false, Data: null, ErrMsg: `error:${reason}` })

function asText(data: unknown) {
  if (typeof data === 'boolean') return data ? 'True' : 'False'
  if (data === undefined) return null
  return typeof data === 'string' ? data : write(data)
}
/** As on a real server, a member that holds nothing is null: no empty text, no empty list. */
const write = (data: unknown) =>
  JSON.stringify(data, function (this: unknown, name, value) {
    const isEmpty = value === undefined || value === '' || (Array.isArray(value) && !value.length)
    // The outermost value has an empty name and stays, as do the elements of a list: `{a: '', b:
    // [], c: ['']}` becomes `{"a":null,"b":null,"c":[""]}`, while an empty list by itself is still
    // `[]`.
    return isEmpty && name && !Array.isArray(this) ? null : value
  })
const isPlain = (data: unknown): data is PlainText => typeof data === 'object' && data !== null && 'plain' in data
