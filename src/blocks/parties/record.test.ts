/*
 * Checks the conversions of a party without a server or a form. The first test sends a stored
 * record through reading and writing; the second lays registry data over an entry, as the form
 * does, and looks at what is replaced and what survives.
 */
import { expect, test } from 'vitest'
import type { ClientData } from '@/records/client'
import { newParty, readCompany, readParty, writeParty } from './record'

const me = { val: '3', text: '何嘉树' }

test('a stored client comes back as it was, but for its form', () => {
  // Deliberately partial, hence the cast below: the null director and the missing address must
  // both come out as ''.
  const stored = {
    ClientID: 7,
    ClientBigType: 0,
    ClientFullName: '恒屿 & 澜洲',
    ClientDate: '/Date(1704164645000)/',
    ClientType: '701,702',
    ClientTypeName: '国有企业,民营企业',
    ClientDirector: null,
    InvoiceInfo: '持股30%\n“甲”',
    ClientLinkList: [{ ClientLinkID: 4, Status: '1', ServiceEnd: '/Date(1704164645000)/' }],
  }
  const sent = writeParty(readParty(stored as unknown as ClientData))
  // The milliseconds stand for 2024-01-02 03:04:05 UTC, of which only the day is kept. In the long
  // text `escape` turns % into %25, the line break into %0A and 持 into %u6301, while the digits
  // stay.
  expect(sent).toMatchObject({
    clientID: '7',
    bigType: '0',
    clientFullName: '恒屿 & 澜洲',
    clientDate: '2024-01-02',
    clientType: '701,702',
    clientTypeName: '国有企业,民营企业',
    director: '',
    directorName: '',
    clientAddress: '',
    invoiceInfo: '%u6301%u80A130%25%0A%u201C%u7532%u201D',
    clientLink_List: stored.ClientLinkList,
    editDataType: 1,
  })
  // `toMatchObject` looks only at the members named above; this catches an undefined in the
  // others, such as the name of a sharer the record lacks.
  expect(Object.values(sent)).not.toContain(undefined)
})

test('the registry fills in what it knows, and leaves what it does not know of dates and lists', () => {
  // `clientName` is not among the registry's members and stays. `clientLegal` is, and is emptied
  // because the company has none, while the missing start date leaves the typed one alone.
  const typed = {
    ...newParty(me),
    clientName: '恒屿',
    clientLegal: '张三',
    termStart: '2000-01-01',
    clientBranches: '甲',
  }
  // The branch that comes twice must be listed once, yet the longer name that contains it must
  // survive: whole names are compared.
  const company = {
    EntId: 'E1',
    EntName: '恒屿重工',
    Industry: '制造业',
    OpTo: '2030-12-31 00:00:00',
    Persons: [{ Name: '李四', Position: '监事' }, { Name: '王五' }],
    Branches: [{ Name: '大恒屿分公司' }, { Name: '恒屿分公司' }, { Name: '恒屿分公司' }],
    ChangeRecords: [{ ProjectName: '名称', AfterContent: '新' }],
  }
  const filled = { ...typed, ...readCompany(company, typed) }
  expect(filled).toMatchObject({
    clientFullName: '恒屿重工',
    clientName: '恒屿',
    clientLegal: '',
    termStart: '2000-01-01',
    termEnd: '2030-12-31',
    industries: { val: '', text: '制造业' },
    managementMsg: '李四(监事)  王五()  ',
    clientBranches: '大恒屿分公司  恒屿分公司  ',
    buildAndChangeMsg: '变更项目：名称      变更日期：\n变更前内容：\n变更后内容：新\n\n',
  })
  // Another word for the industry drops the old id; the same word, or none, keeps the pick with
  // its id '721'.
  const chosen = { ...typed, industries: { val: '721', text: '采矿业' } }
  expect(readCompany(company, chosen).industries).toEqual({ val: '', text: '制造业' })
  for (const Industry of ['采矿业', undefined])
    expect(readCompany({ ...company, Industry }, chosen).industries).toEqual(chosen.industries)
  // A second company with an empty name and no branches clears the name but keeps the branches of
  // the first.
  expect({ ...filled, ...readCompany({ EntId: 'E2', EntName: '' }, filled) }).toMatchObject({
    clientFullName: '',
    clientBranches: filled.clientBranches,
  })
})
