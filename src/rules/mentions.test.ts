import { expect, test } from 'vitest'
import { asksWhom, listMentioned, mention, removeMention, type Typed } from './mentions'

/** A "|" is the cursor, and "→" the end of a mention. */
const at = (shown: string): Typed => ({ text: shown.replace('|', '').replaceAll('→', '\t'), caret: shown.indexOf('|') })

test.each([
  ['@甲乙→@甲→|', '@甲乙→@甲|', '@甲乙→|'],
  ['请@甲乙→| 看', '请@甲乙| 看', '请| 看'],
  ['a@b.cn|', 'a@b.c|', 'a@b.c|'], // typed, and nobody's name
  ['→|', '|', '|'], // no at sign before it
  ['@甲→再看看|', '@甲→|', '@甲→|'], // several letters at once
])('%s becomes %s, and so %s', (before, now, left) => {
  expect(removeMention(at(before), at(now))).toEqual(at(left))
})

test('an at sign asks whom, and the name follows it', () => {
  expect(asksWhom(at('请|看'), at('请@|看'))).toBe(true)
  expect(asksWhom(at('请|看'), at('请乙|看'))).toBe(false)
  expect(mention(at('请@|看'), '甲乙')).toEqual(at('请@甲乙→|看'))
})

test('who is still mentioned is told once, and namesakes both', () => {
  const chosen = [
    { id: '12', name: '甲' },
    { id: '40', name: '甲' },
    { id: 'all', name: '所有人' },
    { id: '12', name: '甲' },
    { id: '7', name: '甲乙' },
  ]
  expect(listMentioned('@甲\t@所有人\t', chosen).map(({ id }) => id)).toEqual(['12', '40', 'all'])
})
