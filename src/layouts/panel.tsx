import { type MaybeRefOrGetter, watch } from 'vue'
import './buttons.css'
import './panel.css'
import type { Offers, PageName } from '@/shell/pages'
import type { Field } from './field'
import { fieldTable } from './fields'
import { BackTitle } from './window'

export interface PanelPage<R, C> {
  values: () => R
  /** At every opening the values are made anew; otherwise what was left there stays. */
  startsAnew?: true
  fields: MaybeRefOrGetter<readonly Field<R>[]>
  /** What the list is asked for. */
  conditions: (r: R) => C
  /** The main button's word: 确定 unless said. */
  label?: string
  /** Members that 重置 leaves alone. */
  keeps?: readonly (keyof R)[]
  /** What 重置 does beyond that. */
  cleared?: () => void
}

/** The lists that take such conditions. */
export type ListFor<C> = {
  [N in keyof Pages]: Offers<N> extends { queryList(conditions: C): void } ? N : never
}[keyof Pages]

/** A panel page, given the list that it filters: one that takes such conditions. */
export interface Panel<C, L extends PageName> {
  readonly given: { readonly framePage: L }
  FrameExecScript(call: (list: { queryList(conditions: C): void }) => void, frame: NoInfer<L>): void
  HideFramePage(): void
}

/** Conditions for the list below. Hidden, it keeps what was chosen; only its main button hands it over. */
export function filterPanel<R extends object, C, L extends PageName>(
  page: Panel<C, L>,
  { values, startsAnew, fields, conditions, label = '确定', keeps, cleared }: PanelPage<R, NoInfer<C>>,
) {
  const { record, draw, reset } = fieldTable(values, fields)
  if (startsAnew)
    watch(
      () => page.given,
      () => reset(),
    )
  function clear() {
    reset(keeps)
    cleared?.()
  }
  function apply() {
    page.FrameExecScript((list) => list.queryList(conditions(record)), page.given.framePage)
    page.HideFramePage()
  }
  return () => (
    <>
      <header class="wn-head pn-head">
        <BackTitle run={() => page.HideFramePage()}>
          <h1>筛选条件</h1>
        </BackTitle>
      </header>
      {draw()}
      <footer class="bt-bar">
        <button type="button" onClick={clear}>
          重置
        </button>
        <button type="button" class="go" onClick={apply}>
          {label}
        </button>
      </footer>
    </>
  )
}
