/*
 * Builds the practice server's data in memory: two firms with their people, switches and labels,
 * which the makers then fill in.
 */
import type { Firm } from './firm'
import { makePeople } from './people'
import { makers } from './tables'

/** Everything that the practice server knows. A new one is the start again. */
export interface World {
  firms: Firm[]
}

export function makeWorld(size = 60): World {
  const firms: Firm[] = [
    {
      CorpID: '1001',
      CorpName: '澄砚律师事务所',
      people: makePeople('1001', size),
      switches: { DocumentAuditFlag: '1', ProjectDivisionManage: '1', CaseWorkApp: '1' },
      labels: [],
    },
    {
      CorpID: '1002',
      CorpName: '苇渡律师事务所',
      people: makePeople('1002', 12),
      switches: {},
      labels: [{ LangKey: 'ChengBanPsn', LangValue: '主办律师' }],
    },
  ]
  // Makers run in the order of their list and change the firm in place, so a later one can build
  // on what an earlier one left.
  for (const firm of firms) for (const make of makers) make(firm)
  return { firms }
}
