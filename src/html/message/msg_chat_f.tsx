/*
 * Registers the page and leaves all of its setup to chatPage, called without options.
 */
import { initReady } from '@/core/page'
import { type ChatGiven, chatPage } from './blocks/chat'

declare global {
  interface Pages {
    'message/msg_chat_f': { given: ChatGiven }
  }
}

export default initReady('message/msg_chat_f', { plusReady: (page) => chatPage(page) })
