/** What somebody typed is part of one of the texts; nothing typed matches everything. */
export function has(typed: string | undefined, ...texts: (string | undefined)[]): boolean {
  const wanted = typed?.trim().toLowerCase()
  return !wanted || texts.some((text) => text?.toLowerCase().includes(wanted))
}
/** The choice made in a filter; an empty one, like 0, matches everything. */
export const is = (chosen: number | string | undefined, value?: number) => !Number(chosen) || Number(chosen) === value
/** Days as "yyyy-MM-dd", either end open. */
export const isWithin = (date = '', from = '', to = '') =>
  (!from || date.slice(0, 10) >= from) && (!to || date.slice(0, 10) <= to)

/** Rows chosen before come first, so that they are on the first page. */
export function chosenFirst<Row>(
  rows: readonly Row[],
  idOf: (row: Row) => number,
  { SelIds = '' }: { SelIds?: string },
): readonly Row[] {
  const chosen = new Set(SelIds.split(',').filter(Boolean).map(Number))
  if (!chosen.size) return rows
  return [...rows.filter((row) => chosen.has(idOf(row))), ...rows.filter((row) => !chosen.has(idOf(row)))]
}
