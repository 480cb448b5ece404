import type { ConnectedWifi } from '@/shell/device/wifi'
import { OFFICE } from './world/attendance'

const PATH = '/practice/wifi.js'
const wifi: ConnectedWifi = { status: 1, SSID: OFFICE.WIFIName, BSSID: OFFICE.WIFIMAC.replaceAll('-', ':') }

/** A browser can't tell its Wi-Fi. In the page that is served here, a script says that it is the first firm's. */
export const layStandIn = (page: string) => page.replace('</head>', `<script async src="${PATH}"></script></head>`)

export function answerStandIn(request: Request): Response | undefined {
  if (new URL(request.url).pathname !== PATH) return
  const script = `window.wifiService ??= { getConnected: async () => (${JSON.stringify(wifi)}) }`
  return new Response(script, { headers: { 'Content-Type': 'text/javascript; charset=utf-8' } })
}
