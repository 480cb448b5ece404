/*
 * Follows one field through reading, sending and showing for each kind, then checks how types are
 * sorted into groups.
 */
import { expect, test } from 'vitest'
import type { PubFieldDef } from '@/records/PublicAddService'
import { groupTypes, nameValue, readValue, writeValue } from './pubRequests'

// The columns are the kind, the stored value, the text as typed, the members sent, and the words
// shown. Kinds 2 to 4 store places in the list, so 0 is a real choice, 轿车, and not an empty value.
// An empty kind 3 sends no member, while the others send an empty text.
test.each([
  [1, '澜州 100%', '澜州 100%', { F: '澜州 100%' }, '澜州 100%'],
  [1, undefined, '', { F: '' }, ''],
  [2, 0, '0', { F: '0' }, '轿车'],
  [2, undefined, '', { F: '' }, ''],
  ['3', '2', '2', { F: '2' }, '货车'],
  [3, '', '', {}, ''],
  [4, '0,2', '0,2', { F: '0,2' }, '轿车、货车'],
  [4, undefined, '', { F: '' }, ''],
  [
    6,
    '2024-03-04T09:05:00',
    '2024-03-04 09:05',
    { F: '2024-03-04 09:05', F_date: '2024-03-04', F_time: '09:05' },
    '2024-03-04 09:05',
  ],
  [6, undefined, '', { F: '', F_date: '', F_time: '' }, ''],
  [8, 0, '0', { F: '0' }, '0\u00a0元'],
  [8, undefined, '', { F: '' }, ''],
] as const)('a field of kind %o stored as %o', (FieldType, stored, typed, sent, shown) => {
  const field: PubFieldDef = { FieldType, RelationField: 'F', DataSource: '轿车,商务车,货车' } // a text may have them, too
  expect(readValue(field, stored)).toBe(typed)
  expect(writeValue(field, typed)).toEqual(sent)
  expect(nameValue(field, stored)).toBe(shown)
})

test('types stand in the groups that came before them', () => {
  const row = (AppId: number, FatherId?: number) => ({ AppId, AppTitle: `${AppId}`, FatherId })
  // A row with no FatherId, or with 0, opens a group. Type 21 is dropped because its group 2 comes
  // only after it.
  const groups = groupTypes([row(1), row(11, 1), row(21, 2), row(2, 0), row(22, 2), row(12, 1), row(3, 0)])
  expect(groups.map(({ title, types }) => [title, ...types.map(({ AppId }) => AppId)])).toEqual([
    ['1', 11, 12],
    ['2', 22],
    ['3'],
  ])
})
