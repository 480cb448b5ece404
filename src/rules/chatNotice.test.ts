import { expect, test } from 'vitest'
import type { ChatExtra } from '@/records/chats'
import { makeNotice } from './chatNotice'

const wishes = { UserID: 9, UserName: '乙', IsTaskMsgAlert: false, IsApprMsgAlert: true, IsCaseMsgAlert: true }
const say = (extra: ChatExtra, objectName = 'RC:TxtMsg', platform = 'android') =>
  makeNotice(
    { objectName, content: { text: '开会' } },
    { userid: 5, username: '甲', ...extra },
    { ...wishes, Device: { platform } },
  )

test.each([
  [say({}), { title: '您有新消息', text: '开会' }],
  [say({ grouptype: 0, groupname: '甲,乙' }), { title: '甲', text: '开会' }],
  [say({ grouptype: 1, groupname: '船舶案' }, 'RC:ImgMsg'), { title: '船舶案', text: '甲:[图片]' }],
  [say({ grouptype: 3, groupname: '律所', title: '放假' }), { title: '律所', text: '放假' }],
  [say({ grouptype: '0', groupname: '甲,乙' }, 'RC:VcMsg', 'ios'), { title: '', text: '甲：[语音]' }],
  [say({ grouptype: '1', groupname: '船舶案' }, 'RC:TxtMsg', 'ios'), { title: '', text: '船舶案 甲:开会' }],
  [say({ alertflag: 0 }), undefined],
  [say({ userid: 9 }), undefined],
  [say({ type: 3000 }), undefined],
  [say({ type: 144 }), { title: '您有新消息', text: '开会' }],
  [say({ alertids: '19,90' }), undefined],
  [say({ alertids: '5,9' }), { title: '您有新消息', text: '开会' }],
  [say({ alertids: 'all' }), { title: '您有新消息', text: '开会' }],
])('notice %#', (made, expected) => {
  expect(made).toEqual(expected)
})
