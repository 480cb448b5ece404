import { noticeClicked } from '../background'
import { attempt } from '../mistakes'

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

/** Some phones' modules fail: that is only logged. Nothing without a package. */
export const askPush = <T>(ask: (services: PushServices) => T | Promise<T>) =>
  attempt(() => window.pushServices && ask(window.pushServices))

export const JP_Init = () => askPush((services) => services.init?.())
export const JP_SetListener = (hear: (message: unknown) => void) => askPush((services) => services.setListener?.(hear))
export const JP_RemoveListener = () => askPush((services) => services.setListener?.())
export const JP_SetBadge = (badge = 0) => askPush((services) => services.setBadge?.(badge))
export const JP_ClearNotification = (id = -1) => askPush((services) => services.clearNotification?.(id))
export const JP_StopPush = () => askPush((services) => services.stopPush?.())
export const JP_ResumePush = () => askPush((services) => services.resumePush?.())
export const JP_IsPushStopped = () => askPush((services) => services.isPushStopped?.())
export const JP_OnPause = () => askPush((services) => services.onPause?.())
export function JP_OnResume() {
  JP_SetBadge()
  askPush((services) => services.onResume?.())
}
/** The tags are joined by commas. */
export function JP_BindAliasAndTags(alias = '', tags = '') {
  if (!alias && !tags) return
  askPush((services) =>
    services.bindAliasAndTags?.({ ...(alias && { alias }), ...(tags && { tags: tags.split(',') }) }),
  )
}
export const hw_getState = () => askPush((services) => services.isHuaweiConnected?.())
export const hw_pushListener = (hear: (message: unknown) => void) =>
  askPush((services) => services.setHuaweiListener?.(hear))

addEventListener('notice-clicked', (event) => noticeClicked((event as CustomEvent).detail))
