/*
 * Converts an application between the server's records and the form that is edited. fromSaved
 * reads a stored application, fromTemplate makes a new share from what was agreed for the case,
 * and toRequest turns the whole into the request that saves it. In between, amounts and
 * percentages are text, and OpType says which of the two a share's value is.
 */
import type {
  CaseAllocationLine,
  CaseDistributePersonMoney,
  DistributeCaseHeader,
  DistributeEditInfo,
  FeeRegister,
  SavedDistribute,
  SavedShare,
} from '../../records/CaseDistributeService'
import { isOwn, shareOf, toMoney } from '../../rules/distribution'
import { type Picked, toPicked } from '../../widgets/picked'
import { type CostLine, toCostLine } from './costs'

/** An application to hand out what a case has brought in, while it is written. */
export interface Distribution {
  project: Picked
  /** What is known of the project. */
  about?: DistributeCaseHeader
  /** What it has brought in, and the ids of what is handed out. */
  payments: readonly FeeRegister[]
  /**
   * Joined by commas, and fewer than the payments where some of those aren't one's own.
   */
  theFeeRegisterIDs: string
  shares: Share[]
  costs: CostLine[]
  applicant: Picked
  partners: Picked
}
export interface Share {
  /** Empty until it is saved. */
  id: string
  person: Picked
  /** "1" a fixed amount, "2" a percentage. */
  OpType: string
  /**
   * The amount or the percentage, depending on OpType; empty where none was given.
   */
  value: string
  PersonMoney: string
}

/**
 * Keeps every payment for display but collects the ids of those that pass isOwn: own payments 7
 * and 9 give "7,9", none gives an empty string.
 */
export const toPayments = (payments: readonly FeeRegister[] = []) => ({
  payments,
  theFeeRegisterIDs: payments
    .filter(isOwn)
    .map(({ FeeRegisterID }) => FeeRegisterID)
    .join(),
})

/**
 * Lists that are missing from the answer become empty ones, so the form can go through them
 * without asking.
 */
export const fromSaved = ({ distributeInfo: asked, caseInfo: about, ...lists }: DistributeEditInfo): Distribution => ({
  project: toPicked(about?.CaseID, about?.CaseName),
  about,
  ...toPayments(lists.caseFeeRegisterList),
  shares: (lists.caseDistributePersonMoneyList ?? []).map(toShare),
  costs: (lists.caseDistributePersonalCostList ?? []).map(toCostLine),
  applicant: toPicked(asked?.ApplyPsnID, asked?.ApplyPsnName),
  partners: toPicked(asked?.PartnerIDs, asked?.PartnerNames),
})
/**
 * OpType becomes text because toRequest compares it with '1' and '2'. Here Number lets both 2 and
 * "2" choose the percentage; anything else reads the amount.
 */
const toShare = (share: CaseDistributePersonMoney): Share => ({
  id: `${share.CaseDistributePersonMoneyID}`,
  person: toPicked(share.PersonID, share.PersonName),
  OpType: `${share.OpType ?? ''}`,
  value: toValue(Number(share.OpType) === 2 ? share.OpTypePecent : share.OpTypeMoney),
  PersonMoney: toMoney(share.PersonMoney),
})
/** A share as it was agreed when the case was registered. */
export const fromTemplate = (
  { PersonID, PersonName, OpType, Percent, Money }: CaseAllocationLine,
  whole: string,
): Share => ({
  id: '',
  person: toPicked(PersonID, PersonName),
  OpType: `${OpType}`,
  value: toValue(Number(OpType) === 2 ? Percent : Money),
  PersonMoney: Number(OpType) === 2 ? toMoney(shareOf(whole, '2', Percent ?? 0)) : `${Money ?? ''}`,
})
/**
 * Only null and undefined become empty; a 0 goes through toMoney and remains a value.
 */
const toValue = (value?: number | null) => (value === undefined || value === null ? '' : toMoney(value))

/**
 * Costs aren't taken from the distribution: the caller passes them as finished text. A share with
 * an empty id goes without CaseDistributePersonMoneyID. Its value fills either OpTypeMoney or
 * OpTypePecent, and the other is sent empty.
 */
export const toRequest = (
  { project, applicant, partners, theFeeRegisterIDs, shares }: Distribution,
  distributeID: string,
  personalCostList: string,
): SavedDistribute => ({
  distributeID,
  caseID: project.val,
  CaseName: project.text,
  appPsnID: applicant.val,
  appPsnName: applicant.text,
  partnerIDs: partners.val,
  theFeeRegisterIDs,
  personMoneyList: JSON.stringify(
    shares.map(
      ({ id, person, OpType, value, PersonMoney }): SavedShare => ({
        ...(id && { CaseDistributePersonMoneyID: id }),
        CaseID: project.val,
        PersonMoney,
        PersonID: person.val,
        OpType,
        OpTypeMoney: OpType === '1' ? value : '',
        OpTypePecent: OpType === '2' ? value : '',
      }),
    ),
  ),
  personalCostList,
})
