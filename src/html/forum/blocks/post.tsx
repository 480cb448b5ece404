/*
 * Draws one forum post with its writer, place, time and content, followed by the answers given to
 * it. It keeps no state: the caller passes everything in, and a delete button appears only if
 * onRemove is among it.
 */
import type { FunctionalComponent } from 'vue'
import { isCode } from '@/rules/values'
import './post.css'
import type { Post, Reply } from '@/records/ForumService'
import { fromMarkup } from '@/rules/markup'
import { Markup } from '@/widgets/markup'

interface PostProps {
  post: Post
  /** Where it stands in the topic. */
  floor: string
  answers?: Reply['ReplyLv2']
  /** Who has begun the topic. */
  author?: number
  onRemove?: () => void
}

/** What somebody says in the forum. */
export const ForumPost: FunctionalComponent<PostProps> = ({ post, floor, answers = [], author, onRemove }) => (
  <article class="fp-post">
    <h2>
      {post.PersonName} <small>{floor}</small>
    </h2>
    <small>{post.ReleaseTime}</small>
    <Markup html={post.ForumTopicContent} />
    {answers.map(({ PersonID, PersonName, ForumTopicContent }, place) => (
      <p key={place}>
        <b>{PersonName}</b>
        {!!author && isCode(PersonID, author) && ' [ 楼主 ]'} :{fromMarkup(ForumTopicContent)}
      </p>
    ))}
    {onRemove && (
      <button type="button" onClick={onRemove}>
        删除
      </button>
    )}
  </article>
)
// New props must be added here. Without this list Vue would also put onRemove on the article as a
// listener.
ForumPost.props = ['post', 'floor', 'answers', 'author', 'onRemove']
