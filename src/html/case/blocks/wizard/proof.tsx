/*
 * Lays out the whole record of the wizard as a sheet for reading, then shows the first approvers
 * as a fixed field. The sheet is a table of parts, whose lines pair a label with a function that
 * reads the record, so what is drawn comes from the same values that are sent afterwards. Small
 * helpers turn stored codes, amounts and picked people into text. The step has no check of its
 * own, since it asks for nothing new.
 */
import { firstApprovers } from '@/blocks/people/approvers'
import { drawParts, type Part } from '@/layouts/sheet'
import { isLawsuit } from '@/rules/kinds'
import { showPicked } from '@/widgets/pickField'
import { countRows } from './finds'
import { nameType, type Steps } from './record'
import type { Step } from './step'

/**
 * An empty amount stays empty instead of showing a bare unit; "500" becomes "500元".
 */
const yuan = (amount: string) => amount && `${amount}元`
/**
 * The flags are kept as strings, and object keys are strings too, so "0" and "1" both match. An
 * unanswered '' finds no key and gives undefined.
 */
const yesNo = (flag: string) => ({ 0: '否', 1: '是' })[flag]
/**
 * Takes the role first and gives back the reader that a line needs, so the team lines below differ
 * only in the role they name.
 */
const people = (role: 'AdvPsn' | 'TackPsn' | 'CoTakePsn' | 'TakeDoPsn' | 'CoTakeDoPsn') => (r: Steps) =>
  showPicked(r[role], 'public/psn_sel_w')

/**
 * The order here is the order on the page. Client details are read with optional chaining because
 * clientData starts as undefined, and the lawsuit part is bound to the same test that decides
 * whether lawsuit data is sent.
 */
const parts: readonly Part<Steps>[] = [
  {
    title: '合同信息',
    lines: [
      ['合同号：', (r) => r.ContractCode],
      ['补充编号：', (r) => r.ContractSubCode],
      ['合同金额：', (r) => yuan(r.ContractContractAmount)],
      ['起始时间：', (r) => r.ContractBeginDate],
      ['结束时间：', (r) => r.ContractEndDate],
      ['预计风险代理金额：', (r) => yuan(r.ContractPreContingentFee)],
      ['争议标的金额：', (r) => yuan(r.ContractDisputed)],
      ['付费方式：', (r) => ({ 1: '阶段性收费', 2: '一次性收费' })[r.PayType]],
      ['收费信息：', (r) => r.ContractChargeInfo],
    ],
  },
  {
    title: '客户信息',
    lines: [
      ['客户名称：', (r) => r.client.text],
      ['联系电话：', (r) => r.clientData?.ClientTelephone],
      ['法人代表：', (r) => r.clientData?.ClientLegal],
      ['客户状态：', (r) => r.clientData?.ClientStateName],
      [
        '客户联系人：',
        (r) => r.clientData?.ClientLinkList?.map(({ ClientLinkName }) => ClientLinkName).join('、'),
        { empty: '暂无联系人' },
      ],
    ],
  },
  {
    title: '项目信息',
    lines: [
      ['项目名称：', (r) => r.CaseName],
      ['案号：', (r) => r.CaseCode],
      ['项目类型：', nameType],
      ['是否涉外：', (r) => yesNo(r.CaseIfForeign)],
      ['是否法援：', (r) => yesNo(r.CaseIfFree)],
      ['项目来源：', (r) => r.CaseFrom],
      ['项目等级：', (r) => r.CaseLevel],
      ['委托事项：', (r) => r.CaseMatter],
      ['项目简介：', (r) => r.CaseIntroduction],
    ],
  },
  {
    title: '诉讼信息',
    shown: isLawsuit,
    lines: [
      ['当事人', (r) => r.searched.map(({ InvolveType, InvolveName }) => `${InvolveType}：${InvolveName}`).join('\n')],
      ['法院/仲裁委员会：', (r) => r.courts.text],
      ['案号(法院/仲裁委员会)：', (r) => r.SuCaseInfoReceiveCode],
      ['法官/仲裁员：', (r) => r.SuCaseInfoReceiver],
      ['案由：', (r) => r.cause.text],
      ['补充案由：', (r) => r.CauseInfoMore],
      ['案情简介：', (r) => r.SuCaseInfoIntroduction],
    ],
  },
  {
    title: '项目团队',
    lines: [
      ['首席顾问：', people('AdvPsn')],
      ['承接律师：', people('TackPsn')],
      ['协接律师：', people('CoTakePsn')],
      ['承办律师：', people('TakeDoPsn')],
      ['协办律师：', people('CoTakeDoPsn')],
      ['冲突检索：', tellConflicts],
    ],
  },
]

/** All that was filled in, to be read once more before it is sent. */
export const proofStep: Step = {
  title: '第五步:信息确认',
  // The sheet is drawn by the field itself, from the record as it is at that moment, so changes
  // made after going back appear here.
  fields: () => [
    { label: '', own: (r) => drawParts(parts, r), wide: true },
    { ...firstApprovers('审核人：', 'CaseApplyFlow'), required: false, fixed: true },
  ],
}

/**
 * Before any search found is undefined, and so is the result. After one, 2 client rows and no case
 * rows read "客户库2个结果、案件库0个结果": a search without hits is still told.
 */
function tellConflicts({ found }: Steps) {
  return found && `客户库${countRows(found.ClientList)}个结果、案件库${countRows(found.CaseList)}个结果`
}
