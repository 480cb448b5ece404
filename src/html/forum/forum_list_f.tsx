/*
 * Lists the boards through the shared tabbedList, which gets the address to ask, a way to draw a
 * board and what to do when one is chosen. Choosing a board opens the window with its topics and
 * passes the board's id on, since that page makes its query from it.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import { facts, named, Row } from '@/widgets/row'

declare global {
  interface Pages {
    'forum/forum_list_f': object
  }
}

/** The boards of the forum. */
export default initReady('forum/forum_list_f', {
  plusReady: (page) =>
    tabbedList(page, {
      url: GetActionUrl('GetBoardPageList', 'ForumService'),
      isWhole: true,
      row: (board) => (
        <Row
          key={board.ForumBoardID}
          title={board.ForumBoardName}
          lines={[
            [board.ForumBoardDescription],
            [
              facts(
                named('版主：', board.PersonName),
                named('今日回复：', board.TodayReplyCount),
                named('主题：', board.ForumCount),
              ),
            ],
          ]}
        />
      ),
      open: ({ ForumBoardID: id }) => page.OpenWindowPage('forum/post_detail_list_w', { id }),
    }).draw,
})
