import { initReady } from '@/core/page'
import { drawParts, type Part, repeat } from '@/layouts/sheet'
import type { ClientLink } from '@/records/client'
import { spell } from '@/rules/values'

declare global {
  interface Pages {
    'case/case_client_link_list_f': { given: { data?: readonly ClientLink[] } }
  }
}

/** The contacts that were handed over. */
export default initReady('case/case_client_link_list_f', {
  plusReady: (page) => () => drawParts(parts, page.given),
})

const contactPart = ({ ClientLinkName, ClientLinkPosition }: ClientLink): Part<ClientLink> => ({
  title: spell`${ClientLinkName} ${ClientLinkPosition}`,
  lines: [
    ['手机：', ({ ClientLinkMobile }) => ClientLinkMobile],
    ['电子邮箱：', ({ ClientLinkEmail }) => ClientLinkEmail],
    ['办公电话：', ({ ClientLinkTel }) => ClientLinkTel],
  ],
})
const parts: readonly Part<{ data?: readonly ClientLink[] }>[] = [
  { title: '客户联系人', own: repeat(({ data }) => data, contactPart) },
]
