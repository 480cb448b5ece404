import { defineComponent, ref, shallowRef } from 'vue'
import { mustBeComplete } from '@/core/completeness'
import { CC } from '@/core/context'
import { latest } from '@/core/latest'
import type { ClientPage } from '@/core/page'
import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import { fillIn } from '@/layouts/fieldValues'
import { form } from '@/layouts/form'
import type { ClientData, ClientLink } from '@/records/client'
import { isOrganisation } from '@/rules/kinds'
import { isCode, toNumber, toText } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import type { Page, PageName } from '@/shell/pages'
import { type Picked, toPicked } from '@/widgets/picked'
import { Contacts } from './contacts'
import { partyFields } from './fields'
import { PartyHead } from './head'
import { CLIENT, type Party } from './kinds'
import { newParty, type PartyEntry, readCompany, readParty, writeParty } from './record'

export interface PartyFormPage {
  given: {
    /** The client or opposing party to change; without one it is a new one. */
    ClientID?: number
  }
}
type Name = 'client/client_add_complete_f' | 'opposite/opposite_add_complete_f'

/** Whether the person would rather have all fields from the start. */
export async function wantsWholeForm() {
  const answer = await mySubmit({
    url: GetActionUrl('GetPreference', 'AccountService'),
    data: { modul: 'ClientPreference' },
  })
  return answer.ok && isCode(answer.data?.ClientEntry, 1)
}

/** The stored one. Anything without its id would open as an empty form, and be saved as another. */
export async function loadParty(ClientID: number) {
  const answer = await mySubmit({ url: GetActionUrl('GetClientInfo', 'ClientService'), data: { ClientID } })
  return answer.ok && answer.data?.ClientID ? answer.data : undefined
}

