import { toThousands } from './texts'

/** What a calculator shows: what the fee consists of, the fee, and how it came about. */
export interface FeeResult {
  parts: readonly FeeLine[]
  fee?: Fee
  steps: readonly FeeLine[]
}
export const NO_FEE: FeeResult = { parts: [], steps: [] }

/** Read in this order it is one line: 共计：17,550 元, or with two figures 50元 ~ 300元. */
export interface Fee {
  text?: string
  figures: readonly string[]
  between?: string
  unit: string
}

/** One row: its words, and the amount that ends it. */
export interface FeeLine {
  text: string
  amount?: string
  as?: 'heading' | 'total' | 'note'
}
export const line = (text: string, amount?: string): FeeLine => ({ text, amount })
export const sum = (amount: string) => line('', amount)
export const heading = (text: string): FeeLine => ({ text, as: 'heading' })
export const total = (text: string, amount: string): FeeLine => ({ text, amount, as: 'total' })
export const note = (text: string): FeeLine => ({ text, as: 'note' })

/** A published scale: above so many yuan, so many percent. `{ 1_000: 5, 50_000: 4 }` */
export type FeeScale = Readonly<Record<number, number>>

/** The parts of an amount that lie in each band of a scale; the last one ends at the amount. */
export function splitAmount(amount: number, scale: FeeScale) {
  const bands = Object.entries(scale).map(([from, percent]) => ({ from: Number(from), percent }))
  return bands
    .filter((band) => amount > band.from)
    .map(({ from, percent }, index) => ({
      from,
      to: Math.min(amount, bands[index + 1]?.from ?? amount),
      percent,
      perTenThousand: Math.round(percent * 1000) / 10, // a bare percent * 100 can miss the whole number
    }))
}

/** "1,234.50", and "1,234" when there are no fen. */
export function formatMoney(amount: number): string {
  return toThousands(writeDigits(amount, 2))
}

/** "1,234.50" and "1,234.00": the decimals stay, whatever they are. */
export function formatDecimals(amount: number, decimals: number): string {
  const [whole, rest] = writeDigits(amount, decimals).split('.')
  return rest ? `${toThousands(whole)}.${rest}` : toThousands(whole)
}

/** Groups the digits, and keeps as many decimals as the number or the typed text shows, at most two. */
export function parseFormatNum(number: number | string): string {
  const text = `${number}`
  if (/e/i.test(text)) return formatDecimals(Number(text), Number.isInteger(Number(text)) ? 0 : 2) // 1e-7, 1e+21

  const decimals = text.split('.')[1]?.length ?? 0
  return formatDecimals(Number.parseFloat(text.replace(/[^\d.-]/g, '')), Math.min(decimals, 2))
}

/** A line whose blanks are no places to break it. */
export const keepTogether = (text: string) => text.replaceAll(' ', '\u00a0')

function writeDigits(amount: number, decimals: number) {
  return amount >= 1e21 ? `${BigInt(amount)}` : amount.toFixed(decimals) // from there on toFixed writes an exponent
}
