import type { Option } from '@/widgets/select'

/** Words with blanks between them, each sent as its number. */
export const numbered = (words: string, first = 1) =>
  words.split(' ').map((word, place): Option => [`${first + place}`, word])
/** The same, each sent as it reads. */
export const worded = (words: string) => words.split(' ').map((word): Option => [word, word])

export const NO_YES = numbered('否 是', 0)
export const SOURCES = worded('续约 新拓展 老客户 常年顾问 其他')
