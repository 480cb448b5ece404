import { KivAlert, KivConfirm } from '../dialogs'
import { hasLocationAccess } from './wifi'

export type Permission = 'storage' | 'camera' | 'calendar' | 'location'

/** Files, pictures and calendar entries pass through dialogs of the phone's own: only a package needs one, for the place. */
export const hasPermission = async (name: Permission): Promise<boolean> => name !== 'location' || hasLocationAccess()

export const reqPermission = async (name: Permission): Promise<boolean> =>
  name !== 'location' || !!(await window.wifiService?.askLocationAccess?.())

/** False without the permission, which the user is then offered to give; he repeats what he was doing by himself. */
export async function confirmPer(name: Permission): Promise<boolean> {
  if (await hasPermission(name)) return true
  offer(name)
  return false
}

async function offer(name: Permission) {
  if (!(await KivConfirm(`没有获得 ${name} 权限\n是否前往设置？`, { title: '提醒', yes: '去设置' }))) return
  if (!(await reqPermission(name))) KivAlert('请在手机的设置中允许该权限。') // once refused, phones don't ask again
}
