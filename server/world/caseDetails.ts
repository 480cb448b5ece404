/*
 * Puts together the full description of a case from two sources: the case itself, read afresh at
 * each call, and the details it was registered with, which are kept by case id. Sample details are
 * made at the first look and stay from then on, so what is written into the stored entry shows in
 * later descriptions. Where both sources have a field of `CaseData`, the stored one wins.
 */
import type { CaseAllocationLine } from '@/records/CaseDistributeService'
import type { Allocation, CaseData, CaseInfoModel } from '@/records/caseInfo'
import { turnMonth } from '@/rules/days'
import { describeTask } from './approvals'
import type { Case } from './cases'
import { caseTypes, causes, courts, stages } from './codes'
import { nameDepartment } from './departments'
import type { Firm } from './firm'
import { namesOf } from './people'
import { at, day } from './pick'
import { table } from './tables'

/** A case with the shares of its fees, which distributions and its closing ask for as figures. */
interface DescribedCase extends CaseInfoModel {
  /**
   * A line counts by `Percent` or by `Money`, and the other is 0: the samples give the lead 70
   * percent and the second lawyer a fixed 3,000.
   */
  AllocationList?: readonly (Allocation & CaseAllocationLine)[]
  distributionNotes?: string
}
/** What a case was registered with, beside what lists show of it. */
export interface CaseDetails extends Omit<DescribedCase, 'CaseData' | 'AppList' | 'projectExtendMoreMembers'> {
  /**
   * Partial, because whatever is not stored is filled in from the case when it is described.
   */
  CaseData: Partial<CaseData>
}
/** By the ids of the cases. Sample cases get theirs when somebody first looks. */
export const caseDetails = table<Map<number, CaseDetails>>(() => new Map())

/**
 * Only the outer object and `CaseData` are new at each call. The lists inside are the stored ones,
 * and `AppList` is the history of the opening task itself, so a caller that changes them changes
 * the firm's data.
 */
export function describeCase(firm: Firm, each: Case): DescribedCase {
  const all = caseDetails(firm)
  if (!all.has(each.CaseID)) all.set(each.CaseID, makeDetails(firm, each))
  // `CaseData` is taken out so that it can be spread last over the derived fields; spreading the
  // details whole would leave the derived ones on top.
  const { CaseData, ...details } = all.get(each.CaseID)!
  // The state goes out under another name, since `TaskState` alone would not say that it belongs
  // to the opening. A case without an opening is described too.
  const { TaskState: CaseTaskState, ...flow } = describeTask(firm, each.opening)
  // Types count from 1 and the array from 0: type 3 is `caseTypes[2]`.
  const { TypeName, types } = caseTypes[each.type - 1]
  // Looked up only among the kinds of the case's own type. If the stored kind is missing or
  // belongs elsewhere, the full type name is just that of the main type.
  const small = types.find(({ ID }) => ID === CaseData.CaseLittleType)
  return {
    ...details,
    CaseData: {
      ...flow,
      CaseTaskState,
      CaseID: each.CaseID,
      CaseName: each.CaseName,
      CaseCode: each.CaseCode,
      CaseDate: each.CaseAddDate,
      CaseBiggerType: each.type,
      CaseLittleType: each.type,
      CaseTypeAllName: small ? `${TypeName} / ${small.TypeName}` : TypeName,
      CaseIfFree: CaseData.CaseIfFreeID ? '是' : '否',
      DepartmentName: nameDepartment(each.DepartmentID),
      AddPersonID: each.members[0].PersonID,
      AddPersonName: namesOf(firm, [each.members[0].PersonID]),
      ContractCode: each.ContractCode,
      ...CaseData,
    },
    AppList: each.opening?.history ?? [],
    projectExtendMoreMembers: firm.switches.ProjectExtendMoreMembers === '1' ? 1 : 0,
  }
}

/** The words for our side and the other one, by the type of the case. */
const sides = [['我方'], ['我方'], ['原告', '被告'], ['被告人'], ['原告', '被告'], ['申请人', '被申请人']]
const notes = ['', '对方已提管辖权异议，裁定前暂不交换证据。', '客户希望先行调解，调解不成再申请开庭。']

/**
 * The state of the opening is read here once: a case of type 3 gets its enforcement record only if
 * the opening has passed by the first look, and passing it later adds none. The two repayments,
 * 50,000 and 1,234.5, make up the 51,234.5 stated with them.
 */
