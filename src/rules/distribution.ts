import type {
  AllocationTemplate,
  CaseAllocationLine,
  DistributeListRow,
  FeeRegister,
} from '@/records/CaseDistributeService'
import { formatDecimals } from './fee'
import { joinWords } from './texts'
import { isCode, toNumber, type Value } from './values'

/** Yuan as they are sent, "1234.50"; nothing is "0.00". */
export const toMoney = (amount: Value) => toNumber(amount).toFixed(2)
/** Yuan as they are read, "1,234.50". */
export const showMoney = (amount: Value) => formatDecimals(toNumber(amount), 2)

/** The sum of the amounts as they are shown: what is read adds up to the last fen. */
export const sumMoney = (amounts: readonly Value[]) =>
  toMoney(amounts.reduce((sum: number, amount) => sum + Number(toMoney(amount)), 0))

/** What an application hands out: the money that belongs to it, of all that the case has brought in. */
export const sumOwn = (payments: readonly FeeRegister[] = []) =>
  sumMoney(payments.filter(isOwn).map(({ InFeeMoney }) => InFeeMoney))
export const isOwn = ({ IsNowDistributeAllocate }: FeeRegister) => isCode(IsNowDistributeAllocate, 1)
export const isTaken = ({ IsNowDistributeAllocate }: FeeRegister) => isCode(IsNowDistributeAllocate, 2)

/** What a person gets of the whole: a fixed amount, or a percentage; nothing where neither was chosen. */
export function shareOf(whole: Value, OpType: string, value: Value): string | undefined {
  if (OpType === '1') return toMoney(value)
  if (OpType === '2') return toMoney(Number(whole) * (Number(value) / 100))
}

/** How the fees were to be shared: the lines come bare, or together with their notes. */
export const readTemplate = (answer: readonly CaseAllocationLine[] | AllocationTemplate = {}): AllocationTemplate =>
  isLines(answer) ? { listData: answer } : answer
const isLines = (answer: object): answer is readonly CaseAllocationLine[] => Array.isArray(answer)

/** Whom an application waits for, and who has confirmed it: "(何嘉树、周砚秋已确认)". */
export function namePartners({
  DistributePassFlag,
  notAuditPartnerName,
  hasAuditPartnerName = '',
}: Pick<DistributeListRow, 'DistributePassFlag' | 'notAuditPartnerName' | 'hasAuditPartnerName'>): string {
  const confirmed = hasAuditPartnerName.split('、').map((name) => name && `${name}已确认`)
  const names = joinWords(notAuditPartnerName, ...confirmed)
  return isCode(DistributePassFlag, 0) && names ? `(${names})` : ''
}
