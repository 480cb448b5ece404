/*
 * Describes the sheet that shows a request to close a case: where its data comes from, what feeds
 * its approval flow and which parts stand on it. The load step yields one LoadedClosing record,
 * and the callbacks for flow, titles, lines and rows draw on it. The switches and isView are fixed
 * when the sheet is built and are handed to the line builders that need them. Besides load and the
 * flow's steps, the archive list sends a request of its own through listArchive.
 */
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Line, Sheet } from '@/layouts/sheet'
import type { SysSwitchs } from '@/records/AccountService'
import { toDecimal, yesElseNo, yuan } from '@/rules/cases'
import { DateFormat } from '@/rules/dates'
import { isLawsuit } from '@/rules/kinds'
import { joinPeople } from '@/rules/texts'
import { isCode, spell, toNumber, toText, withUnit } from '@/rules/values'
import { FileList } from '@/widgets/fileList'
import { loadCaseSteps } from './flow'
import { type LoadedClosing, loadClosing } from './records'

/** A request to close a case. Who only reads it finds two headings worded otherwise, and one line more. */
export const closingSheet = (gId: number, switches: SysSwitchs, isView: boolean): Sheet<LoadedClosing> => ({
  // The callbacks below take what this resolves to, so whatever a line is to show has to be in
  // LoadedClosing first.
  load: () => loadClosing(gId),
  flow: {
    first: '结案申请',
    last: '结案通过',
    // Which steps there are depends on the FlowType of the loaded record, so they can't be asked
    // for before load is done. A missing FlowType is sent as an empty string.
    steps: ({ GuiDangData }) => loadCaseSteps(GuiDangData.FlowType),
    task: ({ GuiDangData }) => GuiDangData,
    by: ({ GuiDangData }) => ({ id: GuiDangData.PersonID, name: GuiDangData.PersonName }),
    history: ({ AppList }) => AppList,
  },
  parts: [
    {
      title: '立项信息',
      lines: [
        ['部门：', ({ CaseData }) => CaseData.CaseDepartmentName],
        ['申请人：', ({ CaseData }) => CaseData.AddPersonName],
      ],
    },
    { title: '项目信息', lines: projectLines(switches) },
    { title: '合同信息', lines: contractLines },
    { title: '诉讼信息', lines: (d) => lawsuitLines(d, isView), shown: ({ CaseData }) => isLawsuit(CaseData) },
    { title: '项目团队', lines: teamLines },
    {
      title: '分配信息',
      tables: [
        {
          heads: ['律师', '金额(元)', '比例'],
          amounts: [1, 2],
          // A share is either a sum or a percentage, and the column that doesn't apply stays
          // blank. OpType 1 with Money 5000 fills the second column with 5000; another OpType with
          // Percent 30 leaves that blank and puts 30 with its % in the third.
          rows: ({ AllocationList = [] }) =>
            AllocationList.map(({ PersonName, OpType, Money, Percent }) =>
              isCode(OpType, 1) ? [PersonName, Money, ''] : [PersonName, '', withUnit(Percent, '%')],
            ),
        },
      ],
    },
    { title: '归档信息', lines: archiveLines(switches) },
    {
      // A function, because the contract amount in the heading is known only after loading.
      title: ({ CaseData }) => `项目收款(合同额：${yuan(CaseData.ContractAmount)})`,
      tables: [{ heads: ['支付客户', '支付方式', '到帐金额', '到帐日期'], amounts: [2], rows: listFees }],
    },
    { title: '结案报告文档', files: () => ({ relTable: 'FinalReport', relID: `${gId}` }) },
    {
      title: isView ? '合同原件' : '本次业务相关附件',
      // These files hang on the case, so they are found by CaseID, whereas the closing report
      // above is found by gId, the id of the request.
      files: ({ CaseData }) => ({ relTable: 'Case', relID: toText(CaseData.CaseID) }),
    },
    {
      title: isView ? '其它归档文档' : '归档文档',
      // Drawn by hand because this list is fetched by listArchive, which FileList gets as its by.
      own: ({ CaseData }) => (
        <FileList of={{ relTable: 'CaseGuiDang', relID: toText(CaseData.CaseID) }} by={listArchive} />
      ),
    },
  ],
})

