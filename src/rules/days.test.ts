/*
 * Checks the rules for days held as yyyy-MM-dd text: keeping a day within bounds, laying out a
 * month in weeks, turning months and naming a week. Today is handed in as an argument, so no
 * result hangs on the clock.
 */
import { expect, test } from 'vitest'
import { keepWithin, nameWeek, turnMonth, weeksOf } from './days'

/**
 * Both bounds carry a time of day. Were 08:30 kept, the plain text 2024-03-01 would sort before
 * the beginning, and the first allowed day would be refused.
 */
const march = { beginDate: '2024-03-01T08:30:00', endDate: `/Date(${new Date(2024, 2, 31, 17).getTime()})/` }
const refused = '只能录入 2024-03-01 至 2024-03-31 期间的工作！'

test.each([
  ['2024-03-01', march, '2024-03-15', { day: '2024-03-01' }],
  ['2024-03-31', march, '2024-03-15', { day: '2024-03-31' }],
  ['2024-04-01', march, '2024-03-15', { day: '2024-03-15', refused }],
  ['2024-04-01', march, '2024-05-02', { day: '2024-03-31', refused }],
  ['2024-02-29', march, '2024-05-02', { day: '2024-03-01', refused }],
  ['2024-04-01', { endDate: march.endDate }, '2024-03-15', { day: '2024-04-01' }], // one bound alone binds nothing
])('%s within %j, picked on %s', (day, bounds, today, kept) => {
  expect(keepWithin(day, bounds, today)).toEqual(kept)
})

// Six weeks are laid out and those without a day of the month dropped. August 2026 has six days
// before its first, and 6 + 31 = 37 places need a sixth week.
test.each([
  ['2015-02-10', '2015-02-01', '2015-02-28', 4], // fills its weeks exactly
  ['2026-08-31', '2026-07-26', '2026-09-05', 6], // begins on a Saturday
  ['2026-01-01', '2025-12-28', '2026-01-31', 5],
])('the month of %s is shown from %s to %s', (day, first, last, count) => {
  const weeks = weeksOf(day)
  expect([weeks[0]?.[0], weeks.at(-1)?.[6], weeks.length]).toEqual([first, last, count])
})

// The date is capped at the target month's length: 31 January turned by 1 gives min(31, 28).
test.each([
  ['2026-01-31', 1, '2026-02-28'],
  ['2026-03-31', -1, '2026-02-28'],
  ['2026-01-15', -1, '2025-12-15'],
  ['2026-12-01', 1, '2027-01-01'],
])('%s, %i months on, is %s', (day, months, turned) => {
  expect(turnMonth(day, months)).toBe(turned)
})

test.each([
  ['2026-12-27', '2026年十二月21日 — 27日'], // a Sunday ends its week
  ['2026-12-01', '2026年十一月30日 — 十二月6日'],
  ['2027-01-01', '2026年十二月28日 — 一月3日'],
])('the week of %s is %s', (day, name) => {
  expect(nameWeek(day)).toBe(name)
})
