/*
 * Runs the table of cases through `arbitraCalc` and compares the results, and the steps where a
 * case lists them; the other tests pin the total row, amounts that earn no fee and the writing of
 * numbers.
 */
import { expect, test } from 'vitest'
import { parseFormatNum } from '../fee'
import { read } from '../fee.cases'
import { arbitraCalc } from './arbitration'
import { arbitrationCases } from './arbitration.cases'

test.each(arbitrationCases)('commission $code, type $type: $amount', ({ code, type, amount, results, steps }) => {
  const made = read(arbitraCalc(code, type, amount))
  expect(made.results).toEqual(results)
  if (steps) expect(made.steps).toEqual(steps)
})

// Commission 1 asks 9,550 as 受理费 and 6,000 + 2% of 100,000 for handling; commission 17 has only
// its 受理费 to add up.
test('the last row is the fee, also where only 受理费 can be worked out', () => {
  expect(arbitraCalc('1', '1', '300000').fee).toMatchObject({ text: '共计：', figures: ['17,550'] })
  expect(arbitraCalc('17', '1', '50000').fee).toMatchObject({ text: '总计:', figures: ['2,550'] })
})

test.each(['0', '-1', '', 'abc'])('no fee for the amount "%s"', (amount) => {
  expect(read(arbitraCalc('1', '1', amount))).toEqual({ results: [], steps: [] })
})

// Longer decimals are rounded to two places, while typed text keeps its own and loses only leading
// zeros.
test.each([
  [1234567, '1,234,567'],
  [12.5, '12.5'],
  [13499.999999999998, '13,500.00'],
  [2.675, '2.67'], // its double lies just below the half
  [0.125, '0.13'],
  [0.0000001, '0.00'],
  [1e21, '1,000,000,000,000,000,000,000'],
  ['1500000.50', '1,500,000.50'],
  ['001500000', '1,500,000'],
])('%s is written %s', (number, text) => {
  expect(parseFormatNum(number)).toBe(text)
})
