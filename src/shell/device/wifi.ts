/**
 * The Wi-Fi that the phone is connected to. Browsers keep it to themselves;
 * a package around the client, or a test, lays `wifiService` on the window before the client starts.
 */
export interface WifiService {
  getConnected(): Promise<ConnectedWifi>
}
export interface ConnectedWifi {
  /** 1: the phone has told its network. */
  status: number
  SSID: string
  /** The access point's hardware address. */
  BSSID: string
}
declare global {
  interface Window {
    wifiService?: WifiService
  }
}

export const canTellWifi = () => !!window.wifiService
export const getConnectedWifi = async () => window.wifiService?.getConnected()
