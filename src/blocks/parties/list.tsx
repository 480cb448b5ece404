/*
 * Shows a register as a tabbed list and ties its rows to the sheet, the form and the delete
 * request. `askPartyRights` has to be awaited first, because `partyList` takes its result and
 * offers adding, changing and deleting by it. Both parties use the same list and delete requests;
 * `OppoSiteFlag` in the query asks for the opposing ones, and `PartyRow` chooses the lines that
 * suit the party.
 */
import './list.css'
import type { ClientPage } from '@/core/page'
import { myConfirmSubmit, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { ClientConditions, ClientRow } from '@/records/ClientService'
import { enumRightCode } from '@/records/rights'
import { isCode } from '@/rules/values'
import { Unreached } from '@/shell/mistakes'
import { IconBuilding, IconPlus, IconUser } from '@/widgets/icons'
import { facts, named, Row } from '@/widgets/row'
import { OPPOSITE, type Party } from './kinds'

export interface PartyListPage {
  offers: { queryList(conditions?: ClientConditions): void }
}
type Name = 'client/client_list_f' | 'opposite/opposite_list_f'

/**
 * The query of the open tab also travels to the sheet: a row opened under 全所 passes `to: 1`.
 */
const tabs = [
  { label: '我的', query: { queryType: 0 } },
  { label: '全所', query: { queryType: 1 } },
] as const

export const partyRights = [enumRightCode.WoDeKeHu_Admin]
/** What the person may do in the registers. Without knowing it there is no list. */
export async function askPartyRights() {
  const answer = await mySubmit({ url: GetActionUrl('CheckRight', 'ClientService'), data: {}, showLoading: false })
  // A failed request and an answer without data both stop here, so neither is mistaken for a
  // person who may do nothing.
  if (!answer.ok || !answer.data) throw new Unreached()
  // Flags and names are matched by place, so both arrays must keep the same order. A flag counts
  // whether it comes as true or as 1.
  const [canAdd, canEdit, canDelete] = [answer.data.HaveAdd, answer.data.HaveEdit, answer.data.HaveDel].map((flag) =>
    isCode(flag, true, 1),
  )
  return { canAdd, canEdit, canDelete }
}

/** A register: one's own clients or opposing parties, and for those who manage them the whole firm's. */
export function partyList(page: ClientPage<Name>, party: Party, may: Awaited<ReturnType<typeof askPartyRights>>) {
  // Opened without an id, the form starts a new party; the 修改 action below passes one, and the
  // form loads it.
  if (may.canAdd) page.head({ tools: [{ icon: IconPlus, label: '新增', run: () => page.OpenWindowPage(party.form) }] })

  return tabbedList(page, {
    url: GetActionUrl('GetPageList', 'ClientService'),
    tabs,
    barRights: partyRights,
    query: party === OPPOSITE ? { OppoSiteFlag: 1 } : {},
    row: (row) => <PartyRow key={row.ClientID} row={row} party={party} />,
    // The sheet expects `ClientId`, the form `ClientID`; the renaming here bridges the two
    // spellings.
    open: ({ ClientID: ClientId }, { query }) => page.OpenWindowPage(party.sheet, { ClientId, to: query.queryType }),
    actions: [
      {
        label: '修改',
        shown: () => may.canEdit,
        run: ({ ClientID }) => page.OpenWindowPage(party.form, { ClientID }),
      },
      {
        label: '删除',
        shown: () => may.canDelete,
        send: ({ ClientID }) =>
          myConfirmSubmit({ url: GetActionUrl('DelClient', 'ClientService'), data: { ClientID }, type: 'DelData' }),
      },
    ],
  })
}

const PartyRow = ({ row, party }: { row: ClientRow; party: Party }) => {
  // A row holds the server's own code, not the text '1' of a form entry, hence `isCode`.
  const isPerson = isCode(row.ClientBigType, 1)
  const title = (
    <span class="pl-name">
      {isPerson ? <IconUser /> : <IconBuilding />}
      {row.ClientFullName}
    </span>
  )
  // Opposing parties are told apart by kind and by who entered them, clients by state and keeper.
  // A code other than 1 counts as an organisation here, in the icon as in the words.
  if (party === OPPOSITE)
    return (
      <Row
        title={title}
        lines={[
          [named('相对方类型：', isPerson ? '自然人' : '单位相对方'), row.ClientLevelName],
          [named('录入人：', row.ClientAddPsnName)],
        ]}
      />
    )
  return (
    <Row
      title={title}
      lines={[
        [facts(named('状态：', row.ClientStateName), named('维系人：', row.ClientDirectorName)), row.ClientLevelName],
      ]}
    />
  )
}
