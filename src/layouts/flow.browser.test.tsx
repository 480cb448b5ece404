/*
 * Mounts the drawing of an approval flow in a browser and boils it down to one line of text, so
 * that a table of cases can compare marks, words and closing line at once. Each case overrides
 * some defaults of a request that has two steps and is still running. The flow is drawn before it
 * is loaded, and its elements are read only when the loaded steps are there. The table of
 * decisions is drawn the same way, with and without records.
 */
import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import type { ApproveRecord } from '@/records/approval'
import { type Flow, flow, HistoryTable } from './flow'

/**
 * The coloured word carries an onclick on purpose, which must not survive the drawing.
 */
const decided = (word: string, place: number): ApproveRecord => ({
  PersonID: place,
  PersonName: '何嘉树',
  ApproveStateName: word,
  ApproveStateNameToColor: `<span style="color:green" onclick="alert(1)">${word}</span>`,
  ApproveDate: '2026-12-28 13:40:00',
  ApproveComments: '同意',
})
/**
 * Each call mounts an app of its own that stays in the document, so a test has to search within
 * the place it gets back.
 */
const draw = (component: () => unknown) => {
  const place = document.body.appendChild(document.createElement('div'))
  createApp({ render: component }).mount(place)
  return place
}

/**
 * Functions, as `task` is asked anew with the record at each drawing.
 */
const [passed, rejected] = [() => ({ TaskState: 2 }), () => ({ TaskState: 3 })]

/** Steps with their marks | each decision with its word and mark | what stands below. */
test.each<[string, Partial<Flow<object>>, string[], string]>([
  ['the word in brackets', {}, ['通过'], 'pass pass wait - | (已通过) pass |'],
  ['the bare word', { word: 'bare', task: passed }, ['通过', '通过'], 'pass pass pass pass | 通过 pass, 通过 pass |'],
  ['退回 rejects', { word: 'bare', task: rejected }, ['退回'], 'pass stop - - | 退回 stop |'],
  ['handing over marks nothing', { word: 'both' }, ['转交', '通过'], 'pass pass wait - | (已转交) -, (已通过) pass |'],
  ['a closing line', { word: 'coloured', closing: () => '已用章' }, ['通过'], 'pass pass wait - | 通过 pass | 已用章'],
  [
    'no closing line once rejected',
    { word: 'coloured', task: rejected, closing: () => '已用章' },
    ['否决'],
    'pass stop - - | 否决 stop |',
  ],
  ['an end of its own', { hasEnded: () => true }, [], 'pass wait - pass |  |'],
  [
    'an end that is still to come',
    { task: passed, hasEnded: () => false },
    ['通过', '通过'],
    'pass pass pass - | (已通过) pass, (已通过) pass |',
  ],
])('%s', async (_, options, words, expected) => {
  const { load, draw: drawFlow } = flow<object>({
    first: '申请',
    last: '通过',
    // The steps come as the answer of a request; `flow` takes plain lists of names too, but these
    // cases don't try that.
    steps: async () => ({ ok: true, data: [{ StepName: '一' }, { StepName: '二' }] }),
    task: () => ({ TaskState: 1 }),
    by: () => ({ name: '沈知遥', at: '2026-12-28 12:07:00' }),
    // `map` hands over the index as well, which becomes the person's number.
    history: () => words.map(decided),
    ...options,
  })
  const place = draw(() => drawFlow({}))
  await load({})
  // Two boxes are there before anything has loaded, the first and the last; with 一 and 二 they are
  // four.
  await vi.waitUntil(() => place.querySelectorAll('.fl-steps li').length === 4)

  const marks = (selector: string) =>
    [...place.querySelectorAll(selector)].map((one) => /pass|stop|wait/.exec(one.className)?.[0] ?? '-')
  // The first seal belongs to whoever made the request, so the decision at 0 has the seal at 1.
  const said = [...place.querySelectorAll('.fl-word')].map(
    (word, at) => `${word.textContent} ${marks('li .ps-seal')[at + 1]}`,
  )
  const closing = place.querySelector('.fl-closing')?.textContent ?? ''
  // Without a closing line the text ends in a bar and a space; the trim takes the space, so the
  // expected lines end in the bar.
  expect([marks('.fl-steps li').join(' '), said.join(', '), closing].join(' | ').trim()).toBe(expected)
  expect(place.querySelector('[onclick]')).toBeNull()
})

test('a table of decisions, only where there are some', () => {
  // The name and the word follow each other directly, without the brackets that a flow puts around
  // the word by default.
  expect(draw(() => <HistoryTable records={[decided('通过', 1)]} />).textContent).toContain('何嘉树通过')
  expect(draw(() => <HistoryTable records={[]} />).textContent).toBe('')
})
