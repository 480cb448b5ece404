import { GetActionUrl } from '../../core/transport'
import type { PersonGroup } from '../../records/PersonService'
import { departments } from './departments'
import type { PersonFilter } from './personFilter'

/** Lists the people of a case to choose from, or of the whole firm, under their initials. */
export const listPeople = (caseId?: number | string) => ({
  url: GetActionUrl('GetPersonControl', 'PersonService'),
  people: (group: PersonGroup) => group,
  first: { caseId },
  search: ({ keyword, kind, filter }: { keyword: string; kind: string; filter?: PersonFilter }) => ({
    keyword,
    depID: kind,
    ...filter,
    caseId,
  }),
  keyword: '在结果中搜索',
  kinds: departments,
  isWhole: true,
})
