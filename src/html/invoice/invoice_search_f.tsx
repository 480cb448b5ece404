import { initReady } from '@/core/page'
import { filterPanel, type ListFor } from '@/layouts/panel'
import type { InvoiceConditions } from '@/records/InvoiceService'
import { KivInput } from '@/widgets/input'
import { NOTHING } from '@/widgets/picked'

declare global {
  interface Pages {
    'invoice/invoice_search_f': { given: { framePage: ListFor<InvoiceConditions> } }
  }
}

const STATES = [
  ['0', '无需审核'],
  ['1', '待确认'],
  ['2', '已确认'],
] as const

export default initReady('invoice/invoice_search_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: () => ({
        keyword: '',
        contractCode: '',
        clientName: '',
        clientLinkName: '',
        clientLinkMobile: '',
        StartMoney: '',
        EndMoney: '',
        InvoiceNum: '',
        drawer: NOTHING,
        taker: NOTHING,
        department: NOTHING,
        state: '',
        InvoiceBegin: '',
        InvoiceEnd: '',
      }),
      fields: [
        { label: '关键字：', text: 'keyword', hint: '请输入项目名称/发票号/案号' },
        { label: '合同号：', text: 'contractCode', hint: '请输入合同号' },
        { label: '客户名称：', text: 'clientName', hint: '请输入客户名称' },
        { label: '客户联系人：', text: 'clientLinkName', hint: '请输入客户联系人' },
        { label: '联系人电话：', text: 'clientLinkMobile', hint: '请输入联系人电话' },
        {
          label: '开票金额：',
          own: (r) => [
            <KivInput value={r.StartMoney} onChange={(money) => (r.StartMoney = money)} as="number" hint="请输入" />,
            <span>至&ensp;</span>,
            <KivInput value={r.EndMoney} onChange={(money) => (r.EndMoney = money)} as="number" hint="请输入" />,
          ],
        },
        { label: '发票号：', text: 'InvoiceNum', hint: '请输入发票号' },
        { label: '开票人：', pick: 'drawer', from: 'public/psn_sel_w', hint: '请选择开票人' },
        { label: '承接律师：', pick: 'taker', from: 'public/psn_sel_w', hint: '请输入承接律师' },
        { label: '部门：', pick: 'department', from: 'public/department_sel_w', hint: '请选择部门' },
        { label: '状态：', choice: 'state', optional: true, of: STATES, hint: '选择状态' },
        { label: '开票日期：', date: 'InvoiceBegin', to: 'InvoiceEnd' },
      ],
      conditions: ({ drawer, taker, department, ...typed }) => ({
        ...typed,
        invoiceNum: typed.InvoiceNum,
        invoicePsnName: drawer.text,
        tackPsnID: taker.val,
        depId: department.val,
      }),
    }),
})
