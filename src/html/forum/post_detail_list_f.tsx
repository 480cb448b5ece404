/*
 * Lists the topics of the board whose id the page was given, through the shared tabbedList. Each
 * row shows the topic's text, writer and time with its counts.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import { facts, named, Row } from '@/widgets/row'

declare global {
  interface Pages {
    'forum/post_detail_list_f': { given: { id: number } }
  }
}

/** The topics of a board. */
export default initReady('forum/post_detail_list_f', {
  plusReady: (page) =>
    tabbedList(page, {
      url: GetActionUrl('GetTopicPageList', 'ForumService'),
      query: { id: page.given.id },
      row: (topic) => (
        <Row
          key={topic.ForumTopicID}
          title={topic.ForumTopicTtile}
          lines={[
            [topic.TopContent],
            [
              facts(topic.PersonName, topic.ReleaseTime),
              facts(named('浏览 ', topic.ForumTopicPointCount), named('赞 ', topic.ForumCount)),
            ],
          ]}
        />
      ),
      // The writer's PersonID goes along as PsnId, by which the reply page recognises the topic's
      // author among the answers.
      open: ({ ForumTopicID: id, PersonID: PsnId }) => page.OpenWindowPage('forum/forum_reply_w', { id, PsnId }),
    }).draw,
})
