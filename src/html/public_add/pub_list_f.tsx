import { shallowRef } from 'vue'
import { latest } from '@/core/latest'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { drawEntries } from '@/layouts/menu'
import type { PubScope, PubTypeCount } from '@/records/PublicAddService'
import { groupTypes } from '@/rules/pubRequests'
import { Retry } from '@/shell/mistakes'
import { Ghost } from '@/shell/page'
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

interface Tree {
  groups: ReturnType<typeof groupTypes<PubTypeCount>>
  unfolds: boolean
}

/** The firm's types of general requests in their groups, with how many there are of each. */
export default initReady('public_add/pub_list_f', {
  simpleRightCodes: scopeRights,
  plusReady(page) {
    const { queryType = 0 } = page.given
    const tabs = scopes.filter((tab) => !('rights' in tab) || tab.rights.some((code) => page.simpleRights[code]))
    const open = shallowRef<Scope>(scopes[queryType])
    const tree = shallowRef<Tree | 'loading' | 'failed'>('loading')
    const count = latest((scope: PubScope) =>
      mySubmit({ url: GetActionUrl('GetStatAppCount', 'PublicAddService'), data: { queryType: scope } }),
    )

    async function show(tab: Scope, unfolds = false) {
      open.value = tab
      tree.value = 'loading'
      const answer = await count(tab.query.queryType)
      if (answer) tree.value = answer.ok ? { groups: groupTypes(answer.data?.ds ?? []), unfolds } : 'failed'
    }
    show(open.value, queryType > 0)
    page.pullDown(() => show(open.value))

    function drawTree() {
      if (tree.value === 'loading') return <Ghost />
      if (tree.value === 'failed') return <Retry run={() => show(open.value)} />
      const { groups, unfolds } = tree.value
      if (!groups.length) return <p class="wn-none">暂无数据</p>
      return groups.map(({ title: bigType, types }) => (
        <Fold key={bigType} title={bigType} isOpen={unfolds && types.some(({ AppCount }) => AppCount > 0)}>
          {drawEntries(
            page,
            types.map(({ AppId: appIds, AppTitle: appName, AppCount }) => ({
              label: appName,
              count: () => AppCount,
              open: ['public_add/pub_listIn_w', { appIds, appName, bigType, ...open.value.query }],
            })),
            {},
          )}
        </Fold>
      ))
    }
    return () => (
      <>
        <Tabs tabs={tabs} open={open.value} onOpen={(tab) => show(tab)} />
        {drawTree()}
      </>
    )
  },
})