/** Where a line ends in `|| ''`, a stored 0 is no value. */
type Lines = readonly Line<LoadedClosing>[]

/**
 * Both switches are compared with the text '1', so any other value, a missing one or the number 1
 * included, fails the condition of its line.
 */
const projectLines = ({ VelmoraFlag, TarselFlag }: SysSwitchs): Lines => [
  ['项目名称：', ({ CaseData }) => CaseData.CaseName, { key: true }],
  ['案号：', ({ CaseData }) => CaseData.CaseCode],
  ['申请日期：', ({ CaseData }) => DateFormat.format(CaseData.CaseDate)],
  ['项目类型：', ({ CaseData }) => CaseData.CaseTypeAllName],
  ['是否涉外：', ({ CaseData }) => yesElseNo(CaseData.IsForeign)],
  ['涉及军工：', ({ CaseData }) => yesElseNo(CaseData.isMilitary), { shown: () => VelmoraFlag === '1' }],
  ['是否法援：', ({ CaseData }) => yesElseNo(CaseData.CaseIfFree)],
  ['项目来源：', ({ CaseData }) => CaseData.CaseFrom || ''],
  ['项目等级：', ({ CaseData }) => CaseData.CaseLevel || ''],
  ['委托事项：', ({ CaseData }) => CaseData.CaseMatter || ''],
  ['项目简介：', ({ CaseData }) => CaseData.CaseIntro || ''],
  ['项目行业类型：', ({ CaseData }) => CaseData.ProjectIndustryTypeName, { shown: () => TarselFlag === '1' }],
]

/**
 * Amounts are taken from fmtData, which may be absent; yuan then gets undefined and has to cope
 * with it. The other lines read CaseData.
 */
const contractLines: Lines = [
  ['合同号：', ({ CaseData }) => CaseData.ContractCode],
  ['补充编号：', ({ CaseData }) => CaseData.ContractSubCode || ''],
  ['合同金额：', ({ fmtData }) => yuan(fmtData?.ContractAmount), { key: true, named: 'ContractMoney' }],
  ['差旅费：', ({ fmtData }) => yuan(fmtData?.TravelFee)],
  ['起始时间：', ({ CaseData }) => CaseData.ContractBeginDateStr],
  ['结束时间：', ({ CaseData }) => CaseData.ContractEndDateStr],
  ['预计风险代理金额：', ({ fmtData }) => yuan(fmtData?.ContractPreContingentFee)],
  ['争议标的金额：', ({ fmtData }) => yuan(fmtData?.ContractDisputed)],
  ['付费方式：', ({ CaseData }) => CaseData.PayTypeName],
  ['收费信息：', ({ CaseData }) => CaseData.ContractChargeInfo || ''],
]

/**
 * The parties lead, one line each in the order of the list, and the fixed lines follow. A party's
 * value is already at hand when its line is built, so its callback ignores the record that it is
 * passed. This needs the loaded record, which is why the part gives lines as a function.
 */
const lawsuitLines = ({ InvolveList = [] }: LoadedClosing, isView: boolean): Lines => [
  ...InvolveList.map(({ InvolveType, InvolveName }): Lines[number] => [spell`${InvolveType}：`, () => InvolveName]),
  ['法院/仲裁委员会：', ({ SuCaseInfo }) => SuCaseInfo?.SuCaseInfoReceiveOrganization || ''],
  ['案号(法院/仲裁委员会)：', ({ SuCaseInfo }) => SuCaseInfo?.SuCaseInfoReceiveCode || ''],
  ['受理人：', ({ SuCaseInfo }) => SuCaseInfo?.SuCaseInfoReceiver || ''],
  ['受理案号：', ({ SuCaseInfo }) => SuCaseInfo?.SuCaseInfoReceiveCode || '', { shown: () => isView }],
  ['案由：', ({ SuCaseInfo }) => SuCaseInfo?.CauseOfTypeName || ''],
  ['补充案由：', ({ SuCaseInfo }) => SuCaseInfo?.CauseInfoMore || ''],
  ['案情简介：', ({ SuCaseInfo }) => SuCaseInfo?.SuCaseInfoIntroduction || ''],
]

/**
 * One condition shared by four lines of the team. It has to stand above teamLines, which spreads
 * it while the module loads; a const read before its declaration throws.
 */
