/** What a box holds, and where its cursor stands. */
export interface Typed {
  text: string
  caret: number
}

/** Stands behind every mentioned name, where nobody types it. */
const END = '\t'

/** An at sign was just typed: somebody is to be mentioned. */
export const asksWhom = (before: Typed, now: Typed): boolean =>
  now.caret === before.caret + 1 && now.text.length === before.text.length + 1 && now.text[before.caret] === '@'

/** One backspace behind a mention takes away all of it. */
export function removeMention(before: Typed, now: Typed): Typed {
  const isBackspace = now.caret === before.caret - 1 && now.text.length === before.text.length - 1
  if (!isBackspace || before.text[now.caret] !== END) return now
  const start = now.text.slice(0, now.caret).lastIndexOf('@')
  if (start < 0) return now
  return { text: now.text.slice(0, start) + now.text.slice(now.caret), caret: start }
}

/** Puts the name behind the at sign. */
export const mention = ({ text, caret }: Typed, name: string): Typed => ({
  text: `${text.slice(0, caret)}${name}${END}${text.slice(caret)}`,
  caret: caret + name.length + 1,
})

/** Whom a text still mentions, in the order in which they were chosen. */
export const listMentioned = <P extends { id: string; name: string }>(text: string, chosen: readonly P[]): P[] =>
  chosen.filter(
    ({ id, name }, place) => text.includes(`@${name}${END}`) && chosen.findIndex((p) => p.id === id) === place,
  )
