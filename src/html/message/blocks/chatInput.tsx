/*
 * Takes what a person wants to say and hands it to onSend as a draft: a text with the ids of those
 * mentioned, a picture, or a voice recording with its seconds. Text goes out by the button or the
 * enter key, and pictures from the album or camera pass through the same check. A recording lasts
 * from pointer down to pointer up; leaving the button, a cancelled pointer or the removal of the
 * component throws it away.
 */
import { defineComponent, onBeforeUnmount, ref } from 'vue'
import './chatInput.css'
import type { Draft } from '@/services/chat/sending'
import { CapturePhoto, FromCamera } from '@/shell/device/camera'
import { toPhoto } from '@/shell/device/photo'
import { AudioStart, type Recording } from '@/shell/device/recorder'
import { KivTips } from '@/shell/dialogs'
import { IconCamera, IconMicrophone, IconPhoto } from '@/widgets/icons'
import { MentionInput } from '@/widgets/mentionInput'
import type { Picked } from '@/widgets/picked'

interface InputProps {
  /** Ends when it stands in the chat. */
  onSend: (draft: Draft) => Promise<void>
  /** In a group, who is mentioned after an at sign. */
  whom?: () => Promise<Picked | undefined>
}

/** The line below a chat: a text, pictures, or a recording for as long as its button is held. */
export const ChatInput = defineComponent(
  ({ onSend, whom }: InputProps) => {
    const text = ref('')
    // A plain variable will do, since nothing drawn depends on it.
    let alertids = ''
    const isHeld = ref(false)

    // Doesn't wait for the sending, so the line is empty at once for the next text.
    function send() {
      if (!text.value) return
      onSend({ text: text.value, alertids })
      text.value = ''
    }
    /** One that can't be drawn here would stand broken in the chat, for the others too. */
    async function sendPicture(taken: File) {
      const picture = await toPhoto(taken)
      // Getting the very same file back from toPhoto is taken as the sign that it couldn't be
      // opened.
      if (picture === taken) KivTips('无法打开该图片，请重新选择')
      else await onSend({ picture })
    }
    async function sendPictures() {
      const pictures = await FromCamera({ many: true })
      if (pictures.length > MOST) KivTips(`一次最多发送${MOST}张图片`)
      // Sent one after another, which keeps the chosen order. Of 12 pictures the first 9 go out,
      // after a hint about the limit.
      for (const picture of pictures.slice(0, MOST)) await sendPicture(picture)
    }
    async function sendPhoto() {
      const [picture] = await CapturePhoto()
      if (picture) await sendPicture(picture)
      else KivTips('没有选择，或者选择出错')
    }

    let recording: Promise<Recording | undefined> | undefined
    function record(event: PointerEvent) {
      if (event.target instanceof Element) event.target.releasePointerCapture(event.pointerId) // or a finger would never leave it
      isHeld.value = true
      // The promise is kept rather than awaited, so that a release before the recorder has started
      // can still wait for it and stop it.
      recording = AudioStart()
    }
    onBeforeUnmount(() => stop(false))
    // Ends a recording once, however many pointer events follow: a release may be followed by a
    // leave, and the second call finds isHeld false. The recorder is stopped before isKept is
    // looked at, so a discarded recording ends too. One of 0.8 seconds brings a hint, one of 1
    // second is sent.
    async function stop(isKept: boolean) {
      if (!isHeld.value) return
      isHeld.value = false
      const made = await recording
      if (!made) return
      const { seconds } = made
      const file = await made.stop()
      if (!isKept) return
      if (seconds < 1) KivTips('录音时间太短')
      else await onSend({ voice: file, seconds })
    }

    return () => (
      <footer class="ci-bar">
        {isHeld.value && (
          <p class="ci-recording" role="status">
            <IconMicrophone />
            松开 结束
          </p>
        )}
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
        <MentionInput
          value={text.value}
          label="消息"
          whom={whom}
          onEnter={send}
          onChange={(typed) => {
            text.value = typed
          }}
          onMention={(ids) => (alertids = ids)}
        />
        {text.value ? (
          <button type="button" class="go" onMousedown={keepKeyboard} onClick={send}>
            发送
          </button>
        ) : (
          <>
            <button type="button" aria-label="图片" onClick={sendPictures}>
              <IconPhoto />
            </button>
            <button type="button" aria-label="拍照" onClick={sendPhoto}>
              <IconCamera />
            </button>
          </>
        )}
      </footer>
    )
  },
  { props: ['onSend', 'whom'] },
)

/**
 * Standing below the component does no harm, as it is read when a handler runs, after the module
 * has loaded.
 */
const MOST = 9
/**
 * Pressing the send button would otherwise take the focus from the input, and a phone would close
 * its keyboard.
 */
const keepKeyboard = (event: Event) => event.preventDefault()

/** Stands where nothing can be sent or received. */
export const NoCloud = () => <p class="ci-none">这台设备没有即时通信服务，只能查看聊天记录</p>
