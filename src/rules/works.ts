import type { SysSwitchs } from '@/records/AccountService'

/** The three categories of work, by their code; each has a switch for its review. */
export const WORK_CATEGORIES = [
  { name: '业务工作', review: 'CaseWorkApp' },
  { name: '业务开拓', review: 'ReadyCaseWorkApp' },
  { name: '所务工作', review: 'NotCaseWorkApp' },
] as const satisfies readonly { name: string; review: keyof SysSwitchs }[]

/** The same as a filter offers them. */
export const workCategoryOptions = [
  ['', '全部'] as const,
  ...WORK_CATEGORIES.map(({ name }, code) => [`${code}`, name] as const),
]
