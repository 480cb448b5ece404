/*
 * Checks the way between a count of minutes and the typed hours and minutes, and the span between
 * two times of one day.
 */
import { expect, test } from 'vitest'
import { countMinutes, minutesBetween, splitMinutes } from './duration'

// Zero keeps its padded "00", while a missing value stands as the single zeros of NO_TIME; both
// count as an empty text.
test.each([
  [125, '02', '05', '125'],
  [45, '00', '45', '45'],
  ['6000', '100', '00', '6000'],
  [0, '00', '00', ''],
  [undefined, '0', '0', ''],
])('%s minutes stand as %s and %s', (minutes, hour, minute, counted) => {
  expect(splitMinutes(minutes)).toEqual({ hour, minute, minutes: counted })
})

// What is no number, such as ".", counts as zero, and minutes above 59 are taken as they are.
test.each([
  ['2', '05', '125'],
  ['', '90', '90'],
  ['0', '', ''],
  ['1.5', '10', '100'],
  ['2.05', '', '123'],
  ['.', '30', '30'],
])('"%s" hours and "%s" minutes make "%s"', (hour, minute, minutes) => {
  expect(countMinutes({ hour, minute })).toBe(minutes)
})

test.each([
  ['09:00', '10:30', 90],
  ['10:00', '10:00', undefined],
  ['23:00', '01:00', undefined],
])('from %s to %s are %s minutes', (start, end, minutes) => {
  expect(minutesBetween(start, end)).toBe(minutes)
})
