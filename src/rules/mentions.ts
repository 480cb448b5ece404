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

/** Somebody who is named in a text, and where his at sign stands: namesakes are told apart by that. */
export interface Mention {
  id: string
  name: string
  at: number
}

/** The mentions that an edit has left whole, in their new places. Every edit ends at the cursor. */
export function followMentions(mentions: readonly Mention[], before: string, now: Typed): Mention[] {
  const shift = now.text.length - before.length
  return mentions.flatMap((one) => {
    const written = `@${one.name}${END}`
    const isBehind = one.at + shift >= now.caret
    const at = isBehind ? one.at + shift : one.at
    const isWhole = now.text.startsWith(written, at) && (isBehind || at + written.length <= now.caret)
    return isWhole ? [{ ...one, at }] : []
  })
}

/** The ids of those whom a text mentions that was written earlier, found by their names. */
export function findMentioned(text: string, ids: string, names: string): string {
  const [everybody, ...people] = ['所有人', ...names.split(',')].map((name) => name && text.includes(`@${name}${END}`))
  return [everybody && 'all', ...ids.split(',').filter((_, place) => people[place])].filter(Boolean).join()
}
