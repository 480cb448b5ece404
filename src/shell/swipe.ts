interface Swipe {
  /** Whether a touch that begins this far from the left edge of the element may become a swipe. */
  from: (left: number) => boolean
  /** Let go far enough, or fast: answers whether it really goes. */
  gone: () => boolean
}

/** What lies on top follows the finger to the right; let go beyond a third of its width, or quickly, and it is gone. */
export function watchSwipe(element: HTMLElement, { from, gone }: Swipe) {
  let start: { x: number; y: number; at: number } | undefined
  let isMoving = false

  const stop = () => {
    start = undefined
    isMoving = false
  }
  const put = (across: number | undefined) => {
    element.style.transform = across === undefined ? '' : `translateX(${across}px)`
    element.classList.toggle('follows', across !== undefined)
  }

  element.addEventListener(
    'touchstart',
    ({ touches: [finger, second], timeStamp }) => {
      const isOurs = finger && !second && from(finger.clientX - element.getBoundingClientRect().left)
      start = isOurs ? { x: finger.clientX, y: finger.clientY, at: timeStamp } : undefined
    },
    { passive: true },
  )
  element.addEventListener(
    'touchmove',
    (event) => {
      const finger = event.touches[0]
      if (!start || !finger) return
      const across = finger.clientX - start.x
      if (!isMoving) {
        if (Math.abs(finger.clientY - start.y) > Math.max(8, across)) return stop()
        if (across < 8) return
        isMoving = true
      }
      event.preventDefault()
      put(Math.max(0, across))
    },
    { passive: false },
  )
  const end = (event: TouchEvent) => {
    if (isMoving && start) {
      const across = (event.changedTouches[0]?.clientX ?? start.x) - start.x
      const isFast = across > 40 && across / (event.timeStamp - start.at) > 0.5
      const isGone = event.type === 'touchend' && (across > element.clientWidth / 3 || isFast) && gone()
      if (isGone) element.classList.remove('follows')
      else put(undefined)
    }
    stop()
  }
  element.addEventListener('touchend', end)
  element.addEventListener('touchcancel', end)
}
