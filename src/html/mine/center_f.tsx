/*
 * Shows the signed-in person's photo, name, own data and business figures on one page. The record,
 * its drawing and edit come from profile; this page adds the change of the photo and ties a tap on
 * the name to the same edit.
 */
import { ref } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { CapturePhoto, FromCamera } from '@/shell/device/camera'
import { toPhoto } from '@/shell/device/photo'
import { OptionList } from '@/widgets/select'
import { figureLines } from './blocks/figures'
import { profile } from './blocks/profile'
import { ProfileHead } from './blocks/profileHead'

declare global {
  interface Pages {
    'mine/center_f': object
  }
}

const SOURCES = [
  ['camera', '拍照'],
  ['album', '相册'],
  ['none', '取消'],
] as const

/** Everything the firm knows of the person who is signed in. */
export default initReady('mine/center_f', {
  plusReady(page) {
    const { draw, person, edit } = profile(page, [{ title: '业务信息', lines: figureLines }])
    const photo = ref(0)

    async function changePhoto() {
      const source = await page.drawer<string>((take) => <OptionList value="" of={SOURCES} onTake={take} />, '更换头像')
      // A source other than camera or album gives an empty list, so after 'none' picture is
      // undefined and the next line ends the change.
      const [picture] = source === 'camera' ? await CapturePhoto() : source === 'album' ? await FromCamera() : []
      // The clip window answers true once the upload has succeeded, so the counter and the event
      // below follow only a photo that was stored.
      if (!picture || !(await page.choose('mine/image_clip_w', { picture: await toPhoto(picture) }))) return
      photo.value++
      page.SendEvent('photoChanged')
    }
    return () => (
      <>
        <ProfileHead
          name={person.value?.PersonName ?? CC.UserName}
          position={person.value?.PersonPositionName}
          photo={photo.value}
          onPhoto={changePhoto}
          onName={() => edit('PersonName')}
        />
        {draw()}
      </>
    )
  },
})
