/*
 * Lets the user choose from the firm's cases, narrowed by keyword, business type and a filter.
 * `first` builds the opening question and `search` the later ones; the filter comes back through
 * `queryList` from the panel that `openFilter` opens.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { CaseControlQuery } from '@/records/CaseService'
import type { Picked, Selecting } from '@/widgets/picked'

export type CaseFilter = Pick<CaseControlQuery, 'selQryType' | 'clientName' | 'tackPsnName' | 'takeDoPsnName'>

declare global {
  interface Pages {
    /** `qryType`: "1" for the person's own cases. */
    'public/proj_sel_f': {
      given: Selecting & { qryType?: string; isFinish?: string }
      offers: { queryList(filter?: CaseFilter): void }
      answer: Picked
    }
  }
}

export default initReady('public/proj_sel_f', {
  plusReady(page) {
    const { qryType: selQryType = '0', isFinish = '', selIds } = page.given
    // Used until a filter arrives, so a search still carries the scope the page was opened with:
    // `qryType` "1" asks with `selQryType` "1" and three empty names.
    const noFilter = { selQryType, clientName: '', tackPsnName: '', takeDoPsnName: '' }
    return selector(page, {
      url: GetActionUrl('GetCaseControl', 'CaseService'),
      id: 'CaseID',
      name: 'CaseName',
      fact: ({ ClientName }) => ClientName,
      first: { selQryType, selIds },
      search: ({ keyword, kind, filter = noFilter }) => ({
        txtKeyword: keyword,
        selBigType: kind,
        ...filter,
        isFinish,
        selIds: '',
      }),
      keyword: '请输入项目名称或案号、合同号、客户名称',
      kinds: {
        none: '--业务类型--',
        load: () =>
          mySubmit({
            url: GetActionUrl('BindTypeList', 'CaseService'),
            data: { FatherID: 0 },
            type: 'QueryData',
            showLoading: false,
          }),
        id: 'ID',
        name: 'TypeName',
      },
      // Hands the scope on, so the panel begins with the same choice as the list behind it.
      openFilter: () =>
        page.OpenFramePage('public/proj_sel_s_f', { framePage: 'public/proj_sel_f', qryType: selQryType }),
      hasAll: true,
    })
  },
})
