/**
 * The Wi-Fi that the phone is connected to. Browsers keep it to themselves;
 * a package around the client, or a test, lays `wifiService` on the window before the client starts.
 */
export interface WifiService {
  getConnected(): Promise<ConnectedWifi>
  /** Where the phone tells its network only to apps that may know its place: whether the package may, and asking for it. */
  hasLocationAccess?(): Promise<boolean>
  askLocationAccess?(): Promise<boolean>
}
export interface ConnectedWifi {
  /** 1: the phone has told its network. */
  status: number
  SSID?: string
  /** The access point's hardware address. */
  BSSID?: string
}
declare global {
  interface Window {
    wifiService?: WifiService
  }
}

/** Nothing without a package. */
export const getConnectedWifi = () => askPackage<ConnectedWifi>((service) => service.getConnected(), { status: 0 })
/** Only a package that says no has none. */
export const hasLocationAccess = async () =>
  (await askPackage((service) => service.hasLocationAccess?.(), true)) ?? true

const PATIENCE = 10_000

/** `otherwise` stands for a package that fails, or says nothing in time. */
async function askPackage<T>(ask: (service: WifiService) => Promise<T> | undefined, otherwise: T) {
  const service = window.wifiService
  if (!service) return undefined
  const silence = new Promise<undefined>((end) => setTimeout(end, PATIENCE))
  const answer = async () => ask(service)
  return (await Promise.race([answer().catch(() => undefined), silence])) ?? otherwise
}