const more = { shown: ({ projectExtendMoreMembers }: LoadedClosing) => isCode(projectExtendMoreMembers, 1) }
/**
 * For the roles that go through joinPeople, ids and names come in two separate fields. Each line
 * must pass the two fields of the same role, ids first.
 */
const teamLines: Lines = [
  ['首席顾问：', ({ CaseData }) => CaseData.AdvPsnName],
  ['承接律师：', ({ CaseData }) => CaseData.TackPsnName, { named: 'ChengJiePsn' }],
  ['协接律师：', ({ CaseData: d }) => joinPeople(d.CoTakePsnID, d.CoTakePsnName), { named: 'XieJiePsn' }],
  ['承办律师：', ({ CaseData: d }) => joinPeople(d.TakeDoPsnID, d.TakeDoPsnName), { named: 'ChengBanPsn' }],
  ['协办律师：', ({ CaseData: d }) => joinPeople(d.CoTakeDoPsnID, d.CoTakeDoPsnName), { named: 'XieBanPsn' }],
  [
    '业务主任：',
    ({ CaseData: d }) => joinPeople(d.DirectorPsnIDs, d.DirectorPsnNames),
    { ...more, named: 'ProjectDirector' },
  ],
  [
    '协办合伙人：',
    ({ CaseData: d }) => joinPeople(d.CoTakeDoPartnerPsnIDs, d.CoTakeDoPartnerPsnNames),
    { ...more, named: 'XieBanPartner' },
  ],
  [
    '分管合伙人：',
    ({ CaseData: d }) => joinPeople(d.FenGuanPartnerPsnIDs, d.FenGuanPartnerPsnNames),
    { ...more, named: 'FenGuanPartner' },
  ],
  [
    '利冲审核人：',
    ({ CaseData: d }) => joinPeople(d.ConflictCheckPsnIDs, d.ConflictCheckPsnNames),
    { ...more, named: 'ConflictCheckPsn' },
  ],
]

/**
 * Built per sheet, unlike contractLines and teamLines, because two of the lines depend on a
 * switch.
 */
const archiveLines = ({ VelmoraFlag }: SysSwitchs): Lines => {
  // Shared by the two archive codes, so that they appear or stay away together.
  const own = { shown: () => VelmoraFlag === '1' }
  return [
    ['结案原因：', ({ GuiDangData }) => GuiDangData.GuiDanReason || ''],
    ['结案时间：', ({ GuiDangData }) => DateFormat.format(GuiDangData.GuiDanStopDate)],
    ['归档编号：', ({ GuiDangData }) => GuiDangData.GuiDanCode || ''],
    ['所内归档编号：', ({ GuiDangData }) => GuiDangData.CorpGuidangCode || '', own],
    ['Marrick归档编号：', ({ GuiDangData }) => GuiDangData.MarrickGuidangCode || '', own],
    ['档案盒号:', ({ GuiDangData }) => GuiDangData.BoxNumber],
    ['结案报告：', ({ GuiDangData }) => GuiDangData.Summary || ''],
  ]
}

/** What was received, its sum, and why more is still open. */
function listFees({ CaseFeeList: fees = [], GuiDangData }: LoadedClosing) {
  // Each amount goes through toNumber before it is added, because a text would be joined on
  // instead: 0 + '50' gives '050'.
  const sum = fees.reduce((total, { InFeeMoney }) => total + toNumber(InFeeMoney), 0)
  // Fees of 100 and 50 give four rows: the two fees, a total of 150 and the remark. Without fees
  // the total is left out but the remark stays, so the table has at least one row. Number around
  // toDecimal makes the total a number again, which drops any trailing zeros.
  return [
    ...fees.map((fee) => [fee.ClientName, fee.FeePayTypeName, fee.InFeeMoney, DateFormat.format(fee.InFeeGetDate)]),
    ...(fees.length ? [['', '合计：', Number(toDecimal(sum)), '']] : []),
    ['备注：', GuiDangData.noPayReason],
  ]
}

/**
 * The id was turned into text for FileList, and the request takes a number, hence the conversion
 * back.
 */
const listArchive = ({ relID }: { relID: number | string }) =>
  mySubmit({
    url: GetActionUrl('GetGuiDangFile', 'CaseService'),
    data: { caseId: Number(relID) },
    type: 'QueryData',
    showLoading: false,
  })
