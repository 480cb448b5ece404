import { initReady } from '@/core/page'
import { RecognitionBcard } from '@/services/cards'
import { KivAlert } from '@/shell/dialogs'
import { clip, readPicture } from './blocks/clip'

declare global {
  interface Pages {
    'mine/bcard_clip_f': { given: { picture: File } }
  }
}

/** Cuts a business card out of a picture, and tells what stands on it. */
export default initReady('mine/bcard_clip_f', {
  before: readPicture,
  plusReady: (page, picture) =>
    clip(page, picture, {
      box: { width: 1024, height: 626, share: 0.9 },
      async fnSave(card) {
        const fields = await RecognitionBcard(card)
        if (fields) await KivAlert(JSON.stringify(fields))
      },
    }),
})
