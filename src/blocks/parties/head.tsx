import type { FunctionalComponent } from 'vue'
import './head.css'

interface PartyHeadProps {
  title: string
  links: readonly { text: string; run: () => void }[]
}

/** The heading of a client or an opposing party, with what can be done with all of it. */
export const PartyHead: FunctionalComponent<PartyHeadProps> = ({ title, links }) => (
  <header class="ph-head">
    <h2>{title}</h2>
    {links.map(({ text, run }) => (
      <button key={text} type="button" onClick={run}>
        {text}
      </button>
    ))}
  </header>
)
PartyHead.props = ['title', 'links']
