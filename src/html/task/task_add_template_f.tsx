/*
 * Imports a template of tasks into a project. The templates are read once by `load` and kept
 * beside the form's record, the user picks a project and one template, and `save` sends both to
 * `ImportTemplate` through the confirming kind of submit.
 */
import { shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { myConfirmSubmit, mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import { NOTHING } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'
import { type Option, toOption } from '@/widgets/select'

declare global {
  interface Pages {
    'task/task_add_template_f': object
  }
}

/** Creates a whole sequence of tasks in a case. */
export default initReady('task/task_add_template_f', {
  plusReady(page) {
    // Replaced as a whole, which is all a shallow ref notices. The field reads it through a
    // function, so options that arrive after the first drawing still show up.
    const templates = shallowRef<readonly Option[]>([])
    return form({
      values: () => ({ project: NOTHING, rdoTemp: '' }),
      async load() {
        const answer = await mySubmit({ url: GetActionUrl('GetTemplate', 'TaskService'), data: {} })
        // Gives the form `undefined` for a failed reading, as against the empty object below,
        // which means success with no values to put into the record.
        if (!answer.ok) return undefined
        templates.value = rowsOf(answer).map(({ TempId, TempName }) => toOption(TempId, TempName))
        return {}
      },
      fields: [
        {
          label: '项目:',
          pick: 'project',
          from: 'public/proj_sel_w',
          param: { qryType: '1' },
          hint: '请选择项目',
          required: true,
        },
        { label: '模板列表', choice: 'rdoTemp', of: () => templates.value, required: true },
      ],
      label: '导入',
      save: ({ project, rdoTemp }) =>
        myConfirmSubmit({
          url: GetActionUrl('ImportTemplate', 'TaskService'),
          data: { ...threeKeys('txtCase', project, 'public/proj_sel_w'), rdoTemp },
          type: 'SubmitData',
        }),
      saved: () => page.leaveFor('task/task_list_w', { to: 1, reload: true }),
    })
  },
})
