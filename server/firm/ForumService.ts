/*
 * Serves the forum pages from a fixed list of boards and from topics and replies generated out of
 * the firm's people. The topics and replies are reached by calling the result of table with the
 * firm. Topics aren't linked to a board, so each board reports the same topic count. DelReply
 * changes the array it gets from replies, so it relies on table giving the same array for the same
 * firm at each call.
 */
import type { Reply, Topic } from '@/records/ForumService'
import { refuse, type Serves } from '../service'
import type { Firm } from '../world/firm'
import { at, day } from '../world/pick'
import { table } from '../world/tables'

export default {
  // Ids are the index plus 1: the first board gets id 1, the person at index 2 and a reply count
  // of 0.
  GetBoardPageList: (_, { firm }) =>
    boards.map(([ForumBoardName, ForumBoardDescription], i) => ({
      ForumBoardID: i + 1,
      ForumBoardName,
      ForumBoardDescription,
      PersonName: at(firm.people, i + 2).UserName,
      TodayReplyCount: i,
      ForumCount: topics(firm).length,
    })),
  GetTopicPageList: (_, { firm }) => topics(firm),
  ShowTopicInfo: ({ id }, { firm }) => {
    const { PersonName, ReleaseTime, TopContent } = findTopic(firm, id)
    return { PersonName, ReleaseTime, ForumTopicContent: `<p>${TopContent}</p>` }
  },
  GetTopicReplyPageList: (_, { firm }) => replies(firm),
  DelReply({ topicID }, { firm, me }) {
    const all = replies(firm)
    // Both the id and the author must match, so someone else's reply gives false and stays. The
    // check for -1 below is needed because splice(-1, 1) would remove the last reply.
    const place = all.findIndex(({ ForumTopicID, PersonID }) => ForumTopicID === topicID && PersonID === me.UserID)
    if (place >= 0) all.splice(place, 1)
    return place >= 0
  },
} satisfies Serves<'ForumService'>

const boards = [
  ['业务交流', '办案心得和疑难问题'],
  ['读书会', '每月一本，欢迎推荐'],
] as const
const titles = ['电子数据公证的几种做法', '仲裁裁决撤销的审查范围', '本月读什么']

const topics = table<Topic[]>(({ people }) =>
  titles.map((ForumTopicTtile, i) => ({
    ForumTopicID: i + 1,
    ForumTopicTtile,
    TopContent: '最近办案遇到这个问题，说说我的看法，也想听听大家的经验。',
    PersonID: at(people, i).UserID,
    PersonName: at(people, i).UserName,
    ReleaseTime: day(-i - 1, '15:20').replace('T', ' '),
    ForumTopicPointCount: 30 - i,
    ForumCount: 5 - i,
  })),
)
/**
 * Makes 13 replies with ids 100 to 112. Only the first has a nested answer; the others carry
 * undefined there.
 */
const replies = table<Reply[]>(({ people }) =>
  Array.from({ length: 13 }, (_, i) => {
    const { UserID: PersonID, UserName: PersonName } = at(people, i)
    const ReplyLv2 = i ? undefined : [{ PersonID, PersonName, ForumTopicContent: '谢谢补充' }]
    return {
      ForumTopicID: 100 + i,
      PersonID,
      PersonName,
      ReleaseTime: day(0, '09:00').replace('T', ' '),
      ForumTopicContent: '<p>同意，我也这样处理。</p>',
      ReplyLv2,
    }
  }),
)
const findTopic = (firm: Firm, id: number) =>
  topics(firm).find(({ ForumTopicID }) => ForumTopicID === Number(id)) ?? refuse('该主题不存在')
