import {
  type ClientData,
  type ClientLink,
  type ClientRecord,
  type CompanyInfo,
  clientCodes,
  clientDates,
  clientLongTexts,
  clientTexts,
} from '@/records/client'
import { DateFormat } from '@/rules/dates'
import { NOTHING, type Picked } from '@/widgets/picked'

const texts = { ...clientTexts, ...clientLongTexts, ...clientCodes }

/** A client or an opposing party in its form. What is typed goes by the names under which it is sent. */
export interface PartyEntry extends Record<keyof typeof texts | keyof typeof clientDates, string> {
  clientID: string
  type: Picked
  keepers: Picked
  sharers: Picked
  enteredBy: Picked
  industries: Picked
  group: Picked
  files: string
  contacts: ClientLink[]
}

export const newParty = (enteredBy: Picked): PartyEntry => ({
  ...mapEach(texts, () => ''),
  ...mapEach(clientDates, () => ''),
  bigType: '0',
  clientState: '2',
  clientGender: '1',
  clientID: '',
  type: NOTHING,
  keepers: NOTHING,
  sharers: NOTHING,
  enteredBy,
  industries: NOTHING,
  group: NOTHING,
  files: '',
  contacts: [],
})

export const readParty = (d: ClientData): PartyEntry => ({
  ...mapEach(texts, (name) => `${d[name] ?? ''}`),
  ...mapEach(clientDates, (name) => DateFormat.format(d[name])),
  clientID: `${d.ClientID}`,
  type: pick(d.ClientType, d.ClientTypeName),
  keepers: pick(d.ClientDirector, d.ClientDirectorName),
  sharers: pick(d.ClientShare, d.ClientShareName),
  enteredBy: pick(d.ClientAddPsnID, d.ClientAddPsnName),
  industries: pick(d.ClientIndustryIds, d.ClientIndustryNames),
  group: pick(d.ClientBelong, d.ClientBelongName),
  files: '',
  contacts: [...(d.ClientLinkList ?? [])],
})
const pick = (ids: number | string | null, names: string | null): Picked => ({ val: `${ids ?? ''}`, text: names ?? '' })

export const writeParty = (entry: PartyEntry): ClientRecord => {
  const { type, keepers, sharers, enteredBy, industries, group, files, contacts, ...typed } = entry
  return {
    ...typed,
    ...mapEach(clientLongTexts, (_, member) => escape(typed[member])),
    clientType: type.val,
    clientTypeName: type.text,
    director: keepers.val,
    directorName: keepers.text,
    share: sharers.val,
    shareName: sharers.text,
    clientPsn: enteredBy.val,
    clientPsnName: enteredBy.text,
    industryType: industries.val,
    industryTypeName: industries.text,
    clientBelong: group.val,
    fileIds: files,
    clientLink_List: contacts,
    editDataType: 1,
  }
}

/** What the business registry knows of a company, for its form. What it doesn't know of dates and lists stays as it is. */
export function readCompany(company: CompanyInfo, { industries }: PartyEntry): Partial<PartyEntry> {
  const known = {
    termStart: DateFormat.format(company.OpFrom),
    termEnd: DateFormat.format(company.OpTo),
    checkDate: DateFormat.format(company.ApprDate),
    clientDate: DateFormat.format(company.EsDate),
    managementMsg: list(company.Persons, ({ Name, Position }) => `${Name}(${Position})`),
    shareHolderMsg: list(company.Invests, ({ StockName, StockType }) => `${StockName}(${StockType})`),
    clientBranches: list([...new Set(company.Branches?.map(({ Name }) => Name))], (name) => name),
    buildAndChangeMsg: (company.ChangeRecords ?? []).map(tellChange).join(''),
  }
  return {
    clientFullName: company.EntName ?? '',
    clientLegal: company.LegalPerson ?? '',
    clientAddress: company.OpLoc ?? '',
    entId: company.EntId ?? '',
    econKind: company.EntType ?? '',
    clientWebSite: company.WebSiteUrl ?? '',
    creditCode: company.CreditCode ?? '',
    regCapi: company.RegCap ?? '',
    regNo: company.RegNo ?? '',
    regOrg: company.RegOrg ?? '',
    mainBusinessType: company.OpScope ?? '',
    // the registry's word has no id: it never stands beside the ids of another industry
    ...(!industries.val && { industries: { val: '', text: company.Industry ?? '' } }),
    ...Object.fromEntries(Object.entries(known).filter(([, value]) => value)),
  }
}
const list = <T>(items: readonly T[] = [], tell: (item: T) => string) => items.map((item) => `${tell(item)}  `).join('')
const tellChange = (change: NonNullable<CompanyInfo['ChangeRecords']>[number]) =>
  `变更项目：${change.ProjectName}      变更日期：${DateFormat.format(change.ChangeDate)}
变更前内容：${change.BeforeContent}
变更后内容：${change.AfterContent}

`

/** A record with the same members as the table, each made of what stands there. */
export const mapEach = <K extends string, A, B>(table: Record<K, A>, make: (value: A, member: K) => B) =>
  Object.fromEntries(Object.entries(table).map(([member, value]) => [member, make(value as A, member as K)])) as Record<
    K,
    B
  >
