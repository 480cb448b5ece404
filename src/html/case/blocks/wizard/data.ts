/*
 * Fourth step of the wizard: registers the contract, the case, its team and the allotments.
 * Entering it proposes the two codes, the fields write into the shared `Steps` record, and check
 * names the first thing that is missing. The gap finders serve twice, for the single line while it
 * is edited and for the whole list in check. Code proposals and the name check run against the
 * server while the user may go on typing, so they look at the record again or only warn.
 */
import { firstApprovers } from '@/blocks/people/approvers'
import { CC } from '@/core/context'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { firstOf } from '@/rules/intake/required'
import { isLawsuit } from '@/rules/kinds'
import { KivAlert } from '@/shell/dialogs'
import { NOTHING, type Picked } from '@/widgets/picked'
import type { Option } from '@/widgets/select'
import { toCode } from '../intake/kind'
import { NO_YES, numbered, SOURCES, worded } from '../intake/options'
import type { Allotment } from '../intake/record'
import { isStaged, nameType, type Payment, type Steps } from './record'
import { type Focus, type Step, stop } from './step'

/**
 * The present year and the four after it, as read when the module loads: in 2030 that is 2030 to
 * 2034.
 */
const YEARS = [0, 1, 2, 3, 4].map((years): Option => {
  const year = `${new Date().getFullYear() + years}`
  return [year, year]
})

/**
 * These names are members of `Steps` and also part of the server's action names, which proposeCode
 * puts together.
 */
const CODES = ['CaseCode', 'ContractCode'] as const

