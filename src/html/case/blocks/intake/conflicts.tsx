/*
 * Runs the conflict search of the intake form and shows its report. The conditions come from the
 * parties in the record or, while there are none, from the typed keyword. The last question is
 * kept beside its result, and a result counts only as long as the record would still ask that same
 * question. Callers get the fields, the search itself and isDue, which tells whether a search is
 * still owed.
 */
import { ref, shallowRef } from 'vue'
import './conflicts.css'
import { ConflictReport } from '@/blocks/conflict/report'
import { searchConflicts } from '@/blocks/conflict/search'
import type { Field } from '@/layouts/field'
import type { ConflictQuestion, ConflictResult } from '@/records/conflict'
import { conditionsFor, isSearchable } from '@/rules/intake/conditions'
import { isSame } from '@/rules/values'
import { KivAlert, KivTips } from '@/shell/dialogs'
import { completeShortNames } from './parties'
import { type Intake, listOpposites } from './record'

/** Looks for the parties among the firm's clients and cases. No case is registered before that has been done once. */
export function conflictSearch(canOpen: boolean) {
  // Question and result are set together, so that findResult can tell whether the result still
  // fits the form.
  const last = shallowRef<{ question: ConflictQuestion; result: ConflictResult }>()
  const isSearching = ref(false)

  async function search(r: Intake) {
    // With parties A and B of which only A is searchable, wanted has two entries and searched one:
    // the alert appears, and the search then goes on with A alone.
    const wanted = conditionsOf(r)
    const searched = wanted.filter(isSearchable)
    if (!r.keyword && !hasParties(r)) await KivAlert('请填写我方')
    else if (searched.length < wanted.length) await KivAlert('检索条件不能少于两个字符')
    // Checked after the alerts, because another search may have begun while one of them was open.
    if (!searched.length || isSearching.value) return
    isSearching.value = true
    const isComplete = await completeShortNames(r)
    // Built after the wait for short names, and used both for sending and for storing, so a later
    // comparison is with exactly what was asked.
    const question = toQuestion(r)
    const result = await searchConflicts(question)
    isSearching.value = false
    if (!result) return
    last.value = { question, result }
    if (!isComplete) KivTips('部分利冲关键字没有取得，检索结果可能不全')
  }
  /** Nothing once other parties stand there than were searched. */
  const findResult = (r: Intake) => (isSame(last.value?.question, toQuestion(r)) ? last.value?.result : undefined)
  const hasResult = (r: Intake) => !!findResult(r)

  const fields: Field<Intake> = {
    label: '利冲条件',
    isOpen: true,
    fold: [
      { label: '我方', text: 'keyword', hint: '请填写', shown: (r) => !hasParties(r) },
      { label: '', own: drawConditions, shown: hasParties },
      { label: '', ticks: [['noInvolve', '不区分代理方']] },
      {
        label: '',
        own: (r) => drawSearchButton(isSearching.value, () => search(r)),
        fills: 'keyword',
      },
      { label: '利冲结果', heading: true, shown: hasResult },
      {
        label: '',
        own: (r) => <ConflictReport result={findResult(r)} canOpen={canOpen} clients={CLIENTS} cases={CASES} />,
        wide: true,
        shown: hasResult,
      },
    ],
  }
  // Conditions that can't be searched don't make a search due, as it could never be carried out.
  return { fields, search, isDue: (r: Intake) => !hasResult(r) && conditionsOf(r).some(isSearchable) }
}

export const drawSearchButton = (isSearching: boolean, search: () => void) => (
  <button type="button" class="cs-search" disabled={isSearching} onClick={search}>
    开始检索
  </button>
)

const listParties = (r: Intake) => conditionsFor(r.clients, listOpposites(r))
const hasParties = (r: Intake) => listParties(r).length > 0
/**
 * Without parties the keyword stands in as our own side, with ProxyFlag '1' as for a party that we
 * represent.
 */
const conditionsOf = (r: Intake) =>
  hasParties(r) ? listParties(r) : [{ InvolveType: '我方', InvolveName: r.keyword.trim(), ProxyFlag: '1' }]

/**
 * The conditions travel as JSON text inside keyword. Changing a searchable name or ticking
 * noInvolve changes the question, and with it findResult drops the old result.
 */
const toQuestion = (r: Intake): ConflictQuestion => ({
  keyword: JSON.stringify(conditionsOf(r).filter(isSearchable)),
  caseId: '0',
  clientAllSearch: r.noInvolve,
})

const drawConditions = (r: Intake) => (
  <ul class="cs-conditions">
    {listParties(r).map(({ InvolveType, InvolveName, ProxyFlag }) => (
      <li key={InvolveName}>
        {InvolveName}
        <small>
          {InvolveType} · {ProxyFlag === '1' ? '我方代理' : '非我方代理'}
        </small>
      </li>
    ))}
  </ul>
)

const CLIENTS = {
  title: '客户库冲突',
  note: '提示：检索系统中的客户库，用于判断该案件的相对方是否是我们已有客户或已录入系统的潜在客户',
}
const CASES = {
  title: '案件库冲突',
  note: '提示：检索系统中已有案件的相对方库，用于判断该案件的我方是否为我们其他案件的相对方',
}
