/*
 * Shows the types of requests in foldable groups, each type with its count for the chosen tab. The
 * tab's query is sent to the service, the answer is grouped, and each group is drawn as a fold
 * whose entries open the list of that type on the same tab. Changing the tab clears the record and
 * loads again; pulling down only loads again.
 */
import { shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { loadable } from '@/layouts/loadable'
import { drawEntries } from '@/layouts/menu'
import type { PubScope, PubTypeCount } from '@/records/PublicAddService'
import { groupTypes } from '@/rules/pubRequests'
import { Fold } from '@/widgets/fold'
import { Tabs } from '@/widgets/tabs'
import { type Scope, scopeRights, scopes } from './blocks/types'

declare global {
  interface Pages {
    'public_add/pub_list_f': {
      given: {
        /** The tab to begin with; the groups where something waits lie open. */
        queryType?: PubScope
      }
    }
  }
}

/** The firm's types of general requests in their groups, with how many there are of each. */
export default initReady('public_add/pub_list_f', {
  simpleRightCodes: scopeRights,
  plusReady(page) {
    const { queryType = 0 } = page.given
    // Tabs without rights are offered to everyone; for the others a single one of the listed
    // rights is enough.
    const tabs = scopes.filter((tab) => !('rights' in tab) || tab.rights.some(page.has))
    // Takes the tab by its position, so the order of scopes must match their queryType: 1 has to
    // be 待我审核.
    const open = shallowRef<Scope>(scopes[queryType])
    // Not a ref, because it changes only together with the open tab, which causes the redraw. A
    // start with queryType 1 unfolds the groups that have a count above 0; after a change of tab
    // they begin folded.
    let unfolds = queryType > 0
    const tree = loadable(async () => {
      const answer = await mySubmit({
        url: GetActionUrl('GetStatAppCount', 'PublicAddService'),
        data: open.value.query,
      })
      // An answer without rows counts as an empty list and ends in 暂无数据, while a failed one is
      // passed on as it is.
      return answer.ok ? { ok: true, data: groupTypes(answer.data?.ds ?? []) } : answer
    })
    page.pullDown(tree.reload)
    function show(tab: Scope) {
      open.value = tab
      unfolds = false
      // Otherwise the counts of the former tab would stand under the new one until the answer
      // arrives.
      tree.record.value = undefined
      tree.reload()
    }

    const drawGroup = ({ title: bigType, types }: { title: string; types: PubTypeCount[] }) => (
      <Fold key={bigType} title={bigType} isOpen={unfolds && types.some(({ AppCount = 0 }) => AppCount > 0)}>
        {drawEntries(
          page,
          types.map(({ AppId: appIds, AppTitle: appName = '', AppCount = 0 }) => ({
            label: appName,
            count: () => AppCount,
            open: ['public_add/pub_listIn_w', { appIds, appName, bigType, ...open.value.query }],
          })),
          {},
        )}
      </Fold>
    )
    return () => (
      <>
        <Tabs tabs={tabs} open={open.value} onOpen={show} />
        {tree.draw((groups) => (groups.length ? groups.map(drawGroup) : <p class="wn-none">暂无数据</p>))}
      </>
    )
  },
})
