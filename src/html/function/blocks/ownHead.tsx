import './ownHead.css'
import { CC } from '@/core/context'
import { PersonSeal } from '@/widgets/person'

interface Shortcut {
  label: string
  run: () => void
}

/** The signed-in person, with what is the person's own beside the name. */
export const OwnHead = ({ shortcuts }: { shortcuts: readonly Shortcut[] }) => (
  <header class="oh-person">
    {CC.UserID > 0 && <PersonSeal id={CC.UserID} name={CC.UserName} />}
    <h1>{CC.UserName}</h1>
    <nav>
      {shortcuts.map(({ label, run }) => (
        <button key={label} type="button" onClick={run}>
          {label}
        </button>
      ))}
    </nav>
  </header>
)
