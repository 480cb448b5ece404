/** Boards on which people of the firm discuss. */
export interface ForumService {
  GetBoardPageList(ask: object): readonly Board[]
  GetTopicPageList(ask: { id: number }): readonly Topic[]
  ShowTopicInfo(ask: { id: number }): Post
  GetTopicReplyPageList(ask: { id: number }): readonly Reply[]
  /** The id is the reply's own. */
  DelReply(ask: { topicID: number }): boolean
}

export interface Board {
  ForumBoardID: number
  ForumBoardName?: string
  ForumBoardDescription?: string
  /** Who looks after it. */
  PersonName?: string
  TodayReplyCount?: number
  ForumCount?: number
}
export interface Topic {
  ForumTopicID: number
  ForumTopicTtile?: string
  /** How the text begins. */
  TopContent?: string
  PersonID?: number
  PersonName?: string
  ReleaseTime?: string
  /** Views. */
  ForumTopicPointCount?: number
  /** Likes. */
  ForumCount?: number
}
export interface Post {
  PersonName?: string
  ReleaseTime?: string
  /** With markup. */
  ForumTopicContent?: string
}
export interface Reply extends Post {
  ForumTopicID: number
  PersonID?: number
  /** What others have said to it. */
  ReplyLv2?: readonly Pick<Reply, 'PersonID' | 'PersonName' | 'ForumTopicContent'>[]
}

declare global {
  interface Services {
    ForumService: ForumService
  }
}
