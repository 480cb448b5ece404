import { expect, test } from 'vitest'
import { executionFee, preservationFee } from './applicationFees'
import { courtFee, type FeeItem, mainData } from './courtFee'
import { courtFeeCases, executionFeeCases, preservationFeeCases } from './litigation.cases'

const withChildren = (item: FeeItem): FeeItem[] => [item, ...(item.childList ?? []).flatMap(withChildren)]
const items = new Map(mainData.flatMap(withChildren).map((item) => [item.id, item]))

test.each(courtFeeCases)('court fee $id: $amount', ({ id, amount, ...expected }) => {
  expect(courtFee(items.get(id)!, amount)).toMatchObject(expected)
})

test.each(executionFeeCases)('execution fee: $amount', ({ amount, ...expected }) => {
  expect(executionFee(amount)).toMatchObject(expected)
})

test.each(preservationFeeCases)('preservation fee: $amount', ({ amount, ...expected }) => {
  expect(preservationFee(amount)).toMatchObject(expected)
})
