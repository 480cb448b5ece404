import { onScopeDispose, ref } from 'vue'
import { Format } from '@/rules/dates'
import { type CropHandle, PictureCrop } from '@/shell/device/PictureCrop'
import type { Page, PageName } from '@/shell/pages'
import { IconRotateClockwise } from '@/widgets/icons'

interface Clip {
  /** The box in pixels, and its share of the screen's width; a square unless said. */
  box?: { width: number; height: number; share: number }
  fnSave: (clipped: File) => Promise<void>
}

/** Nothing when the browser can't read it. */
export const readPicture = ({ picture }: { picture: File }) => createImageBitmap(picture).catch(() => undefined)

/** A picture to move below a box; 使用 hands on what lies in it. */
export function clip(page: Pick<Page<PageName>, 'head'>, picture: ImageBitmap | undefined, { box, fnSave }: Clip) {
  if (!picture) return () => <p class="wn-none">无法打开该图片，请重新选择</p>
  onScopeDispose(() => picture.close())

  const crop = ref<CropHandle>()
  let isSending = false
  async function use() {
    if (isSending) return
    isSending = true
    try {
      await fnSave(new File([await crop.value!.crop(box?.width)], `${Format(new Date(), 'yyyyMMdd_hhmmss_S')}.jpg`))
    } finally {
      isSending = false
    }
  }
  page.head({
    tools: [
      { icon: IconRotateClockwise, label: '旋转', run: () => crop.value!.turn() },
      { label: '使用', run: use },
    ],
  })
  return () => <PictureCrop ref={crop} picture={picture} ratio={box && box.width / box.height} share={box?.share} />
}
