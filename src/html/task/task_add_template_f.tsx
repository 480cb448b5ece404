import { initReady } from '../../core/page'
import { myConfirmSubmit, mySubmit } from '../../core/requests'
import { GetActionUrl } from '../../core/transport'
import { form } from '../../layouts/form'
import { NOTHING } from '../../widgets/picked'
import { threeKeys } from '../../widgets/selector'

declare global {
  interface Pages {
    'task/task_add_template_f': object
  }
}

/** Creates a whole sequence of tasks in a case. */
export default initReady('task/task_add_template_f', {
  async before() {
    const answer = await mySubmit({ url: GetActionUrl('GetTemplate', 'TaskService'), data: {} })
    return answer.ok ? (answer.data ?? []) : []
  },
  plusReady(page, templates) {
    const options = templates.map(({ TempId, TempName }) => [`${TempId}`, TempName] as const)
    return form({
      values: () => ({ project: NOTHING, rdoTemp: '' }),
      fields: [
        {
          label: '项目:',
          pick: 'project',
          from: 'public/proj_sel_w',
          param: { qryType: '1' },
          hint: '请选择项目',
          required: true,
        },
        { label: '模板列表', choice: 'rdoTemp', of: options, required: true },
      ],
      label: '导入',
      save: ({ project, rdoTemp }) =>
        myConfirmSubmit({
          url: GetActionUrl('ImportTemplate', 'TaskService'),
          data: { ...threeKeys('txtCase', project, 'public/proj_sel_w'), rdoTemp },
          type: 'SubmitData',
        }),
      saved() {
        page.OpenWindowPage('task/task_list_w', { to: 1, reload: true })
        page.CloseWindowPage()
      },
    })
  },
})
