import { expect, test } from 'vitest'
import type { ConflictCaseRow, ConflictClientRow, ConflictResult, RelatedCaseRow } from '@/records/conflict'
import {
  countFinds,
  countSealConflicts,
  faultsOf,
  findsByFirm,
  nameClient,
  type SearchedName,
  startName,
  tellCase,
  tellKeepers,
  tellOpposed,
  toConditions,
  toCorpId,
} from './conflict'

const named = (...types: SearchedName['type'][]) => types.map((type) => ({ type, name: '' }))

test.each([
  [named(), '我方'],
  [named('我方'), '对方'],
  [named('对方'), '我方'],
  [named('我方', '对方'), '我方关联公司'],
  [named('我方', '对方', '我方关联公司'), '对方关联公司'],
  [named('我方', '对方', '我方关联公司', '对方关联公司'), '对方关联公司'],
])('another name is of the kind that the first three leave over', (names, type) => {
  expect(startName(names)).toEqual({ type, name: '' })
})

test('each name that is too short is told, and the others say on which side they are', () => {
  const names: SearchedName[] = [
    { type: '我方', name: '' },
    { type: '对方', name: '甲' },
    { type: '对方关联公司', name: '  ' },
  ]
  expect(faultsOf(names)).toEqual(['请输入"我方"处的当事人！', '"对方"处的当事人不能小于两个字符！'])
  expect(toConditions(names)[2]).toEqual({ InvolveType: '对方关联公司', InvolveName: '  ', ProxyFlag: '0' })
})

const client = { ClientID: 1 } as ConflictClientRow
const result: ConflictResult = {
  RelationCorpIds: ['0101|甲所', '2002|乙所', '3003|丙所'],
  LocalCorpID: '2002',
  ClientList: {
    '对方|恒屿|0|2002|乙所': [client, client],
    '对方|A|B公司|0|0101|甲所': [client], // what somebody typed has the sign that parts the key
    '我方|恒屿|1|2002|乙所': [client],
    '对方|恒屿|0|9999|别所': [client],
    '对方|澜洲|0|3003|丙所': [],
  },
}

test('finds stand under their firm and their name, and those of other firms are not counted', () => {
  const firms = findsByFirm(result, result.ClientList)
  expect(
    firms.map(({ id, isOwn, groups }) => [id, isOwn, groups.map(({ name, rows }) => [name, rows.length])]),
  ).toEqual([
    ['0101', false, [['A|B公司', 1]]],
    [
      '2002',
      true,
      [
        ['恒屿', 2],
        ['恒屿', 1],
      ],
    ],
  ])
  expect(countFinds(firms)).toBe(4)
  expect(findsByFirm(result, result.CaseList)).toEqual([])
})

test('the clients that collide with a seal are found by the firm that begins their key', () => {
  const ClientList = { '2002|x': [client, client], '2002|y': [client], '9999|x': [client] }
  expect(countSealConflicts({ ...result, ClientList })).toBe(3)
  expect(countSealConflicts({ RelationCorpIds: [], LocalCorpID: '1' })).toBe(0)
})

test.each([
  [{ ClientBigType: 0, ClientTypeName: '国有企业', GuWenFlag: '1' }, '[顾]恒屿(国有企业)'],
  [{ ClientBigType: '0', ClientTypeName: '' }, '恒屿(客户性质未录入)'],
  [{ ClientBigType: 1, ClientIDCardName: '' }, '恒屿(身份证号未录入)'],
])('a client is told from others of its name', (row, text) => {
  expect(nameClient({ ClientFullName: '恒屿', ...row } as ConflictClientRow)).toBe(text)
})

test('dates, people and states of what was found make sentences', () => {
  const keepers = {
    ClientAddDate: '/Date(1704164645000)/',
    ClientDirector: '3,5',
    ClientDirectorName: '张三,李四,王五',
  }
  expect(tellKeepers(keepers as ConflictClientRow)).toBe('于2024-01-02 录入，由张三、李四 维系')

  const row = { CaseAddDate: '2024-01-02T03:04:05', TackPsnName: '张三', TakeDoPsnIDs: '', TakeDoPsnNames: '' }
  const closed = { ...row, CasePassFlag: 2, TakeDoPsnIDs: '3,5', TakeDoPsnNames: '李四,王五' }
  expect(tellCase({ ...row, CasePassFlag: '3' } as RelatedCaseRow)).toBe('2024-01-02立项，由张三 承接')
  expect(tellCase(closed as RelatedCaseRow)).toBe('结案，由张三 承接，李四、王五 承办')

  const opposed = { AddDateStr: '2024-01-02', FinishDateStr: '2024-05-06', TackPsnName: '张三', TakeDoPsnNames: '' }
  expect(tellOpposed({ ...opposed, CasePassFlag: '0' } as ConflictCaseRow)).toBe('于 2024-01-02立项 由张三承接，')
  expect(tellOpposed({ ...opposed, CasePassFlag: '2', TakeDoPsnNames: '李四' } as ConflictCaseRow)).toBe(
    '于 2024-05-06结案 由张三承接、李四承办，',
  )

  const bare = [tellKeepers({ ClientID: 1 }), tellCase({ CaseID: 1 }), tellOpposed({ CaseID: 1 })]
  expect(bare).toEqual(['于 录入，由 维系', '立项，由 承接', '于 立项 由承接，'])
})

test.each([
  ['1001', 1001],
  ['0101', '0101'],
  ['90071992547409931', '90071992547409931'],
])('a firm is asked about by the very id that it came with', (id, sent) => {
  expect(toCorpId(id)).toBe(sent)
})
