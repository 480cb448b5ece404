import type { ChatGroupInfo } from '@/records/chats'
import type { Firm } from './firm'
import type { Person } from './people'
import { day, nextId } from './pick'
import { table } from './tables'

export interface Group extends ChatGroupInfo {
  UserIds: string
  UserNames: string
}

/** The chats of a firm: the one that everybody reads comes first. */
export const groups = table<Group[]>(({ people, CorpName }) => [
  makeGroup(1, { GroupName: CorpName, GroupType: 3, members: [] }),
  makeGroup(2, { GroupName: '恒屿重工船舶案', members: people.slice(0, 5) }),
  makeGroup(3, { GroupName: '青年律师读书会', members: people.slice(0, 8) }),
  makeGroup(4, { GroupType: 0, members: [people[0], people[2]] }),
])

/** What people have said about the notices of a chat, by their id and the chat's. */
export const disturbFlags = table<Map<string, number>>(() => new Map())

interface Making {
  /** Two people alone have their names. */
  GroupName?: string
  GroupType?: number
  members: readonly Person[]
}
function makeGroup(GroupId: number, { GroupName, GroupType = 1, members }: Making): Group {
  const UserNames = members.map(({ UserName }) => UserName).join()
  return {
    GroupId,
    GroupName: GroupName ?? UserNames,
    GroupType,
    UserIds: members.map(({ UserID }) => UserID).join(),
    UserNames,
    AddPsnID: members[0]?.UserID,
    DisturbFlag: 1,
    CreateDate: day(-20),
    UpdateDate: day(-20),
  }
}
export function addGroup(firm: Firm, making: Making): Group {
  const all = groups(firm)
  const group = makeGroup(nextId(all.map(({ GroupId }) => GroupId)), making)
  all.push(group)
  return group
}
