/*
 * Shows a group's picture as a button that takes another one, converts it, uploads it and reports
 * the stored file to the parent. Two refs carry the state: the address of what was uploaded here,
 * which wins over the photo in the props, and whether an upload is running, which disables the
 * button and makes the completeness check answer false.
 */
import { defineComponent, ref } from 'vue'
import { isCode } from '@/rules/values'
import './groupPicture.css'
import { mustBeComplete } from '@/core/completeness'
import { GetStoredFileUrl } from '@/core/transport'
import type { UploadedFile } from '@/records/AttachFilesService'
import { GetOssObjectUri } from '@/services/downloads'
import { UploadFile } from '@/services/uploads'
import { FromCamera } from '@/shell/device/camera'
import { toPhoto } from '@/shell/device/photo'
import { KivAlert, KivTips } from '@/shell/dialogs'
import { beginWork, isLeft } from '@/shell/work'
import { IconUsers } from '@/widgets/icons'

interface PictureProps {
  /** The path of the picture that the group has already. */
  photo: string
  onStored: (file: UploadedFile) => void
}

/** The picture of a chat group; a tap chooses another. The group isn't saved before it has been sent. */
export const GroupPicture = defineComponent(
  (props: PictureProps) => {
    const address = ref('')
    const isSending = ref(false)
    mustBeComplete(async () => {
      if (isSending.value) KivTips('图片正在上传，请稍候')
      return !isSending.value
    })

    async function choose() {
      const [taken] = await FromCamera()
      if (!taken) return
      const work = beginWork()
      isSending.value = true
      try {
        const picture = await toPhoto(taken)
        // Getting the very same object back counts as a failed conversion. This return still
        // passes through the finally below, so the button can be used again.
        if (picture === taken) return KivTips('无法打开该图片，请重新选择')
        const stored = await UploadFile(picture, { relTable: 'MessageGroup' })
        if (!stored) {
          if (!isLeft(work)) KivAlert('上传失败') // a tip would take the place of the server's reason
          return
        }
        // The parent hears of the file only once its address is known; if that call throws,
        // neither the shown picture nor the parent's value changes.
        address.value = await addressOfUpload(stored)
        props.onStored(stored)
      } finally {
        isSending.value = false
      }
    }
    return () => {
      const shown = address.value || (props.photo && GetStoredFileUrl(props.photo))
      return (
        <button type="button" class="gp-picture" aria-label="选择群头像" disabled={isSending.value} onClick={choose}>
          {shown ? <img src={shown} alt="" /> : <IconUsers />}
        </button>
      )
    }
  },
  { props: ['photo', 'onStored'] },
)

const addressOfUpload = async ({ FileUrl = '', FileFlag }: UploadedFile) =>
  isCode(FileFlag, 2) ? GetOssObjectUri(FileUrl) : GetStoredFileUrl(FileUrl)
