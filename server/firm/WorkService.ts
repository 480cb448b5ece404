import { chosenFirst, has, is } from '../search'
import type { Serves } from '../service'
import { works } from '../world/works'

export default {
  GetWorkControl(ask, { firm }) {
    const found = works(firm).filter(
      ({ WorkContent, about, PersonID, kind }) =>
        has(ask.keyword, WorkContent, about?.client.ClientFullName ?? '') &&
        has(ask.caseName, about?.CaseName ?? '') &&
        has(ask.clientName, about?.client.ClientFullName ?? '') &&
        (!ask.bigType || Number(ask.bigType) === kind) &&
        is(ask.workPerson, PersonID),
    )
    return chosenFirst(
      found.map(({ WorkID, WorkContent }) => ({ WorkID, WorkContent })),
      ({ WorkID }) => WorkID,
      ask,
    )
  },
} satisfies Serves<'WorkService'>
