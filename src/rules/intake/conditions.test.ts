/*
 * Checks which names a conflict search is given, and in what order.
 */
import { expect, test } from 'vitest'
import { conditionsFor, type PartyNames } from './conditions'

const party = (text: string, shortName = '', role = '原告'): PartyNames => ({
  role,
  party: { val: text && '1', text },
  shortName,
})

test('every party is looked for by its own names, our side first, and no name twice', () => {
  const clients = [party('甲重工有限公司', '甲重工'), party('乙'), party(''), party('丙公司', '丙', '')]
  // The full name shared with our side is dropped here, but its other short name is new and stays.
  // A party without a role, like the last client, yields nothing.
  const opposites = [party('丁公司', '丁', '其他'), party('甲重工有限公司', '甲'), party('戊公司', '丁')]
  const found = conditionsFor(clients, opposites).map((one) => Object.values(one).join(' '))
  expect(found).toEqual([
    '原告 甲重工有限公司 1',
    '原告 甲重工 1',
    '原告 乙 1',
    '其他 丁公司 0',
    '其他 丁 0',
    '原告 甲 0',
    '原告 戊公司 0',
  ])
})