/** A client or an opposing party, filled in by hand or from the business registry. */
export function partyForm(page: ClientPage<Name>, party: Party, startsWhole: boolean) {
  const ClientID = toNumber(page.given.ClientID)
  const isWhole = ref(startsWhole)
  const turn = () => {
    isWhole.value = !isWhole.value
  }
  const stored = shallowRef<ClientData>()
  const storedName = () => toText(stored.value?.ClientFullName)
  let freeName = '' // the last one that nobody else has, by the server's word
  let isStopped = false // a save that waited for a name or a company, and didn't get it
  let company: { name: string; takeBack: () => void } | undefined // whom the registry has filled in last
  let filling: Promise<unknown> | undefined // by the company that was chosen last

  const { draw, record, focus, isSaving } = form<PartyEntry>({
    values: () => newParty(toPicked(CC.UserID, CC.UserName)),
    load: ClientID > 0 ? load : undefined,
    fields: [
      {
        label: '',
        own: (r) => [
          <PartyHead
            title={`${party.name}信息`}
            links={[
              ...(isOrganisation(r) ? [{ text: '调用工商大数据', run: goBigData }] : []),
              { text: isWhole.value ? '简单填写' : '完整填写', run: turn },
            ]}
          />,
          <Awaited isComplete={isFilledIn} />,
        ],
      },
      ...partyFields(
        party,
        () => isWhole.value,
        nameChanged,
        () => stored.value,
      ),
      ...contactFields(page, party),
    ],
    checks: [
      () => (isStopped ? { say: '' } : undefined),
      ({ contacts }) =>
        party === CLIENT && !contacts.length ? { say: '请添加联系人信息', at: 'contacts' } : undefined,
      ({ enteredBy }) => {
        if (!enteredBy.val) isWhole.value = true // it is missing among the fields that are hidden
        return undefined
      },
      'required',
      async (r) => ((await isTaken(r.clientFullName, r.bigType)) ? { say: '' } : undefined),
    ],
    async save(r) {
      const answer = await (party === CLIENT ? saveClient : saveOpposite)(r)
      if (!answer.ok) freeName = '' // it may be stored all the same
      return answer
    },
    saved: () => page.CloseWindowPage(),
  })
  const askCompany = latest(async ({ val: id, text }: Picked) => {
    if (await isTaken(text, 0)) return
    const url = GetActionUrl('GetCompanyInfo', 'ClientService')
    return mySubmit({ url, data: { id }, type: 'QueryData', errorInfo: QUERY_FAILED })
  })
  return draw

  async function load() {
    stored.value = await loadParty(ClientID)
    return stored.value && readParty(stored.value)
  }

  async function isTaken(clientName: string, type: string | 0) {
    if (clientName === freeName || clientName === storedName()) return false
    const answer = await mySubmit({
      url: GetActionUrl('CheckClientName', 'ClientService'),
      data: { clientName, clientId: record.clientID, type },
      type: 'QueryData',
    })
    if (!answer.ok) return false
    if (toNumber(answer.data) <= 0) {
      freeName = clientName
      return false
    }
    KivTips(`${party.name}名称【${clientName}】已存在`, 'middle')
    if (!document.activeElement?.matches('input, textarea')) focus('clientFullName') // or the next letters would go there
    return true
  }
  async function nameChanged({ clientFullName, bigType }: PartyEntry) {
    await filling // it may be the name of that very company
    const [name, typed] = [lettersOf(company?.name), lettersOf(clientFullName)]
    if (!name.includes(typed) && !typed.includes(name)) dropCompany() // else the name was only mended
    if (!clientFullName || !(await isTaken(clientFullName, bigType)) || record.clientFullName !== clientFullName) return
    isStopped = isSaving()
    return { clientFullName: storedName() }
  }

  async function isFilledIn(): Promise<boolean> {
    isStopped = false
    const awaited = filling
    await awaited
    return awaited === filling || isFilledIn() // another company was chosen meanwhile
  }
  async function goBigData() {
    const chosen = await page.choose('public/business_sel_w', { name: record.clientFullName })
    if (!chosen?.val) return
    const work = fillFrom(chosen)
    filling = work.catch(() => {}) // who chose hears of it
    await work
  }
  async function fillFrom(chosen: Picked) {
    const before = { ...record }
    const answer = await askCompany(chosen)
    isStopped = isSaving()
    if (!answer?.ok) return
    if (!answer.data) return KivTips(QUERY_FAILED)
    const isTyped = ([member, value]: [string, unknown]) => value && value !== before[member as keyof PartyEntry]
    const typed = Object.fromEntries(Object.entries(record).filter(isTyped)) // since the choice: it stays
    dropCompany()
    company = { name: chosen.text, takeBack: fillIn(record, { ...readCompany(answer.data, record), ...typed }) }
    isStopped = false
  }
  /** What the registry told of a wrong company goes, but for what somebody has changed since. */
  function dropCompany() {
    company?.takeBack()
    company = undefined
  }
}

/** Lets the form wait for what comes from outside its fields. */
const Awaited = defineComponent(
  ({ isComplete }: { isComplete: () => Promise<boolean> }) => {
    mustBeComplete(isComplete)
    return () => null
  },
  { props: ['isComplete'] },
)

/** Brackets, points and blanks are written in several ways. */
const lettersOf = (name = '') => name.replace(/[\s\p{P}]/gu, '')

/** The contacts of a form: they are kept there until the whole of it is saved. */
export function contactFields(page: Page<PageName>, party: Party): readonly Field<PartyEntry>[] {
  async function edit(contacts: ClientLink[], dataId?: number) {
    const contact = await page.choose(party.contact, dataId === undefined ? {} : { data: contacts[dataId], dataId })
    if (contact) contacts[dataId ?? contacts.length] = contact
  }
  return [
    { label: party === CLIENT ? '客户方联系人' : '相对方联系人', heading: true },
    {
      label: '',
      fills: 'contacts',
      own: ({ contacts }) => (
        <Contacts contacts={contacts} onOpen={(place) => edit(contacts, place)} onAdd={() => edit(contacts)} />
      ),
    },
  ]
}

const saveClient = (r: PartyEntry) =>
  mySubmit({ url: GetActionUrl('AddClient2', 'ClientService'), data: writeParty(r), isPost: true, type: 'SaveData' })
function saveOpposite(r: PartyEntry) {
  const { clientState, ...data } = writeParty(r)
  return mySubmit({ url: GetActionUrl('AddOpposite', 'OppositeService'), data, type: 'SaveData' })
}
