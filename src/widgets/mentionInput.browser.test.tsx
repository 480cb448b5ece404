/*
 * Plays a keyboard's events by hand on one mounted field and checks the text and selection that
 * result. The tests share the field and its text, so the text is emptied after each.
 */
import { afterEach, expect, test } from 'vitest'
import { createApp, nextTick, ref } from 'vue'
import { MentionInput } from './mentionInput'

const text = ref('')
const box = document.body.appendChild(document.createElement('div'))
createApp(() => <MentionInput label="评论" value={text.value} onChange={(typed) => (text.value = typed)} />).mount(box)
const input = box.querySelector('input')!
afterEach(() => (text.value = ''))

/** What the keyboard marks, and then puts in its place; a part of that may stay marked. */
async function type(marked: [number, number], typed: string, stays: [number, number]) {
  input.setSelectionRange(...marked)
  // The field notes its text and cursor at this event, so it must come before the change.
  input.dispatchEvent(new InputEvent('beforeinput'))
  input.value = typed
  input.setSelectionRange(...stays)
  input.dispatchEvent(new InputEvent('input'))
  await nextTick()
  // `write` moves the cursor only after a tick of its own.
  await nextTick()
}

test('a word stays marked while it is spelled, or iPhones would take its letters for typed ones', async () => {
  await type([0, 0], 'n', [0, 1])
  await type([0, 1], 'ni', [0, 2])
  expect([text.value, input.selectionStart, input.selectionEnd]).toEqual(['ni', 0, 2])
})

test('a keyboard that marks what it deletes takes a whole mention away, too', async () => {
  text.value = '请看@顾一鸣\t'
  await nextTick()
  // Only the tab at 6 is deleted, yet the four characters from the at sign on go too.
  await type([6, 7], '请看@顾一鸣', [6, 6])
  expect([text.value, input.value]).toEqual(['请看', '请看'])
})
