/*
 * Plays the chat cloud in the test's own process and gives each phone a window.chatCloud that
 * talks to it. Calls from the page go through the exposed function askCloud to the operations made
 * by layOn; messages to the page go through bring, which raises a 'cloud' event that the module
 * passes to its listener. The phones of one cloud share the map of connected people and the queue
 * of waiting messages, while the person's id is kept for each phone. A phone has to fetch a token
 * before it connects, because the token carries that id.
 */
import { createHash } from 'node:crypto'
import type { Page } from 'playwright'
import type { ChatMessage } from '@/records/chats'

const ACCESS = { address: 'https://cloud.test', appKey: 'practicekey01', appSecret: 'practiceSec1' }

/** A stand-in for the chat cloud, which the phones of a walk share. What it has for somebody waits until he connects. */
export function makeCloud() {
  const phones = new Map<string, Page>()
  const waiting: { to: string; message: ChatMessage }[] = []
  const cloud = {
    isDown: false,
    /** All that the phones have handed over, and all notices that they have posted. */
    sent: [] as ChatMessage[],
    notices: [] as string[],
    isConnected: (person: string) => phones.has(person),
    bring,
    layOn,
  }

  async function bring(to: string, message: ChatMessage) {
    const phone = phones.get(to)
    if (phone) await phone.evaluate((detail) => dispatchEvent(new CustomEvent('cloud', { detail })), message)
    else waiting.push({ to, message })
  }

  /** From its next start on, the phone has the cloud's module. */
  async function layOn(phone: Page) {
    // Empty until connect, and left as it is by logout; send therefore also checks that the person
    // is still in phones.
    let me = ''
    const operations = {
      async connect(token: string) {
        me = token.replace('token of ', '')
        if (!me) return false
        phones.set(me, phone)
        // The person is entered in phones first, or his own messages would only be queued again.
        // splice empties the queue and the loop runs over what was taken out, so messages that
        // bring puts back for others don't make it endless.
        for (const { to, message } of waiting.splice(0)) await bring(to, message)
        return true
      },
      logout: () => phones.delete(me),
      notify: (text: string) => cloud.notices.push(text),
      async send(message: ChatMessage) {
        if (cloud.isDown || !phones.has(me)) return false
        cloud.sent.push(message)
        // Each side sees the other as the target: what 1001_1 writes to 1001_3 arrives there with
        // targetId 1001_1. A group message keeps its target and goes to each other connected
        // phone, without a look at membership and without waiting for those who are away.
        if (message.conversationType === 'PRIVATE') await bring(`${message.targetId}`, { ...message, targetId: me })
        else for (const other of phones.keys()) if (other !== me) await bring(other, message)
        return true
      },
    }
    await phone.exposeFunction('askCloud', (name: keyof typeof operations, value: never) => operations[name](value))
    await phone.route(`${ACCESS.address}/user/getToken.json`, (route) => {
      const { nonce, timestamp, signature, 'app-key': key } = route.request().headers()
      // The page has to sign with the SHA-1 of secret, nonce and timestamp joined in that order,
      // in hex. With a wrong key or signature the answer has no token.
      const digest = createHash('sha1').update(`${ACCESS.appSecret}${nonce}${timestamp}`).digest('hex')
      const { userId } = route.request().postDataJSON()
      const json = key === ACCESS.appKey && signature === digest ? { token: `token of ${userId}` } : {}
      return route.fulfill({ json, headers: { 'Access-Control-Allow-Origin': '*' } })
    })
    // The function is sent to the page as text, so it can use nothing of this module but the
    // argument passed here.
    await phone.addInitScript(layModule, ACCESS)
  }
  return cloud
}

/** Runs in the phone. */
function layModule(access: typeof ACCESS) {
  const ask = (name: string, value?: unknown): Promise<boolean> => Reflect.get(window, 'askCloud')(name, value)
  const send = (objectName: string) => (message: object) => {
    // Turns the app's flat message into the cloud's form: the two address fields stay outside, the
    // rest moves into content, and imagePath becomes imageUrl. So { conversationType, targetId,
    // text } ends with text inside content.
    const { conversationType, targetId, imagePath: imageUrl, ...content }: Record<string, unknown> = { ...message }
    return ask('send', { objectName, conversationType, targetId, content: { ...content, imageUrl } })
  }
  window.chatCloud = {
    ...access,
    init() {},
    disableLocalNotification() {},
    setConnectionStatusListener() {},
    setOnReceiveMessageListener: (hear) => addEventListener('cloud', (event) => hear((event as CustomEvent).detail)),
    connect: (token) => ask('connect', token),
    logout: () => ask('logout'),
    sendTextMessage: send('RC:TxtMsg'),
    sendImageMessage: send('RC:ImgMsg'),
    sendVoiceMessage: send('RC:VcMsg'),
    clearMessagesUnreadStatus() {},
    setConversationNotificationStatus() {},
    getConversationNotificationStatus: async () => 'NOTIFY',
    notify: ({ text }) => ask('notify', text),
  }
}
