import type { NewsContent, NewsRow } from '../../src/records/NewsService'

export const news: (NewsRow & NewsContent)[] = []
