import { onMounted, ref, type ShallowRef } from 'vue'
import type { Place } from './windows'

const FAR_ENOUGH = 56

/** Pulling a frame down from its top refreshes it: the page follows the finger, the header says what will happen. */
export function watchPull(box: ShallowRef<HTMLElement | undefined>, place: Place) {
  const distance = ref(0)
  const isRunning = ref(false)
  const last = ref(new Date())
  let from: { x: number; y: number } | undefined

  function start({ touches: [finger] }: TouchEvent) {
    const isFree = place.pull.value && !isRunning.value && box.value!.scrollTop <= 0
    from = isFree && finger ? { x: finger.clientX, y: finger.clientY } : undefined
  }
  function move(event: TouchEvent) {
    const finger = event.touches[0]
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
    if (distance.value < FAR_ENOUGH) {
      distance.value = 0
      return
    }
    distance.value = FAR_ENOUGH
    isRunning.value = true
    await place.pull.value!.run()
    isRunning.value = false
    last.value = new Date()
    distance.value = 0
  }
  onMounted(() => {
    box.value!.addEventListener('touchstart', start, { passive: true })
    box.value!.addEventListener('touchmove', move, { passive: false })
    box.value!.addEventListener('touchend', end)
    box.value!.addEventListener('touchcancel', end)
  })

  return {
    style: () => (distance.value ? { transform: `translateY(${distance.value}px)` } : undefined),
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
