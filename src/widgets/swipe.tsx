import { defineComponent, onBeforeUnmount, ref } from 'vue'
import './swipe.css'

export interface SwipeAction {
  label: string
  run: () => void
}

/**
 * A row that is pushed to the left to show what can be done with it; a long press or a right click does the same, and a
 * mouse finds a handle at its end. The next touch elsewhere puts it back.
 */
export const SwipeRow = defineComponent({
  props: { actions: { type: Array as () => readonly SwipeAction[], required: true } },
  setup(props, { slots }) {
    const row = ref<HTMLElement>()
    let isOpen = false
    let wasOpen = false // when the finger came down

    const isOnAction = ({ target }: Event) =>
      row.value!.contains(target as Element) && !!(target as Element).closest('.sw-acts')
    const close = () => row.value!.scrollTo({ left: 0, behavior: 'smooth' })
    function open(event: Event) {
      event.preventDefault()
      row.value!.scrollTo({ left: row.value!.scrollWidth, behavior: 'smooth' })
    }
    function turn(event: Event) {
      event.stopPropagation() // the row itself was not meant
      if (isOpen) close()
      else open(event)
    }
    /** The focus also leaves a row that is being removed, and then there is none to close. */
    const left = ({ relatedTarget }: FocusEvent) => row.value?.contains(relatedTarget as Node) === false && close()
    const touched = (event: Event) => isOnAction(event) || close()
    const stopWatching = () => document.removeEventListener('pointerdown', touched, true)
    function scrolled() {
      isOpen = row.value!.scrollLeft > 0
      if (isOpen) document.addEventListener('pointerdown', touched, true)
      else stopWatching()
    }
    onBeforeUnmount(stopWatching)

    return () => (
      <div ref={row} class="sw-row" onScroll={scrolled} onContextmenu={open} onPointerdown={() => (wasOpen = isOpen)}>
        <div onClick={(event) => wasOpen && event.stopPropagation()}>{slots.default?.()}</div>
        <div class="sw-acts" onClick={turn} onFocusin={open} onFocusout={left}>
          {props.actions.map(({ label, run }) => (
            <button
              key={label}
              type="button"
              class={{ ends: label === '删除' }}
              onClick={(event) => {
                event.stopPropagation()
                close()
                run()
              }}
            >
              {label}
            </button>
          ))}
        </div>
      </div>
    )
  },
})
