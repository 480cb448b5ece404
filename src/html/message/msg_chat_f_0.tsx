import { initReady } from '@/core/page'
import { type ChatGiven, chatPage } from './blocks/chat'

declare global {
  interface Pages {
    'message/msg_chat_f_0': { given: ChatGiven }
  }
}

/** The chat in its older look, which no window holds any more. */
export default initReady('message/msg_chat_f_0', { plusReady: (page) => chatPage(page, { isOlder: true }) })