function makeDetails(
  firm: Firm,
  { CaseID: i, type, client, opposite, members, opening, CaseAddDate }: Case,
): CaseDetails {
  // Relies on the order of the members and needs three of them; a missing one would end up as the
  // text "undefined" among the ids.
  const [lead, second, assistant] = members.map(({ PersonID }) => PersonID)
  const nameOf = (id: number) => namesOf(firm, [id])
  const share = (PersonID: number) => ({ PersonID, PersonName: nameOf(PersonID) })
  // Types 1, 2 and 4 have no word for the other side, so `theirs` is undefined and only the client
  // is listed as involved.
  const [ours, theirs] = sides[type - 1]
  const isLawsuit = type > 2
  // Case ids start at 1, so `i * 5 - 5` is the same index that the name of the case was made with:
  // case 4 uses 15 in both places. Change one and the cause no longer fits the name. Types without
  // stages or causes of their own borrow those of type 3.
  const [stage, court, cause] = [
    at(stages[type] ?? stages[3], 0),
    at(courts, i * 3).text,
    at(causes[type] ?? causes[3], i * 5 - 5),
  ]
  const end = `${turnMonth(CaseAddDate.slice(0, 10), 12)}T00:00:00`
  return {
    CaseData: {
      CaseLittleType: at(caseTypes[type - 1].types, i).ID,
      CaseFrom: at(['老客户', '新拓展', '续约'], i),
      CaseLevel: at(['一般', '重大'], i),
      CaseIntro: isLawsuit ? at(notes, i) : '',
      CaseMatter: isLawsuit ? '一审全权代理' : '出具法律意见书',
      TackPsnID: `${lead}`,
      TackPsnName: nameOf(lead),
      TakeDoPsnID: `${lead},${second}`,
      TakeDoPsnName: namesOf(firm, [lead, second]),
      CoTakeDoPsnID: `${assistant}`,
      CoTakeDoPsnName: nameOf(assistant),
      TimeCheckPsnID: `${lead}`,
      TimeCheckPsnName: nameOf(lead),
      ContractBeginDate: CaseAddDate,
      ContractEndDate: end,
      ContractBeginDateStr: inWords(CaseAddDate),
      ContractEndDateStr: inWords(end),
      PayType: 2,
      PayTypeName: '一次性付费',
      ContractChargeInfo: '签约后十日内付清',
    },
    fmtData: {
      ContractAmount: toMoney(20_000 + i * 4_500),
      ContractDisputed: isLawsuit ? toMoney(386_000 * (1 + ((i * 7) % 100))) : '',
      TravelFee: toMoney((i % 4) * 1_000),
      ContractPreContingentFee: '',
    },
    SuCaseInfo: isLawsuit
      ? {
          SuCaseInfoID: i,
          AgentStage: stage.CommonDataName,
          AgentStageType: `${stage.CommonDataID}`,
          CurrentStageName: stage.CommonDataName,
          CauseOfType: cause.id,
          CauseOfTypeName: cause.text,
          SuCaseInfoReceiveOrganization: court,
        }
      : undefined,
    InvolveList: [
      { InvolveName: client.ClientFullName, InvolveType: ours, ProxyFlag: 1 },
      ...(theirs ? [{ InvolveName: opposite.ClientFullName, InvolveType: theirs, ProxyFlag: 0 }] : []),
    ],
    JudgementList: isLawsuit
      ? [
          {
            JudgmentID: i,
            CurrentStage: stage.CommonDataID,
            CurrentStageName: stage.CommonDataName,
            ApplicationDate: CaseAddDate,
            OpenCourtDate: day(i + 8, '09:30:00'),
            JudgeLawyerFirstID: lead,
            JudgeLawyerFirstName: nameOf(lead),
            JudgmentCourt: court,
          },
        ]
      : [],
    AdministerList:
      type === 3 && opening?.state === 2
        ? [
            {
              administerID: i,
              administerCode: `(${CaseAddDate.slice(0, 4)})执${1000 + i}号`,
              administerAcceptDate: day(-i),
              administerPromiseFlag: 0,
              administerHighConsumptionFlag: 1,
              PayBackAmount: toMoney(51_234.5),
              PayBackList: [
                { PayBackID: i * 2, PayBackMoney: 50_000, PayBackDate: day(-i - 20) },
                { PayBackID: i * 2 + 1, PayBackMoney: 1_234.5, PayBackDate: day(-i) },
              ],
            },
          ]
        : [],
    AllocationList: [
      { ...share(lead), OpType: 2, OpTypeName: '比例', Money: 0, Percent: 70, Value: '70.00%' },
      { ...share(second), OpType: 1, OpTypeName: '固定值', Money: 3_000, Percent: 0, Value: '3,000.00元' },
    ],
    distributionNotes: '首期律师费到账后即可分配，差旅费据实列支。',
    AllocationCostList: [],
  }
}

/**
 * The time is cut off first and leading zeros stay: 2024-03-05T10:12:00 becomes 2024年03月05日.
 */
const inWords = (date: string) => date.slice(0, 10).replace(/(\d+)-(\d+)-(\d+)/, '$1年$2月$3日')
/**
 * Groups thousands and pads to two decimals: 51234.5 becomes 51,234.50. Only the least number of
 * decimals is set, so a third one would still be printed.
 */
export const toMoney = (amount: number) => amount.toLocaleString('en-US', { minimumFractionDigits: 2 })
