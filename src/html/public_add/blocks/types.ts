import { type Answer, mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { PubInfo } from '@/records/PublicAddService'
import { SimpleRightCode as right } from '@/records/rights'

/** A type of general request, as its list and its form are opened with it. */
export interface RequestType {
  appIds: number
  appName: string
  /** The type's group. */
  bigType: string
}
export const nameType = ({ bigType, appName }: Partial<RequestType>) =>
  appName ? `${bigType || '通用申请'}/${appName.trim()}` : '通用申请'

export const typeOf = ({ viewModel: { AppId = 0, AppName = '', BigTypeName = '' } }: PubInfo): RequestType => ({
  appIds: AppId,
  appName: AppName,
  bigType: BigTypeName,
})

/** A request with the fields of its type; with the id 0, what a new one begins with. */
export async function askRequest(dataId: number, typeId: number | string): Promise<Answer<PubInfo>> {
  const url = GetActionUrl('ShowPubInfo', 'PublicAddService')
  const answer = await mySubmit({ url, data: { dataId, typeId }, errorInfo: QUERY_FAILED })
  if (!answer.ok) return answer
  return answer.data?.viewModel ? { ok: true, data: answer.data } : { ok: false, why: 'no' }
}

/** Whose requests are counted and listed. */
export const scopes = [
  { label: '我申请的', query: { queryType: 0 }, isOwn: true },
  { label: '待我审核', query: { queryType: 1 }, decides: true },
  {
    label: '部门申请',
    query: { queryType: 2 },
    rights: [right.YiPiBuMenTongYongShenQing, right.YiPiQuanSuoTongYongShenQing],
  },
  { label: '全所申请', query: { queryType: 3 }, rights: [right.YiPiQuanSuoTongYongShenQing] },
] as const
export const scopeRights = Object.values(right)
export type Scope = (typeof scopes)[number]
