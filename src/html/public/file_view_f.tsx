import { forward } from '@/blocks/chat/forward'
import { initReady } from '@/core/page'
import { DownloadFile2 } from '@/services/downloads'
import { share } from '@/shell/device/share'
import { OutsidePage } from '@/widgets/outsidePage'

declare global {
  interface Pages {
    'public/file_view_f': {
      /** The page that shows the file, as the server answered it; `msgId` names the chat message that carried it. */
      given: { url?: string; fileId?: number; fileName?: string; msgId?: number }
      offers: { download(): void; share(): void; sendOther(): void }
    }
  }
}

/** A file as the server shows it, on a page of its own. */
export default initReady('public/file_view_f', {
  plusReady(page) {
    const { url = '', fileId = 0, fileName = '', msgId = 0 } = page.given
    return {
      draw: () => <OutsidePage url={url} title={fileName} />,
      download: () => DownloadFile2({ FileID: fileId, FileName: fileName }),
      share: () => share({ title: fileName, text: fileName, url }),
      sendOther: () => void forward(page, { title: fileName, messageId: msgId, fileId }),
    }
  },
})
