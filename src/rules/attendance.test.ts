/*
 * Checks which networks count as the firm's, when somebody is late or early, and how a span of
 * time is worded.
 */
import { expect, test } from 'vitest'
import { isAttendanceWifi, isEarly, isLate, nameGap, onDayOf } from './attendance'

const office = [
  { WIFIName: 'Office', WIFIMAC: '3C-7C-3F-12-A0-01' },
  { WIFIName: 'Office 5G', WIFIMAC: '3c:7c:3f:12:a0:02' },
  { WIFIName: '', WIFIMAC: '' },
  { WIFIName: 'Guest' },
]
// Name and address must match within one entry, so Office with the address of Office 5G fails. A
// lone 1 is padded to 01, but 10 is a full pair and stays different. Blank values match nothing,
// not even the blank entry.
test.each([
  ['office', '3c:7c:3f:12:a0:01', true],
  ['Office', '3c:7c:3f:12:a0:1', true], // as an iPhone writes it
  ['Office', '3c:7c:3f:12:a0:10', false],
  ['OFFICE 5G', '3C:7C:3F:12:A0:02', true],
  ['Office', '3c:7c:3f:12:a0:02', false],
  ['', '', false],
  ['Guest', '', false],
])('the network "%s" at %s: %s', (SSID, BSSID, isOurs) => {
  expect(isAttendanceWifi(office, { SSID, BSSID })).toBe(isOurs)
})

// Seconds are dropped before comparing: 09:00:59 reads as 09:00 and is on time.
test.each([
  ['2024-03-04T09:00:59', false, true],
  ['2024-03-04T09:01:00', true, true],
  ['2024-03-04T17:59:59', true, true],
  ['2024-03-04T18:00:00', true, false],
])('at %s one comes late: %s, and leaves early: %s', (now, late, early) => {
  expect(isLate(now, onDayOf(now, '2000-01-01T09:00:00'))).toBe(late)
  expect(isEarly(now, onDayOf(now, '2000-01-01T18:00:00'))).toBe(early)
})
test('without boundaries nobody is late or early', () => {
  const now = '2024-03-04T12:00:00'
  expect([isLate(now, onDayOf(now)), isEarly(now, onDayOf(now))]).toEqual([false, false])
})

// 25 hours are 1500 minutes, and 1500 % 1440 leaves 60. A negative span becomes 0.
test.each([
  ['2024-03-04 09:00', '2024-03-04 09:25', '0小时 25 分钟'],
  ['2024-03-04 09:00', '2024-03-05 10:00', '1小时 0 分钟'],
  ['2024-03-04 09:00', '2024-03-04 08:58', '0小时 0 分钟'],
])('from %s to %s are %s', (from, to, gap) => {
  expect(nameGap(from, to)).toBe(gap)
})
