import { decide, listApprovers, proposeApprover, startTask, type Task } from './approvals'
import type { Firm } from './firm'
import { type FlowType, flowOf } from './flowTypes'
import type { Person } from './people'
import { day } from './pick'

interface Sample {
  flow: FlowType
  person: Person
  /** Its place among the samples: the newest still wait, and of the others one in seven was rejected. */
  i: number
  refusal: string
  /** How many days ago it was decided. */
  ago: number
}
/** A request for money, as far as it has come. A partner sees it first, and finance last. */
export function sampleTask(firm: Firm, { flow, person, i, refusal, ago }: Sample): Task {
  const partner = proposeApprover(firm, flow, person)
  const finance = listApprovers(firm, flow).find(({ Role }) => Role === 'finance') ?? partner
  const approvers = flowOf(flow).steps.map((_, step, { length }) => (step === length - 1 ? finance : partner))
  const task = startTask(firm, flow, person.UserID, [approvers[0].UserID])
  const isRejected = i % 7 === 5
  for (const [step, approver] of approvers.entries()) {
    if (task.state !== 1 || (i < 5 && step >= i % 2)) break
    decide(firm, task, approver, {
      state: isRejected ? 1 : 0,
      comments: isRejected ? refusal : '同意',
      next: `${approvers[step + 1]?.UserID ?? ''}`,
      date: day(-ago, '16:10:00'),
    })
  }
  return task
}
