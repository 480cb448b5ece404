import type { TaskPeople } from '@/records/TaskService'

/** Everybody who answers for a task: ids and names in the same order, joined by commas. */
export function peopleOf({ Executor, ExecutorName, Partner, PartnerName }: TaskPeople) {
  if (!Number(Executor)) return { val: '', text: '' }
  return {
    val: [Executor, Partner].filter(Boolean).join(),
    text: [ExecutorName, PartnerName].filter(Boolean).join(),
  }
}

export const hasRead = (readers: string | null | undefined, userId: number) =>
  (readers ?? '').split(',').includes(`${userId}`)
