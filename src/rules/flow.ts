/** How a step or a decision stands: passed, rejected, now being decided, or not yet. */
export type Mark = 'pass' | 'stop' | 'wait' | undefined

/** Flows read their history differently; without any of these each decision marks the step at its place. */
export interface Judging {
  /** `last`: only the newest decision counts. `none`: the history is shown and nothing follows from it. */
  judged?: 'last' | 'none'
  /** The words that pass and that reject, where they are others. */
  passes?: RegExp
  stops?: RegExp
  /** The end of the flow is never marked. */
  isOpenEnded?: true
}

export interface Marks {
  steps: readonly Mark[]
  end: Mark
  decisions: readonly Mark[]
}

const MARKED = 3 // decisions after the third mark nothing

/** Which steps have passed, told from the words of the decisions so far; a pending request waits at the next one. */
export function markFlow(words: readonly string[], steps: number, isPending: boolean, judging: Judging = {}): Marks {
  const { judged, passes = /通过/, stops = judged === 'last' ? /否决/ : /否/, isOpenEnded } = judging
  const judge = (word = ''): Mark => (passes.test(word) ? 'pass' : stops.test(word) ? 'stop' : undefined)
  const newest = judge(words.at(-1))

  const decisions = words.map((word, place) => {
    if (judged === 'none') return undefined
    return judged === 'last'
      ? place === words.length - 1
        ? newest
        : undefined
      : place < MARKED
        ? judge(word)
        : undefined
  })
  const reached = judged === 'last' ? [newest] : decisions
  const marks = Array.from({ length: steps }, (_, step) => reached[step])
  const hasPassed = /通过/.test(words[Math.max(0, steps - 1)] ?? '') // handing over marks a step, and ends nothing
  const hasEnded = judged === 'last' ? newest === 'pass' : !judged && hasPassed
  const end = hasEnded && !isOpenEnded ? 'pass' : undefined

  const current = marks.findIndex((mark, step) => !mark && (step < MARKED || !judge(words[step])))
  if (isPending && current >= 0 && !end && !marks.includes('stop')) marks[current] = 'wait'
  return { steps: marks, end, decisions }
}
