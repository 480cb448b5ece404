/*
 * Picks members of one chat group. The group's id goes into the first query and again into each
 * search, so a search stays within the same group; the page answers with the choice and sends no
 * removal itself.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    'message/msg_member_del_f': { given: Selecting & { groupId: number }; answer: Picked }
  }
}

/** Who leaves a chat group. */
export default initReady('message/msg_member_del_f', {
  plusReady(page) {
    // Renamed once here, since the requests spell it GroupId.
    const { groupId: GroupId } = page.given
    return selector(page, {
      url: GetActionUrl('GetGroupMemberList', 'MessageService'),
      people: (group) => group,
      first: { GroupId },
      search: ({ keyword }) => ({ keyword, GroupId }),
      keyword: '在结果中搜索',
      isWhole: true,
      hasAll: true,
      isCleared: true,
    }).draw
  },
})
