import { defineComponent, onMounted, onUnmounted, shallowRef } from 'vue'
import './PictureCrop.css'

/** What a page can do with the picture under its frame. */
export interface CropHandle {
  /** By a quarter. */
  turn(): void
  /** What lies in the frame, so many pixels wide. */
  crop(width?: number): Promise<Blob>
}

/** A picture under a fixed frame: one finger moves it, two zoom it, and the frame is always filled. */
export const PictureCrop = defineComponent({
  props: {
    picture: { type: Object as () => ImageBitmap, required: true },
    /** The frame's width by its height, and its share of the whole width. */
    ratio: { type: Number, default: 1 },
    share: { type: Number, default: 0.8 },
  },
  setup({ picture, ratio, share }, { expose }) {
    const stage = shallowRef<HTMLCanvasElement>()
    const fingers = new Map<number, PointerEvent>()
    let quarters = 0
    let [zoom, x, y] = [0, 0, 0] // lengths are measured in frame widths

    function draw(canvas: HTMLCanvasElement | OffscreenCanvas, frame: number) {
      const [width, height] = quarters % 2 ? [picture.height, picture.width] : [picture.width, picture.height]
      const least = Math.max(1 / width, 1 / ratio / height)
      zoom = Math.min(Math.max(zoom, least), least * 8)
      const within = (place: number, room: number) => Math.min(Math.max(place, -room / 2), room / 2)
      x = within(x, width * zoom - 1)
      y = within(y, height * zoom - 1 / ratio)
      const pen = canvas.getContext('2d') as CanvasRenderingContext2D
      pen.resetTransform() // iPhones have `reset` only since iOS 17.2
      pen.clearRect(0, 0, canvas.width, canvas.height)
      pen.imageSmoothingQuality = 'high'
      pen.setTransform(frame, 0, 0, frame, canvas.width / 2 + x * frame, canvas.height / 2 + y * frame)
      pen.rotate((quarters * Math.PI) / 2)
      pen.scale(zoom, zoom)
      pen.drawImage(picture, -picture.width / 2, -picture.height / 2)
    }
    const show = () => stage.value && draw(stage.value, stage.value.width * share)

    const spread = ([a, b] = [...fingers.values()]) =>
      a && b ? Math.hypot(a.clientX - b.clientX, a.clientY - b.clientY) : 0
    function grow(by: number) {
      ;[zoom, x, y] = [zoom * by, x * by, y * by]
      show()
    }
    function move(event: PointerEvent) {
      const before = fingers.get(event.pointerId)
      if (!before) return
      const apart = spread()
      fingers.set(event.pointerId, event)
      const step = stage.value!.clientWidth * share * fingers.size
      x += (event.clientX - before.clientX) / step
      y += (event.clientY - before.clientY) / step
      grow(apart ? spread() / apart : 1)
    }
    function press(event: PointerEvent) {
      stage.value!.setPointerCapture(event.pointerId)
      fingers.set(event.pointerId, event)
    }
    const lift = (event: PointerEvent) => fingers.delete(event.pointerId)

    /** The picture follows its box when the phone is turned. */
    function fit() {
      const canvas = stage.value!
      const { clientWidth, clientHeight } = canvas.parentElement!
      canvas.height = (canvas.width * clientHeight) / clientWidth
      show()
    }
    const turned = new ResizeObserver(fit)
    onMounted(() => turned.observe(stage.value!.parentElement!))
    onUnmounted(() => turned.disconnect())
    expose({
      turn() {
        quarters++
        ;[x, y] = [-y, x]
        show()
      },
      crop(width = 600) {
        const canvas = new OffscreenCanvas(width, Math.round(width / ratio))
        draw(canvas, width)
        return canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 })
      },
    })
    return () => (
      <div class="crop">
        <div class="crop-stage">
          <canvas
            ref={stage}
            width={1000}
            onPointerdown={press}
            onPointermove={move}
            onPointerup={lift}
            onPointercancel={lift}
            onWheel={(event) => grow(event.deltaY < 0 ? 1.1 : 1 / 1.1)}
          />
          <div class="crop-frame" style={{ width: `${share * 100}%`, aspectRatio: ratio }} />
        </div>
      </div>
    )
  },
})
