/*
 * Checks how a selection orders, replaces, locks and clears its choices, by toggling rows and
 * comparing what finish returns.
 */
import { expect, test, vi } from 'vitest'
import { makeSelection } from './selection'

/**
 * The names hold a comma, a quote and a backslash, so they must come through finish unaltered.
 */
const rows = [12, 3, 'A7', 20].map((id) => ({ id: `${id}`, name: `甲,"${id}\\` }))
const [twelve, three, letter] = rows as [(typeof rows)[0], (typeof rows)[0], (typeof rows)[0]]

test('several are handed back by number, whatever the order they were ticked in', () => {
  const selection = makeSelection({ isMany: true })
  // The row with id 0 stands for none and must not turn up. Sorted as text, 12 would come before
  // 3.
  for (const row of [letter, twelve, three, { id: '0', name: '无' }]) selection.toggle(row)
  expect(selection.finish()).toEqual({ val: '3,12,A7', text: [three.name, twelve.name, letter.name].join() })
  selection.toggle(twelve)
  expect(selection.finish().val).toBe('3,A7')
})

test('a single choice takes the place of the last, and stays when it is tapped again', () => {
  // The lock doesn't hold a single choice: 3 still replaces 12.
  const selection = makeSelection({ isMany: false, chosen: [twelve], isLocked: true })
  selection.toggle(three)
  selection.toggle(three)
  expect(selection.finish()).toEqual({ val: '3', text: three.name })
})

test('what was chosen before keeps its name, can be locked, and goes when all is cleared', () => {
  const changed = vi.fn()
  // 3 comes without a name, which learn supplies from the rows.
  const selection = makeSelection({ isMany: true, chosen: [twelve, { id: '3', name: '' }], isLocked: true, changed })
  selection.learn(rows)
  selection.toggle(twelve)
  expect(changed).not.toHaveBeenCalled()
  expect(selection.finish()).toEqual({ val: '3,12', text: `${three.name},${twelve.name}` })
  selection.clear()
  selection.toggle(twelve)
  // Two calls, for clear and the toggle after it: learning names and tapping a locked row report
  // nothing.
  expect([selection.finish().val, selection.selIds(), changed.mock.calls.length]).toEqual(['12', '', 2])
})
