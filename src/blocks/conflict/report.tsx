/*
 * Draws what a conflict search has found, in two views: ConflictReport with a library of clients
 * and one of cases, and SealConflicts for a single party. Both let findsByFirm arrange the rows by
 * firm, and hand canOpen down only within one's own firm; elsewhere it is undefined, and Line
 * decides by it what a tap does. Both kinds of client rows share listCases, which asks the server
 * for the full list of cases when it is first opened. Cases found by name have come complete with
 * the result and are merely unfolded.
 */
import { defineComponent, type FunctionalComponent, ref, shallowRef, type VNodeChild, watch } from 'vue'
import './report.css'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { ConflictCaseRow, ConflictClientRow, ConflictResult, RelatedCaseRow } from '@/records/conflict'
import {
  countFinds,
  type FirmFinds,
  findsByFirm,
  markState,
  nameClient,
  readSealKey,
  tellCase,
  tellKeepers,
  tellOpposed,
  toCorpId,
} from '@/rules/conflict'
import { isSame, spell } from '@/rules/values'
import { KivAlert } from '@/shell/dialogs'
import { usePage } from '@/shell/page'
import type { Page, PageName } from '@/shell/pages'
import { quietly } from '@/shell/work'

interface ReportProps {
  /** Nothing before the first answer. */
  result?: ConflictResult
  /** Whether the person holds `GongJuChongTuJianSuo_View`, and opens what was found. */
  canOpen: boolean
  /**
   * Either library can be renamed by the caller. The defaults have no note, so no paragraph stands
   * below their headings.
   */
  clients?: Library
  cases?: Library
}
/** What a library is called on this page, and what it is for. */
interface Library {
  title: string
  note?: string
}

/** What a conflict search has found among the clients and the cases of the firm and those related to it. */
export const ConflictReport: FunctionalComponent<ReportProps> = ({
  result = {},
  canOpen,
  clients = { title: '客户库冲突' },
  cases = { title: '案件库冲突' },
}) => {
  // Until a search has answered, result is the empty default, and findsByFirm gets undefined for
  // both lists.
  const clientFinds = findsByFirm(result, result.ClientList)
  const caseFinds = findsByFirm(result, result.CaseList)
  return (
    <>
      {drawLibrary(clients, clientFinds, ({ rows, ...group }, { id, isOwn }) => (
        <Group {...group} count={rows.length}>
          {rows.map((client, place) => (
            <ClientFound key={place} client={client} corpId={id} canOpen={isOwn ? canOpen : undefined} />
          ))}
        </Group>
      ))}
      {drawLibrary(cases, caseFinds, ({ name, rows }, { isOwn }) => (
        <CasesFound name={name} rows={rows} canOpen={isOwn ? canOpen : undefined} />
      ))}
    </>
  )
}
ConflictReport.props = ['result', 'canOpen', 'clients', 'cases']

/**
 * Taken from FirmFinds itself, so the groups that are drawn can't drift from those that
 * findsByFirm returns.
 */
type GroupOf<Row> = FirmFinds<Row>['groups'][number]
/**
 * The comma in `<Row,>` keeps TSX from reading a tag there. How a group looks is left to `draw`,
 * which also gets the firm, because the rows need its id and whether it is one's own. Without
 * firms the length is 0, and the count goes without the class `some`.
 */
const drawLibrary = <Row,>(
  { title, note }: Library,
  firms: readonly FirmFinds<Row>[],
  draw: (group: GroupOf<Row>, firm: FirmFinds<Row>) => VNodeChild,
) => (
  <section class="cf-library">
    <h2>
      {title}
      <span class="cf-count">
        (共<b class={{ some: firms.length }}>{countFinds(firms)}</b>项冲突)
      </span>
    </h2>
    {note && <p>{note}</p>}
    {firms.map((firm) => (
      <div key={firm.id} class="cf-firm">
        <h3>{firm.name}</h3>
        {firm.groups.map((group) => draw(group, firm))}
      </div>
    ))}
  </section>
)

/** A searched name beside all that it collides with. */
const Group: FunctionalComponent<{ name: string; count: number }> = ({ name, count }, { slots }) => (
  <div class="cf-group">
    <h4>
      <span class="cf-name">{name}</span>/冲突结果({count})
    </h4>
    <ul>{slots.default?.()}</ul>
  </div>
)
Group.props = ['name', 'count']

interface ClientProps {
  client: ConflictClientRow
  /**
   * The firm in which the client was found; it goes along when all cases are asked for.
   */
  corpId: string
  /** Nothing in another firm: there nobody may look. */
  canOpen?: boolean
}
/**
 * How many cases are drawn from the search result itself, without another request.
 */
