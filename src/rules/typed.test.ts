/*
 * Runs the three cleaners of typed numbers over half-typed, pasted and full-width texts, and pins
 * what each leaves.
 */
import { expect, test } from 'vitest'
import { cleanAmount, cleanNumber, limitAmount } from './typed'

test.each([
  ['1,234.50元', '1234.50'],
  ['-3-4.5.6', '-34.56'],
  ['１２。５', '12.5'],
  ['abc', ''],
  ['', ''],
])('%s is typed as the number %s', (text, number) => {
  expect(cleanNumber(text)).toBe(number)
})

test.each([
  ['12.345', '12.34'],
  ['.5', '0.5'],
  ['-7', '7'],
  ['1..2.3', '1.23'],
  ['8.', '8.'],
])('%s is left as the amount %s', (text, amount) => {
  expect(cleanAmount(text)).toBe(amount)
})

// `limitAmount` keeps the bare `.5`; the zero before it comes from `cleanAmount`.
test('a minus and a third decimal never stand in an amount', () => {
  expect(['-12.345', '１２。', '.5', '1,000'].map(limitAmount)).toEqual(['12.34', '12.', '.5', '1000'])
})
