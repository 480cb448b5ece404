import type { ChatGroupInfo, ChatRow } from '@/records/chats'
import type { Firm } from './firm'
import type { Person } from './people'
import { day, nextId } from './pick'
import { table } from './tables'

/** The chats of a firm: the one that everybody reads comes first. */
export const groups = table<ChatGroupInfo[]>(({ people, CorpName }) => [
  makeGroup(1, { GroupName: CorpName, GroupType: 3, members: [] }),
  makeGroup(2, { GroupName: '恒屿重工船舶案', members: people.slice(0, 5) }),
  makeGroup(3, { GroupName: '青年律师读书会', members: people.slice(0, 8) }),
])
export const chatRows = table<ChatRow[]>(() => [])

interface Making {
  GroupName: string
  GroupType?: number
  members: readonly Person[]
}
function makeGroup(GroupId: number, { GroupName, GroupType = 1, members }: Making): ChatGroupInfo {
  const date = day(-20)
  return {
    GroupId,
    GroupName,
    GroupType,
    GroupPhoto: '',
    UserIds: members.map(({ UserID }) => UserID).join(),
    UserNames: members.map(({ UserName }) => UserName).join(),
    AddPsnID: members[0]?.UserID ?? 0,
    DisturbFlag: 1,
    CreateDate: date,
    UpdateDate: date,
    Title: '',
    MessageContent: '',
    PersonID: 0,
    PersonName: '',
    AddDate: date,
    UnRead: 0,
  }
}
export function addGroup(firm: Firm, making: Making): ChatGroupInfo {
  const all = groups(firm)
  const group = makeGroup(nextId(all.map(({ GroupId }) => GroupId)), making)
  all.push(group)
  return group
}
