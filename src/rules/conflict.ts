import type {
  ConflictCaseRow,
  ConflictClientRow,
  ConflictCondition,
  ConflictResult,
  Found,
  RelatedCaseRow,
} from '@/records/conflict'
import { DateFormat } from './dates'
import { isOrganisation } from './kinds'
import { isCode, spell, toText, type Value } from './values'

/** Whose a name may be, and "1" for those on the firm's own side. */
export const PARTY_TYPES = {
  我方: '1',
  对方: '0',
  我方关联公司: '1',
  对方关联公司: '0',
} as const
export type PartyType = keyof typeof PARTY_TYPES
const types = Object.keys(PARTY_TYPES) as PartyType[]

/** A name to look for, as it is typed. */
export interface SearchedName {
  type: PartyType
  name: string
}
/** Another one: whose, is the first that the first three leave over. */
export function startName(names: readonly SearchedName[]): SearchedName {
  const taken = names.slice(0, types.length - 1).map(({ type }) => type)
  return { type: types.find((type) => !taken.includes(type))!, name: '' }
}
/** What is wrong with each name that can't be looked for. */
export const faultsOf = (names: readonly SearchedName[]): string[] =>
  names.flatMap(({ type, name }) => {
    if (!name) return `请输入"${type}"处的当事人！`
    return name.length < 2 ? `"${type}"处的当事人不能小于两个字符！` : []
  })
export const toConditions = (names: readonly SearchedName[]): ConflictCondition[] =>
  names.map(({ type, name }) => ({ InvolveType: type, InvolveName: name, ProxyFlag: PARTY_TYPES[type] }))

/** What was found in one firm, under each name that was looked for. */
export interface FirmFinds<Row> {
  id: string
  name: string
  isOwn: boolean
  groups: readonly { name: string; rows: readonly Row[] }[]
}

/** The searched firms in their order, without those where nothing was found. */
export function findsByFirm<Row>(
  { RelationCorpIds = [], LocalCorpID }: ConflictResult,
  found: Found<Row> = {},
  readKey = readSearchKey,
): FirmFinds<Row>[] {
  const groups = Object.entries(found).map(([key, rows]) => ({ ...readKey(key), rows }))
  return RelationCorpIds.map((firm) => {
    const [id = '', ...name] = firm.split('|')
    return {
      id,
      name: name.join('|'),
      isOwn: isCode(LocalCorpID, id),
      groups: groups.filter(({ corpId, rows }) => corpId === id && rows.length),
    }
  }).filter(({ groups }) => groups.length)
}

/** The name is what somebody typed and may hold the sign that parts the key. */
function readSearchKey(key: string) {
  const parts = key.split('|')
  return { corpId: parts.at(-2) ?? '', name: parts.slice(1, -3).join('|') }
}
/** The key of the one party that a seal is used for begins with the firm. */
export const readSealKey = (key: string) => ({ corpId: key.split('|')[0] ?? '', name: '' })

export const countFinds = (firms: readonly FirmFinds<unknown>[]) =>
  firms.flatMap(({ groups }) => groups).reduce((count, { rows }) => count + rows.length, 0)

/** How many clients of the searched firms collide with the party that a seal is used for. */
export const countSealConflicts = (result: ConflictResult) =>
  countFinds(findsByFirm(result, result.ClientList, readSealKey))

/** A client with what tells it from others of its name. */
export function nameClient(client: ConflictClientRow): string {
  const kind = isOrganisation(client)
    ? client.ClientTypeName || '客户性质未录入'
    : client.ClientIDCardName || '身份证号未录入'
  return spell`${isCode(client.GuWenFlag, 1) ? '[顾]' : ''}${client.ClientFullName}(${kind})`
}
export const tellKeepers = ({ ClientAddDate, ClientDirector, ClientDirectorName }: ConflictClientRow) =>
  `于${DateFormat.format(ClientAddDate)} 录入，由${listNames(ClientDirector, ClientDirectorName)} 维系`

/** When a client's case began or ended, and who has it. */
export function tellCase(row: RelatedCaseRow): string {
  const handled = row.TakeDoPsnIDs ? `，${listNames(row.TakeDoPsnIDs, row.TakeDoPsnNames)} 承办` : ''
  const [date, deed] = isCode(row.CasePassFlag, 2) ? [row.GuiDanFinishDate, '结案'] : [row.CaseAddDate, '立项']
  return spell`${DateFormat.format(date)}${deed}，由${row.TackPsnName} 承接${handled}`
}
/** The same of a case of the other library, up to the party that was found. */
export function tellOpposed({ CasePassFlag, FinishDateStr, AddDateStr, ...row }: ConflictCaseRow): string {
  const begun = isCode(CasePassFlag, 2) ? spell`${FinishDateStr}结案` : spell`${AddDateStr}立项`
  return spell`于 ${begun} 由${row.TackPsnName}承接${row.TakeDoPsnNames ? `、${row.TakeDoPsnNames}承办` : ''}，`
}
const CASE_STATES: Readonly<Record<string, string | undefined>> = { 0: '(待批)', 1: '(在办)', 2: '(结案)', 3: '(在办)' }
export const markState = ({ CasePassFlag }: ConflictCaseRow) => CASE_STATES[toText(CasePassFlag)]

/** As many names as there are ids. */
const listNames = (ids: Value, names = '') =>
  names
    .split(',')
    .slice(0, ids ? toText(ids).split(',').length : 0)
    .join('、')

/** A firm's id as the server wants it back: one with leading zeros keeps them. */
export const toCorpId = (id: string): number | string => (`${Number(id)}` === id ? Number(id) : id)
