import { type Case, cases } from './cases'
import { at, day } from './pick'
import { table } from './tables'

export interface Work {
  WorkID: number
  WorkContent: string
  /** One of `enumWorkType`. */
  kind: number
  about?: Case
  PersonID: number
  WorkDate: string
}

const contents: Record<number, string[]> = {
  0: [
    '起草代理词',
    '整理证据目录',
    '与承办法官沟通开庭时间',
    '会见客户，确认诉讼请求',
    '查询对方财产线索',
    '参加庭前会议',
  ],
  1: ['准备投标文件', '与潜在客户洽谈服务范围', '出具初步法律意见'],
  2: ['参加所务会议', '整理培训课件', '接待实习生'],
}
export const works = table<Work[]>((firm) =>
  Array.from({ length: 70 }, (_, i) => {
    const kind = at([0, 0, 1, 0, 2], i)
    return {
      WorkID: i + 1,
      WorkContent: at(contents[kind], i),
      kind,
      about: kind === 2 ? undefined : at(cases(firm), i),
      PersonID: at(firm.people, i).UserID,
      WorkDate: day(-i),
    }
  }),
)
