/*
 * Builds the form for one contact of a client or an opposing party. The given contact is read into
 * plain text values, edited, and merged back by write over the record it came from. With isView
 * the result is sent to the server and the party's sheet is opened again; without it the merged
 * record is the page's answer, and the asking form has to save it.
 */
import type { ClientPage } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import { form } from '@/layouts/form'
import type { ClientLink } from '@/records/client'
import { DateFormat } from '@/rules/dates'
import { isCode, toText } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import { CLIENT, type Party, SEXES } from './kinds'
import { mapEach } from './record'

export interface ContactFormPage {
  given: {
    /** The contact to change, and its place in the list that it comes from. */
    data?: ClientLink
    dataId?: number
    /** Saves it at once, for this client or opposing party; otherwise the form that asked gets it back. */
    isView?: true
    ClientId?: number
  }
  answer: ClientLink
}
type Name = 'client/client_add_link_f' | 'opposite/opposite_add_link_f'

/** What the pages show of a contact; the last three only a client's. */
const NEW = {
  ClientLinkName: '',
  ClientLinkSex: '1',
  ClientLinkPosition: '',
  ClientLinkTel: '',
  ClientLinkMobile: '',
  ClientLinkEmail: '',
  ClientLinkServices: '',
  ServiceEnd: '',
  Status: '1',
}
/**
 * Every member is text, and NEW decides which are read from a record: a member added there is read
 * by readContact too.
 */
type Contact = typeof NEW

/** One contact. What the page doesn't show of it, like its fax and its labels, goes back as it came. */
export function contactForm(page: ClientPage<Name>, party: Party, Status = '1') {
  const { data, dataId, isView, ClientId = 0 } = page.given
  // The passed Status is only for a new contact; an existing one brings its own.
  const first = data ? readContact(data) : { ...NEW, Status }

  return form<Contact>({
    // A copy, because write later compares with `first` to see whether the date was changed.
    values: () => ({ ...first }),
    fields: party === CLIENT ? CLIENT_FIELDS : OPPOSITE_FIELDS,
    // Without isView nothing is sent; the immediate success only leads the form on to `saved`,
    // which answers.
    save: async (contact) => (isView ? send(contact) : { ok: true, data: true }),
    saved(contact) {
      if (!isView) return page.answer(write(contact))
      KivTips('保存成功')
      page.leaveFor(party.sheet, { ClientId, reload: true })
    },
  })

  function write({ ClientLinkServices, ServiceEnd, Status, ...typed }: Contact): ClientLink {
    // An EditId of 0 is kept, since only a missing place becomes empty.
    const place = { IsEdit: data ? '1' : '0', EditId: dataId ?? '' } as const
    // Later spreads win: defaults first, then the original record, then what was typed, then the
    // place. So members that the form doesn't show survive, and a new contact has the id 0.
    const contact = { ClientLinkID: 0, ClientLinkFax: '', ...data, ...typed, ...place }
    // The opposing party's form has no fields for services, date and state, so their preset values
    // are left out.
    if (party !== CLIENT) return contact
    // The form holds the date as formatted text. If it wasn't touched, the original value goes
    // back instead of that text; a date that was cleared becomes undefined in the next line.
    const end = ServiceEnd === first.ServiceEnd ? data?.ServiceEnd : ServiceEnd
    return { ClientLinkLabels: '', ...contact, ClientLinkServices, Status, ServiceEnd: end || undefined }
  }
  function send(typed: Contact) {
    // Takes state and date out of the merged record, as the two services differ in them: the
    // client's gets the state as StatusFlag and the date as typed, even when empty, and the
    // opposing party's gets neither.
    const { Status, ServiceEnd, ...contact } = write(typed)
    const saved = { ClientID: ClientId, ClientLinkLabels: '', ClientLinkServices: '', ...contact }
    const saving = { type: 'SaveData', isEmptyYes: true } as const
    if (party !== CLIENT)
      return mySubmit({ url: GetActionUrl('AddOppositeLink', 'OppositeService'), data: saved, ...saving })
    const withState = { ...saved, StatusFlag: typed.Status, ServiceEnd: typed.ServiceEnd }
    return mySubmit({ url: GetActionUrl('AddClientLink', 'ClientService'), data: withState, ...saving })
  }
}

/**
 * The last two members replace what mapEach has read: a Status other than 1, or none, becomes '0',
 * so one of the two choices is set.
 */
const readContact = (data: ClientLink): Contact => ({
  ...mapEach(NEW, (_, member) => toText(data[member])),
  Status: isCode(data.Status, 1) ? '1' : '0',
  ServiceEnd: DateFormat.format(data.ServiceEnd),
})

const SERVICES = [
  ['1', '研讨会邀请'],
  ['2', '刊物寄送'],
  ['3', '客户回访'],
] as const
const STATES = [
  ['1', '启用'],
  ['0', '不启用'],
] as const

const CLIENT_FIELDS: readonly Field<Contact>[] = [
  { label: '联系人信息', heading: true },
  { label: '姓名：', text: 'ClientLinkName', required: true, hint: '请输入联系人姓名' },
  { label: '性别：', choice: 'ClientLinkSex', of: SEXES },
  { label: '职务：', text: 'ClientLinkPosition', hint: '请输入职务' },
  { label: '手机：', text: 'ClientLinkMobile', required: true, hint: '请输入手机' },
  { label: '邮箱：', text: 'ClientLinkEmail', hint: '请输入邮箱' },
  { label: '办公电话：', text: 'ClientLinkTel', hint: '请输入办公电话' },
  { label: '客户服务：', choice: 'ClientLinkServices', of: SERVICES, many: true },
  { label: '到期日期：', date: 'ServiceEnd', optional: true },
  { label: 'Ostrel状态：', choice: 'Status', of: STATES },
]
/**
 * Offers none of the fields that only a client's contact has; write relies on that when it drops
 * them.
 */
const OPPOSITE_FIELDS: readonly Field<Contact>[] = [
  { label: '姓名', text: 'ClientLinkName', required: true, hint: '请填写姓名(必填)' },
  { label: '性别', choice: 'ClientLinkSex', of: SEXES },
  { label: '手机', text: 'ClientLinkMobile', required: true, hint: '请输入手机(必填)' },
  { label: '职务', text: 'ClientLinkPosition', hint: '请输入职务' },
  { label: '邮箱', text: 'ClientLinkEmail', hint: '请输入邮箱' },
  { label: '办公电话', text: 'ClientLinkTel', hint: '请输入办公电话' },
]
