import type { ChapterRow, ChapterTypeItem } from '@/records/ChapterService'
import { nameState } from './approvals'
import { isCode, type Value } from './values'

/** What a request for a seal is tied to: a case, a client, nothing. */
export const SEAL_BIG_TYPES = [
  ['1', '业务用章'],
  ['2', '准业务用章'],
  ['0', '非业务用章'],
] as const
export const nameSealBigType = (type: Value) => SEAL_BIG_TYPES.find(([value]) => isCode(type, value))?.[1] ?? ''

/** What some uses of the seals ask for, and the member that says so. */
const QUESTIONS = {
  opposite: 'CommonDataValue',
  inCore: 'CommonDataCode',
  isElectronic: 'ElectronicSign',
  tender: 'CommonDataFirstNumber',
  seals: 'TempCommonDataID',
  entities: 'TempCommonDataType',
} as const satisfies Record<string, keyof ChapterTypeItem>
export type SealQuestion = keyof typeof QUESTIONS

export const asksFor = (question: SealQuestion, type: ChapterTypeItem | undefined) =>
  isCode(type?.[QUESTIONS[question]], 1)

/** How a request stands; once it has passed, also whether its paper was stamped. */
export function nameSealState(row: Pick<ChapterRow, 'TaskState' | 'UseFlag' | 'NowStepAppPsnNames'>): string {
  if (!isCode(row.TaskState, 1, 2, 3)) return ''
  return nameState(row) + (isCode(row.TaskState, 2) ? nameSealUse(row) : '')
}
export const nameSealUse = ({ UseFlag }: Pick<ChapterRow, 'UseFlag'>) => (isCode(UseFlag, 1) ? '(已用章)' : '(未用章)')
