/*
 * A page for trying out the widgets that open a selection page, a wheel, an editor or an upload.
 * `fieldTable` keeps the values in a record of its own and there is no save, so what is chosen
 * stays on this page. Two of the pickers show the chosen value in an alert, which makes it easy to
 * see what a selection hands back.
 */
import { initReady } from '@/core/page'
import { fieldTable } from '@/layouts/fields'
import { WindowFrame } from '@/layouts/window'
import { KivAlert } from '@/shell/dialogs'
import { KivViewer } from '@/widgets/editor'
import { NOTHING } from '@/widgets/picked'

declare global {
  interface Pages {
    /**
     * What the page offers to callers besides its drawing; the object returned by `plusReady` has
     * to supply it.
     */
    test2: { offers: { psnsel(): void } }
  }
}

/**
 * Markup for the viewer field, with a bold heading and separate blocks, so that it shows whether
 * formatting survives.
 */
const SAMPLE = '<div><b>开庭提示</b></div><div>请于上午九时到第三法庭。</div><div>携带证据原件和授权委托书。</div>'

/** One field for each widget that asks another page or a wheel. */
export default initReady('test2', {
  plusReady(page) {
    // Each picker starts from the same `NOTHING`, and the text, date and file fields from an empty
    // string. A field finds its value by the name given in `pick`, `text`, `date` or `files`, so
    // the names in both arguments must agree.
    const { draw } = fieldTable(
      () => ({
        person: NOTHING,
        people: NOTHING,
        clients: NOTHING,
        cases: NOTHING,
        works: NOTHING,
        approvers: NOTHING,
        departments: NOTHING,
        causes: NOTHING,
        courts: NOTHING,
        common: NOTHING,
        text: '',
        date: '',
        time: '',
        both: '',
        fileIds: '',
      }),
      [
        { label: '人员选择', pick: 'person', from: 'public/psn_sel_w', changed: (r) => KivAlert(r.person.val) },
        {
          label: '多人选择',
          pick: 'people',
          from: 'public/psn_sel_w',
          param: { disable: 1 },
          many: true,
          chips: true,
          note: '选过的人员再次打开时不能取消',
        },
        { label: '客户选择', pick: 'clients', from: 'public/client_sel_w', many: true },
        { label: '案件选择', pick: 'cases', from: 'public/proj_sel_w', param: { qryType: '1' }, many: true },
        { label: '工作选择', pick: 'works', from: 'public/work_sel_w', many: true },
        {
          label: '审核人选择',
          pick: 'approvers',
          from: 'public/approver_sel_w',
          param: { stepId: '', flowType: 'CaseApplyFlow' },
          many: true,
        },
        {
          label: '部门选择',
          pick: 'departments',
          from: 'public/department_sel_w',
          many: true,
          // Shows the bare `val`, not the names that the field itself displays.
          changed: (r) => KivAlert(r.departments.val),
        },
        { label: '案由选择', pick: 'causes', from: 'public/cause_sel_w', param: { typeId: 3 }, many: true },
        { label: '法院/仲裁委员会选择', pick: 'courts', from: 'public/court_sel_w', many: true },
        {
          label: '通用数据选择',
          pick: 'common',
          from: 'public/common_sel_w',
          param: { dataType: 'ClientType' },
          many: true,
        },
        { label: '富文本编辑器', text: 'text', as: 'rich' },
        { label: '内容查看器', own: () => <KivViewer value={SAMPLE} /> },
        { label: '日期控件', date: 'date' },
        { label: '时间控件', date: 'time', mode: 'time' },
        { label: '日期时间控件', date: 'both', mode: 'datetime' },
        { label: '上传附件', files: 'fileIds', table: 'work' },
        { label: '文档查看', read: () => null },
      ],
    )
    // An object instead of a bare drawing function, because `psnsel` has to be handed out as well.
    return {
      draw: () => (
        <WindowFrame page={page} title="title">
          {draw()}
        </WindowFrame>
      ),
      // `void` drops whatever the alert returns, in keeping with the declared return type.
      psnsel: () => void KivAlert('人员选择测试'),
    }
  },
})
