/*
 * Lists, shows and decides requests to divide the fees of paid cases among the people who worked
 * on them. The requests are built per firm from `paidCases`, each tying a case to an approval
 * task. The list filters them by the reader's scope and the search form, the detail view joins
 * case, fees and shares through `describe`, and the audit passes the verdict to `decide`. Detail
 * and audit both go through `find`, so they act on the same task object, and the rows have to
 * outlive a single request for a decision to last.
 */
import type { CaseDivision, CaseDivisions, DivisionConditions } from '@/records/caseDivision'
import { has, is, isWithin } from '../../search'
import { refuse, type Serves } from '../../service'
import { decide, describeTask, isInScope, nextStep, type Task } from '../../world/approvals'
import { describeCase } from '../../world/caseDetails'
import type { Case } from '../../world/cases'
import { type Fee, feesOf, paidCases } from '../../world/distributions'
import type { Firm } from '../../world/firm'
import { namesOf } from '../../world/people'
import { at, day } from '../../world/pick'
import { sampleTask } from '../../world/samples'
import { table } from '../../world/tables'

interface Allotment {
  DivId: number
  about: Case
  AddTime: string
  AddPersonId: number
  task: Task
}
const allotments = table<Allotment[]>((firm) =>
  paidCases(firm)
    .slice(0, 12)
    .map((about, i) => {
      const person = at(firm.people, i % 2 ? i : 0)
      // At most twelve rows, numbered from 1 and each a day further back. For i = 3 that is
      // `DivId` 4, the day offset -4 and the person picked with index 3; rows with an even i
      // belong to the first person.
      return {
        DivId: i + 1,
        about,
        AddTime: day(-i - 1, '09:48:00'),
        AddPersonId: person.UserID,
        task: sampleTask(firm, { flow: 'CaseDivisionApplyFlow', person, i, refusal: '案源奖比例有误', ago: i }),
      }
    }),
)

export const caseDivisions: Pick<Serves<'CaseService'>, keyof CaseDivisions> = {
  GetCaseDivisionList: (conditions, { firm, me }) =>
    allotments(firm)
      .filter((each) => isInScope(each.task, 'waiting', me) && matches(each, conditions))
      .map(({ DivId, about, AddTime, AddPersonId, task }) => ({
        DivId,
        CaseName: about.CaseName,
        AddTime,
        AddPersonName: namesOf(firm, [AddPersonId]),
        NowStepName: describeTask(firm, task).NowStepName,
      })),
  GetCaseDivisionInfo({ divId }, { firm, me }) {
    const each = find(firm, divId)
    const { haveApprove, isNextStep, nextStepId, checkPsnIds, checkPsnNames } = nextStep(firm, each.task, me, false)
    const { NowStepID, ModelStepID } = describeTask(firm, each.task)
    // The checkers are added here and not in `describe`, because they depend on who is asking.
    // `StepId` and `NowStepId` come from different fields of the task and can't be swapped; the
    // latter has its counterpart in the `nowStepId` of the audit.
    return {
      CaseDivision: { ...describe(firm, each), CheckPersonIds: checkPsnIds, CheckPersonNames: checkPsnNames },
      IsNextStep: isNextStep ? 1 : 0,
      StepId: ModelStepID,
      AppPersonTypeID: '',
      HaveApprove: haveApprove ? 1 : 0,
      NowStepId: NowStepID,
      NextStepId: nextStepId,
    }
  },
  SaveCaseDivisionAudit: ({ divId, nowStepId, approveState, approveComments, appPsnIds }, { firm, me }) =>
    decide(firm, find(firm, divId).task, me, {
      state: approveState,
      comments: approveComments,
      next: appPsnIds,
      NowStepID: nowStepId,
    }),
}

const find = (firm: Firm, id: number) =>
  allotments(firm).find(({ DivId }) => DivId === Number(id)) ?? refuse('该分案申请不存在或已被删除')

/**
 * All filters must hold together. The last one needs at least one fee within the dates, and as
 * `some` is false on an empty list, a case without fees never matches, even when no dates are
 * given.
 */
const matches = ({ about, AddTime, AddPersonId }: Allotment, filter: DivisionConditions) =>
  has(filter.txtKeyWord, about.CaseName, about.CaseCode, about.ContractCode, about.client.ClientFullName) &&
  is(filter.hid_txtCase, about.CaseID) &&
  has(filter.txtCaseCode, about.CaseCode) &&
  has(filter.txtContractCode, about.ContractCode) &&
  is(filter.hid_txtClient, about.client.ClientID) &&
  is(filter.hid_txtAddPsn, AddPersonId) &&
  isWithin(AddTime, filter.txtAddStartDate, filter.txtAddEndDate) &&
  feesOf(about).some((fee) => isWithin(fee.InFeeGetDate, filter.txtInFeeStartDate, filter.txtInFeeEndDate))

function describe(firm: Firm, { DivId, about, AddTime, AddPersonId, task }: Allotment): CaseDivision {
  const { CaseMatter = '', DepartmentName, ...CaseData } = describeCase(firm, about).CaseData ?? {}
  const [lead, second] = about.members.map(({ PersonID }) => PersonID)
  // Amounts are figured on a fixed base of 400 per percentage point, not on the fees received: 20
  // gives 8000, 50 gives 20000.
  const share = (PersonId: number, Proportion: number) => ({
    PersonId,
    PersonName: namesOf(firm, [PersonId]),
    Proportion,
    Amount: Proportion * 400,
  })
  // The serial number takes the year from the first four characters of `AddTime`, so `DivId` 4
  // added in 2031 reads FA20310004. An odd `DivId` gets one blank assistance line in place of an
  // empty list, an even one gives the second member 10 points, or 4000. `LastTime` stays undefined
  // while the task has no history.
  return {
    DivId,
    TaskId: task.TaskID,
    SerialNumber: `FA${AddTime.slice(0, 4)}${String(DivId).padStart(4, '0')}`,
    CaseId: about.CaseID,
    CaseName: about.CaseName,
    CaseCode: about.CaseCode,
    ClientName: about.client.ClientFullName,
    CaseMatter,
    ContractCode: about.ContractCode,
    DepartmentName,
    AccountInfo: feesOf(about).map(writeFee).join('<br/>'),
    LastTime: task.history[0]?.ApproveDate,
    AddTime,
    Agreement: at(['', '风险代理部分到账后另行分案。'], DivId),
    AddPersonId,
    AddPersonName: namesOf(firm, [AddPersonId]),
    TakeDoPsnID: CaseData.TakeDoPsnID,
    TakeDoPsnName: CaseData.TakeDoPsnName,
    CoTakeDoPsnID: CaseData.CoTakeDoPsnID,
    CoTakeDoPsnName: CaseData.CoTakeDoPsnName,
    TackPsnID: CaseData.TackPsnID,
    TackPsnName: CaseData.TackPsnName,
    AwardList: [share(lead, 20)],
    ReclaimList: [],
    BusinessList: [share(lead, 50), share(second, 30)],
    AssistanceList: DivId % 2 ? [{ PersonName: '', Proportion: 0, Amount: 0 }] : [share(second, 10)],
    ApproveList: task.history,
  }
}
/**
 * The lines are joined with a break tag in `describe`, so the text is meant to be shown as HTML. A
 * fee of 5000 is written as 5000.00元.
 */
const writeFee = ({ InFeeGetDate, InFeeMoney }: Fee) => `${InFeeGetDate.slice(0, 10)} 到账 ${InFeeMoney.toFixed(2)}元`
