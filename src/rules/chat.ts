import type { ChatRow, ChatTarget } from '@/records/chats'
import { getDateTimeFormat } from './dates'
import { removeTags } from './texts'

/** What stands in the title of a message that is no text. */
export const TITLES = { file: '[文件消息]', picture: '[图片消息]', voice: '[语音消息]' } as const
/** A message that somebody has written. */
export const WRITTEN = 142

export interface ChatFile {
  id: number
  name: string
  url: string
}
export function listFiles({ FileIds, FileNames, FileUrls }: Pick<ChatRow, 'FileIds' | 'FileNames' | 'FileUrls'>) {
  if (!FileIds || !FileUrls) return []
  const [names, urls] = [FileNames, FileUrls].map((texts) => texts.split('|'))
  return FileIds.split('|').map(
    (id, place): ChatFile => ({ id: Number(id), name: names![place] ?? '', url: urls![place] ?? '' }),
  )
}

/** Seconds of a recording: "时长：7s". */
export const readSeconds = (text: string) => Number.parseInt(text.replace('时长：', ''), 10) || 0
/** Bytes of a file: "大小：2048bytes". */
export const readSize = (text: string) => Number.parseInt(text.replace('大小：', ''), 10) || 0

export type Leads = 'bulletin' | 'schedule' | 'case' | 'contract' | 'news'
interface Notice {
  leads?: Leads
  /** Only its beginning is shown. */
  isCut?: true
}
/** What is no bubble but a notice, by kind and by the record that it is about. */
const NOTICES: readonly (readonly [type: number, table: string | undefined, notice: Notice])[] = [
  [144, undefined, {}],
  [3000, undefined, {}],
  [143, 'Bulletin', { leads: 'bulletin', isCut: true }],
  [143, 'WorkPlan', { leads: 'schedule', isCut: true }],
  [143, 'WorkPlanAlert', { leads: 'schedule' }],
  [143, 'CaseOpenAlert', { leads: 'schedule' }],
  [143, 'CaseAlert', { leads: 'case' }],
  [143, 'ContractPayAlert', { leads: 'case' }],
  [143, 'PersonContractAlert', { leads: 'contract' }],
  [143, 'MasterNews-1', { leads: 'news' }],
  [143, 'Work', {}],
  [3002, 'CaseModify', {}],
  [3002, 'Document', {}],
  [3003, 'TaskComment', {}],
  [3004, 'ShortMessage', {}],
]
export function readNotice({ MessageType, RelationTable, MessageContent }: ChatRow) {
  const found = NOTICES.find(([type, table]) => type === MessageType && (!table || table === RelationTable))
  if (!found) return
  const [, , { leads, isCut }] = found
  const isLong = isCut && MessageContent.length >= LONG
  return { leads, text: isLong ? `${MessageContent.slice(0, LONG)}...` : MessageContent }
}
const LONG = 60

/** The time stands above the first message, and above each that came more than three minutes after the last. */
export const showsTime = (date: string, before: string | undefined) =>
  !before || Number(getDateTimeFormat(date)) - Number(getDateTimeFormat(before)) > 3 * 60 * 1000

/** Where two people talk alone, a chat has the other one's name. */
export function nameOther(userId: number, ids: string, names: string): string {
  const [first = '', second = ''] = ids ? names.split(',') : []
  return ids.split(',')[0] === `${userId}` ? second : first
}
export const otherId = (userId: number, ids: string) => ids.split(',').find((id) => id !== `${userId}`) ?? '0'

/** How a chat is opened, from its record. */
export const targetOf = (
  corpId: string,
  userId: number,
  { GroupId, GroupType, UserIds }: { GroupId: number; GroupType: number; UserIds: string },
): ChatTarget =>
  GroupType === 0
    ? { conversationType: 'PRIVATE', targetId: `${corpId}_${otherId(userId, UserIds)}` }
    : { conversationType: 'GROUP', targetId: `${corpId}_${GroupId}` }

/** The last message of a chat, in a line. */
export function sumUp({ Title, MessageContent }: Pick<ChatRow, 'Title' | 'MessageContent'>, sender = ''): string {
  const short: Record<string, string> = {
    [TITLES.file]: '[文件]',
    [TITLES.picture]: '[图片]',
    [TITLES.voice]: '[语音]',
  }
  const line = short[Title] ?? removeTags(Title || MessageContent)
  return sender && line ? `${sender}：${line}` : line
}

/** A text with the web addresses in it, which stand at every second place. */
export const splitLinks = (text: string) => text.split(/(https?:\/\/[\w!#$%&'()*+,./:;=?@[\]~-]+)/i)
