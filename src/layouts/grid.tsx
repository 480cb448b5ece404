import './grid.css'
import type { Icon } from '@/shell/pages'

interface CellsProps<C> {
  cells: readonly C[]
  choose: (cell: C) => void
  /** The main features, or a menu that has slid up: both are larger. */
  as?: 'first' | 'lifted'
}

/** Features as icons with their word, four in a row. */
export const Cells = <C extends { label: string; icon: Icon }>({ cells, choose, as }: CellsProps<C>) => (
  <div class={['gr-cells', as]}>
    {cells.map((cell) => (
      <button key={cell.label} type="button" onClick={() => choose(cell)}>
        <cell.icon />
        {cell.label}
      </button>
    ))}
  </div>
)
Cells.props = ['cells', 'choose', 'as']
