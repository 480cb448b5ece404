/*
 * Shared set-up for pages that pick from a list of `CommonData` rows: such a page supplies its
 * address and gets a selector with multiple choice.
 */
import type { ActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { CommonData } from '@/records/rows'
import type { Page } from '@/shell/pages'
import type { Picked, Selecting } from '@/widgets/picked'
import type { Picker } from '@/widgets/pickField'

/** `qryType`: the type of the case. */
export interface CodeSelecting {
  /**
   * Goes out as `caseTypeId`, the name the server reads; an opener that leaves it out sends
   * `undefined` there.
   */
  given: Selecting & { qryType?: number | string }
  answer: Picked
}

/** Several out of one of the firm's short lists. */
export const codeSelector = (
  page: Page<Picker> & Pick<CodeSelecting, 'given'>,
  url: ActionUrl<{ caseTypeId?: number | string }, readonly CommonData[]>,
) =>
  selector(page, {
    url,
    id: 'CommonDataID',
    name: 'CommonDataName',
    first: { caseTypeId: page.given.qryType },
    isMany: true,
    isClosed: true,
    ok: 'always above',
  })
