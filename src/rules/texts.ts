/** The value, or a mark where there is none: an empty text, the number 0 and false count as none. */
export function EmptyOrNullFull<T>(value: T, mark?: string) {
  return value || mark || '--'
}

/** The words that hold, of some that may not. */
export const joinWords = (...words: readonly (string | 0 | false | undefined)[]) => words.filter(Boolean).join('、')

/** Groups the digits of an amount by threes; decimals stay only where they are above zero. */
export function toThousands(amount: string): string {
  const [whole, decimals] = amount.split('.')
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',')
  return Number(decimals) > 0 ? `${grouped}.${decimals}` : grouped
}

const SIZES = ['B', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB']

export function bytesToSize(bytes: number): string {
  if (bytes === 0) return '0 B'
  const unit = Math.floor(Math.log2(bytes) / 10)
  const size = bytes / 1024 ** unit
  return `${size.toPrecision(size < 999.5 ? 3 : 4)} ${SIZES[unit]}`
}

/** Puts the values in the places {0}, {1} … of a text. */
export function fillPlaceholders(text: string, ...values: (string | number)[]): string {
  return text.replace(/\{(\d+)\}/g, (place, index) => `${values[index] ?? place}`)
}

/** Takes one `end` off each end of a text. */
export function lrtrim(text: string, end: string): string {
  const rest = text.startsWith(end) ? text.slice(end.length) : text
  return rest.endsWith(end) ? rest.slice(0, -end.length) : rest
}

/** The names for the chips of a list of people, one for each id that has a name. */
export function GetPersonNameBoxes(ids?: number | string, names?: string): string[] {
  const people = ids ? `${ids}`.split(',').length : 0
  return (names ?? '').split(',').slice(0, people).filter(Boolean).map(shortName)
}

/** The same people in one line. */
export const joinPeople = (ids?: number | string, names?: string) => joinWords(...GetPersonNameBoxes(ids, names))

function shortName(name: string) {
  const characters = [...name] // rare characters take two places in a text
  return characters.length > 4 ? `${characters.slice(0, 4).join('')}..` : name
}

/** Only such an address may be opened or asked. */
export function isWebAddress(address: string): boolean {
  return /^https?:\/\/[^\s/]/i.test(address)
}

/** A number of unread messages, in the little room that it has. */
export const writeUnread = (count: number) => (count > 99 ? '···' : `${count}`)
