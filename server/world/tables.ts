import type { Firm } from './firm'

/** What makes each table of a firm; all of them run when a firm is made, so that its counts are right from the start. */
export const makers: ((firm: Firm) => unknown)[] = []

/** A table that every firm has: its sample rows are made once for each firm and changed in place. */
export function table<Rows extends object>(make: (firm: Firm) => Rows): (firm: Firm) => Rows {
  const made = new WeakMap<Firm, Rows>()
  const get = (firm: Firm) => {
    const rows = made.get(firm) ?? make(firm)
    made.set(firm, rows)
    return rows
  }
  makers.push(get)
  return get
}
