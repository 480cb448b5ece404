/*
 * Makes up 24 distributions of case fees, and works out what a case has earned and what was agreed
 * for it. Only cases that feesOf gives money for are used, and makeDistribution shares out the
 * first fee of such a case between its first two members. The state decides which partners have
 * confirmed and whether finance has signed, so these fields have to change together.
 */
import { toNumber, toText, type Value } from '@/rules/values'
import { describeCase } from './caseDetails'
import { type Case, cases } from './cases'
import { feeTypes } from './codes'
import type { Firm } from './firm'
import { at, day } from './pick'
import { table } from './tables'

/** Fees of a case on their way to its people. */
export interface Distribution {
  DistributeID: number
  about: Case
  ApplyPsnID: number
  /** Each of them has to confirm it. */
  partners: readonly number[]
  DistributeAddDate: string
  /** The ids of the money that it hands out. */
  fees: readonly number[]
  shares: readonly Share[]
  costs: readonly Cost[]
  /** Waits for partners, waits for finance, distributed, rejected. */
  state: 0 | 1 | 2 | 3
  confirmations: readonly Confirmation[]
  /** Who decided on it for finance. */
  checkedBy?: number
}
export interface Share {
  CaseDistributePersonMoneyID: number
  PersonID: number
  /**
   * "2" goes with a percentage in OpTypePecent, "1" with a fixed sum in OpTypeMoney.
   */
  OpType: string
  OpTypeMoney?: number
  OpTypePecent?: number
  PersonMoney: number
}
export interface Cost {
  CaseDistributePersonalCostID: number
  PayPsnID: number
  CostType: number
  AddMoney: number
}
interface Confirmation {
  PersonID: number
  AuditDateTime: string
  ConfirmSuggestion: string
}

/**
 * feesOf computes these anew on each call instead of storing them. The ids come from the case, so
 * case 7 has 70, 71 and 72.
 */
export interface Fee {
  FeeRegisterID: number
  InFeeMoney: number
  InFeeGetDate: string
}
/** What a case has brought in since it was opened. */
export const feesOf = ({ CaseID, opening }: Case): Fee[] =>
  opening?.state === 2
    ? [at([40_000, 28_500, 60_000], CaseID), 12_500.5, 6_666.67].map((InFeeMoney, i) => ({
        FeeRegisterID: CaseID * 10 + i,
        InFeeMoney,
        InFeeGetDate: day(i * 15 - 48, '00:00:00'),
      }))
    : []

/**
 * makeDistribution reads the first fee without checking for one, so it must be given cases from
 * here.
 */
export const paidCases = (firm: Firm) => cases(firm).filter((each) => feesOf(each).length)

/** What was agreed for a case, as figures. */
export function amountsOf(firm: Firm, about: Case) {
  const { ContractAmount, TravelFee } = describeCase(firm, about).fmtData ?? {}
  // Amounts arrive as text with thousands separators, so "40,000" is read as 40000. Zero turns
  // into undefined, the same as no amount.
  const read = (amount: Value) => toNumber(toText(amount).replaceAll(',', '')) || undefined
  return { ContractAmount: read(ContractAmount), TravelFee: read(TravelFee) }
}

export const distributions = table<Distribution[]>((firm) => {
  const paid = paidCases(firm)
  return Array.from({ length: 24 }, (_, i) => makeDistribution(firm, at(paid, i), i))
})

const costs = Object.values(feeTypes).flat()

function makeDistribution(firm: Firm, about: Case, i: number): Distribution {
  const partners = firm.people
    .filter(({ Role }) => Role === 'partner')
    .slice(0, 1 + (i % 2))
    .map(({ UserID }) => UserID)
  // Needs a case with at least two members, as both ids go into the shares.
  const [lead, second] = about.members.map(({ PersonID }) => PersonID)
  const [fee] = feesOf(about)
  const state = at([0, 0, 1, 2, 3, 0, 1, 2, 2, 2] as const, i)
  // While partners are awaited, the first one is left out: a lone partner means no confirmation
  // yet, and of two the second has confirmed. In the other states all have answered.
  const confirmed = state === 0 ? partners.slice(1) : partners
  // Of a fee of 40,000 the lead gets 28,000 and the second member a fixed 3,000. Even the smallest
  // first fee, 28,500, covers both with 19,950 and 3,000.
  return {
    DistributeID: i + 1,
    about,
    ApplyPsnID: at(firm.people, i % 3 ? i : 0).UserID,
    partners,
    DistributeAddDate: day(-i * 2 - 1, '10:35:00'),
    fees: [fee.FeeRegisterID],
    shares: [
      {
        CaseDistributePersonMoneyID: i * 10 + 1,
        PersonID: lead,
        OpType: '2',
        OpTypePecent: 70,
        PersonMoney: fee.InFeeMoney * 0.7,
      },
      {
        CaseDistributePersonMoneyID: i * 10 + 2,
        PersonID: second,
        OpType: '1',
        OpTypeMoney: 3_000,
        PersonMoney: 3_000,
      },
    ],
    costs:
      i % 3 === 1
        ? []
        : [
            {
              CaseDistributePersonalCostID: i + 1,
              PayPsnID: second,
              CostType: at(costs, i).CommonDataID,
              AddMoney: at([553, 86.5, 1_280], i),
            },
          ],
    state,
    confirmations: confirmed.map((PersonID, j) => ({
      PersonID,
      AuditDateTime: day(-i * 2, `1${4 + j}:20:00`),
      ConfirmSuggestion: state === 3 ? '比例与立项时约定不符' : at(['同意', '', '同意，差旅费据实列支'], i),
    })),
    checkedBy: state === 2 ? firm.people.find(({ Role }) => Role === 'finance')?.UserID : undefined,
  }
}
