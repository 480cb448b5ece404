/*
 * Checks the three ways between a date and a reminder code: proposing a code, turning it into a
 * day, and reading the code back from a stored day.
 */
import { expect, test } from 'vitest'
import { findReminder, proposeReminder, remindOn } from './schedule'

// A code is proposed once its whole distance fits: 14 days give 5, and 30 days give 6. A day
// already past fits none and falls back to 1.
test.each([
  ['2026-08-01 15:30', '2026-08-01', '1'],
  ['2026-07-20 09:00', '2026-08-01', '1'], // over already
  ['2026-08-02 08:00', '2026-08-01', '2'],
  ['2026-08-07 08:00', '2026-08-01', '3'],
  ['2026-08-14 08:00', '2026-08-01', '4'],
  ['2026-08-15 08:00', '2026-08-01', '5'],
  ['2026-08-31 08:00', '2026-08-01', '6'],
  ['2027-01-30 08:00', '2026-12-01', '7'], // sixty days
])('an item at %s, planned on %s, is reminded of by code %s', (date, today, code) => {
  expect(proposeReminder(date, today)).toBe(code)
})

test.each([
  ['2026-08-10 15:30', '1', '2026-08-10'],
  ['2027-01-05 15:30', '4', '2026-12-29'],
  ['2026-01-15 15:30', '7', '2025-11-15'],
  ['2026-03-31 15:30', '6', '2026-03-03'], // there is no 31 February
])('an item at %s, reminded of by code %s, is so on %s, and shows the same again', (date, code, day) => {
  expect(remindOn(date, code)).toBe(day)
  expect(findReminder(date, `${day}T09:00:00`)).toBe(code)
})

// Three days before fits no code and no month lies between, so it shows 4. From November 2025 to
// January 2026 are two months, hence 7.
test.each([
  ['2026-08-10', '2026-08-07', '4'],
  ['2026-08-10', '2026-07-11', '6'], // thirty days
  ['2026-01-30', '2025-11-28', '7'],
  ['2026-08-10', '2026-05-10', '4'],
])('an item on %s whose reminder on %s no code stands for shows code %s', (date, remindedAt, code) => {
  expect(findReminder(`${date}T15:30:00`, `${remindedAt}T09:00:00`)).toBe(code)
})
