import type { Serves } from '../service'

export default {
  AccessModuleRecord: () => true,
  UpdateSettings(ask, { me }) {
    me.settings = {
      ...me.settings,
      IsSafeExit: Number(ask.IsCurrentExit),
      IsCaseMsgAlert: ask.IsCaseMsgAlert === '1',
      IsApprMsgAlert: ask.IsApprMsgAlert === '1',
      IsTaskMsgAlert: ask.IsTaskMsgAlert === '1',
      IsWorkMsgAlert: ask.IsWorkMsgAlert === '1',
      TimeoutDay: Number(ask.TimeoutDay),
    }
    return true
  },
} satisfies Serves<'PersonService'>
