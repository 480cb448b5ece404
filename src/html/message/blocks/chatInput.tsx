import { defineComponent, ref } from 'vue'
import './chatInput.css'
import type { Draft } from '@/services/chat/conversations'
import { CapturePhoto, FromCamera } from '@/shell/device/camera'
import { AudioStart, type Recording } from '@/shell/device/recorder'
import { KivTips } from '@/shell/dialogs'
import { IconCamera, IconMicrophone, IconPhoto } from '@/widgets/icons'
import { MentionInput } from '@/widgets/mentionInput'
import type { Picked } from '@/widgets/picked'

interface InputProps {
  /** Says whether it stands in the chat now; if not, the text stays here. */
  onSend: (draft: Draft) => Promise<boolean>
  /** In a group, who is mentioned after an at sign. */
  whom?: () => Promise<Picked | undefined>
}

/** The line below a chat: a text, pictures, or a recording for as long as its button is held. */
export const ChatInput = defineComponent(
  ({ onSend, whom }: InputProps) => {
    const text = ref('')
    const mentioned = ref('')
    const isSending = ref(false)
    const isHeld = ref(false)

    async function send() {
      if (!text.value || isSending.value) return
      isSending.value = true
      if (await onSend({ text: text.value, alertids: mentioned.value })) {
        text.value = ''
        mentioned.value = ''
      }
      isSending.value = false
    }
    async function sendPictures(pictures: Promise<File[]>) {
      for (const picture of await pictures) await onSend({ picture })
    }

    let recording: Promise<Recording | undefined> | undefined
    function record() {
      isHeld.value = true
      recording = AudioStart()
    }
    async function stop(isKept: boolean) {
      if (!isHeld.value) return
      isHeld.value = false
      const made = await recording
      if (!made) return
      const { seconds } = made
      const file = await made.stop()
      if (!isKept) return
      if (seconds < 1) KivTips('录音时间太短')
      else await onSend({ voice: { file, seconds } })
    }

    return () => (
      <footer class="ci-bar">
        <button
          type="button"
          class={{ held: isHeld.value }}
          aria-label={isHeld.value ? '松开 结束' : '按住 说话'}
          onPointerdown={record}
          onPointerup={() => stop(true)}
          onPointerleave={() => stop(false)}
          onPointercancel={() => stop(false)}
          onContextmenu={(event) => event.preventDefault()}
        >
          <IconMicrophone />
        </button>
        <form
          onSubmit={(event) => {
            event.preventDefault()
            send()
          }}
        >
          <MentionInput
            value={text.value}
            label="消息"
            whom={whom}
            onChange={(typed) => {
              text.value = typed
            }}
            onMention={(ids) => (mentioned.value = ids)}
          />
        </form>
        {text.value ? (
          <button type="button" class="go" disabled={isSending.value} onClick={send}>
            发送
          </button>
        ) : (
          <>
            <button type="button" aria-label="图片" onClick={() => sendPictures(FromCamera({ many: true }))}>
              <IconPhoto />
            </button>
            <button type="button" aria-label="拍照" onClick={() => sendPictures(CapturePhoto())}>
              <IconCamera />
            </button>
          </>
        )}
      </footer>
    )
  },
  { props: ['onSend', 'whom'] },
)
