import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Sheet } from '@/layouts/sheet'
import type { CaseInvalidInfo } from '@/records/caseFlows'
import { DateFormat } from '@/rules/dates'
import { loadCaseSteps } from './flow'

export const loadVoiding = (InvalidID: number) =>
  mySubmit({ url: GetActionUrl('GetCaseInvalidInfo', 'CaseService'), data: { InvalidID } })

/** A request to make a case void, the same for whoever reads it and whoever decides. */
export const voidingSheet = (id: number): Sheet<CaseInvalidInfo> => ({
  load: () => loadVoiding(id),
  flow: {
    first: '作废申请',
    last: '作废通过',
    steps: ({ InvalidData }) => loadCaseSteps(InvalidData.FlowType),
    isPending: ({ InvalidData }) => InvalidData.TaskState === 1,
    by: ({ InvalidData }) => ({ id: InvalidData.ApplyPersonID, name: InvalidData.ApplyPersonName }),
    history: ({ AppList }) => AppList ?? [],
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
