import type { SysSwitchs } from '../../src/records/AccountService'
import { type Department, departments } from './departments'
import { accounts, makePeople, otherFirm, type Person } from './people'

/** Everything that the practice server knows. A new one is the start again. */
export interface World {
  firms: Firm[]
}

export interface Firm {
  CorpID: string
  CorpName: string
  departments: Department[]
  people: Person[]
  switches: SysSwitchs
  /** The firm's own names for fields of a case. */
  labels: { LangKey: string; LangValue: string }[]
}

export const makeWorld = (size = 60): World => ({
  firms: [
    {
      CorpID: '1001',
      CorpName: '澄砚律师事务所',
      departments,
      people: makePeople(size, accounts),
      switches: { DocumentAuditFlag: '1', ProjectDivisionManage: '1', CaseWorkApp: '1' },
      labels: [],
    },
    {
      CorpID: '1002',
      CorpName: '苇渡律师事务所',
      departments,
      people: makePeople(8, otherFirm),
      switches: {},
      labels: [{ LangKey: 'ChengBanPsn', LangValue: '主办律师' }],
    },
  ],
})
