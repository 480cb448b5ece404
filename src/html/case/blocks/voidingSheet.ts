/*
 * Describes the sheet of a voiding request: how it is loaded, how its approval flow is read and
 * which lines it shows. The functions below `load` get the loaded record, in which `InvalidData`
 * is certain to be there.
 */
import type { Sheet } from '@/layouts/sheet'
import { DateFormat } from '@/rules/dates'
import { loadCaseSteps } from './flow'
import { type LoadedVoiding, loadVoiding } from './records'

/** A request to make a case void, the same for whoever reads it and whoever decides. */
export const voidingSheet = (id: number): Sheet<LoadedVoiding> => ({
  load: () => loadVoiding(id),
  flow: {
    first: '作废申请',
    last: '作废通过',
    // The steps depend on the flow type in the record, so they can be asked for only once it is
    // loaded.
    steps: ({ InvalidData }) => loadCaseSteps(InvalidData.FlowType),
    task: ({ InvalidData }) => InvalidData,
    by: ({ InvalidData }) => ({ id: InvalidData.ApplyPersonID, name: InvalidData.ApplyPersonName }),
    history: ({ AppList }) => AppList,
  },
  parts: [
    {
      title: '作废申请信息',
      lines: [
        ['项目名称：', ({ InvalidData }) => InvalidData.CaseName, { key: true }],
        ['申请人：', ({ InvalidData }) => InvalidData.ApplyPersonName],
        ['申请时间：', ({ InvalidData }) => DateFormat.format(InvalidData.ApplyDate)],
        ['申请内容：', ({ InvalidData }) => InvalidData.ApplyContent],
      ],
    },
  ],
})
