/*
 * Shows a read-only sheet with one table of shares and a line of notes. The loader asks for the
 * case's allocation and turns the answer into a template, from which the table rows and the notes
 * are then read. A page without a case skips the request and gets an empty template, so the same
 * parts can be drawn in both cases.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import type { AllocationTemplate } from '@/records/CaseDistributeService'
import { readTemplate, showMoney } from '@/rules/distribution'
import { isCode, toText } from '@/rules/values'
import { Markup } from '@/widgets/markup'

declare global {
  interface Pages {
    'case/case_allocation_view_f': { given: { id: number } }
  }
}

/** How the fees of a case are shared, as it was agreed when the case was registered. */
export default initReady('case/case_allocation_view_f', {
  plusReady(page) {
    // Also decides the words for an empty table: they appear for a case without shares, not when
    // there is no case at all.
    const hasCase = page.given.id > 0
    return sheet<AllocationTemplate>({
      async load() {
        if (!hasCase) return { ok: true, data: {} }
        const answer = await mySubmit({
          url: GetActionUrl('getCaseAllocationList', 'CaseDistributeService'),
          data: { caseID: `${page.given.id}`, isPageView: 1 },
          type: 'QueryData',
        })
        // A successful answer without data counts as a failure too, so readTemplate never gets an
        // empty value.
        return answer.ok && answer.data ? { ok: true, data: readTemplate(answer.data) } : { ok: false, why: 'no' }
      },
      parts: [
        {
          title: '分配比例',
          tables: [
            {
              heads: ['人员', '类型', '比例(%)/固定值(元)'],
              amounts: [2],
              // A template without listData gives no rows.
              rows: ({ listData = [] }) =>
                listData.map(({ PersonName, OpType, Percent, Money }) => {
                  // OpType 2 means a percentage, and anything else a fixed sum. A row with OpType
                  // 2, Percent 30 and Money 500 shows 30 as "比例"; with another OpType it shows 500
                  // as "固定值".
                  const isPercent = isCode(OpType, 2)
                  const value = isPercent ? Percent : Money
                  // A value that is empty as text stays empty and isn't formatted as an amount.
                  return [PersonName, isPercent ? '比例' : '固定值', toText(value) && showMoney(value)]
                }),
              none: hasCase ? '暂无分配' : undefined,
            },
          ],
        },
        { lines: [['备注:', ({ distributionNotes }) => distributionNotes && <Markup html={distributionNotes} />]] },
      ],
    })
  },
})
