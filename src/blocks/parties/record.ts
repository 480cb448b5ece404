/*
 * Carries a party between three shapes: the stored record, the entry a form edits, and the record
 * that is sent. An entry starts in `newParty` or `readParty`, may be partly overwritten by
 * `readCompany`, and leaves through `writeParty`. The imported tables pair each form name with the
 * server's member, and `mapEach` walks them, so a name added there reaches the entry's type, its
 * empty start and its reading at once.
 */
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
import type { Code } from '@/records/rows'
import { DateFormat } from '@/rules/dates'
import { spell, toText } from '@/rules/values'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'

/**
 * Codes stand among the texts, so a number from the server is text in an entry: 0 becomes '0'.
 */
const texts = { ...clientTexts, ...clientLongTexts, ...clientCodes }

/** A client or an opposing party in its form. What is typed goes by the names under which it is sent. */
export interface PartyEntry extends Record<keyof typeof texts | keyof typeof clientDates, string> {
  clientID: string
  type: Picked
  keepers: Picked
  sharers: Picked
  enteredBy: Picked
  /**
   * May hold a word without an id, when it came from the registry.
   */
  industries: Picked
  group: Picked
  files: string
  /**
   * The form replaces and adds contacts in this very array, so each entry needs one of its own.
   */
  contacts: ClientLink[]
}

/**
 * The defaults must follow the two spreads, which would otherwise set them back to ''. `NOTHING`
 * is shared between picks and entries: replace a pick, don't write into it.
 */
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

/**
 * Needs a record with an id, since a missing one would become the text 'undefined'. In the
 * callbacks `name` is the server's member, the table's value, while the result stands under the
 * form's name. The contact list is copied, so adding or replacing a contact leaves the loaded
 * record's list as it was, and a null list becomes an empty one.
 */
export const readParty = (d: ClientData): PartyEntry => ({
  ...mapEach(texts, (name) => toText(d[name])),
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
/** A name without an id stays, too: that is how the registry's word for an industry is kept. */
const pick = (ids: Code | undefined, names = ''): Picked => ({ ...toPicked(ids), text: names })

export const writeParty = (entry: PartyEntry): ClientRecord => {
  // Picks, files and contacts are taken out because they are sent under other names; what remains
  // in `typed` already has the right ones, `clientID` included.
  const { type, keepers, sharers, enteredBy, industries, group, files, contacts, ...typed } = entry
  // The escaped long texts have to come after `typed`, whose plain versions they replace. A line
  // break goes out as %0A.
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
  // A missing industry becomes '', which below means that the present pick stays.
  const industry = toText(company.Industry)
  // Only non-empty ones of these get into the result: without `OpFrom`, `termStart` is absent and
  // the entry keeps its own. The `Set` drops repeated branch names and keeps the order in which
  // they first came.
  const known = {
    termStart: DateFormat.format(company.OpFrom),
    termEnd: DateFormat.format(company.OpTo),
    checkDate: DateFormat.format(company.ApprDate),
    clientDate: DateFormat.format(company.EsDate),
    managementMsg: list(company.Persons, ({ Name, Position }) => spell`${Name}(${Position})`),
    shareHolderMsg: list(company.Invests, ({ StockName, StockType }) => spell`${StockName}(${StockType})`),
    clientBranches: list([...new Set(company.Branches?.map(({ Name }) => Name))], toText),
    buildAndChangeMsg: (company.ChangeRecords ?? []).map(tellChange).join(''),
  }
  // The texts named here are replaced even when the registry has nothing, so a former company's
  // legal person doesn't remain beside the new name.
  return {
    clientFullName: toText(company.EntName),
    clientLegal: toText(company.LegalPerson),
    clientAddress: toText(company.OpLoc),
    entId: toText(company.EntId),
    econKind: toText(company.EntType),
    clientWebSite: toText(company.WebSiteUrl),
    creditCode: toText(company.CreditCode),
    regCapi: toText(company.RegCap),
    regNo: toText(company.RegNo),
    regOrg: toText(company.RegOrg),
    mainBusinessType: toText(company.OpScope),
    // ids of another word would win
    industries: !industry || industry === industries.text ? industries : { val: '', text: industry },
    ...Object.fromEntries(Object.entries(known).filter(([, value]) => value)),
  }
}
/**
 * Two blanks follow each item, the last one too: A and B give 'A  B  '. A missing list gives '',
 * which `readCompany` then filters out.
 */
const list = <T>(items: readonly T[] = [], tell: (item: T) => string) => items.map((item) => `${tell(item)}  `).join('')
const tellChange = (change: NonNullable<CompanyInfo['ChangeRecords']>[number]) =>
  spell`变更项目：${change.ProjectName}      变更日期：${DateFormat.format(change.ChangeDate)}
变更前内容：${change.BeforeContent}
变更后内容：${change.AfterContent}

`

/** A record with the same members as the table, each made of what stands there. */
export const mapEach = <K extends string, A, B>(table: Record<K, A>, make: (value: A, member: K) => B) =>
  Object.fromEntries(Object.entries(table).map(([member, value]) => [member, make(value as A, member as K)])) as Record<
    K,
    B
  >
