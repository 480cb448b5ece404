import { CC } from '@/core/context'
import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetActionUrl, readData, send } from '@/core/transport'
import type { AuditService } from '@/records/AuditService'
import { isCode } from '@/rules/values'
import { ApiOpenApp } from '@/shell/device/apps'
import { KivTips } from '@/shell/dialogs'
import { isApi } from '@/shell/mode'
import type { Page } from '@/shell/pages'
import { beginWork, isInFront } from '@/shell/work'

/** Whether the person may still open the record of a notice or a link. Without an answer he may: the page asks again. */
export async function CheckStatus(relId: number, relTable: string, objId?: number): Promise<boolean> {
  if (ALWAYS_OPEN.includes(relTable)) return true
  const question = { relId, relTable, corpId: CC.CorpID, roleId: CC.RoleID, userId: CC.UserID, objId }
  const answer = await send(GetActionUrl('CheckFlowStatus', 'AuditService'), {}, JSON.stringify(question))
  const { flag, msg } = readData<ReturnType<AuditService['CheckFlowStatus']>>(answer)
  if (!isCode(flag, false)) return true
  if (msg) KivTips(msg, 'middle')
  return false
}
const ALWAYS_OPEN = ['case_info', 'work_info', 'TaskComment', 'ShortMessage']

/** Shows what the business registry knows of a company that was found in it. */
export async function ViewBigData(
  page: Pick<Page<'public/business_view_w'>, 'OpenWindowPage'>,
  company: { id?: string; name: string },
): Promise<void> {
  if (!isApi) return
  const url = GetActionUrl('GetCompanyDetailUrl', 'ClientService')
  const answer = await mySubmit({ url, data: company, troubleInfo: NOT_FOUND })
  if (answer.ok && answer.data) page.OpenWindowPage('public/business_view_w', { url: answer.data, name: company.name })
  else if (answer.ok || answer.why !== 'refused') KivTips(NOT_FOUND, 'middle')
}
const NOT_FOUND = '很抱歉，没有找到相关结果。'

/** Opens the outside legal database, signed in. */
export async function autoLoginWkInfo(): Promise<void> {
  const work = beginWork()
  const errorInfo = QUERY_FAILED
  const answer = await mySubmit({ url: GetActionUrl('LoginWkinfo', 'AccountService'), data: {}, errorInfo })
  if (answer.ok && answer.data && isInFront(work)) ApiOpenApp(answer.data)
}
