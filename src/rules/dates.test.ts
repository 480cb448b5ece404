import { expect, test } from 'vitest'
import {
  DateFormat,
  dateAdd,
  dateDiff,
  Format,
  GetChineseDate,
  GetDateDiff,
  HourConvertDay,
  MinuteConvertHour,
  MinuteConvertHour2,
} from './dates'

const friday = new Date(2021, 2, 5, 14, 7, 9, 45)

test.each([
  ['2021-03-05 14:07:09', '2021-03-05 14:07:09'],
  ['2021-03-05T14:07:09.045', '2021-03-05 14:07:09'],
  ['2021-03-05', '2021-03-05 00:00:00'],
  ['2021/03/05 14:07', '2021-03-05 14:07:00'],
  ['2025-3-14', '2025-03-14 00:00:00'], // as people and older forms write it
  ['2025-3-14 9:05', '2025-03-14 09:05:00'],
  ['0001-01-01T00:00:00', '0001-01-01 00:00:00'], // the server's empty date
  [`/Date(${friday.getTime()})/`, '2021-03-05 14:07:09'],
  [`/Date(${friday.getTime()}+0800)/`, '2021-03-05 14:07:09'],
  [`/Date(${friday.getTime()}-0330)/`, '2021-03-05 02:37:09'], // the clock that the text names
  ['/Date(583686000000)/', '1988-07-01 00:00:00'], // China had summer time
  ['/Date(-62135596800000)/', '0001-01-01 08:05:43'],
  ['', ''],
  [undefined, ''],
  ['待定', ''],
])('the date text %s is %s', (text, written) => {
  expect(DateFormat.format(text, 'yyyy-MM-dd hh:mm:ss')).toBe(written)
})

test('a fraction of a second has any number of digits', () => {
  expect(DateFormat.parse('2021-03-05T14:07:09.045')).toEqual(friday)
  expect(DateFormat.parse('2021-03-05T14:07:09.0451234')).toEqual(friday)
})

test('the two pattern languages differ', () => {
  const pattern = 'yy年M月dd日 hh时mm分 W w'
  expect(DateFormat.format(friday, pattern)).toBe('2021年3月05日 14时07分 星期五 6')
  expect(Format(friday, 'yy-M-dd MM q')).toBe('21-3-05 MM 1')
  expect(Format(friday, 'yyyyMMdd_hhmmss_S')).toBe('20210305_140709_45')
})

test.each([
  ['2021-03-01 08:00:00', '2021-03-01 09:30:00', 'minute', 90],
  ['2021-03-01 08:00:00', '2021-03-01 09:30:00', 'hour', 1],
  ['2021-03-03', '2021-03-01', 'day', -2],
] as const)('from %s to %s in units of a %s: %d', (start, end, unit, count) => {
  expect(GetDateDiff(start, end, unit)).toBe(count)
})

test('durations in Chinese', () => {
  expect([135, 120, 59, '90.7', 0, '', undefined].map(MinuteConvertHour)).toEqual([
    '2小时15分',
    '2小时',
    '59分',
    '1小时30分',
    '0分',
    '',
    '',
  ])
  expect([135, 59, 1500, undefined].map(MinuteConvertHour2)).toEqual(['02:15', '00:59', '25:00', ''])
  expect([30, 48, '24.25', 23.96, 7.5, 0, undefined].map(HourConvertDay)).toEqual([
    '1天6.0小时',
    '2天0小时',
    '1天0.3小时',
    '24.0小时',
    '7.5小时',
    '0小时',
    '',
  ])
})

test.each([
  ['y', '2020-12-31', '2021-01-01', 1],
  ['q', '2021-03-31', '2020-12-01', -1],
  ['m', '2020-12-31', '2021-02-01', 2],
  ['w', '2021-03-07 07:59', '2021-03-07 08:00', 1], // Sunday begins in UTC
  ['w', '2021-03-01', '2021-03-06', 0],
  ['d', '2021-03-05 23:00', '2021-03-06 07:00', 0],
  ['n', '2021-03-05 14:07:59', '2021-03-05 14:09:00', 2],
] as const)('the intervals %s that begin from %s to %s are %i', (interval, from, to, count) => {
  expect(dateDiff(DateFormat.parse(from)!, interval, DateFormat.parse(to)!)).toBe(count)
})

test.each([
  ['m', 1, '2021年3月3日 星期三 0时0分'],
  ['w', -1, '2021年1月24日 星期日 0时0分'],
  ['n', 67, '2021年1月31日 星期日 1时7分'],
] as const)('the last of January moved by %s times %i is %s', (interval, count, moved) => {
  expect(GetChineseDate(dateAdd(new Date(2021, 0, 31), interval, count))).toBe(moved)
})
