import { defineComponent, onMounted, ref, shallowReactive, shallowRef } from 'vue'
import './dialogs.css'
import { addLayer, isSettling, type Layer, removeLayer } from './back'
import { isApi } from './mode'

/** An alert with one button. Answers once it is closed; without the phone around it nothing is shown. */
export async function KivAlert(message: string, title = '提示消息'): Promise<void> {
  if (isApi) await show({ title, message, buttons: ['确定'] })
}

interface Asking {
  title?: string
  /** The word for a yes. */
  yes?: string
  /** The yes deletes something: it is red. */
  ends?: boolean
}

/** A question. Any other way of closing it than its yes is a no. */
export async function KivConfirm(
  message: string,
  { title = '确认消息', yes = '确定', ends }: Asking = {},
): Promise<boolean> {
  if (!isApi) return confirm(message)
  return (await show({ title, message, buttons: ['取消', yes], ends })) !== undefined
}

/** A question whose no is an answer, too; put away without either, it answers nothing. */
export async function KivChoose(message: string): Promise<boolean | undefined> {
  if (!isApi) return confirm(message)
  const answer = await show({ title: '确认消息', message, buttons: ['取消', '确定'], no: 'no' })
  return answer === undefined ? undefined : answer !== 'no'
}

/** One line of text, or nothing when it is cancelled. */
export async function KivPrompt(title: string, text = ''): Promise<string | undefined> {
  if (!isApi) return prompt(title, text) ?? undefined
  return show({ title, text, buttons: ['取消', '确定'] })
}

/** A word in passing: what follows doesn't wait for it. */
export function KivTips(message: string, place: Place = 'bottom', duration = 2000) {
  const toast = { message, place }
  toasts.splice(0, toasts.length, toast)
  setTimeout(() => {
    if (toasts[0] === toast) toasts.pop()
  }, duration)
}

type Place = 'top' | 'middle' | 'bottom'
interface Dialog {
  title: string
  message?: string
  text?: string
  buttons: readonly string[]
  /** What its first button answers; nothing unless said. */
  no?: string
  ends?: boolean
}
interface Shown extends Dialog {
  close(text?: string): void
}

const dialogs = shallowReactive<Shown[]>([])
/** What lies below an open question can't be reached. */
export const isAsking = () => dialogs.length > 0
const toasts = shallowReactive<{ message: string; place: Place }[]>([])

/** Answers with the typed text (empty where there is no field) after "确定", with nothing after any other end. */
function show(dialog: Dialog): Promise<string | undefined> {
  return new Promise((answer) => {
    const layer: Layer = {
      close() {
        if (isSettling.value) return false // the second of two quick presses: nobody can have read it yet
        shown.close()
        return true
      },
      end: () => shown.close(),
      isAbove: true,
    }
    const shown: Shown = {
      ...dialog,
      close(text) {
        const place = dialogs.indexOf(shown)
        if (place < 0) return
        dialogs.splice(place, 1)
        removeLayer(layer)
        answer(text)
      },
    }
    dialogs.push(shown)
    addLayer(layer)
  })
}

export const Dialogs = () => (
  <>
    {dialogs.map((dialog) => (
      <DialogBox key={dialog.message ?? dialog.title} dialog={dialog} />
    ))}
    {toasts.map(({ message, place }) => (
      <div class={['sh-toast', place]} role="status">
        {message}
      </div>
    ))}
  </>
)

const DialogBox = defineComponent({
  props: { dialog: { type: Object as () => Shown, required: true } },
  setup({ dialog }) {
    const text = ref(dialog.text ?? '')
    const box = shallowRef<HTMLElement>()
    onMounted(() => box.value!.querySelector<HTMLElement>('input, .yes')!.focus())
    return () => (
      <div class="sh-veil">
        <form
          ref={box}
          class="sh-ask"
          role="alertdialog"
          aria-label={dialog.title}
          onSubmit={(event) => {
            event.preventDefault()
            dialog.close(text.value)
          }}
        >
          <h1>{dialog.title}</h1>
          {dialog.text === undefined ? (
            <p>{dialog.message}</p>
          ) : (
            <input
              aria-label={dialog.title}
              value={text.value}
              onInput={(event) => (text.value = (event.target as HTMLInputElement).value)}
            />
          )}
          <nav>
            {dialog.buttons.length > 1 && (
              <button type="button" onClick={() => dialog.close(dialog.no)}>
                {dialog.buttons[0]}
              </button>
            )}
            <button type="submit" class={['yes', { ends: dialog.ends }]}>
              {dialog.buttons.at(-1)}
            </button>
          </nav>
        </form>
      </div>
    )
  },
})
