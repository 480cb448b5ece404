import { initReady } from '@/core/page'
import { sheet } from '@/layouts/sheet'
import { enumRightCode } from '@/records/rights'
import { loadCase } from './blocks/records'
import { contractPart } from './blocks/sheet'

declare global {
  interface Pages {
    'case/case_contract_f': { given: { id: number } }
  }
}

/** The contract of a case, for those who may see its money; others find nothing here. */
export default initReady('case/case_contract_f', {
  rightCodes: [enumRightCode.XiangMu_CaiWu],
  plusReady: (page) =>
    sheet({
      load: () => loadCase(page.given.id),
      parts: [{ ...contractPart, shown: () => page.has(enumRightCode.XiangMu_CaiWu) }],
    }),
})
