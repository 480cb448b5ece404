import type { ConflictCondition } from '@/records/conflict'

/** A party of the case in its role. */
export interface PartyNames {
  role: string
  party: { val: string; text: string }
  /** Nothing before the server has told it. */
  shortName: string
}

/** What a conflict search looks for: each party by its full and by its short name, our side first, no name twice. */
export function conditionsFor(ours: readonly PartyNames[], others: readonly PartyNames[]): ConflictCondition[] {
  const all = [...ours.flatMap((row) => listNames(row, '1')), ...others.flatMap((row) => listNames(row, '0'))]
  return all.filter((one, place) => all.findIndex(({ InvolveName }) => InvolveName === one.InvolveName) === place)
}

const listNames = ({ role, party, shortName }: PartyNames, ProxyFlag: string): ConflictCondition[] =>
  party.val && role
    ? [party.text, shortName].filter(Boolean).map((InvolveName) => ({ InvolveType: role, InvolveName, ProxyFlag }))
    : []

/** A single character is found in nearly every name. */
export const isSearchable = ({ InvolveName }: ConflictCondition) => InvolveName.trim().length > 1
