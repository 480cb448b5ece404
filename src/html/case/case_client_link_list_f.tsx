import { initReady } from '@/core/page'
import { repeat, sheet } from '@/layouts/sheet'
import type { ClientLink } from '@/records/client'

declare global {
  interface Pages {
    'case/case_client_link_list_f': { given: { data?: readonly ClientLink[] } }
  }
}

/** The contacts that were handed over. */
export default initReady('case/case_client_link_list_f', {
  plusReady: ({ given }) =>
    sheet({
      load: async () => ({ ok: true, data: given }),
      parts: [
        {
          title: '客户联系人',
          own: repeat(
            ({ data }) => data,
            ({ ClientLinkName, ClientLinkPosition }) => ({
              title: `${ClientLinkName} ${ClientLinkPosition}`,
              lines: [
                ['手机：', ({ ClientLinkMobile }) => ClientLinkMobile],
                ['电子邮箱：', ({ ClientLinkEmail }) => ClientLinkEmail],
                ['办公电话：', ({ ClientLinkTel }) => ClientLinkTel],
              ],
            }),
          ),
        },
      ],
    }),
})
