import { shallowRef } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { WindowFrame } from '@/layouts/window'
import { IconEdit } from '@/widgets/icons'

declare global {
  interface Pages {
    index: { offers: { UpdateRootWindowInfo(): void } }
  }
}

/** The root window: the firm, the mailbox, and the way to everything else. It lives as long as the app. */
export default initReady('index', {
  staysOpen: true,
  plusReady(page) {
    const firm = shallowRef(CC.CorpName)
    const home = page.frame('message/msg_menu_f')
    const compose = {
      icon: IconEdit,
      label: '写信',
      run: () => page.OpenWindowPage('message/msg_add_w', { recID: 0, messageID: 0, state: 0 }),
    }
    return {
      draw: () => (
        <WindowFrame page={page} title={firm.value} tools={[compose]} footer="消息">
          {home()}
        </WindowFrame>
      ),
      UpdateRootWindowInfo() {
        firm.value = CC.CorpName
      },
    }
  },
})
