import type { ClientPage } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import { form } from '@/layouts/form'
import type { SavedLink } from '@/records/ClientService'
import type { ClientLink } from '@/records/client'
import { DateFormat } from '@/rules/dates'
import { KivTips } from '@/shell/dialogs'
import { CLIENT, type Party, SEXES } from './kinds'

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

type Contact = Required<ClientLink> & { ServiceEnd: string }
const NEW: Contact = {
  ClientLinkID: 0,
  ClientLinkName: '',
  ClientLinkSex: '1',
  ClientLinkPosition: '',
  ClientLinkTel: '',
  ClientLinkFax: '',
  ClientLinkMobile: '',
  ClientLinkEmail: '',
  ClientLinkLabels: '',
  ClientLinkServices: '',
  ClientID: 0,
  Status: '1',
  ServiceEnd: '',
  IsEdit: '0',
  EditId: '',
}

/** One contact. What the page doesn't show of it, like its fax and its labels, goes back as it came. */
export function contactForm(page: ClientPage<Name>, party: Party, Status = '1') {
  const { data, dataId = '', isView, ClientId = 0 } = page.given
  return form<Contact>({
    values: () => ({ ...NEW, ClientID: ClientId, Status, ...(data && readContact(data, dataId)) }),
    fields: party === CLIENT ? CLIENT_FIELDS : OPPOSITE_FIELDS,
    async save(contact) {
      if (!isView) return { ok: true, data: true }
      const answer = await (party === CLIENT ? saveClientLink(contact) : saveOppositeLink(contact))
      return answer.ok ? { ok: true, data: true } : answer
    },
    saved(contact) {
      const { ServiceEnd, ...undated } = contact
      if (!isView) return page.answer(ServiceEnd ? contact : undated)
      KivTips('保存成功')
      page.OpenWindowPage(party.sheet, { ClientId: contact.ClientID, reload: true })
    },
  })
}

/** A stored contact. What was never filled in comes as nothing. */
function readContact(data: ClientLink, EditId: number | ''): Partial<Contact> {
  const filled: Partial<Contact> = Object.fromEntries(Object.entries(data).filter(([, value]) => value !== null))
  return {
    ...filled,
    ClientLinkSex: data.ClientLinkSex === '0' ? '0' : '1', // as the cards call him
    Status: data.Status === '1' ? '1' : '0',
    ServiceEnd: DateFormat.format(data.ServiceEnd),
    IsEdit: '1',
    EditId,
  }
}

const saveClientLink = ({ Status: StatusFlag, ...contact }: Contact) =>
  mySubmit({
    url: GetActionUrl('AddClientLink', 'ClientService'),
    data: { ...contact, StatusFlag },
    type: 'SaveData',
  })
const saveOppositeLink = ({ Status, ServiceEnd, ...contact }: Contact) =>
  mySubmit({
    url: GetActionUrl('AddOppositeLink', 'OppositeService'),
    data: contact satisfies SavedLink,
    type: 'SaveData',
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
  { label: '姓名：', text: 'ClientLinkName', required: true, hint: '请输入联系人姓名' },
  { label: '性别：', choice: 'ClientLinkSex', of: SEXES, startsAtFirst: true },
  { label: '职务：', text: 'ClientLinkPosition', hint: '请输入职务' },
  { label: '手机：', text: 'ClientLinkMobile', required: true, hint: '请输入手机' },
  { label: '邮箱：', text: 'ClientLinkEmail', hint: '请输入邮箱' },
  { label: '办公电话：', text: 'ClientLinkTel', hint: '请输入办公电话' },
  { label: '客户服务：', choice: 'ClientLinkServices', of: SERVICES, many: true },
  { label: '到期日期：', date: 'ServiceEnd' },
  { label: 'Ostrel状态：', choice: 'Status', of: STATES, startsAtFirst: true },
]
const OPPOSITE_FIELDS: readonly Field<Contact>[] = [
  { label: '姓名', text: 'ClientLinkName', required: true, hint: '请填写姓名(必填)' },
  { label: '性别', choice: 'ClientLinkSex', of: SEXES, startsAtFirst: true },
  { label: '手机', text: 'ClientLinkMobile', required: true, hint: '请输入手机(必填)' },
  { label: '职务', text: 'ClientLinkPosition', hint: '请输入职务' },
  { label: '邮箱', text: 'ClientLinkEmail', hint: '请输入邮箱' },
  { label: '办公电话', text: 'ClientLinkTel', hint: '请输入办公电话' },
]
