import { expect, test } from 'vitest'
import { keepWithin } from './days'

const march = { beginDate: '2024-03-01T08:30:00', endDate: `/Date(${new Date(2024, 2, 31, 17).getTime()})/` }
const refused = '只能录入 2024-03-01 至 2024-03-31 期间的工作！'

test.each([
  ['2024-03-01', march, '2024-03-15', { day: '2024-03-01' }],
  ['2024-03-31', march, '2024-03-15', { day: '2024-03-31' }],
  ['2024-04-01', march, '2024-03-15', { day: '2024-03-15', refused }],
  ['2024-04-01', march, '2024-05-02', { day: '2024-03-31', refused }],
  ['2024-02-29', march, '2024-05-02', { day: '2024-03-01', refused }],
  ['2024-04-01', { endDate: march.endDate }, '2024-03-15', { day: '2024-04-01' }], // one bound alone binds nothing
])('%s within %j, picked on %s', (day, bounds, today, kept) => {
  expect(keepWithin(day, bounds, today)).toEqual(kept)
})
