/*
 * Draws a single attachment part from the case ID alone, so no case record has to be loaded before
 * the files.
 */
import { initReady } from '@/core/page'
import { drawParts, type Part } from '@/layouts/sheet'

declare global {
  interface Pages {
    'case/case_files_f': { given: { id: number } }
  }
}

const parts: readonly Part<number>[] = [{ title: '附件', files: (relID) => ({ relTable: 'Case', relID }) }]

/** The documents of a case. */
export default initReady('case/case_files_f', {
  plusReady: (page) => () => drawParts(parts, page.given.id),
})