export const dataStep: Step = {
  title: '第四步:信息登记',
  async enter(r) {
    // A code that is blank or still equal to the last proposal was not typed by the user and may
    // be replaced. If X1 was proposed and the user made it X2, X2 stays when the step is entered
    // again.
    const untyped = CODES.filter((code) => !r[code] || r[code] === r.proposed[code])
    await Promise.all(untyped.map((code) => proposeCode(r, code)))
  },
  fields: (r, focus) => [
    {
      label: '合同信息',
      isOpen: true,
      fold: [
        { label: '合同金额：', text: 'ContractContractAmount', as: 'amount', unit: '元', hint: '请输入合同金额' },
        { label: '合同号：', text: 'ContractCode', hint: '请输入合同号' },
        { label: '起始时间：', date: 'ContractBeginDate' },
        { label: '结束时间：', date: 'ContractEndDate' },
        {
          label: '完整填写',
          openLabel: '收起',
          fold: [
            { label: '补充编号：', text: 'ContractSubCode' },
            { label: '付费方式：', choice: 'PayType', of: numbered('阶段性收费 一次性收费') },
            { label: '预计风险代理金额：', text: 'ContractPreContingentFee', as: 'amount', unit: '元' },
            { label: '争议标的金额：', text: 'ContractDisputed', as: 'amount', unit: '元' },
            { label: '收费信息：', text: 'ContractChargeInfo', as: 'long' },
            {
              label: '阶段收费信息',
              isOpen: true,
              shown: isStaged,
              fold: [
                {
                  label: '',
                  lines: 'payments',
                  each: {
                    title: (_, place) => `阶段收费${place + 1}`,
                    fields: [
                      { label: '年份：', choice: 'PayYear', of: YEARS, startsAtFirst: true },
                      { label: '收费：', text: 'PayAmount', as: 'amount', hint: '请输入收费金额' },
                      {
                        label: '收费类型：',
                        choice: 'ChargeType',
                        of: [...numbered('固定收费 风险收费 阶段收费 计时收费 待定'), ['0', '免费']],
                        startsAtFirst: true,
                      },
                      {
                        label: '签约状态：',
                        choice: 'ContractStatus',
                        of: numbered('未签约 已签约 待续约 待收费 待归档', 0),
                        startsAtFirst: true,
                      },
                      { label: '备注：', text: 'PayInfo', hint: '请输入备注' },
                    ],
                    add: '设置阶段',
                    empty: () => ({ PayYear: '', PayAmount: '', PayInfo: '', ChargeType: '', ContractStatus: '' }),
                    // Index 1 is the message; the finder's first element names the member at
                    // fault.
                    unfinished: (payment) => findPaymentGap(payment)?.[1],
                  },
                },
              ],
            },
          ],
        },
      ],
    },
    {
      label: '项目信息',
      isOpen: true,
      fold: [
        { label: '项目名称：', text: 'CaseName', hint: '请输入项目名称', changed: () => checkName(r, focus) },
        { label: '案号：', text: 'CaseCode', link: { text: '刷新', run: () => proposeCode(r, 'CaseCode') } },
        { label: '申请日期：', date: 'CaseAddDate' },
        { label: '简介：', text: 'CaseIntroduction', as: 'long', note: '你还可以输入300个字符' },
        {
          label: '完整填写',
          openLabel: '收起',
          fold: [
            { label: '项目简称：', text: 'CaseShortName' },
            { label: '项目类型：', read: nameType },
            { label: '是否涉外：', choice: 'CaseIfForeign', of: NO_YES },
            { label: '法律援助：', choice: 'CaseIfFree', of: NO_YES },
            { label: '项目来源：', choice: 'CaseFrom', of: SOURCES },
            {
              label: '项目等级：',
              choice: 'CaseLevel',
              of: worded('A1 A2 A3 B+ B++ B1 B2 B3 C1 C2 C3'),
            },
            { label: '委托事项：', text: 'CaseMatter' },
            {
              label: '上传附件',
              files: 'FileIDs',
              table: 'Case',
              // Keeps the list in the record, from which `lent` hands it back.
              listed(files) {
                r.files = files
              },
              lent: ({ files }) => files, // the field is drawn anew when the step is
            },
          ],
        },
      ],
    },
    {
      label: '诉讼信息',
      isOpen: true,
      shown: isLawsuit,
      fold: [
        { label: '当事人', read: ({ parties }) => parties.map(({ role, name }) => `${role}：${name}`).join('、') },
        { label: '法院/仲裁委员会：', pick: 'courts', from: 'public/court_sel_w', many: true },
        { label: '受理人：', text: 'SuCaseInfoReceiver' },
        { label: '受理案号：', text: 'SuCaseInfoReceiveCode' },
        {
          label: '案由：',
          pick: 'cause',
          from: 'public/cause_sel_w',
          // Read from the record at the time of picking, so the causes fit the case type chosen in
          // an earlier step.
          param: ({ caseAttr }) => ({ typeId: caseAttr }),
        },
        { label: '补充案由：', text: 'CauseInfoMore' },
        { label: '案情简介：', text: 'SuCaseInfoIntroduction', as: 'long' },
      ],
    },
    {
      label: '项目团队',
      isOpen: true,
      fold: [
        { label: '首席顾问：', pick: 'AdvPsn', from: 'public/psn_sel_w' },
        {
          label: '承接律师：',
          pick: 'TackPsn',
          from: 'public/psn_sel_w',
          // The 承接律师 becomes the reviewer of both hours and documents. This happens at each change
          // of the pick, so choose other reviewers after him, not before.
          changed: ({ TackPsn }) => ({ TimeCheckPsn: TackPsn, FileCheckPsn: TackPsn }),
        },
        { label: '协接律师：', pick: 'CoTakePsn', from: 'public/psn_sel_w', many: true },
        { label: '承办律师：', pick: 'TakeDoPsn', from: 'public/psn_sel_w', many: true },
        { label: '协办律师：', pick: 'CoTakeDoPsn', from: 'public/psn_sel_w', many: true },
        { label: '工时审查人：', pick: 'TimeCheckPsn', from: 'public/psn_sel_w' },
        { label: '文档审查人：', pick: 'FileCheckPsn', from: 'public/psn_sel_w' },
      ],
    },
    {
      label: '分配信息',
      fold: [
        {
          label: '',
          lines: 'allotments',
          each: {
            title: (_, place) => `分配${place + 1}`,
            fields: [
              { label: '分配人员：', pick: 'person', from: 'public/psn_sel_w', hint: '请选择人员' },
              { label: '分配类型：', choice: 'OpType', of: numbered('固定 比例') },
              { label: '金额(元)：', text: 'Value', as: 'amount', hint: '请输入固定金额', shown: isFixed },
              {
                label: '分配比例：',
                text: 'Value',
                as: 'amount',
                hint: '请输入分配比例',
                // Both fields edit the same `Value`, and their opposite conditions see to it that
                // just one is in view.
                shown: (line) => !isFixed(line),
              },
            ],
            add: '添加分配',
            // Type 2 is 比例, so a new line opens with the ratio field.
            empty: () => ({ person: NOTHING, OpType: '2', Value: '' }),
            unfinished: (line) => findAllotmentGap(line)?.[1],
          },
        },
      ],
    },
    { ...firstApprovers('选择审核人', 'CaseApplyFlow'), required: false },
  ],
  check(r) {
    // The order of NEEDED decides which gap is told first, and a waived member is passed over as
    // if it were filled.
    const empty = NEEDED.find(([at]) => isEmpty(r[at]) && !isWaived(r, at))
    if (empty) return stop(empty[1], empty[0])
    // Payments count only while the contract is charged in stages; lines left from an earlier
    // choice of 付费方式 don't hold the user up. When the result is false or undefined, the allotments
    // are looked at next.
    const payment = isStaged(r) && firstOf(r.payments, findPaymentGap)
    if (payment) return { ...payment, at: 'payments', alert: true }
    const allotment = firstOf(r.allotments, findAllotmentGap)
    // Undefined when no allotment has a gap, which lets the step pass.
    return allotment && { ...allotment, at: 'allotments', alert: true }
  },
}
/** In the order in which they are said. */
const NEEDED = [
  ['ContractContractAmount', '请输入合同金额！'],
  ['ContractCode', '请输入合同号！'],
  ['CaseName', '请输入项目名称！'],
  ['CaseIntroduction', '请输入简介！'],
  ['TackPsn', '请选择承接律师！'],
  ['TakeDoPsn', '请选择承办律师！'],
  ['TimeCheckPsn', '请选择工时审查人！'],
  ['FileCheckPsn', '请选择文档审查人！'],
  ['approvers', '请选择审核人！'],
] as const
/**
 * Text is trimmed first, so blanks alone are empty. '0' is empty as well: an amount of 0 is
 * refused here unless isWaived lets it through. '0.00' is not caught, since the comparison is of
 * text.
 */
