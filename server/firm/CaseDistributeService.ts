/*
 * Shares out the received fees of a case among people, by applications that partners confirm and
 * finance then checks. `state` drives it all: 0 waits for partners, 1 for finance, 2 is
 * distributed and 3 rejected. A fee belongs to at most one application that isn't rejected, which
 * `holderOf` finds out from the stored applications; nothing is marked on the fee itself. `isDue`
 * and `isDueForFinance` decide both what a person is shown and what that person may do.
 */
import type {
  CaseDistributePersonalCost,
  CaseDistributePersonMoney,
  DistributeCaseHeader,
  DistributeListRow,
  DistributeQuery,
  FeeRegister,
  SavedCost,
  SavedShare,
} from '@/records/CaseDistributeService'
import { enumRightCode as right } from '@/records/rights'
import { has, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import { describeCase } from '../world/caseDetails'
import { type Case, findCase } from '../world/cases'
import { nameFeeType } from '../world/codes'
import { amountsOf, type Cost, type Distribution, distributions, feesOf, type Share } from '../world/distributions'
import type { Firm } from '../world/firm'
import { namesOf, type Person } from '../world/people'
import { nextId, now, toAmount, toIds } from '../world/pick'
import { holds } from '../world/rights'

export default {
  // The filter for the state compares numbers, but `0` arrives as text and so isn't mistaken for
  // an empty filter.
  GetPageList: ({ tabState, ...filter }, { firm, me }) =>
    distributions(firm)
      .filter(
        (each) =>
          tabs[tabState](each, me) &&
          has(filter.txtCaseName, each.about.CaseName) &&
          isWithin(each.DistributeAddDate, filter.txtBeginDate, filter.txtEndDate) &&
          (!filter.txtDistributeState || each.state === Number(filter.txtDistributeState)),
      )
      .sort((a, b) => b.DistributeAddDate.localeCompare(a.DistributeAddDate))
      .map((each) => toRow(firm, each)),
  // The two powers come from the same checks that the audit methods make, so the page offers a
  // decision just when it would be accepted.
  getCaseDistributeDetailDate({ CaseDistributeID }, { firm, me }) {
    const each = find(firm, CaseDistributeID)
    return {
      hasPartnerAduitPower: isDue(each, me) ? 1 : 0,
      hasFinancialAduitPower: isDueForFinance(each, me) ? 1 : 0,
      caseListEntity: describeHeader(firm, each.about),
      feeRegisterList: listFees(firm, each.about, each),
      caseDistributeEntity: {
        ApplyPsnName: namesOf(firm, [each.ApplyPsnID]),
        DistributeAddDate: each.DistributeAddDate,
      },
      partnerAuditList: each.confirmations.map(({ PersonID, ...entry }) => ({
        ...entry,
        PartnerName: namesOf(firm, [PersonID]),
      })),
      personMoneyList: each.shares.map((share) => describeShare(firm, share)),
      personalCostList: each.costs.map((cost) => describeCost(firm, cost)),
    }
  },

  // An unknown case gives undefined, not a refusal.
  GetCaseInfo({ caseID }, { firm }) {
    const about = findCase(firm, caseID)
    return about && describeHeader(firm, about)
  },
  // With a `CaseDistributeID` the fees that this application holds itself are marked as its own,
  // not as taken by another.
  getCaseReceiptList({ caseID, CaseDistributeID }, { firm }) {
    const about = findCase(firm, caseID)
    return about && listFees(firm, about, CaseDistributeID ? find(firm, CaseDistributeID) : undefined)
  },
  // The flag changes the shape of the answer: a record with notes for the page, else the bare
  // list.
  getCaseAllocationList({ caseID, isPageView }, { firm }) {
    const about = findCase(firm, caseID)
    if (!about) return undefined
    const { AllocationList: listData = [], distributionNotes } = describeCase(firm, about)
    return isPageView ? { listData, distributionNotes } : listData
  },
  getCaseDistriubteAllInfo({ DistributeID }, { firm }) {
    const each = find(firm, DistributeID)
    // The same header as elsewhere, but this answer calls the client's name `ClientName`.
    const { ClientFullName: ClientName, ...header } = describeHeader(firm, each.about)
    return {
      distributeInfo: {
        ApplyPsnID: each.ApplyPsnID,
        ApplyPsnName: namesOf(firm, [each.ApplyPsnID]),
        PartnerIDs: each.partners.join(),
        PartnerNames: namesOf(firm, each.partners),
      },
      caseInfo: { ...header, ClientName },
      caseFeeRegisterList: listFees(firm, each.about, each),
      caseDistributePersonMoneyList: each.shares.map((share) => describeShare(firm, share)),
      caseDistributePersonalCostList: each.costs.map((cost) => describeCost(firm, cost)),
    }
  },

  // Creates an application or replaces one. All checks and all parsing come before the write at
  // the end, so a refusal changes nothing.
  saveCaseDistribute(ask, { firm }) {
    const all = distributions(firm)
    const saved = ask.distributeID ? find(firm, ask.distributeID) : undefined
    if (saved?.state === 2) return refuse('该申请已分配，不能修改')
    const fees = toIds(ask.theFeeRegisterIDs)
    // `saved` is left out of the search, so an application may keep its own fees when it is
    // edited.
    if (fees.some((fee) => holderOf(firm, fee, saved))) return refuse('该收款已经被分配')
    const partners = toIds(ask.partnerIDs)
    // Each save clears the confirmations and sets the state anew, so partners must confirm the
    // changed version again and a rejected application is back in the round. Without partners it
    // starts at 1, directly with finance. The id and the first date stay.
    const distribution: Distribution = {
      DistributeID: saved?.DistributeID ?? nextId(all.map(({ DistributeID }) => DistributeID)),
      about: findCase(firm, ask.caseID) ?? refuse('请选择项目名称'),
      ApplyPsnID: Number(ask.appPsnID),
      partners,
      DistributeAddDate: saved?.DistributeAddDate ?? now(),
      fees,
      shares: keepShares(firm, JSON.parse(ask.personMoneyList)),
      costs: keepCosts(firm, JSON.parse(ask.personalCostList)),
      state: partners.length ? 0 : 1,
      confirmations: [],
      checkedBy: undefined,
    }
    if (saved) Object.assign(saved, distribution)
    else all.push(distribution)
    return true
  },
  // Removing the application also frees its fees, as they are held only through its list.
  deleteCaseDistribute({ distributeID }, { firm }) {
    const all = distributions(firm)
    const each = find(firm, distributeID)
    if (each.state === 2) return refuse('该申请已分配，不能删除')
    all.splice(all.indexOf(each), 1)
    return true
  },

  // A partner can decide once, while the state is 0; a second call finds the name no longer
  // waiting and is refused.
  PartnerAuditCaseDistribute({ distributeID, isApproveOrNot, confirmSuggestion }, { firm, me }) {
    const each = find(firm, distributeID)
    if (!isDue(each, me)) return refuse('该申请已经确认，请刷新后查看')
    each.confirmations = [
      ...each.confirmations,
      { PersonID: me.UserID, AuditDateTime: now(), ConfirmSuggestion: confirmSuggestion },
    ]
    // One rejection, value 2, is enough to stop the application. Otherwise it moves on when nobody
    // is left: with partners 3 and 4, the yes of 3 leaves it at 0 and that of 4 sets it to 1. The
    // confirmation must be added before this, or the last partner would still count as waiting.
    if (Number(isApproveOrNot) === 2) each.state = 3
    else if (!listWaiting(each).length) each.state = 1
    return true
  },
  FinancialAuditCaseDistribute({ distributeID, isApproveOrNot, personalCostList }, { firm, me }) {
    const each = find(firm, distributeID)
    if (!isDueForFinance(each, me)) return refuse('该申请已经确认，请刷新后查看')
    // Finance sends the costs with its decision, and they replace the saved ones even when it
    // rejects.
    each.costs = keepCosts(firm, JSON.parse(personalCostList))
    each.state = Number(isApproveOrNot) === 2 ? 3 : 2
    // Kept for the tab of checked applications and for the number of finished steps.
    each.checkedBy = me.UserID
    return true
  },
} satisfies Serves<'CaseDistributeService'>

const find = (firm: Firm, id: number | string) =>
  distributions(firm).find(({ DistributeID }) => DistributeID === Number(id)) ?? refuse('该分配申请不存在或已被删除')

/**
 * Partners who haven't confirmed yet, in the order in which they were chosen.
 */
const listWaiting = ({ partners, confirmations }: Distribution) =>
  partners.filter((partner) => !confirmations.some(({ PersonID }) => PersonID === partner))
const isDue = (each: Distribution, { UserID }: Person) => each.state === 0 && listWaiting(each).includes(UserID)
const isDueForFinance = ({ state }: Distribution, me: Person) =>
  state === 1 && holds(me, right.WoDeFenPei_FinancialApprove)

/**
 * One test for each tab of the list, all with the same arguments, so that the tab number picks the
 * rule.
 */
const tabs: Record<DistributeQuery['tabState'], (each: Distribution, me: Person) => boolean> = {
  0: ({ ApplyPsnID }, { UserID }) => ApplyPsnID === UserID,
  1: isDue,
  2: ({ confirmations }, { UserID }) => confirmations.some(({ PersonID }) => PersonID === UserID),
  3: isDueForFinance,
  // Shows what anyone in finance has checked, not only what this person has.
  4: ({ checkedBy }, me) => !!checkedBy && holds(me, right.WoDeFenPei_FinancialApprove),
  5: (_, me) => holds(me, right.WoDeFenPei_ProcessMonitor),
}
/** How many wait for this person, as a partner or for finance. */
export const countDistributions = (firm: Firm, me: Person) =>
  distributions(firm).filter((each) => isDue(each, me) || isDueForFinance(each, me)).length

/**
 * The position is the `state`, so the order must stay as it is.
 */
const states = ['待合作方确认', '待财务确认', '已分配', '否决']
function toRow(firm: Firm, each: Distribution): DistributeListRow {
  // The amount isn't stored but summed from the fees of the case that the application holds.
  const own = feesOf(each.about).filter(({ FeeRegisterID }) => each.fees.includes(FeeRegisterID))
  return {
    DistributeID: each.DistributeID,
    CaseName: each.about.CaseName,
    DistributeAddDate: each.DistributeAddDate,
    DistributeAmount: own.reduce((sum, { InFeeMoney }) => sum + InFeeMoney, 0),
    DistributePassFlag: each.state,
    DistributePassFlagName: states[each.state],
    PartnerNames: namesOf(firm, each.partners),
    notAuditPartnerName: namesOf(firm, listWaiting(each)),
    hasAuditPartnerName: namesOf(
      firm,
      each.confirmations.map(({ PersonID }) => PersonID),
    ).replaceAll(',', '、'),
    hasAduitFLowNum: each.confirmations.length + (each.checkedBy ? 1 : 0),
  }
}

const describeHeader = (firm: Firm, about: Case): DistributeCaseHeader => ({
  CaseID: about.CaseID,
  CaseName: about.CaseName,
  ClientFullName: about.client.ClientFullName,
  CaseCode: about.CaseCode,
  ...amountsOf(firm, about),
})

/** The application that hands out this money; a rejected one sets it free. */
const holderOf = (firm: Firm, fee: number, except?: Distribution) =>
  distributions(firm).find((each) => each !== except && each.state !== 3 && each.fees.includes(fee))
/**
 * For each fee, tells who holds it. Another application gives 2, the given one 1 and nobody 0. The
 * text follows the holder's state; without a holder it falls back to 3, which reads as not
 * distributed, as it does for a rejected application.
 */
const listFees = (firm: Firm, about: Case, own?: Distribution): FeeRegister[] =>
  feesOf(about).map((fee) => {
    const taker = holderOf(firm, fee.FeeRegisterID, own)
    const holder = taker ?? (own?.fees.includes(fee.FeeRegisterID) ? own : undefined)
    return {
      ...fee,
      InFeeGetDateToString: fee.InFeeGetDate.slice(0, 10),
      AllocateState: ['分配中', '分配中', '已分配', '未分配'][holder?.state ?? 3],
      IsNowDistributeAllocate: taker ? 2 : holder ? 1 : 0,
    }
  })

const describeShare = (firm: Firm, share: Share): CaseDistributePersonMoney => ({
  ...share,
  PersonName: namesOf(firm, [share.PersonID]),
  OpTypeName: { 1: '固定值', 2: '比例' }[share.OpType] ?? '',
})
const describeCost = (firm: Firm, cost: Cost): CaseDistributePersonalCost => ({
  ...cost,
  PayPsnName: namesOf(firm, [cost.PayPsnID]),
  CostTypeName: nameFeeType(cost.CostType),
})

/**
 * Rows that come with an id keep it. New ones count on from the ids of all applications in the
 * firm; `ids` doesn't grow during the loop, so `+ i` keeps them apart: if the next id is 41, two
 * new rows get 41 and 42.
 */
function keepShares(firm: Firm, sent: readonly SavedShare[]): Share[] {
  const ids = distributions(firm).flatMap(({ shares }) => shares.map((share) => share.CaseDistributePersonMoneyID))
  return sent.map((share, i) => ({
    CaseDistributePersonMoneyID: Number(share.CaseDistributePersonMoneyID) || nextId(ids) + i,
    PersonID: Number(share.PersonID),
    OpType: share.OpType,
    OpTypeMoney: toAmount(share.OpTypeMoney),
    OpTypePecent: toAmount(share.OpTypePecent),
    PersonMoney: Number(share.PersonMoney),
  }))
}
/**
 * Numbers costs in the same way as shares, in a sequence of their own. Saving and the check by
 * finance both use it.
 */
function keepCosts(firm: Firm, sent: readonly SavedCost[]): Cost[] {
  const ids = distributions(firm).flatMap(({ costs }) => costs.map((cost) => cost.CaseDistributePersonalCostID))
  return sent.map((cost, i) => ({
    CaseDistributePersonalCostID: Number(cost.CaseDistributePersonalCostID) || nextId(ids) + i,
    PayPsnID: Number(cost.PayPsnID),
    CostType: Number(cost.CostType),
    AddMoney: Number(cost.AddMoney),
  }))
}
