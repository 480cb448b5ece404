import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import { enumRightCode } from '@/records/rights'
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
      load: () => mySubmit({ url: GetActionUrl('GetCaseInfo', 'CaseService'), data: { CaseID: page.given.id } }),
      parts: [{ ...contractPart, shown: () => page.has(enumRightCode.XiangMu_CaiWu) }],
    }),
})
