import type { SysSwitchs } from '../../src/records/AccountService'
import { type Department, departments } from './departments'
import { makePeople, type Person } from './people'
import { makers } from './tables'

/** Everything that the practice server knows. A new one is the start again. */
export interface World {
  firms: Firm[]
}

/** What every service needs of a firm; all else are tables of their own. */
export interface Firm {
  CorpID: string
  CorpName: string
  departments: Department[]
  people: Person[]
  switches: SysSwitchs
  /** The firm's own names for fields of a case. */
  labels: { LangKey: string; LangValue: string }[]
}

export function makeWorld(size = 60): World {
  const firms: Firm[] = [
    {
      CorpID: '1001',
      CorpName: '澄砚律师事务所',
      departments,
      people: makePeople('1001', size),
      switches: { DocumentAuditFlag: '1', ProjectDivisionManage: '1', CaseWorkApp: '1' },
      labels: [],
    },
    {
      CorpID: '1002',
      CorpName: '苇渡律师事务所',
      departments,
      people: makePeople('1002', 8),
      switches: {},
      labels: [{ LangKey: 'ChengBanPsn', LangValue: '主办律师' }],
    },
  ]
  for (const firm of firms) for (const make of makers) make(firm)
  return { firms }
}
