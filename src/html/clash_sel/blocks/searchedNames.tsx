/*
 * Draws one row for each name and writes every change straight into the array it was given, so the
 * caller must pass a reactive one. The first row has no remove button, which keeps a list that
 * starts with one name from becoming empty.
 */
import type { FunctionalComponent } from 'vue'
import './searchedNames.css'
import { PARTY_TYPES, type SearchedName, startName } from '@/rules/conflict'
import { AddLine } from '@/widgets/addLine'
import { IconX } from '@/widgets/icons'
import { KivInput } from '@/widgets/input'
import { KivSelect } from '@/widgets/select'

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
    <AddLine onAdd={() => names.push(startName(names))}>增加查询条件</AddLine>
  </div>
)
// The type argument is gone at run time; this is how Vue learns that `names` is a prop.
SearchedNames.props = ['names']

/**
 * The key serves both as stored value and as label.
 */
const TYPES = Object.keys(PARTY_TYPES).map((type) => [type, type] as const)
