/*
 * Runs one routine over a table of lists: open the list, press the button in the row that is
 * meant, wait until the row goes, then open the list again. The second opening shows whether the
 * server took the change too, since a row removed only on the page would come back. At the end, a
 * client with a case has to stay, with the reason shown.
 */
import { expect, test } from 'vitest'
import { openWindow } from './inside'
import { alter, front, lawyer, see, signIn, tap, tapOn } from './phone'

type Text = string | RegExp

test('only the record that was meant is deleted or taken back, and it is said why a client with a case stays', async () => {
  // Grants the right to delete, so that the refusal at the end comes from the linked case and not
  // from a missing right.
  alter('ClientService/CheckRight', (may) => ({ ...may, HaveDel: true }))
  const phone = await signIn(lawyer, { reducedMotion: 'reduce' })
  const row = (text: Text) => front(phone).locator('.tl-row, .fp-post, .tc-item').filter({ hasText: text })
  async function press(deed: string, text: Text) {
    await tapOn(row(text).getByRole('button', { name: deed }))
    await tap(phone, '确定')
  }
  const carRequests = { appIds: 11, appName: '公务用车', bigType: '行政事务' }
  const openLetters = () => openWindow(phone, 'message/msg_sendbox_list_w', { states: '0,2' })

  // The first text picks the row to press and must have no match afterwards; the others must still
  // match. A letter that is taken back stays in the list, so its texts include the state: the row
  // with 已发送 goes, and the same letter with 已撤回 stands.
  const deeds: [open: () => Promise<unknown>, deed: string, gone: Text, ...standing: Text[]][] = [
    [() => openWindow(phone, 'leave/leave_list_w'), '删除', '产假2天', '年假8.5小时'],
    [() => openWindow(phone, 'payment/payment_list_w'), '删除', '鉴定费预付款', '无备注'],
    [() => openWindow(phone, 'personcost/personcost_list_w'), '删除', '朔望光电', '青禾农业'],
    [() => openWindow(phone, 'public_add/pub_listIn_w', carRequests), '删除', '送标书', '赴澜州开庭'],
    [() => openWindow(phone, 'chapter/chapter_list_w'), '删除', '澜洲海运', '恒屿重工'],
    [() => openWindow(phone, 'CaseDistribute/case_distribute_list_w'), '删除', '拾穗软件', '青禾农业'],
    [() => openWindow(phone, 'work/work_list_w'), '删除', '魏怀瑜', '恒屿重工诉辽汀机床'],
    [() => openWindow(phone, 'opposite/opposite_list_w'), '删除', '澳澜游艇', '珠汀贸易'], // every client has a case
    [openLetters, '删除', '周五团队会议', '请补充证据'],
    [openLetters, '撤回', /请补充证据.*已发送/, /请补充证据.*已撤回/, /庭前会议.*已发送/],
    [() => openWindow(phone, 'forum/forum_reply_w', { id: 1 }), '删除', '谢谢补充', '宋闻笛'],
    [() => openWindow(phone, 'task/task_info_w', { id: 4 }), '删除', '准备副本三份', '核对当事人信息'],
  ]
  for (const [open, deed, gone, ...standing] of deeds) {
    await open()
    await press(deed, gone)
    await row(gone).waitFor({ state: 'detached' })
    await open()
    // Waiting for the other rows first shows that the list has loaded. count() doesn't wait, and
    // on a list still empty it would give 0 for the wrong reason.
    for (const text of standing) await row(text).waitFor()
    expect(await row(gone).count(), `${gone}`).toBe(0)
  }

  await openWindow(phone, 'client/client_list_w')
  await press('删除', '江苏恒屿重工')
  await see(phone, '该记录已关联项目，不能删除')
})
