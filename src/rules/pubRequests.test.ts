import { expect, test } from 'vitest'
import type { PubFieldDef } from '../records/PublicAddService'
import { groupTypes, nameValue, readValue, writeValue } from './pubRequests'

const field = (FieldType: PubFieldDef['FieldType'], DataSource: string | null = null): PubFieldDef => ({
  FieldType,
  FieldName: '',
  RelationField: 'F',
  FieldLength: null,
  IsRequired: false,
  DataSource,
})
const cars = '轿车,商务车,货车'

test.each([
  [field(1), '澜州 100%', '澜州 100%', { F: '澜州 100%' }, '澜州 100%'],
  [field(1), null, '', { F: '' }, ''],
  [field(2, cars), 0, '0', { F: '0' }, '轿车'],
  [field(2, cars), null, '', { F: '' }, ''],
  [field(3, cars), '2', '2', { F: '2' }, '货车'],
  [field(3, cars), '', '', {}, ''],
  [field(4, cars), '0,2', '0,2', { F: '0,2' }, '轿车、货车'],
  [field(4, cars), null, '', { F: '' }, ''],
  [
    field(6),
    '2024-03-04T09:05:00',
    '2024-03-04 09:05',
    { F: '2024-03-04 09:05', F_date: '2024-03-04', F_time: '09:05' },
    '2024-03-04 09:05',
  ],
  [field(6), null, '', { F: '', F_date: '', F_time: '' }, ''],
  [field(8), 0, '0', { F: '0' }, '0\u00a0元'],
  [field(8), null, '', { F: '' }, ''],
])('%o stored as %o', (def, stored, typed, sent, shown) => {
  expect(readValue(def, stored)).toBe(typed)
  expect(writeValue(def, typed)).toEqual(sent)
  expect(nameValue(def, stored)).toBe(shown)
})

test('types stand in the groups that came before them', () => {
  const row = (AppId: number, FatherId: number | null) => ({ AppId, AppTitle: `${AppId}`, FatherId })
  const groups = groupTypes([row(1, null), row(11, 1), row(21, 2), row(2, 0), row(22, 2), row(12, 1), row(3, 0)])
  expect(groups.map(({ title, types }) => [title, ...types.map(({ AppId }) => AppId)])).toEqual([
    ['1', 11, 12],
    ['2', 22],
    ['3'],
  ])
})
