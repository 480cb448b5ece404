import { expect, test } from 'vitest'
import type { ChatRow } from '@/records/chats'
import { listFiles, nameOther, readNotice, readSeconds, showsTime, splitLinks, sumUp, targetOf } from './chat'

const notice = (MessageType: number, RelationTable: string, MessageContent = '请看') =>
  readNotice({ MessageType, RelationTable, MessageContent } as ChatRow)
const long = '字'.repeat(60)

test.each([
  [notice(142, ''), undefined],
  [notice(144, 'LeaveApplyFlow'), { text: '请看' }],
  [notice(143, 'Bulletin', long.slice(1)), { text: long.slice(1), leads: 'bulletin' }],
  [notice(143, 'Bulletin', long), { text: `${long}...`, leads: 'bulletin' }],
  [notice(143, 'CaseAlert', long), { text: long, leads: 'case' }],
  [notice(143, 'Something'), undefined],
  [
    listFiles({ FileIds: '5|6', FileNames: '甲.txt', FileUrls: 'a|b' }),
    [
      { id: 5, name: '甲.txt', url: 'a' },
      { id: 6, name: '', url: 'b' },
    ],
  ],
  [listFiles({ FileIds: '5', FileNames: '甲.txt', FileUrls: '' }), []],
  [readSeconds('时长：7s'), 7],
  [readSeconds('时长：s'), 0],
  [showsTime('2024-03-04 10:03:00', '2024-03-04T10:00:00'), false],
  [showsTime('2024-03-04 10:03:01', '2024-03-04T10:00:00'), true],
  [nameOther(5, '5,9', '甲,乙'), '乙'],
  [nameOther(9, '5,9', '甲,乙'), '甲'],
  [
    targetOf('1001', 9, { GroupId: 40, GroupType: 0, UserIds: '5,9' }),
    { conversationType: 'PRIVATE', targetId: '1001_5' },
  ],
  [targetOf('1001', 9, { GroupId: 40, GroupType: 3, UserIds: '' }), { conversationType: 'GROUP', targetId: '1001_40' }],
  [sumUp({ Title: '[图片消息]', MessageContent: '' }, '甲'), '甲：[图片]'],
  [sumUp({ Title: '', MessageContent: '<b>好</b>' }), '好'],
  [splitLinks('见http://a.cn/b?c=1，谢谢'), ['见', 'http://a.cn/b?c=1', '，谢谢']],
])('chat %#', (made, expected) => {
  expect(made).toEqual(expected)
})
