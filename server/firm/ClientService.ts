/*
 * Keeps a firm's parties, clients and opposites alike, and looks up companies. Both kinds of party
 * share one list and are told apart by isOpposite, which saveParty sets from its argument. Lists
 * show a person the parties that isOpenTo lets through, while lookups by id go through find and
 * refuse an unknown one. Cases point to the party objects themselves, so a party is changed in
 * place, and one that a case refers to can't be deleted.
 */
import {
  type BriefClient,
  type ClientData,
  type ClientLink,
  type ClientRecord,
  clientCodes,
  clientDates,
  clientLongTexts,
  clientTexts,
} from '@/records/client'
import { enumRightCode as right } from '@/records/rights'
import { outsideAddress } from '../outside'
import { chosenFirst, has, is } from '../search'
import { refuse, type Serves, whole } from '../service'
import { cases } from '../world/cases'
import { clients, describeParty, findParty, type Party, parties, peopleOf } from '../world/clients'
import { companies, describeCompany } from '../world/companies'
import { files } from '../world/files'
import type { Firm } from '../world/firm'
import type { Person } from '../world/people'
import { nextId, now, toIds } from '../world/pick'
import { holds } from '../world/rights'

export default {
  GetClientControl(ask, { firm, me }) {
    const found = clients(firm).filter(
      (client) =>
        isOpenTo(client, me, ask.scopeOfAll) &&
        has(ask.keyword, client.ClientFullName) &&
        is(ask.clientState, Number(client.ClientState)) &&
        is(ask.clientLevel, Number(client.ClientLevel)) &&
        (!ask.clientShare || peopleOf(client).includes(Number(ask.clientShare))),
    )
    return listParties(found, ask)
  },

  CheckRight: (_, { me }) => ({ HaveAdd: true, HaveEdit: true, HaveDel: holds(me, right.WoDeKeHu_Admin) }),
  GetPageList({ queryType, OppoSiteFlag, ...ask }, { firm, me }) {
    const kinds = toIds(ask.type ?? '')
    // Holds clients with at least one case whose closing isn't in state 2. A client with one
    // closed and one running case is therefore in the set.
    const current = new Set(cases(firm).flatMap(({ client, closing }) => (closing?.state === 2 ? [] : client.ClientID)))
    // Types above 3 count as 3: a case of type 5 matches a selGuWenFlag of 3, a case of type 2
    // only 2.
    const advised = (client: Party) =>
      cases(firm).some((each) => each.client === client && Math.min(each.type, 3) === Number(ask.selGuWenFlag))
    // A party with several kinds in ClientType needs to share just one with those asked for. A
    // selCaseStatus of '1' wants the clients in current, and another value that is set wants those
    // outside it. The last step cuts each description down to the listed fields, so the rest of
    // the record isn't sent.
    return parties(firm)
      .filter(
        (party) =>
          party.isOpposite === (Number(OppoSiteFlag) === 1) &&
          isOpenTo(party, me, queryType) &&
          has(ask.keyword, party.ClientFullName) &&
          (!kinds.length || toIds(party.ClientType ?? '').some((kind) => kinds.includes(kind))) &&
          (!ask.txtClient_Director || toIds(party.ClientDirector ?? '').includes(Number(ask.txtClient_Director))) &&
          is(ask.txtClientState, Number(party.ClientState)) &&
          is(ask.selClientLevel, Number(party.ClientLevel)) &&
          (!ask.selGuWenFlag || advised(party)) &&
          (!ask.selCaseStatus || current.has(party.ClientID) === (ask.selCaseStatus === '1')) &&
          (!ask.clientShare || peopleOf(party).includes(Number(ask.clientShare))),
      )
      .map((party) => describeParty(firm, party))
      .map((data) => ({
        ClientID: data.ClientID,
        ClientFullName: data.ClientFullName,
        ClientBigType: data.ClientBigType,
        ClientLevelName: data.ClientLevelName,
        ClientStateName: data.ClientStateName,
        ClientDirectorName: data.ClientDirectorName,
        ClientAddPsnName: data.ClientAddPsnName,
      }))
  },
  GetClientInfo: ({ ClientID }, { firm }) => describeParty(firm, find(firm, ClientID)),
  DelClient({ ClientID }, { firm }) {
    const party = find(firm, ClientID)
    // Compares the objects, not their ids, and looks at both sides of a case because the list
    // holds both kinds of party.
    if (cases(firm).some(({ client, opposite }) => client === party || opposite === party))
      return refuse('该记录已关联项目，不能删除')
    const all = parties(firm)
    all.splice(all.indexOf(party), 1)
    return true
  },
  AddClient2: (ask, { firm }) => saveParty(firm, ask, false),
  AddClient: (ask, { firm }) => saveParty(firm, ask, false),
  // Counts the other parties with exactly this name, once blanks around it are trimmed. The party
  // being edited is left out by its id, so keeping its own name doesn't count as a duplicate.
  CheckClientName: ({ clientName, clientId }, { firm }) =>
    parties(firm).filter(
      ({ ClientFullName, ClientID }) => ClientFullName === clientName.trim() && ClientID !== Number(clientId),
    ).length,
  AddClientLink: ({ StatusFlag: Status, ...ask }, { firm }) => saveLink(firm, { ...ask, Status }),

  // Takes shortName off each company so that it isn't sent.
  GetCompanyList: ({ keyword }) =>
    whole(companies.filter(({ EntName }) => has(keyword, EntName)).map(({ shortName, ...company }) => company)),
  GetCompanyInfo({ id }) {
    const company = companies.find(({ EntId }) => EntId === id)
    return company && describeCompany(company)
  },
  GetCompanyDetailUrl({ id, name }, { origin }) {
    // Either the id or the exact name is enough, and the first company that fits is used. No match
    // gives an empty address.
    const company = companies.find(({ EntId, EntName }) => EntId === id || EntName === name)
    return company ? outsideAddress(origin, company.EntName) : ''
  },
} satisfies Serves<'ClientService'>

