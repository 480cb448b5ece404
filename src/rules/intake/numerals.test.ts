/*
 * Checks how whole numbers are read in Chinese, four digits at a time.
 */
import { expect, test } from 'vitest'
import { NumberToChinese, SectionToChinese } from './numerals'

// A section below 1000 puts one 零 before what stands above it, as in 10_001; a negative number
// never enters the loop and reads as nothing.
test.each([
  [0, '零'],
  [1, '一'],
  [10, '一十'],
  [11, '一十一'],
  [101, '一百零一'],
  [110, '一百一十'],
  [1001, '一千零一'],
  [1010, '一千零一十'],
  [10_001, '一万零一'],
  [10_010, '一万零一十'],
  [100_000, '一十万'],
  [10_000_100, '一千万零一百'],
  [100_000_001, '一亿零一'],
  [100_001_000, '一亿一千'],
  [1_000_010_000, '一十亿零一万'],
  [-3, ''],
])('%i reads %s', (number, text) => {
  expect(NumberToChinese(number)).toBe(text)
})
test('a section of nothing but zeros is not read', () => {
  expect(SectionToChinese(0)).toBe('')
})
