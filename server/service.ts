import type { Identity, Paging } from '@/records/envelope'
import type { Firm } from './world/firm'
import type { Person } from './world/people'
import type { World } from './world/world'

/** One service as the server answers it: every action that `records/` describes, with who asks beside the question. */
export type Serves<S extends keyof Services> = {
  [A in keyof Services[S]]: Services[S][A] extends (ask: infer Ask) => infer Data
    ? (ask: Ask & Identity & Paging, call: Call) => Data
    : never
}

/** Where a question was asked. `firm` and `me` refuse it when it names no firm or nobody in it. */
export interface Call {
  readonly world: World
  readonly firm: Firm
  readonly me: Person
  /** The address that the caller reached this server by. */
  readonly origin: string
}

/** Ends an action with the sentence that its user sees. */
export function refuse(reason: string): never {
  throw new Refusal(reason)
}
export class Refusal extends Error {}

const wholes = new WeakSet<object>()
/** A list that comes in one piece, whatever page was asked for. */
export function whole<Rows extends object>(rows: Rows): Rows {
  wholes.add(rows)
  return rows
}
export const isWhole = (rows: object) => wholes.has(rows)
