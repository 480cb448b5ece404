/*
 * Puts a distribution before finance, which decides on it and may change its costs on the way. It
 * shares the sheet and `nameShares` with the partners' page, but takes no written opinion. The
 * costs begin as those of the loaded record, are edited as `inputs`, and travel with the decision.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import type { DistributeDetail } from '@/records/CaseDistributeService'
import { enumStepApproveState } from '@/records/codes'
import { enumRightCode } from '@/records/rights'
import { isCode, toText } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import { type CostLine, costLines, toCostLine } from './blocks/costs'
import { costPart, distributionSheet, nameShares } from './blocks/sheet'

declare global {
  interface Pages {
    'CaseDistribute/case_distribute_financialAudit_f': {
      given: {
        id: number
        /** 0: only to read. */
        audit?: 0 | 1
      }
    }
  }
}

/** A distribution that its partners have confirmed, before finance, who may correct its costs. */
export default initReady('CaseDistribute/case_distribute_financialAudit_f', {
  rightCodes: [enumRightCode.WoDeFenPei_FinancialApprove],
  plusReady(page) {
    // Ends before the approval page is set up, so nothing is loaded for someone without the right.
    // The returned function draws nothing.
    if (!page.has(enumRightCode.WoDeFenPei_FinancialApprove)) {
      page.CloseWindowPage()
      KivTips('无权限打开此处')
      return () => null
    }
    const { id, audit } = page.given
    // Used twice, once as it is and once negated: the plain cost table is shown exactly when this
    // person may not decide, so it does not stand beside the fields for the same costs.
    const mayDecide = ({ hasFinancialAduitPower }: DistributeDetail) =>
      isCode(audit, 1) && isCode(hasFinancialAduitPower, 1)
    const costs = costLines()

    return approvalPage<DistributeDetail, { costs: CostLine[] }>(page, {
      sheet: distributionSheet(page, id, { ...costPart, shown: (distribution) => !mayDecide(distribution) }),
      may: (distribution) => mayDecide(distribution) && {},
      inputs: {
        // `map` also hands `toCostLine` the index and the array, which matters if it is ever given
        // a second parameter.
        values: ({ personalCostList = [] }) => ({ costs: personalCostList.map(toCostLine) }),
        fields: [{ label: '成本', heading: true }, costs.field],
        isAlwaysChecked: true,
      },
      opinion: false,
      // The page is given no case id, so it is read from the loaded record. The costs go along
      // with a refusal as well as with a pass.
      send: ({ caseListEntity }, { state }, inputs) =>
        mySubmit({
          url: GetActionUrl('FinancialAuditCaseDistribute', 'CaseDistributeService'),
          data: {
            distributeID: id,
            isApproveOrNot: state === enumStepApproveState.Pass ? 1 : 2,
            personalCostList: costs.write(toText(caseListEntity?.CaseID), inputs.costs),
          },
          type: 'SubmitData',
        }),
      step: nameShares,
      // Tab 3 is the list of what waits for finance.
      list: () => ['CaseDistribute/case_distribute_list_w', { tabState: 3 }],
    })
  },
})
