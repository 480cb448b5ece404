/*
 * Checks how yuan are written, added up and shared out, and how the partners of an application are
 * named. Amounts may come in as numbers or as text, and go out as text with two decimals.
 */
import { expect, test } from 'vitest'
import { namePartners, shareOf, showMoney, sumMoney, sumOwn } from './distribution'

test.each([
  [0, '0.00'],
  [undefined, '0.00'],
  [999, '999.00'],
  ['1234567.89', '1,234,567.89'],
  [-1234.5, '-1,234.50'],
])('%s yuan read as %s', (amount, text) => {
  expect(showMoney(amount)).toBe(text)
})

test('amounts add up as they are shown, to the last fen', () => {
  // Each amount is rounded to 10.00 before it is added. Adding first would make 30.012, and so
  // 30.01.
  expect(sumMoney([10.004, 10.004, 10.004])).toBe('30.00')
  expect(sumMoney([0.1, 0.2, '0.30', 1_000_000.01])).toBe('1000000.61')
})

test('only money of the application itself is handed out', () => {
  const payment = (InFeeMoney: number, IsNowDistributeAllocate: number) => ({
    FeeRegisterID: 1,
    InFeeMoney,
    AllocateState: '',
    IsNowDistributeAllocate,
  })
  // Only code 1 counts as the application's own, so 20 and 3 stay out: 1000 + 0.5.
  expect(sumOwn([payment(1_000, 1), payment(20, 2), payment(3, 0), payment(0.5, 1)])).toBe('1000.50')
})

// An empty value counts as zero and still gives a share, whereas an empty kind gives undefined, so
// callers can tell the two apart.
test.each([
  ['2500.00', '2', '40', '1000.00'],
  ['1000.00', '2', '40', '400.00'],
  ['2500.00', '1', '500', '500.00'],
  ['30000.00', '2', 33.333, '9999.90'],
  ['0.25', '2', '50', '0.13'], // an exact half goes up
  ['0.00', '2', '20', '0.00'],
  ['2500.00', '2', '', '0.00'],
  ['2500.00', '', '40', undefined],
])('of %s yuan, kind %s and value %s make %s', (whole, kind, value, share) => {
  expect(shareOf(whole, kind, value)).toBe(share)
})

// Any state but 0 yields an empty text, even when someone has confirmed.
test.each([
  [0, '何嘉树', '', '(何嘉树)'],
  [0, '何嘉树', '周砚秋、陈若谷', '(何嘉树、周砚秋已确认、陈若谷已确认)'],
  [0, '', '', ''],
  [1, '', '何嘉树', ''],
] as const)('in state %s, %s waiting and %s done are named %s', (state, waiting, done, text) => {
  const row = { DistributePassFlag: state, notAuditPartnerName: waiting, hasAuditPartnerName: done }
  expect(namePartners(row)).toBe(text)
})
