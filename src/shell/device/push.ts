import { noticeClicked } from '../background'

/**
 * The phone's two push services. A browser has neither, so there is no id and no token;
 * a package around the client, or a test, lays `pushServices` on the window before the client starts
 * and raises the event "notice-clicked" when a notice was tapped.
 */
export interface PushServices {
  /** At the start and after each login. */
  init?(): void
  /** Empty while the phone isn't registered yet. */
  getRegistrationId?(): Promise<string>
  /** Hears the messages that arrive while the app runs; without a listener nobody does. */
  setListener?(hear?: (message: unknown) => void): void
  bindAliasAndTags?(names: { alias?: string; tags?: string[] }): void
  onPause?(): void
  onResume?(): void
  setBadge?(badge: number): void
  /** -1 is all of them. */
  clearNotification?(id: number): void
  stopPush?(): void
  resumePush?(): void
  isPushStopped?(): Promise<boolean>
  /** Of the second service, which only some phones have: starts it, and answers its token. */
  getHuaweiToken?(): Promise<string | undefined>
  isHuaweiConnected?(): Promise<boolean>
  setHuaweiListener?(hear: (message: unknown) => void): void
}
declare global {
  interface Window {
    pushServices?: PushServices
  }
}

export const JP_Init = () => window.pushServices?.init?.()
export const JP_SetListener = (hear: (message: unknown) => void) => window.pushServices?.setListener?.(hear)
export const JP_RemoveListener = () => window.pushServices?.setListener?.()
export const JP_SetBadge = (badge = 0) => window.pushServices?.setBadge?.(badge)
export const JP_ClearNotification = (id = -1) => window.pushServices?.clearNotification?.(id)
export const JP_StopPush = () => window.pushServices?.stopPush?.()
export const JP_ResumePush = () => window.pushServices?.resumePush?.()
export const JP_IsPushStopped = async () => window.pushServices?.isPushStopped?.()
export const JP_OnPause = () => window.pushServices?.onPause?.()
export function JP_OnResume() {
  JP_SetBadge()
  window.pushServices?.onResume?.()
}
/** The tags are joined by commas. */
export function JP_BindAliasAndTags(alias = '', tags = '') {
  if (!alias && !tags) return
  window.pushServices?.bindAliasAndTags?.({ ...(alias && { alias }), ...(tags && { tags: tags.split(',') }) })
}
export const hw_getState = async () => window.pushServices?.isHuaweiConnected?.()
export const hw_pushListener = (hear: (message: unknown) => void) => window.pushServices?.setHuaweiListener?.(hear)

addEventListener('notice-clicked', (event) => noticeClicked((event as CustomEvent).detail))
