/*
 * Asks for recipients first, then opens a drawer that shows them with the picture or title, and
 * submits from its send button. The drawer closes itself only after a successful answer; a failure
 * leaves it open for another try.
 */
import { ref } from 'vue'
import '@/layouts/buttons.css'
import './forward.css'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { toText } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import type { Page, PageName } from '@/shell/pages'
import { PersonSeal } from '@/widgets/person'
import { splitPicked } from '@/widgets/picked'

interface Forwarded {
  title: string
  /** The address of a picture, which is shown in place of the title. */
  picture?: string
  /** 0 when a file goes alone. */
  messageId: number
  fileId?: number
}

/** Sends a file or a chat message on, to people or a chat group. */
export async function forward(page: Page<PageName>, { title, picture, ...sent }: Forwarded) {
  const to = await page.choose('public/contact_sel_w', { selType: 0 })
  // Leaving the choice without anybody ends it here, before a drawer opens.
  if (!to?.val) return
  const isSending = ref(false)
  const note = ref<HTMLInputElement>()
  // A missing type counts as 0, which means people. For a chat group the type is another number,
  // and its id travels in psnIds all the same.
  const recipients = { psnIds: to.val, type: to.type ?? 0 } as const

  async function send(close: () => void) {
    // Disables the send button until the answer is there, so a second tap can't send twice.
    isSending.value = true
    const url = GetActionUrl('TransmitMessage', 'MessageService')
    // `sent` is what remains without title and picture: messageId and, if given, fileId.
    const data = { ...sent, ...recipients, leave: toText(note.value?.value) }
    const failure = { failInfo: '转发失败。', errorInfo: '转发失败。' }
    const answer = await mySubmit({ url, data, isSave: true, isEmptyYes: true, showLoading: false, ...failure })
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
        <p class="fw-what">{picture ? <img src={picture} alt={title} /> : title}</p>
        <input ref={note} placeholder="给朋友留言" hidden />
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
