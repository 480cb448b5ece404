import { SHARE_KINDS } from '@/blocks/money/shareKinds'
import type { Field } from '@/layouts/field'
import type {
  CaseAllocationLine,
  CaseDistributePersonMoney,
  FeeRegister,
  SavedShare,
} from '@/records/CaseDistributeService'
import { isTaken, shareOf, sumMoney, sumOwn, toMoney } from '@/rules/distribution'
import { isCode, toNumber, toText } from '@/rules/values'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'

/** What a person gets. */
export interface Share {
  /** Empty until it is saved. */
  id: string
  person: Picked
  /** "1" a fixed amount, "2" a percentage. */
  OpType: string
  value: string
  PersonMoney: string
}
const isPercentage = ({ OpType }: Share) => OpType === '2'

/** Where no value says how much, the amount was typed, and stays. */
function reckon(shares: readonly Share[], whole: string) {
  for (const share of shares)
    if (share.value) share.PersonMoney = shareOf(whole, share.OpType, share.value) ?? share.PersonMoney
}

/** Who gets what of the whole. Amounts follow the kind and the value of their share; they can be typed over. */
export function shareLines(whole: () => string, shares: () => readonly Share[]) {
  const changed = (share: Share) => reckon([share], whole())
  const field: Field<{ shares: Share[] }> = {
    label: '',
    lines: 'shares',
    required: true,
    missing: '请添加分配',
    each: {
      title: (_, place) => `分配${place + 1}`,
      fields: [
        { label: '姓名', pick: 'person', from: 'public/psn_sel_w', required: true, missing: '请选择分配人员' },
        { label: '类型', choice: 'OpType', optional: true, of: SHARE_KINDS, changed },
        { label: '比例/固定值', text: 'value', as: 'amount', changed },
        {
          label: '实际分配金额',
          text: 'PersonMoney',
          as: 'amount',
          unit: '元',
          required: true,
          missing: '请选择分配金额',
        },
      ],
      add: '分配添加',
      empty: () => ({ id: '', person: NOTHING, OpType: '', value: '', PersonMoney: '' }),
      unfinished: false,
    },
  }
  return { field, follow: () => reckon(shares().filter(isPercentage), whole()) }
}

/**
 * Stored amounts stay, unless another application has taken some of the money since: then they are more than is left, and
 * none of them is its percentage of the whole any more. Else they were typed over.
 */
export function readShares(stored: readonly CaseDistributePersonMoney[], payments: readonly FeeRegister[]): Share[] {
  const shares = stored.map(toShare)
  const percentages = shares.filter((share) => isPercentage(share) && share.value)
  const whole = Number(sumOwn(payments))
  const rounding = whole / 20_000 + 0.01 // percentages and amounts are stored with two decimals
  const isOfWhole = ({ value, PersonMoney }: Share) =>
    Math.abs(Number(PersonMoney) - (whole * Number(value)) / 100) < rounding
  const isTooMuch = Number(sumMoney(shares.map(({ PersonMoney }) => PersonMoney))) > whole
  if (payments.some(isTaken) && isTooMuch && !percentages.some(isOfWhole)) reckon(percentages, `${whole}`)
  return shares
}

const toShare = (share: CaseDistributePersonMoney): Share => ({
  id: toText(share.CaseDistributePersonMoneyID),
  person: toPicked(share.PersonID, share.PersonName),
  OpType: toText(share.OpType),
  value: toValue(toNumber(isCode(share.OpType, 2) ? share.OpTypePecent : share.OpTypeMoney) || undefined), // 0 is none
  PersonMoney: toMoney(share.PersonMoney),
})
/** A share as it was agreed when the case was registered. */
export const fromTemplate = (
  { PersonID, PersonName, OpType, Percent, Money }: CaseAllocationLine,
  whole: string,
): Share => ({
  id: '',
  person: toPicked(PersonID, PersonName),
  OpType: toText(OpType),
  value: toValue(isCode(OpType, 2) ? Percent : Money),
  PersonMoney: isCode(OpType, 2) ? toMoney(shareOf(whole, '2', Percent)) : toText(Money),
})
const toValue = (value?: number) => toText(value) && toMoney(value)

export const toSavedShare = (CaseID: string, { id, person, OpType, value, PersonMoney }: Share): SavedShare => ({
  ...(id && { CaseDistributePersonMoneyID: id }),
  CaseID,
  PersonMoney,
  PersonID: person.val,
  OpType,
  OpTypeMoney: OpType === '1' ? value : '',
  OpTypePecent: OpType === '2' ? value : '',
})
