/*
 * A page for trying out the form layout, with a field of nearly each kind that is filled in
 * without leaving the page. Nothing is sent: `save` answers with success by itself, and `saved`
 * shows a tip. The page draws its own window frame around the form.
 */
import { initReady } from '@/core/page'
import { form } from '@/layouts/form'
import { WindowFrame } from '@/layouts/window'
import { DateFormat } from '@/rules/dates'
import { KivTips } from '@/shell/dialogs'

declare global {
  interface Pages {
    test: object
  }
}

/**
 * The code comes first, then the label; the third text is shared by neighbours, as '4' and '5'
 * share 业务开拓.
 */
const TYPES = [
  ['1', '起草合同', '业务工作'],
  ['2', '审查合同', '业务工作'],
  ['3', '出庭', '业务工作'],
  ['4', '拜访客户', '业务开拓'],
  ['5', '投标', '业务开拓'],
  ['6', '培训', '所务工作'],
] as const
/**
 * Code and label are the same, so the record holds the readable text, and its starting value '本所'
 * has to be spelled exactly as here.
 */
const PLACES = [
  ['本所', '本所'],
  ['客户单位', '客户单位'],
  ['法院', '法院'],
  ['其他', '其他'],
] as const

/** Every kind of field that is filled on the page itself, and a form that wants two of them. */
export default initReady('test', {
  plusReady(page) {
    // Taken once when the page is set up. It is both the starting value of the date field and its
    // lower and upper bound, so no other day fits.
    const today = DateFormat.format(new Date())
    const { draw } = form({
      // `reports` holds several codes in one text, joined by commas. The options get their place
      // as code, so '0,2' stands for 承接人 and 交办人. `costs` starts with one line, matching `least`
      // below.
      values: () => ({
        case: '',
        type: '',
        place: '本所',
        reports: '0,2',
        takes: true,
        checks: false,
        isOn: true,
        day: today,
        begin: '',
        end: '',
        hours: '',
        content: '',
        costs: [{ name: '', amount: '' }],
      }),
      fields: [
        { label: '表单输入项', heading: true },
        { label: '项目：', text: 'case', required: true, hint: '请输入项目' },
        { label: '工作类型：', choice: 'type', of: TYPES, required: true },
        { label: '工作地点：', choice: 'place', of: PLACES },
        {
          label: '表单多选项',
          choice: 'reports',
          of: ['承接人', '审查人', '交办人'].map((name, place) => [`${place}`, name]),
          many: true,
        },
        {
          label: '多选框',
          ticks: [
            ['takes', '承接人'],
            ['checks', '审查人'],
          ],
        },
        { label: '表单开关项', switch: 'isOn' },
        { label: '完成日期：', date: 'day', bounds: () => ({ beginDate: today, endDate: today }) },
        { label: '工作时间：', date: 'begin', to: 'end', mode: 'time' },
        { label: '自报时长：', text: 'hours', as: 'number', unit: '小时', note: '可以带小数' },
        { label: '工作描述：', text: 'content', as: 'long', max: 300 },
        {
          label: '费用信息',
          lines: 'costs',
          each: {
            // Places count from 0, so the first line is titled 费用信息 1.
            title: (_, place) => `费用信息 ${place + 1}`,
            add: '添加费用信息',
            // Builds a new object at each call; a shared one would make the added lines change
            // together.
            empty: () => ({ name: '', amount: '' }),
            least: 1,
            fields: [
              { label: '费用名称：', text: 'name' },
              { label: '金额：', text: 'amount', as: 'amount', unit: '元' },
            ],
          },
        },
        { label: '表单展示项', read: (r) => `${r.costs.length}项费用` },
      ],
      // Has the shape of a successful server answer, so the form goes on to `saved` without a
      // request.
      save: async () => ({ ok: true, data: true }),
      saved: () => KivTips('保存成功！'),
    })
    return () => (
      <WindowFrame
        page={page}
        title="表单 form"
        tools={[{ label: '回首页', run: () => page.SwitchFooterTab('index') }]}
      >
        {draw()}
      </WindowFrame>
    )
  },
})
