import { companies } from './companies'
import { inventName } from './people'
import { at } from './pick'
import { table } from './tables'
import type { Firm } from './world'

/** A client of the firm, or a party against one; both are kept alike. */
export interface Party {
  ClientID: number
  ClientFullName: string
  /** 2 current, 3 possible, 4 finished, 5 blacklisted. */
  ClientState: 2 | 3 | 4 | 5
  /** 1 to 6 stars. */
  ClientLevel: number
  /** Who keeps it, and with whom it is shared. */
  people: number[]
}

export const clients = table((firm) =>
  makeParties(firm, [...companies.slice(0, 28).map(({ EntName }) => EntName), ...individuals(17, 5)]),
)
export const opposites = table((firm) =>
  makeParties(firm, [...companies.slice(28).map(({ EntName }) => EntName), ...individuals(40, 200)], 1001),
)

const individuals = (count: number, from: number) => Array.from({ length: count }, (_, i) => inventName(from + i * 5))

/** No id stands for a client and for an opposing party: some actions take both. */
const makeParties = (firm: Firm, names: string[], firstId = 1): Party[] =>
  names.map((ClientFullName, i) => ({
    ClientID: firstId + i,
    ClientFullName,
    ClientState: at([2, 2, 2, 3, 2, 4, 2, 2, 5], i) as Party['ClientState'],
    ClientLevel: (i % 6) + 1,
    people: [at(firm.people, i % 12).UserID, at(firm.people, i % 2).UserID],
  }))
