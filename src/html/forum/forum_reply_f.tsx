/*
 * Shows a topic's opening post and, below it, a list of replies; both are asked for with the same
 * topic id. PsnId comes along from the page that opens this one and lets ForumPost mark the
 * answers of whoever began the topic. Replies by the signed-in person can be deleted, after which
 * the list is queried again through its handle while the opening post stays as it is.
 */
import { shallowRef } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { askRecord, myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { loadable } from '@/layouts/loadable'
import type { Reply } from '@/records/ForumService'
import { isCode } from '@/rules/values'
import { Ghost } from '@/shell/page'
import { KivList, type ListHandle } from '@/widgets/list'
import { ForumPost } from './blocks/post'

declare global {
  interface Pages {
    'forum/forum_reply_f': {
      given: {
        id: number
        /** Who has begun the topic. */
        PsnId?: number
      }
    }
  }
}

/** A topic, and what others have said to it. */
export default initReady('forum/forum_reply_f', {
  plusReady(page) {
    const { id, PsnId } = page.given
    const topic = loadable(() => askRecord(GetActionUrl('ShowTopicInfo', 'ForumService'), { id }))
    const list = shallowRef<ListHandle<{ id: number }>>()

    async function remove({ ForumTopicID: topicID }: Reply) {
      const url = GetActionUrl('DelReply', 'ForumService')
      const answer = await myConfirmSubmit({ url, data: { topicID }, type: 'DelData' })
      // Only a deletion that went through asks for the list again; with no answer or a failed one
      // the rows stay.
      if (answer?.ok) list.value?.queryList()
    }
    // The opening post counts as the first floor, so the reply at place 0 is labelled 第2楼 and the
    // one at place 9 第11楼.
    const drawReply = (reply: Reply, _: object, place: number) => (
      <ForumPost
        key={reply.ForumTopicID}
        post={reply}
        floor={`第${place + 2}楼`}
        answers={reply.ReplyLv2}
        author={PsnId}
        onRemove={isCode(reply.PersonID, CC.UserID) ? () => remove(reply) : undefined}
      />
    )
    return () => (
      <>
        {topic.draw(
          (post) => (
            <ForumPost post={post} floor="(楼主)" />
          ),
          <Ghost rows={1} />,
        )}
        <KivList
          ref={list}
          url={GetActionUrl('GetTopicReplyPageList', 'ForumService')}
          data={{ id }}
          s={10}
          row={drawReply}
        />
      </>
    )
  },
})
