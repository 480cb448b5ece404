import { myConfirmSubmit } from '@/core/requests'
import type { ActionUrl } from '@/core/transport'
import { KivAlert } from '@/shell/dialogs'

/** Deletes a request for money or a claim, after a question. A deletion that is refused or lost raises an alert too. */
export async function deleteRequest<Ask>(url: ActionUrl<Ask, boolean>, data: NoInfer<Ask>) {
  const answer = await myConfirmSubmit({ url, data, type: 'DelData' })
  if (answer && !answer.ok && answer.why !== 'no') KivAlert('error:数据删除连接失败！')
  return answer
}
