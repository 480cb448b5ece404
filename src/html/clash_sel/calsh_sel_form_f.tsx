/*
 * Takes names to search for, checks them, asks for their conflicts and shows the report below the
 * form. Each answer is kept with the question that led to it, and the report is drawn only while
 * the form still yields that same question. Until then, or after an edit, the search rules stand
 * in its place.
 */
import { computed, nextTick, shallowRef } from 'vue'
import { ConflictReport } from '@/blocks/conflict/report'
import { searchConflicts } from '@/blocks/conflict/search'
import { latest } from '@/core/latest'
import { initReady } from '@/core/page'
import { drawArticle } from '@/layouts/article'
import { fieldTable } from '@/layouts/fields'
import { KivAlert } from '@/shell/dialogs'
import '@/layouts/buttons.css'
import type { ConflictQuestion, ConflictResult } from '@/records/conflict'
import { enumRightCode } from '@/records/rights'
import { faultsOf, startName, toConditions } from '@/rules/conflict'
import { isSame } from '@/rules/values'
import { SearchedNames } from './blocks/searchedNames'

declare global {
  interface Pages {
    'clash_sel/calsh_sel_form_f': object
  }
}

/**
 * Numbers the rules from their order, the first getting '1.', so inserting one needs no
 * renumbering.
 */
const RULES = [
  '客户库用于判断相对方是否是我方客户或我方客户的子公司、母公司、董高监等；',
  '案件库用于判断我方代理是否是本所其它案件的相对方；',
  '客户股东、高管、分支机构由启信宝大数据生成，如新增、修改客户时未选择由大数据生成，则无法将该客户股东、高管、分支机构纳入冲突检索范围；',
  '系统自动冲突检索功能可根据律师填写的我方、对方内容自动生成冲突检索信息，如果律师填写内容与合同实际信息有误差时，建议审核人再检索一次以确保冲突检索的准确性；',
  '银行或其他集团类客户，建议冲突检索时检索缩写，如“建设银行”、“农业银行”，确保冲突检索范围覆盖有其缩写的所有对象。',
].map((rule, place) => `${place + 1}.${rule}`)

/** Whether names collide with the firm's clients and cases, outside of any case. */
export default initReady('clash_sel/calsh_sel_form_f', {
  rightCodes: [enumRightCode.GongJuChongTuJianSuo_View],
  plusReady(page) {
    page.outlastTabs() // the next name to search for may stand in a mail
    const canOpen = page.has(enumRightCode.GongJuChongTuJianSuo_View)
    // Holds question and result together, since a result alone could not be matched against the
    // current names.
    const last = shallowRef<{ question: ConflictQuestion; result?: ConflictResult }>()
    const box = shallowRef<HTMLElement>()

    const { record, draw } = fieldTable(
      () => ({ names: [startName([])], hasNoSides: false }),
      [
        { label: '', own: ({ names }) => <SearchedNames names={names} /> },
        { label: '', ticks: [['hasNoSides', '不区分代理方']] },
      ],
    )
    // Built afresh from the record each time, for sending as well as for comparing. `escape` turns
    // the JSON into plain ASCII: a quote becomes `%22` and 银 becomes `%u94F6`.
    const toQuestion = (): ConflictQuestion => ({
      keyword: escape(JSON.stringify(toConditions(record.names))),
      clientAllSearch: record.hasNoSides ? 1 : 0,
    })
    const ask = latest(async (question: ConflictQuestion) => ({ question, result: await searchConflicts(question) }))
    /** Nothing once other names stand there than were searched. */
    const result = computed(() => (isSame(last.value?.question, toQuestion()) ? last.value?.result : undefined))

    // Any fault stops the search before a request is made, with all faults in one message. If
    // `ask` yields nothing, the former answer stays.
    async function startSeach() {
      const faults = faultsOf(record.names)
      if (faults.length) return KivAlert(faults.join('\r\n'))
      const answer = await ask(toQuestion())
      if (!answer) return
      last.value = answer
      // The box exists only after the report has been drawn, so scrolling has to wait for that. If
      // the names were changed during the search, no report is drawn and `box` is empty, hence the
      // `?.`.
      await nextTick()
      box.value?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
    }

    return () => (
      <>
        {draw()}
        <footer class="bt-bar">
          <button type="button" class="go" onClick={startSeach}>
            开始检索
          </button>
        </footer>
        {result.value ? (
          <div ref={box}>
            <ConflictReport
              result={result.value}
              canOpen={canOpen}
              clients={{ title: '客户库' }}
              cases={{ title: '案件库' }}
            />
          </div>
        ) : (
          drawArticle([{ title: '检索规则', paragraphs: RULES }])
        )}
      </>
    )
  },
})
