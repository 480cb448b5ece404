/*
 * Plays edits of a text box as pairs of text and cursor, and checks how mentions are begun,
 * removed, followed and found again. The tab that ends a mention is drawn as an arrow.
 */
import { expect, test } from 'vitest'
import { asksWhom, findMentioned, followMentions, mention, removeMention, type Typed } from './mentions'

/** A "|" is the cursor, and "→" the end of a mention. */
const at = (shown: string): Typed => ({ text: shown.replace('|', '').replaceAll('→', '\t'), caret: shown.indexOf('|') })

// The columns are the box before, the box after the edit, and what removeMention makes of it. Only
// a single deleted tab with an at sign before it takes a name away.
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

// In the first row three signs were deleted before the cursor. The text left over lies behind it,
// so it is the second namesake's, moved from 3 to 0.
test.each([
  ['|@甲→', ['40 at 0']],
  ['@甲→|', ['12 at 0']],
  ['请|@甲→@甲→', ['12 at 1', '40 at 4']],
  ['@甲→@甲→看|', ['12 at 0', '40 at 3']],
  ['@甲乙|→@甲→', ['40 at 4']], // another name by now
  ['|', []],
])('of two namesakes who were mentioned, %s still names %j', (now, left) => {
  const both = [
    { id: '12', name: '甲', at: 0 },
    { id: '40', name: '甲', at: 3 },
  ]
  expect(followMentions(both, '@甲\t@甲\t', at(now)).map(({ id, at }) => `${id} at ${at}`)).toEqual(left)
})

test('a text that is sent again names the same people', () => {
  // 甲 is not found inside 甲乙, because the tab must follow the name directly.
  expect(findMentioned('请@甲乙\t和@所有人\t看，不是@丙', '12,15,40', '甲,甲乙,丙')).toBe('all,15')
  expect(findMentioned('@\t', '12', '')).toBe('')
})
