/*
 * Takes reimbursement claims from application to decision. Each claim carries an approval task:
 * scope, restart, withdrawal and decision are left to the approvals functions, while the claim's
 * own fields and items are kept here. Saving with a hidCostID restarts the task and overwrites the
 * stored claim, and saving without one starts a new task and adds a claim. Reads go through
 * describe, which turns the stored claim into a flat answer with names, a total and the files of
 * each item.
 */
import type { ClaimConditions, ClaimQuery, ReimbursementClaim, SavedClaim } from '@/records/FinancialService'
import { is, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import {
  decide,
  describeSteppedTask,
  isInScope,
  listSteps,
  restart,
  type Scope,
  startTask,
  withdraw,
} from '../world/approvals'
import { findCase } from '../world/cases'
import { type Claim, type ClaimItem, claims } from '../world/claims'
import { feeTypes, nameFeeType } from '../world/codes'
import { files, tieFiles } from '../world/files'
import type { Firm } from '../world/firm'
import { namesOf } from '../world/people'
import { nextId, now, toIds } from '../world/pick'

export default {
  GetPersonalCostList: ({ queryType, ...conditions }, { firm, me }) =>
    claims(firm)
      .filter((claim) => isInScope(claim.task, scopes[queryType], me) && matches(claim, conditions))
      .sort((a, b) => b.AddDate.localeCompare(a.AddDate))
      .map((claim) => describe(firm, claim)),
  GetCostModel: ({ CostID }, { firm }) => describe(firm, find(firm, CostID)),
  PersonalCostAdd(ask, { firm, me }) {
    const all = claims(firm)
    const approvers = toIds(ask.hid_txtPayPsnID)
    const saved = ask.hidCostID ? find(firm, ask.hidCostID) : undefined
    // Runs before the stored claim is touched, so if it throws, the claim's own fields are still
    // the old ones.
    if (saved) restart(saved.task, approvers)
    // An edit keeps CostID, AddDate and the task object; the other fields are replaced by what the
    // form sent. The items are built anew as well, so they get new ids with each save.
    const claim: Claim = {
      CostID: saved?.CostID ?? nextId(all.map(({ CostID }) => CostID)),
      AddPsnID: Number(ask.hid_txtAddPsnID),
      AddGetID: Number(ask.hid_txtAddGetID),
      DeductPsnID: Number(ask.hid_txtDeductPsnID),
      about: findCase(firm, ask.hid_txtCaseID),
      CostContent: ask.txtContent,
      AddDate: saved?.AddDate ?? now(),
      approvers,
      items: keepItems(firm, ask.PayList),
      task: saved?.task ?? startTask(firm, 'ReimburseApplyFlow', me.UserID, approvers),
    }
    // Fills the stored object in place, so the claim keeps its position in the list and other
    // holders of the object see the change.
    if (saved) Object.assign(saved, claim)
    else all.push(claim)
    return true
  },
  DelPersonCost: ({ CostID }, { firm, me }) => withdraw(firm, me, claims(firm), find(firm, CostID)),

  LoadFlowInfo: ({ FlowType }) => listSteps(FlowType),
  GetAuditRecord: ({ CostID }, { firm }) => find(firm, CostID).task.history,
  ApprovePersonalCost: (ask, { firm, me }) =>
    decide(firm, find(firm, ask.CostID).task, me, {
      state: ask.approveState,
      comments: ask.approveComments,
      next: ask.CheckPerson,
      NowStepID: ask.nowStepId,
    }),

  GetFeeTypeList: () => feeTypes,
} satisfies Serves<'FinancialService'>

const scopes: Record<ClaimQuery['queryType'], Scope> = { 0: 'own', 1: 'waiting', 2: 'decided', 3: 'all' }

const find = (firm: Firm, id: number | string) =>
  claims(firm).find(({ CostID }) => CostID === Number(id)) ?? refuse('该报销申请不存在或已被删除')

/**
 * The auditor is looked for among the approvers of the task, not in the approvers list kept on the
 * claim itself; without an auditor in the filter this test passes. A claim without a case is
 * compared as case 0.
 */
const matches = ({ about, AddDate, AddPsnID, AddGetID, DeductPsnID, task }: Claim, filter: ClaimConditions) =>
  is(filter.hid_txtCaseID, about?.CaseID ?? 0) &&
  isWithin(AddDate, filter.txtBeginDate, filter.txtEndDate) &&
  (!filter.hid_txtAuditPsnID || task.approvers.includes(Number(filter.hid_txtAuditPsnID))) &&
  is(filter.hid_txtAddPsnID, AddPsnID) &&
  is(filter.hid_txtAddGetID, AddGetID) &&
  is(filter.hid_txtDeductPsnID, DeductPsnID)

/**
 * Numbers the items in a row from one fresh id: if nextId gives 41, three items become 41, 42 and
 * 43. The ids are taken over the items of the stored claims, which still include the old items of
 * a claim being edited, because the new ones are stored only after this returns.
 */
function keepItems(firm: Firm, items: SavedClaim['PayList']): ClaimItem[] {
  const first = nextId(claims(firm).flatMap((claim) => claim.items.map(({ PersonalCostID }) => PersonalCostID)))
  return items.map((item, place) => {
    const PersonalCostID = first + place
    // FileList arrives as JSON text, and a missing one counts as no files. The papers are tied
    // under 'PersonalCost' and the item's new id, the same pair by which describe finds them
    // again.
    const papers: { FileID: string }[] = JSON.parse(item.FileList ?? '[]')
    tieFiles(
      firm,
      papers.map(({ FileID }) => Number(FileID)),
      'PersonalCost',
      PersonalCostID,
    )
    // A CostDate that is empty or missing stays as it is; otherwise midnight is appended to the
    // bare date.
    return {
      PersonalCostID,
      CostType: Number(item.CostType ?? 0),
      AddMoney: Number(item.txtAddMoney),
      CostDate: item.CostDate && `${item.CostDate}T00:00:00`,
    }
  })
}

/**
 * Takes the case, approvers, items and task out of the claim so that they don't reach the answer
 * as raw objects. The total is added in hundredths and rounded once, which removes floating-point
 * residue: 0.1 and 0.2 become 10 + 20 = 30 and give 0.3. CostState is 0 for a task in state 3 and
 * 1 for other states.
 */
function describe(firm: Firm, { about, approvers, items, task, ...claim }: Claim): ReimbursementClaim {
  return {
    ...claim,
    ...describeSteppedTask(firm, task),
    ApprovePsnIDs: approvers.join(),
    ApprovePsnNames: namesOf(firm, approvers),
    AddPsnName: namesOf(firm, [claim.AddPsnID]),
    AddGetName: namesOf(firm, [claim.AddGetID]),
    DeductPsnName: namesOf(firm, [claim.DeductPsnID]),
    CaseID: about?.CaseID ?? 0,
    CaseName: about?.CaseName ?? '',
    AddMoney: Math.round(items.reduce((total, { AddMoney }) => total + AddMoney * 100, 0)) / 100,
    CostState: task.state === 3 ? 0 : 1,
    personList: items.map((item) => ({
      ...item,
      CostTypeName: nameFeeType(item.CostType),
      FileList: files(firm)
        .filter(({ relTable, relID }) => relTable === 'PersonalCost' && relID === `${item.PersonalCostID}`)
        .map(({ FileID, FileName }) => ({ FileID, FileName })),
    })),
  }
}
