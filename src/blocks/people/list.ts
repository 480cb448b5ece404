import { GetActionUrl } from '@/core/transport'
import type { PersonGroup, PersonQuery } from '@/records/PersonService'
import { departments } from './departments'
import type { PersonFilter } from './filter'

/** Whose people: a case's, a chat group's; all of the firm's without either. */
export type Among = Pick<PersonQuery, 'caseId' | 'groupId'>

/** Lists people to choose from, under their initials. */
export const listPeople = (among: Among = {}) => ({
  url: GetActionUrl('GetPersonControl', 'PersonService'),
  people: (group: PersonGroup) => group,
  first: among,
  search: ({ keyword, kind, filter }: { keyword: string; kind: string; filter?: PersonFilter }) => ({
    keyword,
    depID: kind,
    ...filter,
    ...among,
  }),
  keyword: '在结果中搜索',
  kinds: departments,
  isWhole: true,
})
