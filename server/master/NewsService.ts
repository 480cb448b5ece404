/*
 * Serves the news list and single entries, undefined for an unknown id.
 */
import type { Serves } from '../service'
import { news } from '../world/news'

export default {
  GetNews: () => news,
  GetNewsContent: ({ id }) => news.find((entry) => entry.NewsId === Number(id)),
} satisfies Serves<'NewsService'>
