/*
 * Makes up the parties of a firm, clients and opponents in one table, and turns a party into what
 * is sent out. The names decide the rest: makeParty looks each one up among the registry's
 * companies and fills in an organisation if it is found, a private person if not. Parties store
 * people as ids, and describeParty looks up the names when it is asked, so a renamed person shows
 * up correctly without touching the table.
 */
import type { ClientData, ClientLink, CompanyInfo } from '@/records/client'
import { toNumber, toText, type Value } from '@/rules/values'
import { commonData } from './codes'
import { companies, describeCompany } from './companies'
import type { Firm } from './firm'
import { inventName, namesOf } from './people'
import { at, day, toIds } from './pick'
import { table } from './tables'

/** A client of the firm, or a party against one; both are kept alike. */
export interface Party extends ClientData {
  ClientFullName: string
  isOpposite: boolean
  /** When it was entered. */
  AddDate: string
}

/**
 * 28 companies and 17 people become clients 1 to 45; the next 8 companies and 40 people become
 * opponents 501 to 548. The slices must not overlap, or one company would stand on both sides.
 */
export const parties = table<Party[]>((firm) => [
  ...makeParties(firm, [...companies.slice(0, 28).map(({ EntName }) => EntName), ...individuals(17, 5)], false),
  ...makeParties(firm, [...companies.slice(28, 36).map(({ EntName }) => EntName), ...individuals(40, 200)], true),
])
/**
 * Takes ids as text too. A missing id becomes NaN, which equals nothing, so the result is
 * undefined.
 */
export const findParty = (firm: Firm, id?: number | string) =>
  parties(firm).find(({ ClientID }) => ClientID === Number(id))
export const clients = (firm: Firm) => parties(firm).filter(({ isOpposite }) => !isOpposite)
export const opposites = (firm: Firm) => parties(firm).filter(({ isOpposite }) => isOpposite)

/** Who keeps it, with whom it is shared, and who entered it. */
export const peopleOf = ({ ClientDirector, ClientShare, ClientAddPsnID }: ClientData) =>
  toIds([ClientDirector, ClientShare, ClientAddPsnID].join())

/** A party as the client reads it: the names that belong to its ids are those of today. */
export function describeParty(firm: Firm, { isOpposite, AddDate, ...party }: Party): ClientData {
  // Some fields hold one numeric id and others a text of ids, so all go through text first.
  const nameAll = (ids: Value) => namesOf(firm, toIds(toText(ids)))
  // isOpposite and AddDate were split off in the parameters and so stay out of the result. The
  // names come after the spread, so they win over stored ones.
  return {
    ...party,
    ClientStateName: STATES[Number(party.ClientState)] ?? '',
    ClientLevelName: '★'.repeat(toNumber(party.ClientLevel)),
    ClientDirectorName: nameAll(party.ClientDirector),
    ClientShareName: nameAll(party.ClientShare),
    ClientAddPsnName: nameAll(party.ClientAddPsnID),
    ClientBelongName: findParty(firm, party.ClientBelong)?.ClientFullName ?? '',
  }
}
const STATES: Readonly<Record<number, string>> = { 2: '现有客户', 3: '潜在客户', 4: '已完成客户', 5: '黑名单' }

/**
 * Steps of 5 give clients the seeds 5 to 85 and opponents 200 to 395, so the two groups never draw
 * on the same seed.
 */
const individuals = (count: number, from: number) => Array.from({ length: count }, (_, i) => inventName(from + i * 5))
const makeParties = (firm: Firm, names: string[], isOpposite: boolean) =>
  names.map((name, i) => makeParty(firm, name, i, isOpposite))

