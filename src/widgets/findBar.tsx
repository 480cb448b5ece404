import { type FunctionalComponent, shallowRef } from 'vue'
import './findBar.css'
import { type Answer, rowsOf } from '@/core/requests'
import type { Value } from '@/rules/values'
import { KivSelect, type Option, toOption } from './select'

/** Above a list to find something in: what narrows it stands inside, the word that opens its filter at the end. */
export const FindBar: FunctionalComponent<{ isLong?: boolean; onFilter?: () => void }> = (
  { isLong, onFilter },
  { slots },
) => (
  <div class={['fb-bar', { long: isLong }]}>
    {slots.default?.()}
    {onFilter && (
      <button type="button" class="fb-filter" onClick={onFilter}>
        筛选
      </button>
    )}
  </div>
)
FindBar.props = ['isLong', 'onFilter']

/** The server's own kinds of row. */
export interface Kinds<Kind> {
  /** What stands for no kind. */
  none: string
  load: () => Promise<Answer<readonly Kind[] | undefined>>
  id: keyof Kind
  name: keyof Kind
}

/** Loads them, and draws the choice. */
export function kindsOf<Kind>({ none, load, id, name }: Kinds<Kind>) {
  const options = shallowRef<readonly Option[]>([])
  load().then((answer) => {
    options.value = rowsOf(answer).map((kind) => toOption(kind[id] as Value, kind[name] as Value))
  })
  return (chosen: string, choose: (kind: string) => void) => (
    <KivSelect value={chosen} of={options.value} hint={none} optional closed onChange={choose} />
  )
}
