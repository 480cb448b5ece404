/*
 * Lays out a registered case for reading, as titled parts whose lines pair a label with a function
 * that takes the value from the loaded record. caseParts puts the parts in order and holds back
 * trials and executions unless the case is a lawsuit. Parts whose number of lines depends on the
 * data are built by functions that get the record first; the others are fixed tables. Values come
 * formatted by the shared rules, so the tables hold no formatting of their own beyond a unit.
 */
import { type Line, type Part, repeat } from '@/layouts/sheet'
import type { SysSwitchs } from '@/records/AccountService'
import type { Administer, Judgement } from '@/records/caseInfo'
import { partyLines, toDecimal, yesElseNo, yesOrNo, yuan } from '@/rules/cases'
import { DateFormat, toMinute } from '@/rules/dates'
import { isLawsuit } from '@/rules/kinds'
import { isCode } from '@/rules/values'
import { FileList } from '@/widgets/fileList'
import { allotmentPart } from './allotment'
import type { LoadedCase } from './records'

/** A case as it was registered, the same for whoever reads it and whoever approves it. */
export const caseParts = (switches: SysSwitchs): readonly Part<LoadedCase>[] => [
  { title: '项目信息', lines: (each) => projectLines(each, switches) },
  { title: '项目团队', lines: teamLines },
  allotmentPart,
  { shown: (d) => isLawsuit(d.CaseData), own: repeat(({ JudgementList }) => JudgementList, trialPart) },
  { shown: (d) => isLawsuit(d.CaseData), own: repeat(({ AdministerList }) => AdministerList, executionPart) },
]

/**
 * Not among caseParts, so a page that wants the contract has to add it itself. The amounts are
 * read from `fmtData`, which may be absent; yuan then gets undefined.
 */
export const contractPart: Part<LoadedCase> = {
  title: '合同信息',
  lines: [
    ['合同号', ({ CaseData }) => CaseData.ContractCode],
    ['起始时间', ({ CaseData }) => CaseData.ContractBeginDateStr],
    ['结束时间', ({ CaseData }) => CaseData.ContractEndDateStr],
    ['付费方式', ({ CaseData }) => CaseData.PayTypeName],
    ['付费方式明细', ({ CaseData }) => CaseData.ContractChargeInfo],
    ['合同金额', ({ fmtData }) => yuan(fmtData?.ContractAmount), { key: true }],
    ['差旅费', ({ fmtData }) => yuan(fmtData?.TravelFee)],
  ],
}

/**
 * Built for each case, since `InvolveList` decides how many party lines stand between 补充案由 and
 * 项目名称. Those lines carry their text in a closure and ignore the record they are given; the others
 * read it when drawn.
 */
function projectLines({ InvolveList }: LoadedCase, switches: SysSwitchs): readonly Line<LoadedCase>[] {
  // Shared by the four lines that come from `SuCaseInfo` and mean something for lawsuits alone.
  // The test gets the record when the line is drawn.
  const lawsuit = { shown: (d: LoadedCase) => isLawsuit(d.CaseData) }
  // `as const` keeps the type at the literal true. Two lines further down spread it to add a
  // switch of their own to the same mark.
  const more = { more: true } as const
  return [
    ['项目类型', ({ CaseData }) => CaseData.CaseTypeAllName],
    ['代理审级', ({ SuCaseInfo }) => SuCaseInfo?.AgentStage, lawsuit],
    ['当前审理阶段', ({ SuCaseInfo }) => SuCaseInfo?.CurrentStageName, lawsuit],
    ['案由', ({ SuCaseInfo }) => SuCaseInfo?.CauseOfTypeName, lawsuit],
    ['补充案由', ({ SuCaseInfo }) => SuCaseInfo?.CauseInfoMore, lawsuit],
    ...partyLines(InvolveList).map(([label, party]): Line<LoadedCase> => [label, () => party]),
    ['项目名称', ({ CaseData }) => CaseData.CaseName, { key: true }],
    ['律所案号', ({ CaseData }) => CaseData.CaseCode],
    ['标的额', ({ fmtData }) => yuan(fmtData?.ContractDisputed), { key: true }],
    ['项目信息备注', ({ CaseData }) => CaseData.CaseIntro],
    ['项目等级', ({ CaseData }) => CaseData.CaseLevel, more],
    ['是否涉外', ({ CaseData }) => yesElseNo(CaseData.IsForeign), more],
    [
      '涉及军工',
      ({ CaseData }) => yesElseNo(CaseData.isMilitary),
      { ...more, shown: () => switches.VelmoraFlag === '1' },
    ],
    ['法律援助', ({ CaseData }) => CaseData.CaseIfFree, more],
    ['委托事项', ({ CaseData }) => CaseData.CaseMatter, more],
    ['部门', ({ CaseData }) => CaseData.DepartmentName, more],
    ['申请人', ({ CaseData }) => CaseData.AddPersonName, more],
    ['项目来源', ({ CaseData }) => CaseData.CaseFrom, more],
    ['申请日期', ({ CaseData }) => DateFormat.format(CaseData.CaseDate), more],
    [
      '项目行业类型',
      ({ CaseData }) => CaseData.ProjectIndustryTypeName,
      { ...more, shown: () => switches.TarselFlag === '1' },
    ],
  ]
}

/**
 * Guards the four further roles in teamLines, which thus appear or vanish together. It goes by the
 * flag in the loaded case, not by the switches passed to caseParts.
 */
const hasMoreRoles = ({ projectExtendMoreMembers }: LoadedCase) => isCode(projectExtendMoreMembers, 1)
/**
 * A fixed table, as each role is one line whatever the case holds: roles with several people
 * arrive as one text of names. The order here is its own and differs from that of the form, where
 * 承办律师 comes before 协接律师.
 */
