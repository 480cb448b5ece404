import { expect, test } from 'vitest'
import { type FeeLine, parseFormatNum } from '../fee'
import { arbitraCalc } from './arbitration'
import { arbitrationCases } from './arbitration.cases'

const textOf = (line: FeeLine) => (typeof line === 'string' ? line : line.heading)
const headingsOf = (lines: readonly FeeLine[]) => lines.filter((line) => typeof line !== 'string').map(textOf)

test.each(arbitrationCases)('commission $code, type $type: $amount', ({ code, type, amount, results, steps }) => {
  const made = arbitraCalc(code, type, amount)
  expect(made.results.map(textOf)).toEqual(results)
  if (steps) expect(made.steps.map(textOf)).toEqual(steps)
})

test('titles and totals are headings, in a small case the minimum too', () => {
  const { results, steps } = arbitraCalc('1', '1', '300000')
  expect(headingsOf(results)).toEqual(['受理费', '处理费', '共计：17,550 元'])
  expect(headingsOf(steps)).toEqual(['受理费计算如下所示', '处理费计算如下所示'])
  expect(headingsOf(arbitraCalc('1', '1', '1000').steps)).toEqual(['受理费', '最小值:', '处理费', '最小值:'])
  expect(headingsOf(arbitraCalc('17', '1', '50000').results)).toEqual(['受理费'])
})

test.each(['0', '-1', '', 'abc'])('no fee for the amount "%s"', (amount) => {
  expect(arbitraCalc('1', '1', amount)).toEqual({ results: [], steps: [] })
})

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
