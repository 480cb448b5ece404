import type { AppUsersInfo } from '@/records/AppUsersService'
import { positions } from './codes'
import { departments } from './departments'
import { at, words } from './pick'

export interface Person {
  UserID: number
  UserName: string
  Mobile: string
  Password: string
  Role: Role
  DepartmentID: number
  /** One of `positions`. */
  PositionID: number
  Email: string
  /** Where he is reached, when that isn't the number that he signs in with. */
  ownMobile?: string
  /** The codes of what he may do, when they aren't those of his role. */
  rights?: Set<number>
  settings: AppUsersInfo
  /** When he last opened a window, in milliseconds. */
  lastSeen: number
}
export type Role = 'lawyer' | 'assistant' | 'partner' | 'finance'
type Seed = Pick<Person, 'Mobile' | 'UserName' | 'Role' | 'DepartmentID'>

export const PASSWORD = 'practice1'
/** Who signs in to try the client, by firm. Their colleagues have accounts too. */
export const accounts: Record<string, Seed[]> = {
  1001: [
    { Mobile: '13800000001', UserName: '沈知遥', Role: 'lawyer', DepartmentID: 11 },
    { Mobile: '13800000002', UserName: '宋闻笛', Role: 'assistant', DepartmentID: 11 },
    { Mobile: '13800000003', UserName: '何嘉树', Role: 'partner', DepartmentID: 10 },
    { Mobile: '13800000004', UserName: '罗以宁', Role: 'finance', DepartmentID: 40 },
  ],
  1002: [{ Mobile: '13800000005', UserName: '温若棠', Role: 'lawyer', DepartmentID: 11 }],
}

const surnames: Record<string, string> = {
  B: '白毕',
  C: '陈曹蔡程崔',
  D: '邓丁董杜段',
  F: '冯方傅范',
  G: '高郭顾龚',
  H: '何胡黄韩贺',
  J: '蒋贾江金',
  K: '孔康',
  L: '李刘林梁罗陆',
  M: '马孟毛',
  N: '倪宁',
  P: '潘彭',
  Q: '钱秦邱',
  R: '任阮',
  S: '孙宋沈苏石',
  T: '唐田谭陶',
  W: '王吴魏汪温',
  X: '徐许谢萧薛',
  Y: '杨叶于余袁姚',
  Z: '张赵周朱郑钟',
}
const given = words(
  '思远 清扬 若琳 景行 书瑶 子衿 明澈 晓岚 望舒 一鸣 静姝 修远 沐晴 云帆 知夏 承宇 雨桐 怀瑜 青禾 天朗 念慈 嘉言 亦凡 素心 启明 芷若 砚之 南星 采薇',
)
const known = words('周砚秋 顾云舟 林书砚 陈若谷 程立雪 胡听澜 陆怀瑾 王暮白')

/** The letter that a name is filed under. */
export const initialOf = (name: string) => Object.entries(surnames).find(([, all]) => all.includes(name[0]))?.[0] ?? '#'
export const inventName = (i: number) =>
  at([...Object.values(surnames).join('')], i * 7) + at(given, i * 11 + Math.floor(i / given.length))

interface Staff {
  people: readonly Person[]
}
export const findPerson = ({ people }: Staff, id?: number | string) =>
  people.find(({ UserID }) => UserID === Number(id))
export const namesOf = (firm: Staff, ids: readonly number[]) =>
  ids.map((id) => findPerson(firm, id)?.UserName ?? '').join()

/** The people of a firm: first those who sign in, then colleagues with invented names. */
export function makePeople(CorpID: string, size: number): Person[] {
  const colleagues = Array.from({ length: size - accounts[CorpID].length }, (_, i) => colleague(CorpID, i))
  return [...accounts[CorpID], ...colleagues].map(makePerson)
}

const colleague = (CorpID: string, i: number): Seed => ({
  Mobile: `139${CorpID}${String(i).padStart(4, '0')}`,
  UserName: known[i] ?? inventName(i),
  Role: i % 9 === 0 ? 'partner' : i % 4 === 3 ? 'assistant' : 'lawyer',
  DepartmentID: at(departments, i).DepartmentID,
})

const makePerson = (seed: Seed, i: number): Person => ({
  ...seed,
  UserID: i + 1,
  Password: PASSWORD,
  PositionID: at(positions, ['lawyer', 'assistant', 'partner', 'finance'].indexOf(seed.Role)).CommonDataID,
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
  lastSeen: Date.now(),
})
