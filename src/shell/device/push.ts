import { noticeClicked } from '../background'

/**
 * The phone's two push services. A browser has neither, so there is no id and no token;
 * a package around the client, or a test, lays `pushServices` on the window before the client starts
 * and raises the event "notice-clicked" when a notice was tapped.
 */
export interface PushServices {
  /** Empty while the phone isn't registered yet. */
  getRegistrationId?(): Promise<string>
  getHuaweiToken?(): Promise<string | undefined>
}
declare global {
  interface Window {
    pushServices?: PushServices
  }
}

export const getRegistrationId = async () => (await window.pushServices?.getRegistrationId?.()) ?? ''
export const getHuaweiToken = async () => window.pushServices?.getHuaweiToken?.()

addEventListener('notice-clicked', (event) => noticeClicked((event as CustomEvent).detail))
