import { CC } from '@/core/context'
import { askMaster } from '@/core/transport'
import { getHuaweiToken, getRegistrationId } from '@/shell/device/push'

/** Keeps the token of the one push service; the next report tells the server. */
export async function hw_Init(): Promise<void> {
  const token = await getHuaweiToken()
  if (token) CC.HWToken = token
}

/** Reports by which ids a notice reaches this phone, and whom. Who has left it is no longer reached here. */
export async function JP_GetRegistrationId(): Promise<void> {
  askMaster('UpdateHuaweiToken', 'AppUsersService', { ...getUser(), token: CC.HWToken })
  const RegId = await getRegistrationId()
  if (RegId && CC.Device) CC.Device = { ...CC.Device, regid: RegId }
  askMaster('UpdateJPushRegid', 'AppUsersService', { ...getUser(), RegId })
}

const getUser = () => ({
  corpID: CC.IsLogin ? CC.CorpID : '',
  productID: CC.ProductID,
  userID: CC.IsLogin ? CC.UserID : 0,
})
