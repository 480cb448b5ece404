import { ref, shallowRef } from 'vue'
import './conflicts.css'
import { ConflictReport } from '@/blocks/conflict/report'
import { searchConflicts } from '@/blocks/conflict/search'
import type { Field } from '@/layouts/field'
import type { ConflictResult } from '@/records/conflict'
import { conditionsFor, isSearchable } from '@/rules/intake/conditions'
import { KivAlert } from '@/shell/dialogs'
import type { Intake } from './record'

/** Looks for the parties among the firm's clients and cases. No case is registered before that has been done once. */
export function conflictSearch(canOpen: boolean) {
  const result = shallowRef<ConflictResult>()
  const isSearching = ref(false)

  async function search(r: Intake) {
    const wanted = conditionsOf(r)
    const searched = wanted.filter(isSearchable)
    if (!r.keyword && !hasParties(r)) await KivAlert('请填写我方')
    else if (searched.length < wanted.length) await KivAlert('检索条件不能少于两个字符')
    if (!searched.length || isSearching.value) return
    isSearching.value = true
    const found = await searchConflicts({
      keyword: JSON.stringify(searched),
      caseId: '0',
      clientAllSearch: r.noInvolve,
    })
    isSearching.value = false
    if (found) result.value = found
  }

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
      { label: '利冲结果', heading: true, shown: () => !!result.value },
      {
        label: '',
        own: () => <ConflictReport result={result.value} canOpen={canOpen} clients={CLIENTS} cases={CASES} />,
        wide: true,
        shown: () => !!result.value,
      },
    ],
  }
  return { fields, search, isDue: (r: Intake) => !result.value && conditionsOf(r).some(isSearchable) }
}

export const drawSearchButton = (isSearching: boolean, search: () => void) => (
  <button type="button" class="cs-search" disabled={isSearching} onClick={search}>
    开始检索
  </button>
)

const hasParties = (r: Intake) => conditionsFor(r.clients, r.opposites).length > 0
const conditionsOf = (r: Intake) =>
  hasParties(r)
    ? conditionsFor(r.clients, r.opposites)
    : [{ InvolveType: '我方', InvolveName: r.keyword.trim(), ProxyFlag: '1' }]

const drawConditions = ({ clients, opposites }: Intake) => (
  <ul class="cs-conditions">
    {conditionsFor(clients, opposites).map(({ InvolveType, InvolveName, ProxyFlag }) => (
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
