/*
 * Shows a request to whoever has to decide on it and sends the decision. The sheet is the shared
 * one in its approver form, and the approval layout is handed the rest: who may decide, how the
 * decision is sent, and which list comes next. It also gets a function that turns the request's
 * contents into one string, built from the applicant, the reason, the memo and the type's own
 * fields.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import type { PubInfo } from '@/records/PublicAddService'
import { mayDecide } from '@/rules/approvals'
import { toText } from '@/rules/values'
import { pubSheet } from './blocks/sheet'
import { typeOf } from './blocks/types'

declare global {
  interface Pages {
    'public_add/pub_approve_info_f': { given: { id: number } }
  }
}

/** A general request before its approver, who passes it, rejects it or hands it over. */
export default initReady('public_add/pub_approve_info_f', {
  plusReady(page) {
    const { id } = page.given
    return approvalPage<PubInfo>(page, {
      sheet: {
        ...pubSheet(id, { isForApprover: true }),
        // The title follows the type: 请假申请 becomes 请假审核. An empty name gives undefined instead of
        // an empty title.
        loaded: (request) =>
          request && page.head({ title: typeOf(request).appName.replace('申请', '审核') || undefined }),
      },
      // Yields an empty object, which is truthy, if this person may decide, and otherwise the
      // falsy result of mayDecide.
      may: ({ viewModel }) =>
        mayDecide({ TaskState: viewModel.TaskStatus, NowStepAppPsnIDs: viewModel.TaskAppPsnIds }, CC.UserID, false) &&
        {},
      opinion: { label: '审核意见：' },
      transfer: { menuRightCode: '2091073', selType: 0 },
      // The type's id comes from the loaded record, because the page itself is given only the id
      // of the request.
      send: ({ viewModel }, { state, comments, approvers }) =>
        mySubmit({
          url: GetActionUrl('PubApprove', 'PublicAddService'),
          data: {
            dataId: id,
            appId: viewModel.AppId,
            comments,
            status: `${state}`,
            appPsnIds: approvers.val,
            appPsnNames: approvers.text,
          },
          type: 'SubmitData',
        }),
      step: nameRequest,
      list: (request) => ['public_add/pub_listIn_w', typeOf(request)],
    })
  },
})

/** What is asked for: the rest of the record is the firm's own, and may be worked out anew at each question. */
const nameRequest = ({ viewModel, fieldList = [] }: PubInfo) =>
  JSON.stringify(
    ['ApplyPsnId', 'DataReason', 'DataMemo', ...fieldList.map(({ RelationField }) => toText(RelationField))].map(
      (name) => viewModel[name],
    ),
  )
