import { initReady } from '@/core/page'
import { type Part, partsOf, repeat } from '@/layouts/sheet'
import type { ClientLink } from '@/records/client'
import { spell } from '@/rules/values'

declare global {
  interface Pages {
    'case/case_client_link_list_f': { given: { data?: readonly ClientLink[] } }
  }
}

/** The contacts that were handed over. */
export default initReady('case/case_client_link_list_f', {
  plusReady(page) {
    const draw = partsOf<typeof page.given>([{ title: '客户联系人', own: repeat(({ data }) => data, contactPart) }])
    return () => draw(page.given)
  },
})

const contactPart = ({ ClientLinkName, ClientLinkPosition }: ClientLink): Part<ClientLink> => ({
  title: spell`${ClientLinkName} ${ClientLinkPosition}`,
  lines: [
    ['手机：', ({ ClientLinkMobile }) => ClientLinkMobile],
    ['电子邮箱：', ({ ClientLinkEmail }) => ClientLinkEmail],
    ['办公电话：', ({ ClientLinkTel }) => ClientLinkTel],
  ],
})
