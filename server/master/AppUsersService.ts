import type { Serves } from '../service'

export default {
  GetAppUsersInfo: (_, { me }) => me.settings,
  QueryAndUpdateAppInfo: () => ({ plain: '0,0' }),
  UpdateLogout: () => ({ plain: '1' }),
  UpdateJPushRegid: () => ({ plain: '1' }),
  UpdateHuaweiToken: () => ({ plain: '1' }),
} satisfies Serves<'AppUsersService'>
