/*
 * Pins that values are written and compared as texts: '01' is not the code 1, nor an absent value
 * 0.
 */
import { expect, test } from 'vitest'
import { isCode, spell } from './values'

test('what is absent is written as nothing, and a zero is not absent', () => {
  expect(spell`${undefined}承接 ${0}元 ${'007'}`).toBe('承接 0元 007')
})

test.each([
  [1, '1', true],
  ['1', 1, true],
  [true, 'true', true],
  [undefined, 0, false],
  ['', 0, false],
  ['01', 1, false],
])('%j is the code %j: %s', (value, code, is) => expect(isCode(value, code)).toBe(is))