const TOLD = 3

/** A client that collides, with its first cases; the others come when somebody asks for them. */
const ClientFound = defineComponent(
  (props: ClientProps) => {
    // Must be called in setup, once for each client row: it sets up the state and the watcher of
    // that row.
    const { isOpen, cases, turn } = listCases(props)
    return () => {
      const { client, canOpen } = props
      const { CaseList = [], ClientCaseCount = 0 } = client
      const told = CaseList.slice(0, TOLD)
      // With a ClientCaseCount of 8, three cases are told and the button offers 展开全部(8). Opening
      // it draws the loaded list from its fourth row on, numbered 4 to 8, so that list has to
      // begin with the same three. With a count of 3 there is no button.
      const hasMore = told.length > 0 && ClientCaseCount > TOLD
      return (
        <li>
          <ClientLine client={client} canOpen={canOpen} />
          {told.map((row, place) => (
            <CaseLine key={place} row={row} number={place + 1} fact={`与${tellCase(row)}`} canOpen={canOpen} />
          ))}
          {isOpen.value && drawCases(cases.value?.slice(TOLD), canOpen, TOLD)}
          {hasMore && drawTurn(isOpen.value ? '收起全部' : `展开全部(${ClientCaseCount})`, turn)}
        </li>
      )
    }
  },
  { props: ['client', 'corpId', 'canOpen'] },
)

/**
 * Of 12 rows the first 5 are drawn, and a button offers all 12; with 5 or fewer there is no
 * button. Unfolding needs no request, as all rows are in the props.
 */
const SHOWN = 5
/** The cases in which a searched name stands on the other side. */
const CasesFound = defineComponent(
  (props: { name: string; rows: readonly ConflictCaseRow[]; canOpen?: boolean }) => {
    const isOpen = ref(false)
    watch(
      () => props.rows,
      (rows, before) => {
        // Rows that arrive as a new array fold the list unless isSame finds them equal to the
        // former ones. A folded list stays folded.
        isOpen.value &&= isSame(rows, before)
      },
    )
    const turn = () => {
      isOpen.value = !isOpen.value
    }
    return () => {
      const { name, rows, canOpen } = props
      const shown = isOpen.value ? rows : rows.slice(0, SHOWN)
      return (
        <Group name={name} count={rows.length}>
          {shown.map((row, place) => (
            <li key={place}>
              <Line open={openCase(row.CaseID)} canOpen={canOpen}>
                {place + 1}. <b>{row.CaseName}</b>
                {markState(row)}
                <small>
                  {tellOpposed(row)}
                  <b>{row.CaseInvolveName}</b>作为对方
                </small>
              </Line>
            </li>
          ))}
          {rows.length > SHOWN && <li>{drawTurn(isOpen.value ? '收起全部' : `展开全部(${rows.length})`, turn)}</li>}
        </Group>
      )
    }
  },
  { props: ['name', 'rows', 'canOpen'] },
)

/** The clients that collide with the one party that a seal is used for. How many tells `countSealConflicts`. */
export const SealConflicts: FunctionalComponent<{ result: ConflictResult; canOpen: boolean }> = ({
  result,
  canOpen,
}) => {
  // The firm's name is drawn only where the result lists more than one firm; otherwise it would
  // tell nothing.
  const { ClientList, RelationCorpIds = [] } = result
  const firms = findsByFirm(result, ClientList, readSealKey)
  return firms.map((firm) => (
    <div key={firm.id} class="cf-firm">
      {RelationCorpIds.length > 1 && <h3>{firm.name}</h3>}
      {firm.groups.map(({ rows }) => (
        <ol>
          {rows.map((client, place) => (
            <NumberedClient key={place} client={client} corpId={firm.id} canOpen={firm.isOwn ? canOpen : undefined} />
          ))}
        </ol>
      ))}
    </div>
  ))
}
SealConflicts.props = ['result', 'canOpen']

/**
 * Unlike ClientFound, it draws no cases until it is opened, so the full list is numbered from 1.
 */
const NumberedClient = defineComponent(
  (props: ClientProps) => {
    const { isOpen, cases, turn } = listCases(props)
    return () => {
      const { client, canOpen } = props
      // This count comes from the search result, not from the list that is loaded later. Where it
      // is 0 or missing, a sentence replaces the button, and nothing can be opened.
      const count = client.CaseList?.length
      return (
        <li>
          <ClientLine client={client} canOpen={canOpen} />
          {count ? (
            drawTurn(`关联案件${isOpen.value ? '收起' : '展开'}(${count})`, turn)
          ) : (
            <p class="cf-none">无关联案件</p>
          )}
          {isOpen.value && drawCases(cases.value, canOpen)}
        </li>
      )
    }
  },
  { props: ['client', 'corpId', 'canOpen'] },
)

