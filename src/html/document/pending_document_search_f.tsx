/*
 * Narrows a document list by case, file name, date and type. The big types and the document types
 * are fetched together before the page starts; the small types depend on the chosen big type and
 * are loaded whenever that changes.
 */
import { shallowRef } from 'vue'
import { latest } from '@/core/latest'
import { initReady } from '@/core/page'
import { type Answer, mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { filterPanel, type ListFor } from '@/layouts/panel'
import type { DocumentConditions } from '@/records/DocumentService'
import type { TypeRow } from '@/records/rows'
import { type Option, toOption, toOptions } from '@/widgets/select'

declare global {
  interface Pages {
    'document/pending_document_search_f': { given: { framePage: ListFor<DocumentConditions> } }
  }
}

/** Narrows the lists of documents. */
export default initReady('document/pending_document_search_f', {
  // Promise.all keeps the order of its requests, so the array pattern in plusReady must name the
  // answers in the order asked here.
  before: () =>
    Promise.all([
      mySubmit({ url: GetActionUrl('GetCaseBigType', 'CaseService'), data: {} }),
      mySubmit({ url: GetActionUrl('GetDocType', 'DocumentService'), data: {} }),
    ]),
  plusReady(page, [bigTypes, documentTypes]) {
    const smallTypes = shallowRef<readonly Option[]>([])
    // Made once for the page, since a wrapper made anew for each change would know nothing of the
    // calls before it.
    const load = latest(loadSmallTypes)

    return filterPanel(page, {
      values: () => ({
        casecode: '',
        casename: '',
        filename: '',
        begintime: '',
        endtime: '',
        caseType: '',
        caseLittleType: '',
        doctype: '',
      }),
      fields: [
        { label: '项目编号：', text: 'casecode' },
        { label: '项目名称：', text: 'casename' },
        { label: '文档名称：', text: 'filename' },
        { label: '文档日期：', date: 'begintime', to: 'endtime' },
        {
          label: '项目大类：',
          choice: 'caseType',
          optional: true,
          of: toTypes(bigTypes) ?? [],
          hint: '请选择大类',
          // The old options and the old choice go before the wait, so neither can be combined with
          // the new big type while its small types load.
          async changed(r) {
            smallTypes.value = [] // they were of another big type
            r.caseLittleType = ''
            // An undefined result, as a failed request gives, keeps the options. The right side is
            // read after the wait, so it is the list as it stands then.
            smallTypes.value = (await load(r.caseType)) ?? smallTypes.value
          },
        },
        { label: '项目小类：', choice: 'caseLittleType', optional: true, of: () => smallTypes.value, hint: '全部' },
        {
          label: '文档类型：',
          choice: 'doctype',
          optional: true,
          of: toOptions(rowsOf(documentTypes)),
          hint: '全部',
        },
      ],
      // A copy, so that later typing does not alter conditions already handed over.
      conditions: (typed) => ({ ...typed }),
    })
  },
})

/**
 * No big type means an empty list without a request. A failed request gives undefined instead,
 * which the caller tells apart from a type without small ones.
 */
async function loadSmallTypes(TypeID: string) {
  if (!TypeID) return []
  const url = GetActionUrl('GetCaseSmallType', 'CaseService')
  return toTypes(await mySubmit({ url, data: { TypeID }, showLoading: false }))
}
/**
 * Undefined marks a failure and stays distinct from an empty list; for the big types the page
 * turns it into an empty choice.
 */
const toTypes = (answer: Answer<readonly TypeRow[] | undefined>) =>
  answer.ok ? rowsOf(answer).map(({ ID, TypeName }) => toOption(ID, TypeName)) : undefined
