/*
 * Draws a row of type and name for each entry of `names`, and writes edits, additions and removals
 * straight into that array. The caller therefore has to pass a reactive array, or Vue won't
 * redraw. The first row has no remove button, so a list that starts with one name can't be emptied
 * here.
 */
import type { FunctionalComponent } from 'vue'
import './searchedNames.css'
import { PARTY_TYPES, type SearchedName, startName } from '../rules/conflict'
import { IconPlus, IconX } from '../widgets/icons'
import { KivInput } from '../widgets/input'
import { KivSelect } from '../widgets/select'

/** The names that a conflict search looks for, each with whose it is. They are changed in place. */
export const SearchedNames: FunctionalComponent<{ names: SearchedName[] }> = ({ names }) => (
  <div class="sn-names">
    {names.map((row, place) => (
      <div key={place} class="sn-name">
        <KivSelect value={row.type} of={TYPES} onChange={(type) => Object.assign(row, { type })} />
        <KivInput value={row.name} hint="请输入当事人" onChange={(name) => Object.assign(row, { name })} />
        {place > 0 && (
          <button type="button" class="sn-remove" aria-label="移除" onClick={() => names.splice(place, 1)}>
            <IconX />
          </button>
        )}
      </div>
    ))}
    <button type="button" class="sn-add" onClick={() => names.push(startName(names))}>
      <IconPlus />
      增加查询条件
    </button>
  </div>
)
SearchedNames.props = ['names']

/**
 * Each type is both the value and the words shown, in the order of `PARTY_TYPES`.
 */
const TYPES = Object.keys(PARTY_TYPES).map((type) => [type, type] as const)
