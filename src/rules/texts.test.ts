/*
 * Checks the small text helpers in one table of made and expected values, then the test for web
 * addresses.
 */
import { expect, test } from 'vitest'
import {
  bytesToSize,
  EmptyOrNullFull,
  fillPlaceholders,
  GetPersonNameBoxes,
  isWebAddress,
  lrtrim,
  toThousands,
} from './texts'

// 1023 B needs four digits, as three would write it with an exponent. The "$&" stays as it is
// because values are put in by a function.
test.each([
  [toThousands('10000000.00'), '10,000,000'],
  [toThousands('1234.50'), '1,234.50'],
  [toThousands('-123456.00'), '-123,456'],
  [toThousands('0.00'), '0'],
  [bytesToSize(0), '0 B'],
  [bytesToSize(1536), '1.50 KB'],
  [bytesToSize(1023), '1023 B'],
  [bytesToSize(1048576), '1.00 MB'],
  [EmptyOrNullFull(0), '--'],
  [EmptyOrNullFull('0'), '0'],
  [EmptyOrNullFull('', '无'), '无'],
  [lrtrim(',,5,7,', ','), ',5,7'],
  [lrtrim('"', '"'), ''],
  [fillPlaceholders('已选择{0}条记录，{1}', 3, '$&'), '已选择3条记录，$&'],
  [GetPersonNameBoxes('1,2,3', '张三,欧阳明月华'), ['张三', '欧阳明月..']],
  [GetPersonNameBoxes('', ''), []],
])('text %#: %j', (made, expected) => {
  expect(made).toEqual(expected)
})

test('only web addresses are opened', () => {
  const addresses = [
    'https://law.example/a?b=1',
    'HTTP://10.0.0.2:81',
    'javascript:alert(1)//http://x',
    'file:///etc',
    'law.example',
    'http://',
  ]
  // The address with http further inside fails, since the pattern holds at the start only.
  expect(addresses.filter(isWebAddress)).toEqual(addresses.slice(0, 2))
})
