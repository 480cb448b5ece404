/*
 * Records sound in a drawer and gives back a list with one file or none. The cross and the stop
 * button merely close the drawer; the recording is ended after the `await`, in one place for both.
 * `start` shares `recording` and `isShown` with that ending.
 */
import { ref, shallowRef } from 'vue'
import '@/layouts/buttons.css'
import './recorder.css'
import { CC, getPersonKey } from '@/core/context'
import { AudioStart, AudioStop, type Recording } from '@/shell/device/recorder'
import type { Page, PageName } from '@/shell/pages'
import { IconX } from '@/widgets/icons'

/** Slides a recorder up. However it is put away, a running recording ends then, with the question whether to keep it. */
export async function recordAudio(page: Page<PageName>): Promise<readonly File[]> {
  const recording = shallowRef<Recording>()
  const isStarting = ref(false)
  const seconds = ref(0)
  // Noted before the drawer opens, to tell at the end whether someone else has logged in
  // meanwhile.
  const speaker = getPersonKey()
  let isShown = true

  async function start() {
    isStarting.value = true
    const started = await AudioStart()
    isStarting.value = false
    if (isShown) recording.value = started
    else await started?.stop() // put away while the phone still asked for its permission
  }
  // Copies the running time into a ref five times a second, which makes the drawer redraw; it
  // reads 0 until a recording exists.
  const clock = setInterval(() => {
    seconds.value = recording.value?.seconds ?? 0
  }, 200)

  await page.drawer(
    (close) => (
      <section class="rc-box">
        <header>
          <h1>录音</h1>
          <button type="button" aria-label="关闭" onClick={() => close()}>
            <IconX />
          </button>
        </header>
        <p>
          时长：<b>{seconds.value}秒</b>
        </p>
        <nav class="bt-bar">
          <button
            type="button"
            class={{ go: !recording.value }}
            disabled={!!recording.value || isStarting.value}
            onClick={start}
          >
            开始录音
          </button>
          <button type="button" class={{ go: recording.value }} onClick={() => close()}>
            停止录音
          </button>
        </nav>
      </section>
    ),
    '录音',
  )
  // Set before anything else is awaited, so that a `start` still waiting for the phone finds it
  // and stops its own recording.
  isShown = false
  clearInterval(clock)
  if (!recording.value) return []
  // After a logout or a change of user the recording is still stopped, but `void` turns its result
  // into `undefined`, and the caller gets an empty list.
  const hasLeft = !CC.IsLogin || speaker !== getPersonKey()
  const kept = hasLeft ? void (await recording.value.stop()) : await AudioStop(recording.value)
  return kept ? [kept] : []
}
