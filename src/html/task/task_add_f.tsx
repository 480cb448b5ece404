/*
 * Fills in a new task and posts it to `AddCaseTask`. The project governs two other fields:
 * choosing one drops the lists and people of the project before, asks the server for the lists of
 * the new one, and frees the field for people, which is fixed until then. After saving, the page
 * leaves for the task list and has it reload.
 */
import { watch } from 'vue'
import { initReady } from '@/core/page'
import { mySubmit, QUERY_FAILED, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import { NOTHING, type Picked } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'
import { type Option, toOption } from '@/widgets/select'

declare global {
  interface Pages {
    'task/task_add_f': object
  }
}

/**
 * The `txt…` members and `selPlan` are posted under these very names, so renaming one changes the
 * request.
 */
interface Task {
  txtTaskName: string
  project: Picked
  /** The lists of the case, one of which takes the task. */
  plans: readonly Option[]
  selPlan: string
  txtDescription: string
  people: Picked
  txtDealine: string
  files: string
}

/** A new task in a case, for some of its people. */
export default initReady('task/task_add_f', {
  plusReady(page) {
    const task = form<Task>({
      values: () => ({
        txtTaskName: '',
        project: NOTHING,
        plans: [],
        selPlan: '',
        txtDescription: '',
        people: NOTHING,
        txtDealine: '',
        files: '',
      }),
      fields: [
        {
          label: '任务名称：',
          text: 'txtTaskName',
          as: 'long',
          hint: '请输入任务名称，如：准备演示PPT',
          required: true,
        },
        {
          label: '项目：',
          pick: 'project',
          from: 'public/proj_sel_w',
          param: { qryType: '1' },
          hint: '请选择项目',
          required: true,
          changed: ({ project }) => listPlans(project.val),
        },
        { label: '任务清单：', choice: 'selPlan', optional: true, of: ({ plans }) => plans, hint: '请选择任务清单' },
        { label: '任务描述：', text: 'txtDescription', as: 'long', hint: '请输入任务描述' },
        {
          label: '负责人：',
          pick: 'people',
          from: 'public/psn_sel_w',
          param: ({ project }) => ({ caseId: project.val }),
          many: true,
          hint: '请选择负责人',
          // Without a project there is no case to narrow the people by.
          fixed: ({ project }) => !project.val,
        },
        { label: '截止时间：', date: 'txtDealine', optional: true, hint: '请选择截止时间' },
        { label: '上传附件', files: 'files', table: 'CaseTask' },
      ],
      // `plans` is taken out because it only feeds the choice; `typed` keeps the name, the chosen
      // list, the description and the deadline. The uploaded files go out under two keys with the
      // same value.
      save: ({ project, people, files, plans, ...typed }) =>
        mySubmit({
          url: GetActionUrl('AddCaseTask', 'TaskService'),
          data: {
            ...typed,
            ...threeKeys('txtCase', project, 'public/proj_sel_w'),
            ...threeKeys('txtDoPsnID', people, 'public/psn_sel_w'),
            hid_btnAddFile: files,
            fileIds: files,
          },
          isPost: true,
          type: 'AddData',
        }),
      saved: () => page.leaveFor('task/task_list_w', { to: 1, reload: true }),
    })
    const { record } = task
    /** Lists and people are another case's. They go at once: those of the next may be chosen while its lists still load. */
    const forget = () => Object.assign(record, { plans: [], selPlan: '', people: NOTHING })
    // Only `val` is watched, so choosing the same project again clears nothing. With Vue's default
    // flush the clearing would wait in a queue and could wipe values set after the project in the
    // same tick.
    watch(() => record.project.val, forget, { flush: 'sync' })
    return task
  },
})

async function listPlans(CaseID: string): Promise<Pick<Task, 'plans'>> {
  // `Number('')` is 0, so an emptied project yields no lists and no request.
  if (!Number(CaseID)) return { plans: [] }
  const url = GetActionUrl('GetCasePlanList', 'TaskService')
  const answer = await mySubmit({ url, data: { CaseID: Number(CaseID) }, errorInfo: QUERY_FAILED })
  return { plans: rowsOf(answer).map(({ PlanId, PlanName }) => toOption(PlanId, PlanName)) }
}