const isEmpty = (value: string | Picked) => {
  const text = typeof value === 'string' ? value.trim() : value.val
  return !text || text === '0'
}
/** What 完整填写 adds to a block. Once some of it is filled in, an amount may be 0, and an introduction left out. */
const MORE_OF_CONTRACT = [
  'ContractSubCode',
  'PayType',
  'ContractPreContingentFee',
  'ContractDisputed',
  'ContractChargeInfo',
] as const
/**
 * One filled member is enough, so an uploaded file alone lets the introduction be left out.
 */
const MORE_OF_CASE = [
  'CaseShortName',
  'CaseIfForeign',
  'CaseIfFree',
  'CaseFrom',
  'CaseLevel',
  'CaseMatter',
  'FileIDs',
] as const
/**
 * Asked only for members that isEmpty has already found empty. With an amount of '0' and a
 * `ContractSubCode` filled in, the amount passes; a blank amount is still missing, because the
 * trimmed text must not be empty. The introduction has no such condition and may be wholly blank.
 * Members not named here are never waived.
 */
function isWaived(r: Steps, at: keyof Steps): boolean {
  if (at === 'ContractContractAmount') return !!r[at].trim() && MORE_OF_CONTRACT.some((member) => r[member])
  return at === 'CaseIntroduction' && MORE_OF_CASE.some((member) => r[member])
}

/**
 * Gives the member and its message, or undefined when there is no gap. Only an empty amount is a
 * gap; the text '0' passes.
 */
const findPaymentGap = ({ PayAmount }: Payment) =>
  PayAmount ? undefined : (['PayAmount', '请输入收费金额！'] as const)
const isFixed = ({ OpType }: Allotment) => OpType === '1'
/**
 * The person is asked for before the value, so an untouched line complains of the person first.
 * The message for a missing value follows the type of the line, matching the field that is in
 * view.
 */
function findAllotmentGap(line: Allotment) {
  if (!line.person.val) return ['person', '请选择分配人员！'] as const
  if (!line.Value) return ['Value', isFixed(line) ? '请输入固定金额!' : '请输入分配比例'] as const
}

/**
 * Runs on entering the step and from the 刷新 link. The link skips the test for a typed code, so
 * there a proposal replaces whatever stands in the field.
 */
async function proposeCode(r: Steps, member: (typeof CODES)[number]) {
  const data = { caseBigType: r.BigType, caseLittleType: r.SmallType, depFatherId: CC.DepFatherID }
  // Remembered to notice typing during the query. If the field held X1 and holds X2 when the
  // answer comes, the answer is dropped and `proposed` stays as it was, so X2 still counts as
  // typed.
  const before = r[member]
  const code = toCode(await mySubmit({ url: GetActionUrl(`Get${member}`, 'CaseService'), data }))
  if (code && r[member] === before) r[member] = r.proposed[member] = code // else another was typed meanwhile
}

/**
 * A warning, not a barrier: check doesn't ask for its outcome. A blank name isn't sent, and a
 * failed query or an answer without `info` stays silent.
 */
async function checkName({ CaseName, CaseCode, caseAttr }: Steps, focus: Focus) {
  const name = CaseName.trim()
  if (!name) return
  const url = GetActionUrl('CheckCaseName', 'CaseService')
  const answer = await mySubmit({ url, data: { CaseName: name, CaseCode, CaseBigType: caseAttr } })
  if (!answer.ok || !answer.data?.info) return
  await KivAlert(answer.data.info)
  // Waits until the alert has been closed, then brings the user back to the name. The text is
  // selected so that typing replaces it, provided focus gave a real input element.
  const field = await focus('CaseName')
  if (field instanceof HTMLInputElement) field.select()
}