const teamLines: readonly Line<LoadedCase>[] = [
  ['承接律师', ({ CaseData }) => CaseData.TackPsnName],
  ['协接律师', ({ CaseData }) => CaseData.CoTakePsnName],
  ['承办律师', ({ CaseData }) => CaseData.TakeDoPsnName],
  ['协办律师', ({ CaseData }) => CaseData.CoTakeDoPsnName],
  ['业务主任', ({ CaseData }) => CaseData.DirectorPsnNames, { shown: hasMoreRoles, named: 'ProjectDirector' }],
  ['协办合伙人', ({ CaseData }) => CaseData.CoTakeDoPartnerPsnNames, { shown: hasMoreRoles, named: 'XieBanPartner' }],
  ['分管合伙人', ({ CaseData }) => CaseData.FenGuanPartnerPsnNames, { shown: hasMoreRoles, named: 'FenGuanPartner' }],
  ['利冲审核人', ({ CaseData }) => CaseData.ConflictCheckPsnNames, { shown: hasMoreRoles, named: 'ConflictCheckPsn' }],
  ['工时审批人', ({ CaseData }) => CaseData.TimeCheckPsnName, { more: true }],
  ['项目共享人', ({ CaseData }) => CaseData.SharePsnName, { more: true }],
]

/**
 * Needs nothing of the trial to build the part, since each line is handed the trial when drawn. 电话
 * occurs twice, first for the judge and then for the clerk, and only its place after 法官 or 书记
 * tells them apart, so keep these pairs together. The files are found by `JudgmentID`.
 */
const trialPart = (): Part<Judgement> => ({
  title: '审判程序',
  lines: [
    ['当前审理阶段', (trial) => trial.CurrentStageName],
    ['法院受理时间', (trial) => DateFormat.format(trial.ApplicationDate)],
    ['开庭日期', (trial) => toMinute(trial.OpenCourtDate)],
    ['诉讼律师1', (trial) => trial.JudgeLawyerFirstName],
    ['诉讼律师2', (trial) => trial.JudgeLawyerSecondName],
    ['诉讼助理', (trial) => trial.JudgeLawyerZhuLiName],
    ['文书助理', (trial) => trial.JudgeLawyerZhuLiFileName],
    ['开庭地点', (trial) => trial.JudgmentCourt],
    ['案号', (trial) => trial.JudgmentCourtCode],
    ['法官', (trial) => trial.JudgmentJudgeName],
    ['电话', (trial) => trial.JudgmentJudgePhone],
    ['书记', (trial) => trial.JudgmentAccName],
    ['电话', (trial) => trial.JudgmentAccPhone],
    ['判决结果', (trial) => trial.JudgmentResultName],
    ['公告送达', (trial) => yesOrNo(trial.JudgmentSended)],
    ['判决签发日期', (trial) => DateFormat.format(trial.JudgmentSendDate)],
    ['判决签收日期', (trial) => DateFormat.format(trial.JudgmentGetDate)],
    ['裁判生效日期', (trial) => DateFormat.format(trial.JudgmentActDate)],
    ['裁决内容', (trial) => trial.JudgmentResultContent],
    ['跟进情况', (trial) => trial.JudgmentRemark],
    ['裁决书', ({ JudgmentID }) => <FileList of={{ relTable: 'CaseJudgement', relID: JudgmentID }} />],
  ],
})

/**
 * Takes the execution itself, because each repayment adds two lines, an amount and its date: three
 * repayments put six lines between 已回收总额 and 恢复强制执行时间. These lines close over their own repayment,
 * while the rest read the execution passed in. The default stands in for a list that is undefined,
 * so the part then simply has no such lines.
 */
const executionPart = ({ PayBackList = [] }: Administer): Part<Administer> => ({
  title: '执行信息',
  lines: [
    ['执行案号', (execution) => execution.administerCode],
    ['执行受理时间', (execution) => DateFormat.format(execution.administerAcceptDate)],
    ['法官', (execution) => execution.administerJudgeName],
    ['电话', (execution) => execution.administerJudgePhone],
    ['执行律师1', (execution) => execution.administerLawyerFirstPsnName],
    ['执行律师2', (execution) => execution.administerLawyerSecondPsnName],
    ['执行助理', (execution) => execution.administerAssistantName],
    ['失信名单', (execution) => yesOrNo(execution.administerPromiseFlag)],
    ['限制高消费', (execution) => yesOrNo(execution.administerHighConsumptionFlag)],
    ['限制出入境', (execution) => yesOrNo(execution.administerInOutFlag)],
    ['是否有财产', (execution) => yesOrNo(execution.administerHaveMoneyFlag)],
    ['全部回款', (execution) => yesOrNo(execution.administerPayBackFlag)],
    ['已回收总额', (execution) => yuan(execution.PayBackAmount), { key: true }],
    ...PayBackList.flatMap(({ PayBackMoney, PayBackDate }): Line<Administer>[] => [
      ['已回收金额', () => `${toDecimal(PayBackMoney)}元`],
      ['收回时间', () => DateFormat.format(PayBackDate)],
    ]),
    ['恢复强制执行时间', (execution) => DateFormat.format(execution.administerRenewDatetime)],
    ['执恢案号', (execution) => execution.administerRenewCode],
    ['第二次终本时间', (execution) => DateFormat.format(execution.administerSecondTimeEndDatetime)],
    ['执行跟进其它情况', (execution) => execution.administerRemark],
  ],
})
