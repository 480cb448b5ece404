/*
 * Checks court, execution and preservation fees against shared tables of cases. Court fee cases
 * name their item by id, so the nested items are first flattened into a map.
 */
import { expect, test } from 'vitest'
import { read } from '../fee.cases'
import { executionFee, preservationFee } from './applicationFees'
import { courtFee, type FeeItem, mainData } from './courtFee'
import { courtFeeCases, executionFeeCases, preservationFeeCases } from './litigation.cases'

/**
 * Puts an item before its descendants, at any depth.
 */
const withChildren = (item: FeeItem): FeeItem[] => [item, ...(item.childList ?? []).flatMap(withChildren)]
const items = new Map(mainData.flatMap(withChildren).map((item) => [item.id, item]))

test.each(courtFeeCases)('court fee $id: $amount', ({ id, amount, ...expected }) => {
  // toMatchObject compares just the members that a case lists, so a case may leave some out.
  expect(read(courtFee(items.get(id)!, amount))).toMatchObject(expected)
})

test.each(executionFeeCases)('execution fee: $amount', ({ amount, ...expected }) => {
  expect(read(executionFee(amount))).toMatchObject(expected)
})

test.each(preservationFeeCases)('preservation fee: $amount', ({ amount, ...expected }) => {
  expect(read(preservationFee(amount))).toMatchObject(expected)
})
