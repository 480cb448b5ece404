import { decide, proposeApprover, startTask, type Task } from './approvals'
import { clients, opposites, type Party } from './clients'
import { caseTypes, causes, memberTypes } from './codes'
import { shortName } from './companies'
import type { Firm } from './firm'
import type { FlowType } from './flowTypes'
import type { Person } from './people'
import { at, day } from './pick'
import { table } from './tables'

export interface Case {
  CaseID: number
  CaseName: string
  CaseCode: string
  ContractCode: string
  /** One of `caseTypes`. */
  type: number
  client: Party
  opposite: Party
  CaseAddDate: string
  DepartmentID: number
  /** The first one took the case on. */
  members: { PersonID: number; MemberType: number }[]
  /** An early case has no flow yet. */
  opening?: Task
  closing?: Task
  voiding?: Task
}

/** A large firm has a thousand, for measuring long lists. */
export const cases = table<Case[]>((firm) => {
  const length = Math.max(128, firm.people.length / 2)
  return Array.from({ length }, (_, i) => makeCase(firm, i, length - i))
})

export const findCase = (firm: Firm, id?: number | string) => cases(firm).find(({ CaseID }) => CaseID === Number(id))

/** What stands for its type in the code of a case. */
export const letters = '顾非民刑行仲'
function makeCase(firm: Firm, i: number, number: number): Case {
  const type = at([3, 6, 2, 4, 3, 1, 3, 3, 5, 2, 3], i)
  const client = at(clients(firm), type === 4 ? 28 + (i % 17) : i) // only people are accused
  const opposite = at(opposites(firm), i * 3)
  const lawyer = at(firm.people, i % 3 ? i : 0)
  const CaseAddDate = day(-i * 5 - 1, '10:12:00')
  const started: Case = {
    CaseID: i + 1,
    CaseName: nameCase(type, client, opposite, i, CaseAddDate.slice(0, 4)),
    CaseCode: `CY${CaseAddDate.slice(0, 4)}${letters[type - 1]}${String(number + 59).padStart(4, '0')}`,
    ContractCode: `HT${CaseAddDate.slice(0, 4)}${String(number + 192).padStart(4, '0')}`,
    type,
    client,
    opposite,
    CaseAddDate,
    DepartmentID: lawyer.DepartmentID,
    members: memberTypes.map(({ CommonDataID }, j) => ({
      PersonID: at(firm.people, j ? i + j * 5 : firm.people.indexOf(lawyer)).UserID,
      MemberType: CommonDataID,
    })),
  }
  const run = (flow: FlowType, isDone: boolean, offset: number) => runFlow(firm, flow, lawyer, isDone, -i * 5 + offset)
  if (i % 9 !== 4) started.opening = run('CaseApplyFlow', i > 5, 0)
  if (i > 40 && i % 3 === 0) started.closing = run('FiniCaseApplyflow', i > 45, 60)
  else if (i > 5 && i % 17 === 9) started.voiding = run('CaseInvalidApplyFlow', i > 10, 20)
  return started
}

/** A request that somebody made some days ago, and that has been passed or still waits for a partner. */
function runFlow(firm: Firm, flow: FlowType, applicant: Person, isDone: boolean, offset: number): Task {
  const partner = proposeApprover(firm, flow, applicant)
  const task = startTask(firm, flow, applicant.UserID, [partner.UserID])
  while (isDone && task.state === 1) {
    decide(firm, task, partner, {
      state: 0,
      comments: '同意',
      next: `${partner.UserID}`,
      date: day(offset, '15:40:00'),
    })
  }
  return task
}

function nameCase(type: number, client: Party, opposite: Party, i: number, year: string): string {
  const [one, other] = [shortName(client.ClientFullName), shortName(opposite.ClientFullName)]
  const cause = at(causes[type] ?? [{ text: '' }], i * 5).text
  const names: Record<number, string> = {
    1: `${one}${year}年度常年法律顾问`,
    2: `${one}${at(['股权收购', 'B轮融资', '合规审查', '尽职调查'], i)}专项法律服务`,
    3: `${one}诉${other}${cause}`,
    4: `${one}${cause}一审辩护`,
    5: `${one}不服${cause}行政诉讼`,
    6: `${one}与${other}${cause}仲裁`,
  }
  return names[type] ?? caseTypes[type - 1].TypeName
}

/** The id of its closing or voiding: neither the case's nor the task's, so that a client can't mix them up unseen. */
export const requestIdOf = ({ CaseID }: Case) => 10_000 + CaseID

/** The state of a case in the firm's own words. */
export function wordState({ opening, closing, voiding }: Case): string {
  if (voiding?.state === 2) return '作废'
  if (closing?.state === 2) return '结案'
  if (closing?.state === 1) return '待结'
  if (opening?.state === 2) return '在办'
  return opening ? { 0: '前期', 1: '待批', 3: '否决' }[opening.state] : '前期'
}