/** All cases of a client: asked for once, until a search has answered anew. */
function listCases(props: ClientProps) {
  const isOpen = ref(false)
  // Undefined means not loaded, which differs from an empty answer: only the former makes turn
  // ask.
  const cases = shallowRef<readonly RelatedCaseRow[]>()
  watch(
    () => props.client,
    (client, before) => {
      // Looking at equal results again shouldn't close what somebody has opened; another client in
      // the same row does close it.
      isOpen.value &&= isSame(client, before)
      // An open list is asked for anew, and its old cases stay on show meanwhile. A closed one
      // drops them, so that its next opening asks.
      if (isOpen.value) quietly(load)
      else cases.value = undefined
    },
  )
  async function turn() {
    // Opens before the answer is there; until then drawCases gets undefined and draws no rows.
    // Closing keeps the cases, and opening again needs no request.
    isOpen.value = !isOpen.value
    if (isOpen.value && !cases.value) await load()
  }
  async function load() {
    // Held from before the request, to be compared with the props after it.
    const { client, corpId } = props
    const answer = await mySubmit({
      url: GetActionUrl('GetCaseDetailList', 'CaseService'),
      data: { clientId: Number(client.ClientID), nowCorpId: toCorpId(corpId) },
    })
    // A newer search has replaced the client meanwhile, so this answer is dropped. The comparison
    // is by identity: for an equal client in an open list, the watcher has already started a load
    // of its own.
    if (client !== props.client) return
    if (answer.ok) cases.value = rowsOf(answer)
    else isOpen.value = !!cases.value // the next tap asks again
  }
  return { isOpen, cases, turn }
}

/**
 * Needs no corpId, since a client's page opens by ClientID alone.
 */
const ClientLine: FunctionalComponent<Omit<ClientProps, 'corpId'>> = ({ client, canOpen }) => (
  <Line open={(page) => page.OpenWindowPage('client/client_info_w', { ClientId: client.ClientID })} canOpen={canOpen}>
    与 <b>{nameClient(client)}</b> {client.ConflictContent}
    <small>{tellKeepers(client)}</small>
  </Line>
)
ClientLine.props = ['client', 'canOpen']

/**
 * `before` is the number of cases already drawn above: with 3, the first row here gets number 4.
 */
const drawCases = (rows: readonly RelatedCaseRow[] = [], canOpen?: boolean, before = 0) =>
  rows.map((row, place) => (
    <CaseLine key={place} row={row} number={before + place + 1} fact={tellCase(row)} canOpen={canOpen} />
  ))

/**
 * Takes the fact as finished text, because the cases told at first put 与 before it and the loaded
 * ones don't.
 */
const CaseLine: FunctionalComponent<{ row: RelatedCaseRow; number: number; fact: string; canOpen?: boolean }> = ({
  row,
  number,
  fact,
  canOpen,
}) => (
  <Line open={openCase(row.CaseID)} canOpen={canOpen}>
    {number}. <b>{spell`${row.CaseName}${row.CasePassFlagName}`}</b>
    <small>{fact}</small>
  </Line>
)
CaseLine.props = ['row', 'number', 'fact', 'canOpen']

const drawTurn = (label: string, turn: () => void) => (
  <button type="button" class="cf-turn" onClick={turn}>
    {label}
  </button>
)

type Opening = (page: Page<PageName>) => void
/**
 * Fixes the id while the row is drawn; the page is handed in only when somebody taps.
 */
const openCase =
  (id: number): Opening =>
  (page) =>
    page.OpenWindowPage('case/case_info_w', { id })

/** A finding. In one's own firm it opens for those who may look, and tells the others why not. */
const Line: FunctionalComponent<{ open: Opening; canOpen?: boolean }> = ({ open, canOpen }, { slots }) => {
  const page = usePage()
  // Undefined and false differ here: undefined gives plain text that can't be tapped, false a
  // button that explains the missing right, true a button that opens the page.
  if (canOpen === undefined) return <p class="cf-line">{slots.default?.()}</p>
  const look = () => (canOpen ? open(page) : KivAlert('为保障数据安全，此处需要冲突检索管理员权限方可查看'))
  return (
    <button type="button" class="cf-line" onClick={look}>
      {slots.default?.()}
    </button>
  )
}
// Declared by name without a type, so Vue casts nothing and an undefined canOpen stays apart from
// false.
Line.props = ['open', 'canOpen']
