import { DateFormat } from './dates'

/** The first and the last allowed day. One alone binds nothing. */
export interface Bounds {
  beginDate?: string
  endDate?: string
}

/** Whole days, whatever time of day the bounds carry. A day outside gives way to today, or else to the nearest allowed one. */
export function keepWithin(day: string, bounds: Bounds, today: string) {
  const [begin, end] = [DateFormat.format(bounds.beginDate), DateFormat.format(bounds.endDate)]
  const isAllowed = (one: string) => !begin || !end || (begin <= one && one <= end)
  if (isAllowed(day)) return { day }
  return {
    day: isAllowed(today) ? today : day < begin ? begin : end,
    refused: `只能录入 ${begin} 至 ${end} 期间的工作！`,
  }
}
