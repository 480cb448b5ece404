import { initReady } from '@/core/page'
import { sheet } from '@/layouts/sheet'

declare global {
  interface Pages {
    'case/case_files_f': { given: { id: number } }
  }
}

/** The documents of a case. */
export default initReady('case/case_files_f', {
  plusReady: ({ given }) =>
    sheet({
      load: async () => ({ ok: true, data: given }),
      parts: [{ title: '附件', files: ({ id }) => ({ relTable: 'Case', relID: id }) }],
    }),
})
