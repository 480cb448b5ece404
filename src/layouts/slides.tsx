/*
 * Draws pictures in a row that scrolls sideways, with a dot for each. The scroll position decides
 * which one is current: a click only starts a smooth scroll, and the scroll handler then moves
 * `shown`, which marks the dot, and calls `reached`.
 */
import { defineComponent, shallowRef, type VNodeChild } from 'vue'
import './slides.css'

interface Slide {
  /**
   * Also the key in both lists, so no two slides may share one.
   */
  title: string
  text: string
  /** Shapes on a square of 300. */
  draw: () => VNodeChild
}
interface SlidesProps {
  slides: readonly Slide[]
  /** Each time another slide has come to the middle. */
  reached: (place: number) => void
}

/** Pictures to swipe or click through, with a dot for each that leads to it. */
export const Slides = defineComponent(
  ({ slides, reached }: SlidesProps) => {
    const row = shallowRef<HTMLElement>()
    const shown = shallowRef(0)
    function scrolled() {
      // Rounding switches halfway: at a width of 300, a scrollLeft of 140 gives 0 and 160 gives 1.
      const place = Math.round(row.value!.scrollLeft / row.value!.clientWidth)
      if (place === shown.value) return
      shown.value = place
      reached(place)
    }
    // A place past the last slide is harmless, as the browser stops at the end.
    const show = (place: number) => row.value!.scrollTo({ left: place * row.value!.clientWidth, behavior: 'smooth' })
    return () => (
      <div class="sd-page">
        <div ref={row} class="sd-row" tabindex={0} onScroll={scrolled}>
          {slides.map(({ title, text, draw }, place) => (
            <section key={title} onClick={() => show(place + 1)}>
              <svg viewBox="0 0 300 300" aria-hidden="true">
                {draw()}
              </svg>
              <h1>{title}</h1>
              <p>{text}</p>
            </section>
          ))}
        </div>
        <nav>
          {slides.map(({ title }, place) => (
            <button
              key={title}
              type="button"
              aria-label={title}
              aria-current={place === shown.value}
              onClick={() => show(place)}
            />
          ))}
        </nav>
      </div>
    )
  },
  { props: ['slides', 'reached'] },
)
