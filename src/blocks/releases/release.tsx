/*
 * Draws one release as a fold whose summary becomes a list, one item for each line that isn't
 * blank. The button has no handler of its own: its click rises to the surrounding `div`, which
 * calls `onOpen`.
 */
import type { FunctionalComponent } from 'vue'
import './release.css'
import type { NewsRow } from '@/records/NewsService'
import { Fold } from '@/widgets/fold'

/** A version of the client and, unfolded, what it changed. */
export const Release: FunctionalComponent<{ news: Omit<NewsRow, 'NewsId'>; isOpen: boolean; onOpen?: () => void }> = ({
  news: { NewsTitle, VersionNo, NewsSummary = '' },
  isOpen,
  onOpen,
}) => (
  <Fold title={NewsTitle} fact={VersionNo} isOpen={isOpen}>
    <div class="rl-lines" onClick={onOpen}>
      <ul>
        {NewsSummary.split('\n')
          .map((line) => line.trim())
          .filter(Boolean)
          .map((line) => (
            <li key={line}>{line}</li>
          ))}
      </ul>
      <button type="button">查看详情&gt;&gt;</button>
    </div>
  </Fold>
)
Release.props = ['news', 'isOpen', 'onOpen']
