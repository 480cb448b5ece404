/*
 * Hands out a person's settings and tells whether he stayed away too long.
 */
import type { Serves } from '../service'
import { DAY } from '../world/pick'

export default {
  GetAppUsersInfo: (_, { me }) => me.settings,
  QueryAndUpdateAppInfo(_, { me }) {
    const { TimeoutDay } = me.settings
    // Without a TimeoutDay, or with 0, nobody is ever too late.
    const isTooLate = Boolean(TimeoutDay && Date.now() - me.lastSeen > TimeoutDay * DAY)
    // Being too late leaves lastSeen alone, so asking again gives the same answer.
    if (!isTooLate) me.lastSeen = Date.now()
    return { plain: isTooLate ? '0,2' : '0,0' }
  },
  UpdateLogout: () => ({ plain: '1' }),
  UpdateJPushRegid: () => ({ plain: '1' }),
  UpdateHuaweiToken: () => ({ plain: '1' }),
} satisfies Serves<'AppUsersService'>
