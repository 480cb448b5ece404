/*
 * Lets somebody change a request to void a case and send it again. loadVoiding fills the form; the
 * case, the applicant and the time are just read, while the content and the approvers can be
 * changed. After saving, the page gives way to the list of such requests.
 */
import { firstApprovers } from '@/blocks/people/approvers'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import { DateFormat } from '@/rules/dates'
import { NOTHING, toPicked } from '@/widgets/picked'
import { loadVoiding } from './blocks/records'

declare global {
  interface Pages {
    'case/case_invalid_add_f': { given: { InvalidID: number } }
  }
}

/** Changes a request to make a case void, and sends it again. */
export default initReady('case/case_invalid_add_f', {
  plusReady: (page) =>
    form({
      values: () => ({
        invalidID: 0,
        caseID: 0,
        caseName: '',
        applyTime: '',
        applyPsnID: 0,
        applyPersonName: '',
        applyContent: '',
        approvers: NOTHING,
      }),
      async load() {
        const answer = await loadVoiding(page.given.InvalidID)
        // A failed load gives undefined instead of values.
        if (!answer.ok) return
        const request = answer.data.InvalidData
        // The value names double as field names of the request body, since save passes them on
        // unchanged. The approvers begin with those of the current step.
        return {
          invalidID: request.InvalidID,
          caseID: request.CaseID,
          caseName: request.CaseName,
          applyTime: DateFormat.format(request.ApplyDate),
          applyPsnID: request.ApplyPersonID,
          applyPersonName: request.ApplyPersonName,
          applyContent: request.ApplyContent,
          approvers: toPicked(request.NowStepAppPsnIDs, request.NowStepAppPsnNames),
        }
      },
      fields: [
        { label: '项目名称', read: ({ caseName }) => caseName },
        { label: '申请人', read: ({ applyPersonName }) => applyPersonName || '--' },
        { label: '申请时间', read: ({ applyTime }) => applyTime },
        { label: '申请内容', text: 'applyContent', as: 'long', hint: '请填写申请内容' },
        firstApprovers('审核人：', 'CaseInvalidApplyFlow', '请选择审核人'),
      ],
      // Takes approvers out of the values, because the server gets their IDs as appPsnIds and not
      // the pick itself. Everything else goes back, including the fields that are just read, so
      // renaming a value here would change the request.
      save: ({ approvers, ...request }) =>
        mySubmit({
          url: GetActionUrl('ApplyCaseInvalid', 'CaseService'),
          data: { ...request, appPsnIds: approvers.val },
          type: 'SubmitData',
        }),
      // Asks for a reload so that the list doesn't go on showing the request as it was.
      saved: () => page.leaveFor('case/case_audit_invalid_list_w', { reload: true }),
    }),
})
