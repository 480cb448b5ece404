/*
 * Shows one hearing as a sheet of labelled lines that can't be edited. The id given on opening is
 * sent as `CaseOpenID`, and each line picks its value from the record that comes back.
 */
import { initReady } from '@/core/page'
import { askRecord } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import { toMinute } from '@/rules/dates'

declare global {
  interface Pages {
    'holdcourt/opening_info_f': { given: { id: number } }
  }
}

/** A hearing, to be read. */
export default initReady('holdcourt/opening_info_f', {
  plusReady: (page) =>
    sheet({
      // The id is read from `page.given` whenever `load` runs, not once beforehand.
      load: () => askRecord(GetActionUrl('GetCaseOpenInfo', 'CaseOpenService'), { CaseOpenID: page.given.id }),
      parts: [
        {
          title: '开庭信息',
          lines: [
            ['开庭律师：', ({ CourtPsnName }) => CourtPsnName],
            ['开庭时间：', ({ CaseOpenDate }) => toMinute(CaseOpenDate), { key: true }],
            ['法院/仲裁委员会：', ({ CourtName }) => CourtName],
            ['法庭编号：', ({ CourtCode }) => CourtCode],
            ['相关项目：', ({ CaseName }) => CaseName],
          ],
        },
      ],
    }),
})
