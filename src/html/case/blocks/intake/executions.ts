/*
 * Describes the enforcement section of a lawsuit's intake, where each entry carries its own list
 * of amounts recovered. The total of an entry is never typed: tellTotal shows the stored one while
 * the amounts are still those it was made of, and adds them up otherwise. Fractions are met twice,
 * by a mere hint while typing and by checkPaidBack, which returns a stop for the form.
 */
import type { Field } from '@/layouts/field'
import type { Stop } from '@/layouts/stop'
import type { PayBackEntry } from '@/records/caseIntake'
import { isWhole, sumAmounts } from '@/rules/intake/amounts'
import { isLawsuit } from '@/rules/kinds'
import { KivTips } from '@/shell/dialogs'
import { NOTHING } from '@/widgets/picked'
import { NO_YES } from './options'
import type { Execution, Intake } from './record'

/** How judgements are carried out, and what that has brought in so far. */
export const executionFields = (): Field<Intake> => ({
  label: '执行信息',
  isOpen: true,
  shown: isLawsuit,
  fold: [
    {
      label: '',
      lines: 'executions',
      each: {
        title: (_, place) => `执行信息${place + 1}`,
        fields,
        add: '新增执行信息',
        removes: '确定删除这个执行信息吗',
        empty: newExecution,
      },
    },
  ],
})

/**
 * This array is made while the module loads, so tellTotal, askWhole and newPayBack have to remain
 * function declarations, which are hoisted; as consts further down they would not be ready yet.
 */
const fields: readonly Field<Execution>[] = [
  { label: '执行案号', text: 'administerCode', hint: '请填写' },
  { label: '执行受理时间', date: 'administerAcceptDate', optional: true, hint: '请选择' },
  { label: '法官', text: 'administerJudgeName', hint: '请填写' },
  { label: '电话', text: 'administerJudgePhone', hint: '请填写' },
  { label: '执行律师1', pick: 'administerLawyerFirstPsnId', from: 'public/psn_sel_w' },
  { label: '执行律师2', pick: 'administerLawyerSecondPsnId', from: 'public/psn_sel_w' },
  { label: '执行助理', pick: 'administerAssistant', from: 'public/psn_sel_w' },
  { label: '失信名单', choice: 'administerPromiseFlag', optional: true, of: NO_YES },
  { label: '限制高消费', choice: 'administerHighConsumptionFlag', optional: true, of: NO_YES },
  { label: '限制出入境', choice: 'administerInOutFlag', optional: true, of: NO_YES },
  { label: '是否有财产', choice: 'administerHaveMoneyFlag', optional: true, of: NO_YES },
  { label: '全部回款', choice: 'administerPayBackFlag', optional: true, of: NO_YES },
  { label: '已回收总额', read: tellTotal, hint: '自动生成' },
  {
    label: '',
    lines: 'paidBack',
    each: {
      // The first amount goes without a heading; the one at place 1 is headed 第2笔.
      title: (_, place) => (place ? `第${place + 1}笔` : ''),
      fields: [
        { label: '已回收金额', text: 'PayBackMoney', as: 'number', hint: '请填写', changed: askWhole },
        { label: '收回时间', date: 'PayBackDate', optional: true, hint: '请选择' },
      ],
      add: '添加已回收金额',
      empty: newPayBack,
      least: 1,
    },
  },
  { label: '恢复强制执行时间', date: 'administerRenewDatetime', optional: true, hint: '请选择' },
  { label: '执恢案号', text: 'administerRenewCode', hint: '请填写' },
  { label: '第二次终本时间', date: 'administerSecondTimeEndDatetime', optional: true, hint: '请选择' },
  { label: '执行跟进其它情况', text: 'administerRemark', as: 'long', hint: '请填写' },
]

function tellTotal({ paidBack, storedTotal }: Execution): string {
  const amounts = listAmounts(paidBack)
  // With a stored amount of 300 for '100,200', rows of 100 and 200 show 300元. Once the second is
  // changed to 250, the joined text differs and the rows are summed afresh. Order counts too,
  // since the texts are compared.
  if (storedTotal?.amount && storedTotal.of === amounts.join()) return `${storedTotal.amount}元`
  return amounts.length ? `${sumAmounts(amounts)}元` : ''
}
/**
 * An empty amount becomes an empty array, which flatMap dissolves, so blank rows neither count nor
 * add a comma to the joined text.
 */
export const listAmounts = (rows: readonly PayBackEntry[]) => rows.flatMap(({ PayBackMoney }) => PayBackMoney || [])

const NOT_WHOLE = '已回收金额请填写整数'
/**
 * Tells and returns nothing, so the typed value stays in the field.
 */
function askWhole({ PayBackMoney }: PayBackEntry) {
  if (PayBackMoney && !isWhole(PayBackMoney)) KivTips(NOT_WHOLE)
}
/** Amounts are entered in whole yuan; stored ones may have more. */
export function checkPaidBack(r: Intake): Stop<Intake> | undefined {
  // The commas on both sides make it match whole amounts: 20.5 is not found in a stored 120.5, but
  // 120.5 is. Without a stored total a fraction finds no match and is reported.
  const place = r.executions.findIndex(({ paidBack, storedTotal }) =>
    listAmounts(paidBack).some((amount) => !isWhole(amount) && !`,${storedTotal?.of},`.includes(`,${amount},`)),
  )
  // Outside lawsuits the section is hidden, so an amount left in it must not block the form. The
  // stop points at the first entry concerned.
  return isLawsuit(r) && place >= 0 ? { say: NOT_WHOLE, at: 'executions', line: [place, 'PayBackMoney'] } : undefined
}

export function newPayBack(): PayBackEntry {
  return { PayBackMoney: '', PayBackDate: '' }
}
/**
 * Starts with one blank amount, in keeping with the least of 1 above, and without a stored total,
 * so its total is summed from the rows.
 */
const newExecution = (): Execution => ({
  administerCode: '',
  administerAcceptDate: '',
  administerJudgeName: '',
  administerJudgePhone: '',
  administerLawyerFirstPsnId: NOTHING,
  administerLawyerSecondPsnId: NOTHING,
  administerAssistant: NOTHING,
  administerPromiseFlag: '',
  administerHighConsumptionFlag: '',
  administerInOutFlag: '',
  administerHaveMoneyFlag: '',
  administerPayBackFlag: '',
  paidBack: [newPayBack()],
  administerRenewDatetime: '',
  administerRenewCode: '',
  administerSecondTimeEndDatetime: '',
  administerRemark: '',
})
