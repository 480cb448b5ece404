/*
 * Checks when readShares keeps a stored amount and when it reckons a percentage again.
 */
import { expect, test } from 'vitest'
import { readShares } from './shares'

const [own, other] = [1, 2]
test.each([
  ['is still its percentage', own, '70', 28_700.35, '28700.35'],
  ['was typed over', own, '70', 1_234.5, '1234.50'],
  ['is a third of what is left', other, '33.33', 4_166.83, '4166.83'],
  ['is of more than is left', other, '70', 28_700.35, '8750.35'],
  ['is five sixths of what is left, where more is handed out', other, '83.33', 10_417.08, '10417.08'],
  ['was typed over, and leaves nothing', other, '70', 9_600.5, '9600.50'],
])('a stored amount that %s', (_, first, percentage, PersonMoney, shown) => {
  // The whole is 41,000.50 when the first payment is own, else 12,500.50, of which 70% is
  // 8,750.35.
  const payments = [
    { FeeRegisterID: 1, InFeeMoney: 28_500, IsNowDistributeAllocate: first },
    { FeeRegisterID: 2, InFeeMoney: 12_500.5, IsNowDistributeAllocate: own },
  ]
  // Stays 2,900 in each row, though its value says 3,000: only percentages are reckoned again.
  const fixed = { OpType: '1', OpTypeMoney: 3_000, PersonMoney: 2_900 }
  const shares = readShares([{ OpType: 2, OpTypePecent: Number(percentage), PersonMoney }, fixed], payments)
  expect(shares.map((share) => share.PersonMoney)).toEqual([shown, '2900.00'])
})
