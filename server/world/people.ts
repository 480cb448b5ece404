import type { AppUsersInfo } from '../../src/records/AppUsersService'
import { departments } from './departments'

export interface Person {
  UserID: number
  UserName: string
  Mobile: string
  Password: string
  Role: Role
  DepartmentID: number
  Email: string
  /** The codes of what he may do; without them, everything. */
  rights?: Set<number>
  settings: AppUsersInfo
}
export type Role = 'lawyer' | 'assistant' | 'partner' | 'finance'

/** Who can sign in to try the client; the others have accounts too, with the next numbers. */
export const accounts = [
  { Mobile: '13800000001', UserName: '沈知遥', Role: 'lawyer', DepartmentID: 11 },
  { Mobile: '13800000002', UserName: '宋闻笛', Role: 'assistant', DepartmentID: 11 },
  { Mobile: '13800000003', UserName: '何嘉树', Role: 'partner', DepartmentID: 10 },
  { Mobile: '13800000004', UserName: '罗以宁', Role: 'finance', DepartmentID: 40 },
] as const
export const otherFirm = [{ Mobile: '13800000005', UserName: '温若棠', Role: 'lawyer', DepartmentID: 11 }] as const
export const PASSWORD = 'practice1'

const known = '周砚秋 顾云舟 林书砚 陈若谷 程立雪 胡听澜 陆怀瑾 王暮白'.split(' ')
const surnames = [
  ...'李王张刘陈杨赵黄周吴徐孙马朱胡林郭高罗郑梁谢宋唐许韩冯邓曹彭曾肖田董潘袁蔡蒋余杜叶程魏苏吕丁沈任姚卢傅钟',
]
const names =
  '思远 清扬 若琳 景行 书瑶 子衿 明澈 晓岚 望舒 一鸣 静姝 修远 沐晴 云帆 知夏 承宇 雨桐 怀瑜 青禾 天朗 念慈 嘉言 亦凡 素心 启明 芷若 砚之 南星 采薇'.split(
    ' ',
  )

/** The first `size` people of a firm: those who sign in, then colleagues with invented names. */
export function makePeople(size: number, first: readonly Seed[] = accounts): Person[] {
  const seeds = [...first]
  for (let i = 0; seeds.length < size; i++) seeds.push(colleague(i, first[0].Mobile))
  return seeds.map(makePerson)
}
export type Seed = Pick<Person, 'Mobile' | 'UserName' | 'Role' | 'DepartmentID'>

const colleague = (i: number, firstMobile: string): Seed => ({
  Mobile: String(Number(firstMobile) + 100 + i),
  UserName:
    known[i] ?? surnames[(i * 7) % surnames.length] + names[(i * 11 + Math.floor(i / names.length)) % names.length],
  Role: i % 9 === 0 ? 'partner' : i % 4 === 3 ? 'assistant' : 'lawyer',
  DepartmentID: departments[i % departments.length].DepartmentID,
})

const makePerson = (seed: Seed, i: number): Person => ({
  ...seed,
  UserID: i + 1,
  Password: PASSWORD,
  Email: `u${i + 1}@example.com`,
  settings: {
    IsSafeExit: 0,
    IsMsgAlert: true,
    IsCaseMsgAlert: true,
    IsApprMsgAlert: true,
    IsTaskMsgAlert: true,
    IsWorkMsgAlert: true,
    TimeoutDay: 0,
  },
})
