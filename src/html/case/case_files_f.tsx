import { initReady } from '@/core/page'
import { partsOf } from '@/layouts/sheet'

declare global {
  interface Pages {
    'case/case_files_f': { given: { id: number } }
  }
}

/** The documents of a case. */
export default initReady('case/case_files_f', {
  plusReady(page) {
    const draw = partsOf<number>([{ title: '附件', files: (relID) => ({ relTable: 'Case', relID }) }])
    return () => draw(page.given.id)
  },
})
