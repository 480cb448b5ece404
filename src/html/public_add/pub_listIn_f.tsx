/*
 * Lists the requests of one type under the tabs of the shared scopes. The type given to the page
 * narrows the query and travels on to the form, so that a new or changed request keeps its type.
 * The tab in use decides where a row leads and whether it can be changed or deleted. The window's
 * add tool and the filter panel reach the list through the functions returned at the end.
 */
import { initReady } from '@/core/page'
import { myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { PubConditions, PubScope } from '@/records/PublicAddService'
import { wordState } from '@/rules/approvals'
import { DateFormat } from '@/rules/dates'
import { Row } from '@/widgets/row'
import { type RequestType, scopeRights, scopes } from './blocks/types'

declare global {
  interface Pages {
    'public_add/pub_listIn_f': {
      given: RequestType & { queryType?: PubScope }
      /**
       * The names are a contract: the window's tool calls add by its name.
       */
      offers: { queryList(conditions?: PubConditions): void; add(): void }
    }
  }
}

/** The requests of one type. */
export default initReady('public_add/pub_listIn_f', {
  simpleRightCodes: scopeRights,
  plusReady(page) {
    const { appIds, appName, bigType, queryType = 0 } = page.given
    const type = { appIds, appName, bigType }

    const { draw, queryList } = tabbedList(page, {
      url: GetActionUrl('GetPageList', 'PublicAddService'),
      tabs: scopes,
      first: queryType,
      query: { appIds },
      row: (row) => (
        <Row
          key={row.DataId}
          title={row.DataReason}
          lines={[[DateFormat.format(row.AddDate, 'yyyy年MM月dd日 hh:mm')], [row.TaskAppPsnNames]]}
          state={wordState(row.TaskStatus)}
        />
      ),
      // Tabs are told apart by the keys they carry, not by their labels. Rows under the tab with
      // decides open for approval, the others for reading. The two pages name their parameter
      // differently: id for one, dataId for the other.
      open({ DataId }, tab) {
        if ('decides' in tab) page.OpenWindowPage('public_add/pub_approve_info_w', { id: DataId })
        else page.OpenWindowPage('public_add/pub_info_w', { dataId: DataId })
      },
      actions: [
        {
          label: '修改',
          // Changing and deleting are offered only under the tab of one's own requests.
          shown: (_, tab) => 'isOwn' in tab,
          run: ({ DataId: id }) => page.OpenWindowPage('public_add/pub_add_w', { id, ...type }),
        },
        {
          label: '删除',
          shown: (_, tab) => 'isOwn' in tab,
          send: ({ DataId: dataId }) =>
            myConfirmSubmit({ url: GetActionUrl('DelPubInfo', 'PublicAddService'), data: { dataId }, type: 'DelData' }),
        },
      ],
    })
    /** The form takes the place of the list, and opens it anew once the request is saved. */
    const add = () => page.leaveFor('public_add/pub_add_w', type)
    return { draw, queryList, add }
  },
})
