/**
 * A number while it is typed: digits, one point, and a minus at the start; a pasted 1,000 is 1000.
 * Chinese keyboards may write １２。５ for 12.5.
 */
export function cleanNumber(text: string): string {
  const plain = text.normalize('NFKC').replaceAll('。', '.')
  const [whole, ...decimals] = plain.replace(/[^\d.-]/g, '').split('.')
  const digits = decimals.length ? `${whole}.${decimals.join('')}` : whole
  return digits.replace(/(?!^)-/g, '')
}

/** An amount of money while it is typed: no minus, and no third decimal. */
export const limitAmount = (text: string) => cleanNumber(text).replace(/^-|(?<=\.\d\d).+/g, '')

/** An amount of money once its field is left: digits, and at most two decimals; .5 is half a yuan. */
export function cleanAmount(text: string): string {
  const [whole, ...decimals] = text
    .replace(/[^\d.]/g, '')
    .replace(/^\./, '0.')
    .split(/\.+/)
  return decimals.length ? `${whole}.${decimals.join('').slice(0, 2)}` : whole
}
