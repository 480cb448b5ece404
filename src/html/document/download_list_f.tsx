/*
 * Lists the files the phone reports as downloaded, or a line saying there are none, and opens a
 * tapped one through openDownload.
 */
import { initReady } from '@/core/page'
import { toMinute } from '@/rules/dates'
import { openDownload } from '@/services/downloads'
import { listDownloads } from '@/shell/device/downloads'
import { FileLine } from '@/widgets/fileRow'

declare global {
  interface Pages {
    'document/download_list_f': object
  }
}

/** What was downloaded to this phone, to be opened again without a network. */
export default initReady('document/download_list_f', {
  plusReady() {
    // Asked once when the page starts; the function below draws from this same array each time.
    const files = listDownloads()
    return () =>
      files.length ? (
        files.map((file) => (
          <FileLine key={file.path} wide name={file.name} fact={toMinute(file.at)} onOpen={() => openDownload(file)} />
        ))
      ) : (
        <p class="wn-none">暂无下载</p>
      )
  },
})
