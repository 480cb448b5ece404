/*
 * Checks names against the clients and opposing parties of several firms, the asking firm first.
 * The handler parses the conditions out of the request and passes them to `findConflicts`, which
 * runs `findClients` or `findOpposed` for each condition in each firm and files the rows under
 * keys joined with bars. Both searches read the cases of the firm being searched, not of the one
 * asking. The small helpers at the end give cases the same flags, names and dates in either kind
 * of row.
 */
import type { InvolveEntry } from '@/records/caseInfo'
import type { ConflictCondition, ConflictResult, ConflictSearch, Found } from '@/records/conflict'
import { spell } from '@/rules/values'
import { has } from '../../search'
import { refuse, type Serves } from '../../service'
import { type Case, cases, wordState } from '../../world/cases'
import { clients, describeParty, type Party } from '../../world/clients'
import type { Firm } from '../../world/firm'
import { namesOf } from '../../world/people'
import { toIds } from '../../world/pick'
import type { World } from '../../world/world'

export const conflictSearch: Pick<Serves<'CaseService'>, keyof ConflictSearch> = {
  ConflictSearch({ keyword, clientAllSearch }, { world, firm }) {
    // The conditions arrive as plain JSON or escaped, told apart by the leading bracket. An empty
    // keyword becomes an empty list, where parsing it directly would throw.
    const conditions: ConflictCondition[] = JSON.parse((keyword.startsWith('[') ? keyword : unescape(keyword)) || '[]')
    // The flag goes through `Number` because the string "0" would count as true by itself.
    return findConflicts(world, firm, conditions, !!Number(clientAllSearch))
  },
  GetCaseDetailList({ clientId, nowCorpId }, { world: { firms } }) {
    // The firm comes from the request, not the session, since a conflict may have been found in
    // another firm.
    const firm = firms.find(({ CorpID }) => CorpID === `${nowCorpId}`) ?? refuse('找不到该律所')
    return casesOf(firm, clientId).map((each) => toRelated(firm, each))
  },
}

/**
 * Looks for the other side among the clients, and for one's own among the parties that stood against clients; where
 * the sides make no difference, for every name in both. The second firm is searched, too.
 */
export function findConflicts(
  { firms }: World,
  own: Firm,
  conditions: readonly InvolveEntry[],
  hasNoSides: boolean,
): ConflictResult {
  const searched = searchedBy(firms, own)
  // Without `hasNoSides`, "0" takes the conditions whose `ProxyFlag` is 0 and "1" those with 1;
  // with it, both calls take every condition. A key holds type, name, flag, firm id and firm name,
  // so the same name found in two firms gives two entries. Keys without rows are left out.
  const find = <Row>(side: string, rows: (firm: Firm, name: string) => Row[]): Found<Row> =>
    Object.fromEntries(
      conditions
        .filter(({ ProxyFlag }) => hasNoSides || `${ProxyFlag}` === side)
        .flatMap(({ InvolveType, InvolveName = '', ProxyFlag }) =>
          searched.map((firm) => [
            [InvolveType, InvolveName, ProxyFlag, firm.CorpID, firm.CorpName].join('|'),
            rows(firm, InvolveName),
          ]),
        )
        .filter(([, found]) => found.length),
    )
  return {
    RelationCorpIds: searched.map(keyOf),
    LocalCorpID: own.CorpID,
    ClientList: find('0', findClients),
    CaseList: find('1', findOpposed),
  }
}

/** The same for one name, among the clients alone; here a key is only the firm. */
export function findConflictsOf({ firms }: World, own: Firm, name: string): ConflictResult {
  const searched = searchedBy(firms, own)
  const found = searched.map((firm) => [keyOf(firm), findClients(firm, name)] as const)
  return {
    RelationCorpIds: searched.map(keyOf),
    LocalCorpID: own.CorpID,
    ClientList: Object.fromEntries(found.filter(([, rows]) => rows.length)),
  }
}
/**
 * Firms are compared by reference, so `own` has to be the very object in `firms`, or it would be
 * searched twice.
 */
