import { CC } from '@/core/context'
import { askMaster } from '@/core/transport'
import { toText } from '@/rules/values'
import { credentials } from '@/shell/credentials'
import type { ChatCloud } from '@/shell/device/chatCloud'
import { AddEventListener } from '@/shell/events'
import { whoChats } from './conversations'
import { receive } from './receiving'

interface Connection {
  person: string
  /** Ends when the cloud has let him in. Gone when it hasn't, but the module may still connect him by itself. */
  made?: Promise<void>
  isOpen?: boolean
}
let connection: Connection | undefined
let isListening = false

/** Signs the person into the cloud that brings chat messages, unless he is. Without a cloud, nothing happens. */
export async function startChats(): Promise<void> {
  const cloud = window.chatCloud
  const person = whoChats()
  if (!cloud || !person || !CC.CorpID || !CC.UserID || !CC.UserName) return
  if (!isListening) listen(cloud)
  if (connection?.person !== person || !connection.made) {
    connection = { person }
    connection.made = login(cloud, connection)
  }
  await connection.made
}

/** Before the first connection, which brings all that was written meanwhile. */
function listen(cloud: ChatCloud) {
  isListening = true
  cloud.init()
  cloud.disableLocalNotification()
  cloud.setConnectionStatusListener(() => {}) // to connect again is the module's own business
  cloud.setOnReceiveMessageListener((message) => {
    if (connection?.person === whoChats()) receive(message, connection.isOpen ? cloud : undefined)
  })
  AddEventListener('im_logout', () => {
    connection = undefined
    cloud.logout()
  })
}

async function login(cloud: ChatCloud, own: Connection) {
  const { CorpID: corpID, ProductID: productID, UserID: userID, HWToken } = CC
  askMaster('UpdateHuaweiToken', 'AppUsersService', { corpID, productID, userID, token: HWToken })
  try {
    const token = await askToken(cloud, own.person, CC.UserName)
    if (connection !== own) return
    credentials.set('IMToken', token)
    own.isOpen = await cloud.connect(token)
  } catch {
    // without a network, or turned down; the next chat that is opened, or message that is sent, tries again
  }
  if (!own.isOpen) own.made = undefined
}

async function askToken({ address, appKey, appSecret }: ChatCloud, userId: string, name: string): Promise<string> {
  const Nonce = `${1 + Math.floor(Math.random() * 10_000_000)}`
  const Timestamp = `${Math.floor(Date.now() / 1000)}`
  const digest = await crypto.subtle.digest('SHA-1', new TextEncoder().encode(appSecret + Nonce + Timestamp))
  const Signature = Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, '0')).join('')
  const answer = await fetch(`${address}/user/getToken.json`, {
    method: 'POST',
    headers: { 'Content-type': 'application/x-www-form-urlencoded', 'App-Key': appKey, Nonce, Timestamp, Signature },
    body: new URLSearchParams({ userId, name }),
    cache: 'no-store',
    signal: AbortSignal.timeout?.(2_000_000),
  })
  if (!answer.ok) throw new Error(`No token: ${answer.status}`)
  return toText((await answer.json()).token)
}
