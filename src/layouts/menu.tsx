import { onScopeDispose, shallowRef } from 'vue'
import './menu.css'
import type { Answer } from '@/core/requests'
import { toNumber, type Value } from '@/rules/values'
import { onApp } from '@/shell/background'
import { whenOutdated } from '@/shell/outdated'
import type { Icon, Page, PageName, PullTexts } from '@/shell/pages'
import { IconChevronRight } from '@/widgets/icons'

interface Entry<C> {
  label: string
  icon?: Icon
  /** Where it leads, or what it does. An entry with neither only tells something. */
  open?: readonly [page: PageName, given?: object]
  run?: (counts?: C) => void
  note?: string
  /** It ends something: set in red. */
  ends?: true
  shown?: () => boolean
  /** How much waits there; heavy while it is above 0. */
  count?: (counts: C) => Value
  /** Begins a new group. */
  apart?: true
}
export interface Menu<C> {
  /** What the choice is about. */
  title?: string
  entries: readonly Entry<C>[]
  counts?: () => Promise<Answer<C | undefined>>
  pull?: PullTexts
}

/** A column of words that lead on, with what waits behind each. Pulled down, it counts again. */
export function menu<C>(page: Page<PageName>, { title, entries, counts: ask, pull }: Menu<C>) {
  const counts = shallowRef<C>()
  async function refresh() {
    const answer = await ask?.()
    if (answer?.ok && answer.data) counts.value = answer.data
    if (!answer?.ok) askLater?.()
    return !!answer?.ok
  }
  const askLater = ask && whenOutdated(refresh)
  if (ask) {
    page.pullDown(() => Promise.race([refresh(), new Promise((end) => setTimeout(end, 500))]), pull)
    refresh()
    onScopeDispose(onApp('resume', refresh))
  }

  const draw = () => (
    <>
      {title && <p class="mn-title">{title}</p>}
      {drawEntries(page, entries, counts.value)}
    </>
  )
  return { draw, refresh }
}

/** The words alone, for pages that put them under headings. */
export const drawEntries = <C,>(page: Page<PageName>, entries: readonly Entry<C>[], counts?: C) => (
  <ul class="mn-entries">
    {entries
      .filter(({ shown }) => !shown || shown())
      .map(({ label, icon: Icon, open, run, note, ends, count, apart }) => {
        const waiting = count && toNumber(counts && count(counts))
        return (
          <li key={label} class={{ due: waiting, apart, ends, plain: !Icon }}>
            <button
              type="button"
              disabled={!open && !run}
              onClick={() => (open ? page.OpenWindowPage(...open) : run?.(counts))}
            >
              {Icon && <Icon />}
              <span>{label}</span>
              {count && <b>({waiting})</b>}
              {note && <b>{note}</b>}
              {(open || run) && !ends && <IconChevronRight />}
            </button>
          </li>
        )
      })}
  </ul>
)
