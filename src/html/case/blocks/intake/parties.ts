import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Each, Field } from '@/layouts/field'
import { holdsParty, needsRow, type Side, showsOpposites } from '@/rules/intake/required'
import type { Page, PageName } from '@/shell/pages'
import { withStored } from '@/widgets/select'
import { type Intake, listOpposites, newPartyRow, type PartyRow } from './record'
import type { PartyRoles } from './roles'

/** Who is in the case, on our side and on the other. Somebody whom the firm doesn't know yet is registered from here. */
export function partySections(
  page: Page<PageName>,
  { options }: PartyRoles,
  intake: () => Intake,
): readonly Field<Intake>[] {
  const listRows = (
    side: Side,
    word: string,
    label: string,
    from: 'public/client_sel_w' | 'public/opposite_sel_w',
  ): Each<PartyRow> => ({
    title: (_, place) => (place ? `${word}${place + 1}` : ''), // one alone needs no number
    fields: [
      {
        label: '诉讼地位',
        choice: 'role',
        of: ({ storedRole }) => withStored(options(), storedRole),
        required: (row) => needsRow(intake(), side, row),
        starred: true,
      },
      {
        label,
        pick: 'party',
        from,
        param: { scopeOfAll: 1 },
        hint: `请选择${label}名称(必填)`,
        required: (row) => needsRow(intake(), side, row) && !holdsParty(row),
        starred: true,
        changed: askShortName,
      },
    ],
    add: `添加${word}`,
    empty: () => newPartyRow(),
    least: 1,
    unfinished: (row) => (holdsParty(row) ? undefined : `请选择${word}`),
  })
  return [
    {
      label: '我方客户',
      link: { text: '新增我方', run: () => page.OpenWindowPage('client/client_add_w', { ClientID: 0 }) },
      isOpen: true,
      fold: [{ label: '', lines: 'clients', each: listRows('clients', '客户', '我方客户', 'public/client_sel_w') }],
    },
    {
      label: '对方',
      link: { text: '新增对方', run: () => page.OpenWindowPage('opposite/opposite_add_w') },
      isOpen: true,
      shown: showsOpposites,
      fold: [{ label: '', lines: 'opposites', each: listRows('opposites', '对方', '对方', 'public/opposite_sel_w') }],
    },
  ]
}

/** The short name of an earlier party never stays with the next one. */
export async function askShortName(row: PartyRow): Promise<Partial<PartyRow>> {
  Object.assign(row, { shortName: '', lacksShortName: false })
  if (!row.party.val) return {}
  const url = GetActionUrl('GetClientNameById', 'CaseService')
  const answer = await mySubmit({ url, data: { clientID: row.party.val } })
  return { shortName: (answer.ok && answer.data?.ClientName) || '', lacksShortName: !answer.ok }
}

const listLost = (r: Intake) => [...r.clients, ...listOpposites(r)].filter(({ lacksShortName }) => lacksShortName)

/** Asks once more for what was lost, or conflict searches miss those parties. Whether all is there now. */
export async function completeShortNames(r: Intake): Promise<boolean> {
  await Promise.all(
    listLost(r).map(async (row) => {
      const asked = { ...row }
      const answer = await askShortName(asked)
      if (row.party === asked.party) Object.assign(row, answer)
    }),
  )
  return !listLost(r).length
}
