import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import type { Page, PageName } from '@/shell/pages'
import { type Intake, newPartyRow, type PartyRow } from './record'
import type { PartyRoles } from './roles'

/** Who is in the case, on our side and on the other. Somebody whom the firm doesn't know yet is registered from here. */
export function partySections(
  page: Page<PageName>,
  { options }: PartyRoles,
  hasOpposite: () => boolean,
): readonly Field<Intake>[] {
  const role: Field<PartyRow> = { label: '诉讼地位', choice: 'role', of: options, required: true }
  const party = { pick: 'party', param: { scopeOfAll: 1 }, required: true, changed: askShortName } as const
  const lines = { empty: () => newPartyRow(), least: 1 }
  /** One alone needs no number. */
  const number = (word: string) => (_: PartyRow, place: number) => (place ? `${word}${place + 1}` : '')
  return [
    {
      label: '我方客户',
      link: { text: '新增我方', run: () => page.OpenWindowPage('client/client_add_w', { ClientID: 0 }) },
      isOpen: true,
      fold: [
        {
          label: '',
          lines: 'clients',
          each: {
            ...lines,
            title: number('客户'),
            fields: [
              role,
              { label: '我方客户', from: 'public/client_sel_w', hint: '请选择我方客户名称(必填)', ...party },
            ],
            add: '添加客户',
            unfinished: ({ party }) => (party.val ? undefined : '请选择客户'),
          },
        },
      ],
    },
    {
      label: '对方',
      link: { text: '新增对方', run: () => page.OpenWindowPage('opposite/opposite_add_w') },
      isOpen: true,
      shown: hasOpposite,
      fold: [
        {
          label: '',
          lines: 'opposites',
          each: {
            ...lines,
            title: number('对方'),
            fields: [
              { ...role, required: hasOpposite },
              {
                label: '对方',
                from: 'public/opposite_sel_w',
                hint: '请选择对方名称(必填)',
                ...party,
                required: hasOpposite,
              },
            ],
            add: '添加对方',
            unfinished: ({ party }) => (party.val ? undefined : '请选择对方'),
          },
        },
      ],
    },
  ]
}

/** The short name of an earlier party never stays with the next one. */
export async function askShortName(row: PartyRow): Promise<Partial<PartyRow>> {
  row.shortName = ''
  if (!row.party.val) return {}
  const url = GetActionUrl('GetClientNameById', 'CaseService')
  const answer = await mySubmit({ url, data: { clientID: row.party.val } })
  return { shortName: (answer.ok && answer.data?.ClientName) || '' }
}
