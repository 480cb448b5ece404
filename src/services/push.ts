import { CC } from '@/core/context'
import { askMaster } from '@/core/transport'
import { askPush, hw_pushListener, JP_Init, JP_SetListener } from '@/shell/device/push'

/** At the start and after each login. What arrives while the app runs is shown nowhere. */
export function startPush() {
  JP_Init()
  JP_SetListener(() => {})
  return JP_GetRegistrationId()
}

/** Keeps the token of the one push service; the next report tells the server. */
export async function hw_Init(): Promise<void> {
  const token = await askPush((services) => services.getHuaweiToken?.())
  if (!token) return
  CC.HWToken = token
  hw_pushListener(() => {})
}

/** Reports by which ids a notice reaches this phone, and whom. Who has left it is no longer reached here. */
async function JP_GetRegistrationId(): Promise<void> {
  askMaster('UpdateHuaweiToken', 'AppUsersService', { ...getUser(), token: CC.HWToken })
  const RegId = await askPush(
    async (services) => services.getRegistrationId && ((await services.getRegistrationId()) ?? ''),
  )
  if (RegId === undefined) return // an empty id from a desk would take the place of the person's phone
  if (RegId && CC.Device) CC.Device = { ...CC.Device, regid: RegId }
  askMaster('UpdateJPushRegid', 'AppUsersService', { ...getUser(), RegId })
}

const getUser = () => ({
  corpID: CC.IsLogin ? CC.CorpID : '',
  productID: CC.ProductID,
  userID: CC.IsLogin ? CC.UserID : 0,
})
