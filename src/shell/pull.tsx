import { onMounted, ref, type ShallowRef } from 'vue'
import { attempt } from './mistakes'
import type { Place } from './windows'

const FAR_ENOUGH = 56
/** A mouse that pulls neither marks the text below it nor clicks it. */
const HELD = { userSelect: 'none', pointerEvents: 'none' } as const

/** Pulling a frame down from its top refreshes it: the page follows the finger, the header says what will happen. */
export function watchPull(box: ShallowRef<HTMLElement | undefined>, place: Place) {
  const distance = ref(0)
  const isRunning = ref(false)
  const last = ref(new Date())
  let from: { x: number; y: number } | undefined

  function start(event: TouchEvent | MouseEvent) {
    const finger = findFinger(event)
    const isFree = place.pull.value && !isRunning.value && box.value!.scrollTop <= 0
    from = isFree && finger ? { x: finger.clientX, y: finger.clientY } : undefined
  }
  function move(event: TouchEvent | MouseEvent) {
    const finger = findFinger(event)
    if (!from || !finger) return
    const [across, down] = [finger.clientX - from.x, finger.clientY - from.y]
    if (!distance.value && (down < 6 || Math.abs(across) > down)) {
      if (down < -6 || Math.abs(across) > 6) from = undefined // it scrolls, or swipes a row
      return
    }
    event.preventDefault()
    distance.value = Math.max(0, down * 0.45)
  }
  async function end() {
    from = undefined
    if (isRunning.value) return
    if (distance.value < FAR_ENOUGH) {
      distance.value = 0
      return
    }
    distance.value = FAR_ENOUGH
    isRunning.value = true
    await attempt(place.pull.value!.run)
    isRunning.value = false
    last.value = new Date()
    distance.value = 0
  }
  onMounted(() => {
    const frame = box.value!
    for (const name of ['touchstart', 'mousedown'] as const) frame.addEventListener(name, start, { passive: true })
    for (const name of ['touchmove', 'mousemove'] as const) frame.addEventListener(name, move, { passive: false })
    for (const name of ['touchend', 'touchcancel', 'mouseup', 'mouseleave']) frame.addEventListener(name, end)
  })

  return {
    style: () => (distance.value ? { ...HELD, transform: `translateY(${distance.value}px)` } : undefined),
    draw() {
      const texts = place.pull.value?.texts
      if (!texts || !distance.value) return
      return (
        <div class="sh-pull" role="status">
          {isRunning.value ? texts.running : distance.value < FAR_ENOUGH ? texts.pull : texts.release}
          {texts.time && <small>最后更新：{last.value.toLocaleTimeString('zh-CN', { hour12: false })}</small>}
        </div>
      )
    },
  }
}

/** At a desk the mouse stands for the finger, while its button is down. */
const findFinger = (event: TouchEvent | MouseEvent) =>
  'touches' in event ? event.touches[0] : event.buttons === 1 ? event : undefined