/** Without the whole firm's scope a person sees the parties that he keeps, shares or has entered. */
export const isOpenTo = (party: Party, { UserID }: Person, scopeOfAll?: number) =>
  Number(scopeOfAll) === 1 || peopleOf(party).includes(UserID)
export const listParties = (found: Party[], ask: { SelIds?: string }) =>
  chosenFirst(
    found.map(({ ClientID, ClientFullName }) => ({ ClientID, ClientFullName })),
    ({ ClientID }) => ClientID,
    ask,
  )

const find = (firm: Firm, id: number) => findParty(firm, id) ?? refuse('该记录不存在或已被删除')

/**
 * Maps names in the form to names in the party, for take in saveParty.
 */
const CHOSEN = {
  clientType: 'ClientType',
  clientTypeName: 'ClientTypeName',
  director: 'ClientDirector',
  share: 'ClientShare',
  clientPsn: 'ClientAddPsnID',
  industryType: 'ClientIndustryIds',
  industryTypeName: 'ClientIndustryNames',
  clientBelong: 'ClientBelong',
}
/** Keeps what a form sends: a new party, or the changes of one. */
export function saveParty(firm: Firm, ask: ClientRecord | BriefClient, isOpposite: boolean): true {
  const all = parties(firm)
  const saved = ask.clientID ? find(firm, Number(ask.clientID)) : undefined
  const ClientID = saved?.ClientID ?? nextId(all.map((party) => party.ClientID))
  const values = new Map<string, unknown>(Object.entries(ask))
  // Picks the sent fields that a table names and renames them. Only strings count: a missing field
  // yields no entry, so the saved value survives the spread into party, whereas an empty string
  // does overwrite it.
  const take = (names: Record<string, string>, read = (text: string): string => text) =>
    Object.entries(names).flatMap(([sent, kept]) => {
      const value = values.get(sent)
      return typeof value === 'string' ? [[kept, read(value)]] : []
    })
  // Only the long texts are unescaped. Doing the same to the other fields would alter a value that
  // happens to contain a sequence such as %20.
  const data: Partial<ClientData> = Object.fromEntries([
    ...take(clientTexts),
    ...take(clientLongTexts, unescape),
    ...take(clientDates),
    ...take(clientCodes),
    ...take(CHOSEN),
  ])
  // Sent values lie over the saved ones, and the fields below over both. The links sent replace
  // the whole list, and one without a number gets it from its place: for client 12 the third link
  // has i = 2 and becomes 12 * 10 + 2 + 1 = 123. AddDate keeps its first value.
  const party: Party = {
    ...saved,
    ...data,
    ClientFullName: data.ClientFullName ?? '',
    ClientID,
    ClientLinkList: ask.clientLink_List.map((link, i) => ({
      ...link,
      ClientLinkID: link.ClientLinkID || ClientID * 10 + i + 1,
      ClientID,
    })),
    isOpposite,
    AddDate: saved?.AddDate ?? now(),
  }
  // Object.assign keeps the object that cases refer to. Putting a new one in its place would break
  // the comparisons by identity in DelClient and GetPageList. A new party goes to the front of the
  // list.
  if (saved) Object.assign(saved, party)
  else all.unshift(party)
  // Ties the named files to the party, with relID as text; files not named keep the tie they have.
  for (const file of files(firm))
    if (toIds(`${ask.fileIds ?? ''}`).includes(file.FileID))
      Object.assign(file, { relID: `${ClientID}`, relTable: 'Client' })
  return true
}

export function saveLink(firm: Firm, ask: ClientLink): true {
  // Names that begin with Client pass, but Status and ServiceEnd only in full. StatusFlag would be
  // dropped here, so AddClientLink renames it first.
  const members = Object.entries(ask).filter(([name]) => /^(Client|Status$|ServiceEnd$)/.test(name)) // not who asks
  const link: ClientLink = { ...Object.fromEntries(members), ClientLinkID: ask.ClientLinkID }
  const party = find(firm, Number(link.ClientID))
  const links = party.ClientLinkList ?? []
  // With a link number, the sent fields are laid over the matching link and the others pass
  // unchanged. Without one, the link is appended under a number counted within this party's list.
  party.ClientLinkList = link.ClientLinkID
    ? links.map((each) => (each.ClientLinkID === Number(link.ClientLinkID) ? { ...each, ...link } : each))
    : [...links, { ...link, ClientLinkID: nextId(links.map(({ ClientLinkID }) => ClientLinkID)) }]
  return true
}
