import type { ChatGroupInfo } from '../../src/records/MessageService'
import { table } from './tables'

export const groups = table<ChatGroupInfo[]>(({ people }) => {
  const make = (GroupId: number, GroupName: string, size: number): ChatGroupInfo => {
    const members = people.slice(0, size)
    return {
      GroupId,
      GroupName,
      GroupPhoto: '',
      UserIds: members.map(({ UserID }) => UserID).join(),
      UserNames: members.map(({ UserName }) => UserName).join(),
      AddPsnID: 1,
      DisturbFlag: 1,
    }
  }
  return [make(2, '恒屿重工船舶案', 5), make(3, '青年律师读书会', 8)]
})
