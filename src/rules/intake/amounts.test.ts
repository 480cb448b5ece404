import { expect, test } from 'vitest'
import { DateFormat } from '../dates'
import { endOfYearFrom, sumWhole } from './amounts'

test('what was collected is added up in whole amounts, and one may be taken back', () => {
  expect(sumWhole(['100', '', '250', '12.5', '007', '-20', '1,000'])).toBe(337)
})

test.each([
  ['2026-03-15', '2027-03-14'],
  ['2024-02-29', '2025-02-28'],
  ['2027-03-01', '2028-02-29'],
  ['2026-01-01', '2026-12-31'],
])('a year from %s ends on %s', (today, end) => {
  expect(DateFormat.format(endOfYearFrom(DateFormat.parse(today)!))).toBe(end)
})
