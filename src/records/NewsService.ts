/** Master server: what is new in the client. */
export interface NewsService {
  /** Type 1 is the update log. */
  GetNews(ask: { type: 1 }): readonly NewsRow[]
  GetNewsContent(ask: { id: number }): NewsContent | undefined
}

export interface NewsRow {
  NewsId: number
  NewsTitle?: string
  VersionNo?: string
  /** One line for each change. */
  NewsSummary?: string
}

export interface NewsContent {
  NewsTitle?: string
  AddDate?: string
  /** Markup. */
  NewsContent?: string
}

declare global {
  interface Services {
    NewsService: NewsService
  }
}