const searchedBy = (firms: readonly Firm[], own: Firm) => [own, ...firms.filter((firm) => firm !== own)]
const keyOf = ({ CorpID, CorpName }: Firm) => `${CorpID}|${CorpName}`

/**
 * The order is a ranking: a client matching both by name and by shareholder is reported under the
 * name.
 */
const PARTS = [
  ['客户名称冲突', ({ ClientFullName, ClientName }: Party) => spell`${ClientFullName} ${ClientName}`],
  ['股东冲突', ({ ClientShareHolderMsg }: Party) => ClientShareHolderMsg ?? ''],
  ['高管冲突', ({ ClientManagementMsg }: Party) => ClientManagementMsg ?? ''],
  ['分支机构冲突', ({ ClientBranches }: Party) => ClientBranches ?? ''],
] as const

export const findClients = (firm: Firm, name: string) =>
  clients(firm).flatMap((client) => {
    const part = PARTS.find(([, read]) => has(name, read(client)))
    if (!part) return []
    const related = casesOf(firm, client.ClientID)
    const { ClientLevelName, ClientStateName } = describeParty(firm, client)
    // The count and `GuWenFlag` rest on all related cases, while the list is cut: five cases give
    // a count of 5 and three entries.
    return {
      ClientID: client.ClientID,
      ClientFullName: client.ClientFullName,
      ClientBigType: client.ClientBigType,
      ClientTypeName: client.ClientTypeName,
      ClientLevelName,
      ClientStateName,
      ClientIDCardName: client.ClientIDCardName,
      GuWenFlag: related.some(({ type }) => type === 1) ? '1' : '0',
      ConflictContent: part[0],
      ClientAddDate: client.AddDate,
      ClientDirector: client.ClientDirector,
      ClientDirectorName: namesOf(firm, toIds(client.ClientDirector ?? '')),
      ClientCaseCount: related.length,
      CaseList: related.slice(0, 3).map((each) => toRelated(firm, each)),
    }
  })

/**
 * A case without an opposing party holds its client as `opposite`. Skipping these keeps a client
 * from being reported as its own opponent.
 */
const findOpposed = (firm: Firm, name: string) =>
  cases(firm)
    .filter(
      ({ client, opposite }) => client !== opposite && has(name, opposite.ClientFullName, opposite.ClientName ?? ''),
    )
    .map((each) => ({
      CaseID: each.CaseID,
      CaseName: each.CaseName,
      CasePassFlag: flagOf(each),
      AddDateStr: each.CaseAddDate.slice(0, 10),
      FinishDateStr: finishOf(each)?.slice(0, 10) ?? '',
      TackPsnName: namesOf(firm, [each.members[0].PersonID]),
      TakeDoPsnNames: namesOf(firm, [each.members[1].PersonID]),
      CaseInvolveName: each.opposite.ClientFullName,
    }))

const casesOf = (firm: Firm, clientId: number) =>
  cases(firm).filter(({ client }) => client.ClientID === Number(clientId))
const toRelated = (firm: Firm, each: Case) => ({
  CaseID: each.CaseID,
  CaseName: each.CaseName,
  CasePassFlag: flagOf(each),
  CasePassFlagName: `(${wordState(each)})`,
  CaseAddDate: each.CaseAddDate,
  GuiDanFinishDate: finishOf(each),
  TackPsnName: namesOf(firm, [each.members[0].PersonID]),
  TakeDoPsnIDs: `${each.members[1].PersonID}`,
  TakeDoPsnNames: namesOf(firm, [each.members[1].PersonID]),
})
/**
 * States missing from the table fall back to "1".
 */
const flagOf = (each: Case) => ({ 待批: '0', 结案: '2', 待结: '3' })[wordState(each)] ?? '1'
/**
 * Undefined without a closing or with an empty history; `findOpposed` turns that into an empty
 * string.
 */
const finishOf = ({ closing }: Case) => closing?.history.at(-1)?.ApproveDate
