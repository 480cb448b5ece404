/*
 * Checks the helpers that turn chat records into what is shown: files, titles, times, targets and
 * linked markup, then the reading of reminders and of messages as they arrive. The tables pair a
 * result or an input with what is expected of it.
 */
import { expect, test } from 'vitest'
import {
  getTitle,
  listFiles,
  readSeconds,
  StrOut,
  setLastMsgText,
  showsTime,
  subUserName,
  targetOf,
  toBody,
} from './chat'
import { isUnread, readJson, toArrivedGroup, toArrivedRow } from './chatEnvelope'
import { readReminder } from './chatReminder'

/**
 * Two of these make 120 characters, enough to see getTitle cut at 100.
 */
const long = '字'.repeat(60)
const link = (address: string) => `<a href="${address}">${address}</a>`

// The calls run while the table is built, so one that throws stops the whole file and not just its
// own case. Exactly three minutes show no time; one second more does. In the last rows, &copy in
// an address must stay text and not turn into a sign, <5% is no tag, an address ends before a
// Chinese comma or &nbsp;, and one that is already linked isn't linked again.
test.each([
  [
    listFiles({ FileIds: '5|6', FileNames: '甲.txt', FileUrls: 'a|b' }),
    [
      { fileid: 5, filename: '甲.txt', fileurl: 'a' },
      { fileid: 6, filename: '', fileurl: 'b' },
    ],
  ],
  [listFiles({ FileIds: '5', FileNames: '甲.txt', FileUrls: '' }), []],
  [readSeconds('时长：7s'), 7],
  [readSeconds('时长：s'), 0],
  [showsTime('2024-03-04 10:03:00', '2024-03-04T10:00:00'), false],
  [showsTime('2024-03-04 10:03:01', '2024-03-04T10:00:00'), true],
  [subUserName(5, '5,9', '甲,乙'), '乙'],
  [subUserName(9, '5,9', '甲,乙'), '甲'],
  [
    targetOf('1001', 9, { GroupId: 40, GroupType: '0', UserIds: '5,9' }),
    { conversationType: 'PRIVATE', targetId: '1001_5' },
  ],
  [targetOf('1001', 9, { GroupId: 40, GroupType: 3 }), { conversationType: 'GROUP', targetId: '1001_40' }],
  [setLastMsgText({ Title: '[图片消息]', MessageContent: '' }, '甲'), '甲：[图片]'],
  [setLastMsgText({ Title: '', MessageContent: '<b>好</b>' }), '好'],
  [getTitle({ Title: `<b>${long}</b>${long}` }), '字'.repeat(100)],
  [StrOut('A.B（甲）[1]'), 'A%B%甲%%1%'],
  [toBody('见http://a.cn/b?c=1&copy=2，谢谢'), `见${link('http://a.cn/b?c=1&amp;copy=2')}，谢谢`],
  [toBody('若x<y\n则赔'), '若x&lt;y<br>则赔'],
  [toBody('王总<wang@a.cn>\n<5%'), '王总&lt;wang@a.cn&gt;<br>&lt;5%'],
  [toBody('<p>见<http://a.cn></p>'), `<p>见&lt;${link('http://a.cn')}></p>`],
  [toBody(`<img src="http://a.cn/1">${link('http://b.cn')}`), `<img src="http://a.cn/1">${link('http://b.cn')}`],
  [toBody('<b>看</b>http://a.cn&nbsp;吧'), `<b>看</b>${link('http://a.cn')}&nbsp;吧`],
])('a message %#', (made, expected) => {
  expect(made).toEqual(expected)
})

// Columns are type, table, content, circumstances and the expected reading, where undefined means
// that there is none. The same leave reminder gains a label once isOlder is set, and a bulletin of
// 60 characters in markup ends in dots while a case alert of that length doesn't.
test.each([
  [142, '', '请看', {}, undefined],
  ['144', 'LeaveApplyFlow', '请看', {}, { body: '请看' }],
  [143, 'Bulletin', long.slice(1), {}, { body: long.slice(1), leads: 'bulletin' }],
  [143, 'Bulletin', `<p>${long}</p>`, {}, { body: `${long}...`, leads: 'bulletin' }],
  [143, 'CaseAlert', long, {}, { body: long, leads: 'case' }],
  [143, 'Something', '请看', {}, undefined],
  [143, 'MasterNews-1', '请看', { isOwn: true }, undefined],
  [144, 'LeaveApplyFlow', '请看', { isOlder: true }, { label: '请假审核', body: '请看' }],
  [144, 'Something', '请看', { isOlder: true }, { label: '审核消息', body: '请看' }],
  [143, 'CaseAlert', '请看', { isOlder: true }, { label: '顾问提醒', title: '到期', body: '请看', leads: 'case' }],
  [143, 'PersonContractAlert', '请看', { isOlder: true }, undefined],
])('a reminder of kind %s about %s', (MessageType, RelationTable, MessageContent, how, expected) => {
  // The title is the same in all rows, yet it is expected back just for the older case alert.
  expect(readReminder({ MessageID: 1, MessageType, RelationTable, Title: '到期', MessageContent }, how)).toEqual(
    expected,
  )
})

/**
 * A recording brings no text: its content is written from the duration passed beside it, 7
 * becoming 时长：7s.
 */
const voice = { objectName: 'RC:VcMsg', content: { voicePath: 'https://a.cn/1.mp3' } }
// Broken JSON must not lose the message: its own text remains, with id 0 and type 142. In the
// pair, 57 comes from the end of the target and 9 is the reader. The flags are wrapped in objects
// because toMatchObject compares objects, and looks just at the fields named here.
test.each([
  [
    toArrivedRow({ content: { text: '好' } }, readJson('{坏')),
    { MessageID: 0, MessageType: 142, MessageContent: '好' },
  ],
  [
    toArrivedRow({ content: { text: '好' } }, readJson('{"id":"7","content":"坏","title":null}')),
    { MessageID: 7, Title: '坏' },
  ],
  [
    toArrivedRow(voice, { duration: '7' }),
    { MessageContent: '时长：7s', FileIds: '0', FileUrls: 'https://a.cn/1.mp3' },
  ],
  [
    toArrivedGroup({ targetId: '1001_57' }, { groupid: 4, groupname: '乙,甲' }, 9),
    { UserIds: '9,57', UserNames: '乙,甲' },
  ],
  [{ isUnread: isUnread({ userid: 9, type: '143', reltable: 'CaseAlert' }, 9) }, { isUnread: true }],
  [{ isUnread: isUnread({ userid: '9', type: 143, reltable: 'Bulletin' }, 9) }, { isUnread: false }],
])('what has arrived %#', (made, expected) => {
  expect(made).toMatchObject(expected)
})
