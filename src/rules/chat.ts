import type { ChatFile, ChatGroupInfo, ChatRow, ChatTarget } from '@/records/chats'
import { getDateTimeFormat } from './dates'
import { fromMarkup, keepTyped, removeTags, toMarkup } from './markup'
import { isCode, toNumber } from './values'

/** What stands in the title of a message that is no text. */
export const TITLES = { file: '[文件消息]', picture: '[图片消息]', voice: '[语音消息]' } as const
/** The kind of a message that somebody has written. */
export const WRITTEN = 142
export const [DELIVERED, ON_ITS_WAY, FAILED] = [0, 1, 4]

/** Kinds of chats: two people alone, a group, and the channel of the whole firm. */
export const [PAIR, GROUP, FIRM] = [0, 1, 3]
/** A channel can only be read. */
export const isChannel = ({ GroupType }: ChatGroupInfo) => isCode(GroupType, FIRM, 4)

/** The server has the message: its ids are shorter than the milliseconds that the phone takes for one. */
export const isRegistered = ({ MessageID }: ChatRow) => `${MessageID}`.length < 13

type Files = Pick<ChatRow, 'FileIds' | 'FileNames' | 'FileUrls'>
export function listFiles({ FileIds, FileNames = '', FileUrls }: Files): ChatFile[] {
  if (!FileIds || !FileUrls) return []
  const [names, urls] = [FileNames.split('|'), FileUrls.split('|')]
  return FileIds.split('|').map((id, place) => ({
    fileid: toNumber(id),
    filename: names[place] ?? '',
    fileurl: urls[place] ?? '',
  }))
}
export const joinFiles = (files: readonly ChatFile[]): Required<Files> => ({
  FileIds: files.map(({ fileid }) => fileid).join('|'),
  FileNames: files.map(({ filename }) => filename).join('|'),
  FileUrls: files.map(({ fileurl }) => fileurl).join('|'),
})

/** Seconds of a recording: "时长：7s". */
export const readSeconds = (text: string) => Number.parseInt(text.replace('时长：', ''), 10) || 0
export const writeSeconds = (seconds: number) => `时长：${seconds}s`
/** Bytes of a file: "大小：2048bytes". */
export const readSize = (text: string) => Number.parseInt(text.replace('大小：', ''), 10) || 0

/** The time stands above the first message, and above each that came more than three minutes after the last. */
export const showsTime = (date: string, before: string | undefined) =>
  !before || Number(getDateTimeFormat(date)) - Number(getDateTimeFormat(before)) > 3 * 60 * 1000

/** Where two people talk alone, the name of the other one. */
export function subUserName(userId: number, ids: string, names: string): string {
  const [first = '', second = ''] = ids ? names.split(',') : []
  return ids.split(',')[0] === `${userId}` ? second : first
}
export const otherId = (userId: number, ids: string) => ids.split(',').find((id) => id && id !== `${userId}`) ?? '0'
export const pairOf = (userId: number, other: number) => [userId, other].sort((one, next) => one - next).join()

/** What a chat is called for this person. */
export const nameChat = (userId: number, { GroupType, GroupName = '', UserIds = '', UserNames = '' }: ChatGroupInfo) =>
  isCode(GroupType, PAIR) ? subUserName(userId, UserIds, UserNames) : GroupName

/** How a chat is opened, from its record. */
export const targetOf = (
  corpId: string,
  userId: number,
  { GroupId, GroupType, UserIds = '' }: ChatGroupInfo,
): ChatTarget =>
  isCode(GroupType, PAIR)
    ? { conversationType: 'PRIVATE', targetId: `${corpId}_${otherId(userId, UserIds)}` }
    : { conversationType: 'GROUP', targetId: `${corpId}_${GroupId}` }
/** The person or the group behind a target. */
export const idOf = (targetId: string) => toNumber(targetId.split('_').at(-1))

type Said = Pick<ChatRow, 'Title' | 'MessageContent'>
/** What a message is called when it is sent on. */
export const getTitle = ({ Title, MessageContent }: Said) => cut(fromMarkup(Title || MessageContent), 100)
export const cut = (text: string, length: number) => [...text].slice(0, length).join('')

export const SHORT_TITLES: ReadonlyMap<string | undefined, string> = new Map([
  [TITLES.file, '[文件]'],
  [TITLES.picture, '[图片]'],
  [TITLES.voice, '[语音]'],
])
/** The last message of a chat, in a line. */
export function setLastMsgText({ Title, MessageContent }: Said, sender = ''): string {
  const line = SHORT_TITLES.get(Title) ?? removeTags(Title || MessageContent)
  return sender && line ? `${sender}：${line}` : line
}

/** A pattern for the list of chats: a sign in it stands for itself, for another or for nothing. */
export const StrOut = (pattern: string) =>
  pattern.replace(/[`~!@#$^&*()=|{}':;,[\].<>/?！￥…（）—【】‘；：”“。，、？]/g, '%')

/** A message as markup, still to be cleaned, with its web addresses as links. One without tags keeps every sign and line. */
export function toBody(text: string): string {
  const markup = removeTags(text) === text ? toMarkup(fromMarkup(text)).replaceAll('\n', '<br>') : keepTyped(text)
  return markup.replace(TAG_OR_ADDRESS, (all, address) => (address ? `<a href="${address}">${address}</a>` : all))
}
/** No link holds another, so each is looked for up to the next. */
const TAG_OR_ADDRESS =
  /<a\b(?:(?!<a\b).)*?<\/a>|<[^>]*>|(https?:\/\/(?:(?!&(?:lt|gt|quot|nbsp);)[\w!#$%&'()*+,./:;=?@[\]~-])+)/gis
