/*
 * Shows one labour contract, found by its id, with nothing to edit. A single request brings the
 * record and each line takes its text from it; the people to be reminded are joined from two
 * fields, one of ids and one of names.
 */
import { initReady } from '@/core/page'
import { askRecord } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import { DateFormat } from '@/rules/dates'
import { joinPeople } from '@/rules/texts'

declare global {
  interface Pages {
    'mine/contract_info_f': { given: { id: number } }
  }
}

/** A labour contract that is about to end. */
export default initReady('mine/contract_info_f', {
  plusReady: ({ given: { id } }) =>
    sheet({
      // The id comes from the page's input and is the request's only condition, so the server
      // alone decides which fields the lines below find filled.
      load: () => askRecord(GetActionUrl('GetContractInfo', 'PersonService'), { id }),
      parts: [
        {
          lines: [
            ['职工姓名：', ({ PersonName }) => PersonName],
            ['合同开始日期：', ({ StartTime }) => DateFormat.format(StartTime)],
            ['合同结束日期：', ({ EndTime }) => DateFormat.format(EndTime), { key: true }],
            ['签约提醒时间：', ({ RemindStartTime }) => DateFormat.format(RemindStartTime, 'yyyy-MM-dd hh:mm')],
            ['录入日期：', ({ AddTime }) => DateFormat.format(AddTime)],
            ['录入人：', ({ AddPersonName }) => AddPersonName],
            ['提醒人：', ({ AlertPsnIds, AlertPsnNames }) => joinPeople(AlertPsnIds, AlertPsnNames)],
            ['备注：', ({ Remark }) => Remark],
          ],
        },
      ],
    }),
})
