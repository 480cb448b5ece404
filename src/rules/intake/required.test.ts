/*
 * Checks which message a case draws for what it lacks, before the conflict search and after it.
 * Each row lays a few changed fields over a case that is complete, so the message can be traced to
 * those fields. The firm's switches decide some of the demands, which is why the first table asks
 * twice, with all of them on and with a single one.
 */
import { expect, test } from 'vitest'
import type { SysSwitchs } from '@/records/AccountService'
import { type Required, requirements } from './required'

/**
 * A choice not made is an empty val and text, not a missing object.
 */
const [none, some] = [
  { val: '', text: '' },
  { val: '7', text: '甲' },
]
/** A lawsuit that lacks nothing, whatever the firm asks for. */
const complete: Required = {
  caseAttr: 3,
  hasOpposite: true,
  hasStoredOpposites: false,
  caseType: some,
  clients: [{ role: '原告', party: some }],
  opposites: [{ role: '被告', party: some }],
  interventions: some,
  cause: some,
  ContractDisputed: '0',
  caseName: '甲诉乙',
  caseCode: 'CY1',
  department: some,
  TackPsn: some,
  TakeDoPsn: some,
  ConflictCheckPsn: some,
  TimeCheckPsn: some,
  ContractContractAmount: '0',
  ContractCode: 'HT1',
  ContractBeginDate: '2026-03-15',
  ContractEndDate: '2027-3-14',
  PayType: '2',
  fileIds: '5',
  approvers: some,
  allotments: [{ person: some, OpType: '2', Value: '0' }],
  costRules: [{ person: some, CostTypeID: '3', OpType: '1', Value: '9' }],
}
const STRICT: SysSwitchs = {
  ResLitigiosaRequired: '1',
  ProjectExtendMoreMembers: '1',
  ContractRequired: '1',
  PayTypeRequired: '1',
  ContractFileRequired: '1',
}
const adviser = { caseAttr: 1, hasOpposite: false } as const
/**
 * Kind and person are chosen and only the value is empty. With a CostTypeID added it serves as a
 * cost rule too.
 */
const allotment = { person: some, OpType: '1', Value: '' }

// Strict is the message with every switch of STRICT on, loose the one with PayTypeRequired alone;
// a row that leaves loose out expects no message there. Where a row lacks two things, it pins the
// order: the type is asked for before the case name, the client before the cause.
test.each<[what: string, lacks: Partial<Required>, strict: string | undefined, loose?: string]>([
  ['nothing', {}, undefined],
  ['all: the type comes first', { caseType: none, caseName: '' }, '请选择项目类型', '请选择项目类型'],
  ['a role', { clients: [{ role: '', party: none }] }, '请选择客户的诉讼地位', '请选择客户的诉讼地位'],
  ['a client', { clients: [{ role: '原告', party: none }], cause: none }, '请选择客户', '请选择客户'],
  ['a second client in its row', { clients: [...complete.clients, { role: '', party: none }] }, undefined],
  [
    'the second one’s role',
    { clients: [...complete.clients, { role: '', party: some }] },
    '请选择客户的诉讼地位',
    '请选择客户的诉讼地位',
  ],
  [
    'the role of a stored party that its type doesn’t ask for',
    { ...adviser, hasStoredOpposites: true, opposites: [{ role: '', party: some }] },
    '请选择相对方的诉讼地位',
    '请选择相对方的诉讼地位',
  ],
  ['stages of a lawsuit', { interventions: none }, '请先选择代理审级', '请先选择代理审级'],
  ['what only lawsuits have', { ...adviser, interventions: none, cause: none, ContractDisputed: '' }, undefined],
  ['another side', { ...adviser, opposites: [{ role: '', party: none }] }, undefined],
  ['the sum in dispute', { ContractDisputed: '' }, '请填写标的额'],
  ['the same in arbitration', { caseAttr: 6, ContractDisputed: '' }, undefined],
  ['who checks conflicts', { ConflictCheckPsn: none, TimeCheckPsn: none }, '请选择利冲审核人'],
  ['a contract code', { ContractCode: ' ' }, '请填写合同号'],
  ['the end of an adviser’s contract', { ...adviser, ContractEndDate: '' }, '请选择终止日期'],
  ['the same of a lawsuit', { ContractBeginDate: '', ContractEndDate: '' }, undefined],
  ['how it is paid', { PayType: '' }, '请选择付款方式'],
  ['the contract itself', { fileIds: '' }, '请上传电子版合同!'],
])('a case without %s', (_, lacks, strict, loose) => {
  // The spread replaces whole fields, so a row that changes a list must repeat the complete
  // entries it wants to keep.
  const r = { ...complete, ...lacks }
  // When nothing is lacking there is no object to read say from, and the undefined that results is
  // what such rows expect.
  expect(requirements(STRICT).beforeSearch(r)?.say).toBe(strict)
  expect(requirements({ PayTypeRequired: '1' }).beforeSearch(r)?.say).toBe(loose)
})

// The kind decides the wording for an empty value: "1" asks for an amount, "2" for a percentage. A
// "0" is a value, as the complete case shows. Approvers come before allotments, and allotments
// before cost rules.
test.each<[lacks: Partial<Required>, says: string | undefined]>([
  [{}, undefined],
  [{ approvers: none, allotments: [allotment] }, '请选择审核人'],
  [{ allotments: [...complete.allotments, { ...allotment, person: none }] }, '请选择分配人员'],
  [{ allotments: [{ ...allotment, OpType: '' }] }, '请选择分配类型'],
  [{ allotments: [allotment], costRules: [{ ...allotment, CostTypeID: '' }] }, '请选择分配金额'],
  [{ allotments: [{ ...allotment, OpType: '2' }] }, '请选择分配比例'],
  [{ costRules: [{ ...allotment, CostTypeID: '' }] }, '请选择费用类型'],
  [{ costRules: [{ ...allotment, CostTypeID: '3' }] }, '请填写固定值'],
])('after the search, %o says %s', (lacks, says) => {
  // No switch is on here, so these demands hold whatever the firm has set.
  expect(requirements({}).afterSearch({ ...complete, ...lacks })?.say).toBe(says)
})
