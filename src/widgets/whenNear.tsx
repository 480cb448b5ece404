import { defineComponent, onBeforeUnmount, onMounted, ref } from 'vue'

/** Draws its content only while it is near the screen. Its height is known beforehand, so nothing jumps. */
export const WhenNear = defineComponent({
  props: { height: { type: Number, required: true } },
  setup(props, { slots }) {
    const box = ref<HTMLElement>()
    const isNear = ref(false)
    let watcher: IntersectionObserver
    onMounted(() => {
      watcher = new IntersectionObserver(
        (seen) => {
          isNear.value = seen.at(-1)!.isIntersecting
        },
        { root: box.value!.closest('.sh-frame'), rootMargin: '800px 0px' },
      )
      watcher.observe(box.value!)
    })
    onBeforeUnmount(() => watcher.disconnect())
    return () => (
      <div ref={box} style={{ height: `${props.height}px` }}>
        {isNear.value && slots.default?.()}
      </div>
    )
  },
})
