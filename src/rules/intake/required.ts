import type { SysSwitchs } from '@/records/AccountService'
import { isLawsuit } from '../kinds'

interface Chosen {
  val: string
}
interface Row {
  role: string
  party: Chosen & { text: string }
}
export type Side = 'clients' | 'opposites'
/** As much of a new case as has to be there. */
export interface Required {
  caseAttr: number
  hasOpposite: boolean
  hasStoredOpposites: boolean
  caseType: Chosen
  clients: readonly Row[]
  opposites: readonly Row[]
  interventions: Chosen
  cause: Chosen
  ContractDisputed: string
  caseName: string
  caseCode: string
  department: Chosen
  TackPsn: Chosen
  TakeDoPsn: Chosen
  ConflictCheckPsn: Chosen
  TimeCheckPsn: Chosen
  ContractContractAmount: string
  ContractCode: string
  ContractBeginDate: string
  ContractEndDate: string
  PayType: string
  fileIds: string
  approvers: Chosen
  allotments: readonly { person: Chosen; OpType: string; Value: string }[]
  costRules: readonly { person: Chosen; CostTypeID: string; OpType: string; Value: string }[]
}
type IsOn = (name: keyof SysSwitchs) => boolean
/** What is said, and of lines the place of the one that lacks something and its member. */
interface Gap {
  say: string
  line?: readonly [place: number, member: string]
}
/** What is said when the member is empty, or what its lines lack; and the cases that need it, all unless said. */
type Rule = readonly [
  at: keyof Required,
  says: string | ((r: Required) => Gap | undefined),
  needs?: (r: Required, isOn: IsOn) => boolean,
]

/** A stored case may have some, whatever its type says. */
export const showsOpposites = (r: Required) => r.hasOpposite || r.hasStoredOpposites
/** A stored one may be known by its name alone. */
export const holdsParty = ({ party }: Row) => !!(party.val || party.text)
/** A further row that was left empty adds nothing, and stops nothing. */
export function needsRow(r: Required, side: Side, row: Row): boolean {
  if (side === 'opposites' && !showsOpposites(r)) return false
  return holdsParty(row) || (row === r[side][0] && (side === 'clients' || r.hasOpposite))
}
const isAdvised = ({ caseAttr }: Required, isOn: IsOn) => isOn('ContractRequired') && caseAttr === 1
const isExtended = (_: Required, isOn: IsOn) => isOn('ProjectExtendMoreMembers')

/** In the order in which they are said. */
const BEFORE_SEARCH: readonly Rule[] = [
  ['caseType', '请选择项目类型'],
  ['clients', findPartyGap('clients', '请选择客户的诉讼地位', '请选择客户')],
  ['interventions', '请先选择代理审级', isLawsuit],
  ['cause', '请选择案由', isLawsuit],
  ['opposites', findPartyGap('opposites', '请选择相对方的诉讼地位', '请选择对方')],
  [
    'ContractDisputed',
    '请填写标的额',
    ({ caseAttr }, isOn) => isOn('ResLitigiosaRequired') && [3, 4, 5].includes(caseAttr),
  ],
  ['caseName', '请填写项目名称'],
  ['caseCode', '请填写案号'],
  ['department', '请选择部门'],
  ['TackPsn', '请选择承接律师'],
  ['TakeDoPsn', '请选择承办律师'],
  ['ConflictCheckPsn', '请选择利冲审核人', isExtended],
  ['TimeCheckPsn', '请选择工时审查人', isExtended],
  ['ContractContractAmount', '请填写合同金额'],
  ['ContractCode', '请填写合同号', (_, isOn) => isOn('ContractRequired')],
  ['ContractBeginDate', '请选择起始日期', isAdvised],
  ['ContractEndDate', '请选择终止日期', isAdvised],
  ['PayType', '请选择付款方式', (_, isOn) => isOn('ContractRequired') && isOn('PayTypeRequired')],
  ['fileIds', '请上传电子版合同!', (_, isOn) => isOn('ContractFileRequired')],
]
const AFTER_SEARCH: readonly Rule[] = [
  ['approvers', '请选择审核人'],
  ['allotments', ({ allotments }) => firstOf(allotments, findAllotmentGap)],
  ['costRules', ({ costRules }) => firstOf(costRules, findCostGap)],
]

type LineGap<Line> = readonly [member: keyof Line & string, say: string] | undefined

function findPartyGap(side: Side, noRole: string, noParty: string) {
  return (r: Required) =>
    firstOf(r[side], (row) => {
      if (!needsRow(r, side, row)) return
      if (!row.role) return ['role', noRole]
      if (!holdsParty(row)) return ['party', noParty]
    })
}
function findAllotmentGap(line: Required['allotments'][number]): LineGap<typeof line> {
  if (!line.person.val) return ['person', '请选择分配人员']
  if (!line.OpType) return ['OpType', '请选择分配类型']
  if (!line.Value) return ['Value', line.OpType === '1' ? '请选择分配金额' : '请选择分配比例']
}
function findCostGap(line: Required['costRules'][number]): LineGap<typeof line> {
  if (!line.person.val) return ['person', '请选择支出人']
  if (!line.CostTypeID) return ['CostTypeID', '请选择费用类型']
  if (!line.OpType) return ['OpType', '请选择计算方式']
  if (!line.Value) return ['Value', line.OpType === '1' ? '请填写固定值' : '请填写比例']
}
export function firstOf<Line>(lines: readonly Line[], find: (line: Line) => LineGap<Line>): Gap | undefined {
  for (const [place, line] of lines.entries()) {
    const gap = find(line)
    if (gap) return { say: gap[1], line: [place, gap[0]] }
  }
}

/** What a new case must have by the firm's switches. Its conflicts are searched once all else is there that it says of itself. */
export function requirements(switches: SysSwitchs) {
  const isOn: IsOn = (name) => switches[name] === '1'
  const isNeeded = ([, , needs]: Rule, r: Required) => !needs || needs(r, isOn)
  const findGap =
    (rules: readonly Rule[]) =>
    (r: Required): (Gap & { at: keyof Required; isMissing: true }) | undefined => {
      for (const rule of rules) {
        const [at, says] = rule
        const gap = isNeeded(rule, r) && (typeof says === 'function' ? says(r) : isEmpty(r[at]) && { say: says })
        if (gap) return { at, isMissing: true, ...gap }
      }
    }
  return {
    isOn,
    beforeSearch: findGap(BEFORE_SEARCH),
    afterSearch: findGap(AFTER_SEARCH),
    /** For the field that fills the member: its star, and its line in red. */
    needs: (member: string) => (r: Required) =>
      [...BEFORE_SEARCH, ...AFTER_SEARCH].some((rule) => rule[0] === member && isNeeded(rule, r)),
  }
}
export type Requirements = ReturnType<typeof requirements>

const isEmpty = (value: Required[keyof Required]) =>
  typeof value === 'string' ? !value.trim() : typeof value === 'object' && 'val' in value && !value.val
