import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { UploadPicture } from '@/services/uploads'
import { clip, readPicture } from './blocks/clip'

declare global {
  interface Pages {
    /** Answers once the firm has the new photo. */
    'mine/image_clip_f': { given: { picture: File }; answer: true }
  }
}

/** Cuts a square out of a picture: the photo of the person who is signed in. */
export default initReady('mine/image_clip_f', {
  before: readPicture,
  plusReady: (page, picture) =>
    clip(page, picture, {
      async fnSave(photo) {
        if (await UploadPicture(photo, { relID: CC.UserID, relTable: `${CC.UserID}` })) page.answer(true)
      },
    }),
})
