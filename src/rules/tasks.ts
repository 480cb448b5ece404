import type { TaskPeople } from '@/records/TaskService'
import { toText, type Value } from './values'

/** Everybody who answers for a task: ids and names in the same order, joined by commas. */
export function peopleOf({ Executor, ExecutorName, Partner, PartnerName }: TaskPeople) {
  if (!Number(Executor)) return { val: '', text: '' }
  return {
    val: [Executor, Partner].filter(Boolean).join(),
    text: [ExecutorName, PartnerName].filter(Boolean).join(),
  }
}

export const hasRead = (readers: Value, userId: number) => toText(readers).split(',').includes(`${userId}`)
