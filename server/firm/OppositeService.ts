/*
 * Searches a firm's opposing parties and saves new ones through helpers imported from
 * ClientService; a party has to pass both the access test and the name test before it is listed.
 */
import { has } from '../search'
import type { Serves } from '../service'
import { opposites } from '../world/clients'
import { isOpenTo, listParties, saveLink, saveParty } from './ClientService'

export default {
  GetOppositeControl(ask, { firm, me }) {
    const found = opposites(firm).filter(
      (party) => isOpenTo(party, me, ask.scopeOfAll) && has(ask.keyword, party.ClientFullName),
    )
    return listParties(found, ask)
  },
  AddOpposite: (ask, { firm }) => saveParty(firm, ask, true),
  AddOppositeLink: (ask, { firm }) => saveLink(firm, ask),
} satisfies Serves<'OppositeService'>
