import { formatDecimals } from '../fee'

/** Groups the digits, and keeps as many decimals as the number or the typed text shows, at most two. */
export function parseFormatNum(number: number | string): string {
  const text = `${number}`
  if (/e/i.test(text)) return formatDecimals(Number(text), Number.isInteger(Number(text)) ? 0 : 2) // 1e-7, 1e+21

  const decimals = text.split('.')[1]?.length ?? 0
  return formatDecimals(Number.parseFloat(text.replace(/[^\d.-]/g, '')), Math.min(decimals, 2))
}
