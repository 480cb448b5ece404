import { outsideAddress } from '../outside'
import { chosenFirst, has, is } from '../search'
import { type Serves, whole } from '../service'
import { clients, type Party } from '../world/clients'
import { companies } from '../world/companies'
import type { Person } from '../world/people'

export default {
  GetClientControl(ask, { firm, me }) {
    const found = clients(firm).filter(
      (client) =>
        isOpenTo(client, me, ask.scopeOfAll) &&
        has(ask.keyword, client.ClientFullName) &&
        is(ask.clientState, client.ClientState) &&
        is(ask.clientLevel, client.ClientLevel) &&
        (!ask.clientShare || client.people.includes(Number(ask.clientShare))),
    )
    return listParties(found, ask)
  },
  GetCompanyList: ({ keyword }) =>
    whole(companies.filter(({ EntName }) => has(keyword, EntName)).map(({ shortName, ...company }) => company)),
  GetCompanyDetailUrl({ id, name }, { origin }) {
    const company = companies.find(({ EntId, EntName }) => EntId === id || EntName === name)
    return company ? outsideAddress(origin, company.EntName) : ''
  },
} satisfies Serves<'ClientService'>

/** Without the whole firm's scope a person sees the parties that he keeps or shares. */
export const isOpenTo = ({ people }: Party, { UserID }: Person, scopeOfAll?: number) =>
  Number(scopeOfAll) === 1 || people.includes(UserID)
export const listParties = (parties: Party[], ask: { SelIds?: string }) =>
  chosenFirst(
    parties.map(({ ClientID, ClientFullName }) => ({ ClientID, ClientFullName })),
    ({ ClientID }) => ClientID,
    ask,
  )
