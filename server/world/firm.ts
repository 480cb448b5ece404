import type { SysSwitchs } from '@/records/AccountService'
import type { Person } from './people'

/** What every service needs of a firm; all else are tables of their own. */
export interface Firm {
  CorpID: string
  CorpName: string
  people: Person[]
  switches: SysSwitchs
  /** The firm's own names for fields of a case. */
  labels: { LangKey: string; LangValue: string }[]
}
