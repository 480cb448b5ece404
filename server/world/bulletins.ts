/*
 * Makes 26 sample bulletins for a firm by going through six texts again and again. Each is kept in
 * the form that clients get, together with the ids of those who have read it.
 */
import type { Bulletin as Sent } from '@/records/BulletinService'
import { at, day } from './pick'
import { table } from './tables'

export interface Bulletin extends Sent {
  /**
   * Holds user ids. The first three bulletins start with nobody in it, the others with everybody;
   * each has a set of its own.
   */
  readers: Set<number>
}

const samples: readonly (readonly [title: string, ...paragraphs: string[]])[] = [
  [
    '关于假期安排的通知',
    '放假三天，<b>假期前一日下午四点</b>起停止收发卷宗。',
    '假期内有开庭或者期限届满的，请承办律师提前与助理交接，并在日程中登记值班电话。',
  ],
  [
    '新版委托代理合同范本已上线',
    '即日起新签项目请使用新版范本，旧版范本停止用印。',
    '主要修改：风险代理的适用范围、送达地址确认、电子签名条款。',
  ],
  ['周五培训：电子证据的审查', '本周五下午两点，七楼大会议室，主讲人何嘉树。', '请带上手头案件中的一份电子证据。'],
  ['关于规范利益冲突检索的通知', '立项前必须完成冲突检索，检索结果随立项申请一并提交。'],
  ['档案室搬迁期间借阅安排', '档案室本月搬迁，借阅请提前两个工作日预约。'],
  ['年度执业考核材料提交提醒', '请各位律师于月底前提交年度总结和培训学时证明。'],
]

export const bulletins = table<Bulletin[]>(({ people }) =>
  Array.from({ length: 26 }, (_, i) => {
    // Repeats get an issue number: `i` = 6 is the first text again, and 6 / 6 makes it issue 1.
    const [title, ...paragraphs] = at(samples, i)
    return {
      BulletinID: i + 1,
      BulletinTitle: i < samples.length ? title : `${title}（第${Math.floor(i / samples.length)}期）`,
      BulletinPerson: at(people, i % 2 ? 1 : 3).UserName,
      BulletinWorkDate: day(-i * 4 - 1, '10:00:00'),
      BulletinContext: paragraphs.map((paragraph) => `<p>${paragraph}</p>`).join(''),
      readers: new Set(i < 3 ? [] : people.map(({ UserID }) => UserID)),
    }
  }),
)
