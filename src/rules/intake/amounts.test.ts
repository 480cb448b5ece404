/*
 * Checks the sum of collected amounts and the last day of a contract year.
 */
import { expect, test } from 'vitest'
import { DateFormat } from '../dates'
import { endOfYearFrom, sumAmounts } from './amounts'

test('what was collected is added up to the cent, and an amount may be taken back', () => {
  // An empty text and a lone "-" add nothing, and "007" adds 7.
  expect(sumAmounts(['100', '', '250', '0.1', '0.2', '007', '-20', '-'])).toBe(337.3)
})

// Day 0 of March 2028 rolls back to 29 February.
test.each([
  ['2026-03-15', '2027-03-14'],
  ['2024-02-29', '2025-02-28'],
  ['2027-03-01', '2028-02-29'],
  ['2026-01-01', '2026-12-31'],
])('a year from %s ends on %s', (today, end) => {
  expect(DateFormat.format(endOfYearFrom(DateFormat.parse(today)!))).toBe(end)
})