function makeParty(firm: Firm, ClientFullName: string, i: number, isOpposite: boolean): Party {
  // The full name is the link to the registry, so it must match EntName exactly.
  const company = companies.find(({ EntName }) => EntName === ClientFullName)
  const keeper = at(firm.people, i % 12).UserID
  // The two ranges stay apart as long as there are no more than 500 clients.
  const ClientID = (isOpposite ? 501 : 1) + i
  // The spread comes first so that the shared fields below have the last word. A company gets one
  // to three contacts, a person none or one.
  return {
    ...(company ? makeOrganisation(describeCompany(company), company.shortName, i) : makePerson(i)),
    ClientID,
    ClientFullName,
    ClientState: at([2, 2, 2, 3, 2, 4, 2, 2, 5], i),
    ClientLevel: (i % 6) + 1,
    ClientDirector: `${keeper}`,
    ClientShare: `${at(firm.people, i % 2).UserID}`,
    ClientAddPsnID: keeper,
    ClientTelephone: `0512-6${String(2000000 + i * 7919).slice(0, 7)}`,
    ClientSource: at(['老客户介绍', '官网咨询', '合作律所推荐'], i),
    ClientLinkList: Array.from({ length: company ? (i % 3) + 1 : i % 2 }, (_, j) => makeLink(ClientID, i * 3 + j)),
    isOpposite,
    AddDate: day(-400 + i * 5, '10:20:00'),
  }
}

const makeOrganisation = (company: CompanyInfo, shortName: string, i: number): Partial<ClientData> => {
  const { CommonDataID, CommonDataName } = at(commonData.ClientType, i)
  const industry = at(commonData.IndustryType, i)
  // Invests, Persons and Branches may be missing from a company, and then their texts stay
  // undefined.
  return {
    ClientBigType: 0,
    ClientName: shortName,
    ClientType: `${CommonDataID}`,
    ClientTypeName: CommonDataName,
    ClientIndustryIds: `${industry.CommonDataID}`,
    ClientIndustryNames: industry.CommonDataName,
    ClientLegal: company.LegalPerson,
    ClientAddress: company.OpLoc,
    CreditCode: company.CreditCode,
    EntId: company.EntId,
    EconKind: company.EntType,
    RegOrg: company.RegOrg,
    RegCapi: company.RegCap,
    ClientDate: company.EsDate,
    TermStart: company.OpFrom,
    ClientShareHolderMsg: company.Invests?.map(({ StockName }) => StockName).join('  '),
    ClientManagementMsg: company.Persons?.map(({ Name, Position }) => `${Name}(${Position})`).join('  '),
    ClientBranches: company.Branches?.map(({ Name }) => Name).join('  '),
    InvoiceInfo: `开户行：${at(['云栖', '澜州', '汀江'], i)}银行营业部\n账号：6200 ${1000 + i} 0000 0001`,
  }
}
/**
 * Adding 1000 keeps the running part four digits long: i = 7 gives 1007.
 */
const makePerson = (i: number): Partial<ClientData> => ({
  ClientBigType: 1,
  ClientGender: i % 2,
  ClientIDCardName: `3200001980010${String(1000 + i).slice(-4)}X`,
  ClientBirthDate: '1980-01-01T00:00:00',
  ClientAddress: `${at(['云栖', '澜州', '汀江'], i)}市东城区柳巷${i + 1}号`,
})
/**
 * The caller passes three times the party's index plus j, so i % 3 is j again: client 5 passes 12
 * and 13, and its contacts become 51 and 52.
 */
const makeLink = (ClientID: number, i: number): ClientLink => ({
  ClientLinkID: ClientID * 10 + (i % 3) + 1,
  ClientLinkName: inventName(i * 2 + 60),
  ClientLinkSex: `${i % 2}`,
  ClientLinkPosition: at(['法务总监', '总经理助理', '财务经理', '项目负责人'], i),
  ClientLinkTel: `0512-6${String(1000000 + i * 4177).slice(0, 7)}`,
  ClientLinkFax: '',
  ClientLinkMobile: `1370000${String(1000 + i).slice(-4)}`,
  ClientLinkEmail: `contact${i}@example.com`,
  ClientLinkLabels: at(['', '喜欢短信联系', '谈判主导,重视时限'], i),
  ClientLinkServices: at(['1', '1,3', ''], i),
  ClientID,
  Status: '1',
})
