import { ref } from 'vue'
import '@/layouts/buttons.css'
import './forward.css'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { KivTips } from '@/shell/dialogs'
import type { Page, PageName } from '@/shell/pages'
import { KivInput } from '@/widgets/input'
import { PersonSeal } from '@/widgets/person'
import { splitPicked } from '@/widgets/picked'

interface Forwarded {
  title: string
  /** 0 when a file goes alone. */
  messageId: number
  fileId: number
}

/** Sends a file or a chat message on, to people or a chat group, with a note. */
export async function forward(page: Page<PageName>, { title, ...sent }: Forwarded) {
  const to = await page.choose('public/contact_sel_w', { selType: 0 })
  if (!to?.val) return
  const leave = ref('')
  const isSending = ref(false)

  async function send(close: () => void) {
    isSending.value = true
    const url = GetActionUrl('TransmitMessage', 'MessageService')
    const data = { ...sent, psnIds: to!.val, type: to!.type ?? 0, leave: leave.value } as const
    const answer = await mySubmit({ url, data, showLoading: false, failInfo: '转发失败。', errorInfo: '转发失败。' })
    isSending.value = false
    if (!answer.ok) return
    KivTips('转发成功。')
    close()
  }
  await page.drawer(
    (close) => (
      <section class="fw-box">
        <h1>发送给：</h1>
        <p>
          {splitPicked(to).map(({ id, name }) => [
            <PersonSeal key={id} id={to.type ? 0 : id} name={name} photo={to.photo} />,
            name,
          ])}
        </p>
        <p>{title}</p>
        <KivInput
          value={leave.value}
          hint="给朋友留言"
          onChange={(text) => {
            leave.value = text
          }}
        />
        <nav class="bt-bar">
          <button type="button" onClick={() => close()}>
            取消
          </button>
          <button type="button" class="go" disabled={isSending.value} onClick={() => send(close)}>
            发送
          </button>
        </nav>
      </section>
    ),
    '发送给：',
  )
}
