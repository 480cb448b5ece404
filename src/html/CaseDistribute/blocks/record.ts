/*
 * Carries an application between the server's records and the form that edits it. fromSaved builds
 * a Distribution from a stored application, and toRequest flattens it into the fields to save.
 * toPayments keeps the payments and the chosen ids in step, and can also serve where only payments
 * are at hand.
 */
import type {
  DistributeCaseHeader,
  DistributeEditInfo,
  FeeRegister,
  SavedDistribute,
} from '@/records/CaseDistributeService'
import { isOwn } from '@/rules/distribution'
import { type Picked, toPicked } from '@/widgets/picked'
import { type CostLine, toCostLine } from './costs'
import { readShares, type Share, toSavedShare } from './shares'

/** An application to hand out what a case has brought in, while it is written. */
export interface Distribution {
  project: Picked
  /** What is known of the project. */
  about?: DistributeCaseHeader
  /** What it has brought in, and the ids of what is handed out. */
  payments: readonly FeeRegister[]
  theFeeRegisterIDs: string
  shares: Share[]
  costs: CostLine[]
  applicant: Picked
  partners: Picked
}

/**
 * Only the application's own payments start as chosen; the others are still listed. Without
 * payments the ids are an empty string.
 */
export const toPayments = (payments: readonly FeeRegister[] = []) => ({
  payments,
  theFeeRegisterIDs: payments
    .filter(isOwn)
    .map(({ FeeRegisterID }) => FeeRegisterID)
    .join(),
})

/**
 * Missing lists become empty ones. The shares need the payments too, because readShares may reckon
 * their percentages again from what is left.
 */
export const fromSaved = ({
  distributeInfo: asked,
  caseInfo: about,
  caseFeeRegisterList: payments = [],
  caseDistributePersonMoneyList: shares = [],
  caseDistributePersonalCostList: costs = [],
}: DistributeEditInfo): Distribution => ({
  project: toPicked(about?.CaseID, about?.CaseName),
  about,
  ...toPayments(payments),
  shares: readShares(shares, payments),
  costs: costs.map(toCostLine),
  applicant: toPicked(asked?.ApplyPsnID, asked?.ApplyPsnName),
  partners: toPicked(asked?.PartnerIDs, asked?.PartnerNames),
})

/**
 * Costs aren't read from the Distribution: they come as finished text, such as write from
 * costLines gives. Each share is stamped with the project's id.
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
  personMoneyList: JSON.stringify(shares.map((share) => toSavedShare(project.val, share))),
  personalCostList,
})
