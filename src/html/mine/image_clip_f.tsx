import { onScopeDispose, ref } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { Format } from '@/rules/dates'
import { UploadPicture } from '@/services/uploads'
import { type CropHandle, PictureCrop } from '@/shell/device/PictureCrop'
import { IconRotateClockwise } from '@/widgets/icons'

declare global {
  interface Pages {
    /** Answers once the firm has the new photo. */
    'mine/image_clip_f': { given: { picture: File }; answer: true }
  }
}

/** Cuts a square out of a picture: the photo of the person who is signed in. */
export default initReady('mine/image_clip_f', {
  before: ({ picture }) => createImageBitmap(picture).catch(() => undefined),
  plusReady(page, picture) {
    if (!picture) return () => <p class="wn-none">无法打开该图片，请重新选择</p>
    onScopeDispose(() => picture.close())

    const clip = ref<CropHandle>()
    let isSending = false
    async function fnSave() {
      if (isSending) return
      isSending = true
      const photo = new File([await clip.value!.crop()], `${Format(new Date(), 'yyyyMMdd_hhmmss_S')}.jpg`)
      const isStored = await UploadPicture(photo, { relID: CC.UserID, relTable: `${CC.UserID}` })
      isSending = false
      if (isStored) page.answer(true)
    }
    page.head({
      tools: [
        { icon: IconRotateClockwise, label: '旋转', run: () => clip.value!.turn() },
        { label: '使用', run: fnSave },
      ],
    })
    return () => <PictureCrop ref={clip} picture={picture} />
  },
})
