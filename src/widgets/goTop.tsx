/*
 * Draws a button while a marker element is out of view; a click scrolls that marker back in. The
 * observer sets `isFar`, which alone decides whether the button is drawn.
 */
import { defineComponent, onBeforeUnmount, onMounted, ref } from 'vue'
import './goTop.css'
import { IconArrowUp } from './icons'

/** Leads back to the top of a page that is scrolled down by more than 300 pixels. */
export const GoTop = defineComponent({
  setup() {
    const top = ref<HTMLElement>()
    const isFar = ref(false)
    const watcher = new IntersectionObserver((seen) => {
      // Several changes may arrive in one call; the last is the newest.
      isFar.value = !seen.at(-1)!.isIntersecting
    })
    onMounted(() => watcher.observe(top.value!))
    onBeforeUnmount(() => watcher.disconnect())
    return () => (
      <>
        <i ref={top} class="gt-far" />
        {isFar.value && (
          <button
            type="button"
            class="gt-top"
            aria-label="回到顶部"
            onClick={() => top.value!.scrollIntoView({ behavior: 'smooth' })}
          >
            <IconArrowUp />
          </button>
        )}
      </>
    )
  },
})
