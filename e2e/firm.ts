import { once } from 'node:events'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeEach, vi } from 'vitest'
import type { ServiceResult } from '@/records/envelope'
import { actionOf, readAsk } from '../server/answer'
import { makeApp } from '../server/app'
import { serveAssets } from '../server/assets'
import { makeServer } from '../server/http'

/** Such as `LeaveService/SaveLeaveInfo`. */
export type Action = { [S in keyof Services]: `${S}/${keyof Services[S] & string}` }[keyof Services]
export type DataOf<A> = A extends `${infer S extends keyof Services}/${infer Name}`
  ? Services[S][Name & keyof Services[S]] extends (ask: never) => infer Data
    ? Data
    : never
  : never
export type Ask = Record<string, unknown>
type Meddler = (answer: Response, action: string, ask: Ask) => Response | Promise<Response>

const asked: { action: string; ask: Ask }[] = []
const meddlers = new Set<Meddler>()

const app = makeApp()
const asset = serveAssets('dist')
const server = makeServer(async (request) => {
  const action = actionOf(request)
  if (!action) return (await app(request, true)) ?? asset(request)
  const ask = await readAsk(request.clone())
  let answer = await app(request, true)
  asked.push({ action, ask })
  for (const meddler of meddlers) answer &&= await meddler(answer, action, ask)
  return answer
})
await once(server.listen(0, '127.0.0.1'), 'listening')

/** Where this walk file's own practice firm, and what `npm run build` made, are served. */
export const address = `http://localhost:${(server.address() as AddressInfo).port}/`

beforeEach(async () => {
  asked.length = 0
  meddlers.clear()
  await practice('reset')
})
afterAll(() => server.close().closeAllConnections())

/** Asks the practice server for something that people can't: `rights`, `switches`, `next` … */
export async function practice(name: string, wish: object = {}) {
  const request = new Request(`${address}practice/${name}`, { method: 'POST', body: JSON.stringify(wish) })
  const answer = await app(request, true)
  if (!answer?.ok) throw new Error(await answer?.text())
}

/** All that was sent to an action in this test, from any phone, oldest first. */
export const allSent = (action: Action): Ask[] => asked.filter((one) => one.action === action).map(({ ask }) => ask)

/** What was last sent to an action; waits for the first. With a `deed`, what is sent once that is done. */
export async function sent(action: Action, deed?: () => Promise<unknown>): Promise<Ask> {
  const before = deed ? allSent(action).length : 0
  await deed?.()
  const last = () => allSent(action).slice(before).at(-1) ?? Promise.reject(new Error(`Nothing was sent to ${action}`))
  return vi.waitFor(last, { timeout: 20_000 })
}

/** What an action answers when it is asked this, behind the phones' backs. */
export async function read<A extends Action>(action: A, ask: Ask): Promise<DataOf<A>> {
  const body = new URLSearchParams({ strData: JSON.stringify(ask) })
  const answer = await app(
    new Request(`${address}firm/${action.replace('/', '.svc/')}`, { method: 'POST', body }),
    true,
  )
  const { Data } = await answer!.json()
  return readData(Data) as DataOf<A>
}
const readData = (data: unknown): unknown => (typeof data === 'string' && /^[[{]/.test(data) ? JSON.parse(data) : data)

/** Every answer of every action passes through `meddler`, until the test ends or the returned function is called. */
export function meddle(meddler: Meddler): () => void {
  meddlers.add(meddler)
  return () => meddlers.delete(meddler)
}

/** An action answers this in place of its whole envelope. It still does its work. */
export const replace = (action: Action, envelope: unknown) =>
  meddle((answer, name) => (name === action ? Response.json(envelope) : answer))

/** An action's `Data` is what `change` makes of the true one. */
export const alter = <A extends Action>(action: A, change: (data: DataOf<A>, ask: Ask) => unknown) =>
  meddle((answer, name, ask) => (name === action ? withData(answer, (data) => change(data as DataOf<A>, ask)) : answer))

export async function withData(answer: Response, change: (data: unknown) => unknown): Promise<Response> {
  const envelope: ServiceResult | undefined = await answer
    .clone()
    .json()
    .catch(() => undefined)
  if (!envelope?.IsSuccess) return answer
  const data = await change(readData(envelope.Data))
  return Response.json({ ...envelope, Data: typeof data === 'string' ? data : JSON.stringify(data) })
}
