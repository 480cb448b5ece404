import type { Answer } from '../core/requests'
import type { ActionUrl } from '../core/transport'
import type { Draw, Page, PageName } from '../shell/pages'

/** A list to choose from: what it asks, and which members of its rows are handed back. */
export interface SelectorPage<Q, Row, F, C> {
  url: ActionUrl<Q, readonly Row[]>
  id: keyof RowOf<Row>
  name: keyof RowOf<Row>
  /** A second line. */
  fact?: (row: RowOf<Row>) => string
  /** The first question, and the one for what was typed and chosen since. */
  first: NoInfer<Q>
  search?: (wanted: { keyword: string; choice: string; filter?: F }) => NoInfer<Q>
  /** What the keyword box says while it is empty; without it there is none. */
  keyword?: string
  /** What stands in the box at first. */
  typed?: string
  choice?: { none: string; load: () => Promise<Answer<readonly C[]>>; id: keyof C; name: keyof C }
  panel?: PageName
  /** Several unless the field says otherwise. */
  many?: true
  /** Comes in one piece. */
  whole?: true
  all?: boolean
  locks?: boolean
  people?: true
  ok?: 'always' | 'header'
}
type RowOf<Row> = Row extends { list: readonly (infer R)[] } ? R : Row

export function selector<Q, Row, F, C>(
  _page: Page<PageName>,
  _description: SelectorPage<Q, Row, F, C>,
): { draw: Draw; queryList(filter?: F): void } {
  return { draw: () => null, queryList() {} }
}
