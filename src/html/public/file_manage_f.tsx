/*
 * Manages the attachments of the field that opened the window. The list, the uploads and the
 * deletions live in the `Attachments` object the field passed in, so they outlast this page. The
 * page itself holds the document types on offer and those chosen but not yet saved. New files go
 * from a tool to `all.add`, and 确定 saves the chosen types before the window closes.
 */
import { reactive, shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { Cells } from '@/layouts/grid'
import { okButtons } from '@/layouts/okButtons'
import type { AttachmentFile } from '@/records/AttachFilesService'
import { toText } from '@/rules/values'
import { type Attachments, isStored, type Upload } from '@/services/attachments'
import { CapturePhoto, FromCamera, LocalFile } from '@/shell/device/camera'
import { toPhoto } from '@/shell/device/photo'
import { Ghost } from '@/shell/page'
import { FilesFailed } from '@/widgets/fileList'
import { UploadRow } from '@/widgets/fileRow'
import { IconCamera, IconFiles, IconMicrophone, IconPhoto } from '@/widgets/icons'
import { type Option, OptionList, toOptions } from '@/widgets/select'
import { SwipeRow } from '@/widgets/swipe'
import { recordAudio } from './blocks/recorder'
import { StoredFile } from './blocks/storedFile'

declare global {
  interface Pages {
    'public/file_manage_f': {
      /** The files of the field that opens the window; with `viewModal` 1 they are only shown. */
      given: { files: Attachments; viewModal?: 0 | 1 }
    }
  }
}

/** Adds files to a record, and deletes them. The field knows of each at once; only their types wait for 确定. */
export default initReady('public/file_manage_f', {
  plusReady(page) {
    const { files: all, viewModal } = page.given
    // Compared with the number 1 exactly; without a `viewModal` the files can be edited.
    const isEditable = viewModal !== 1
    const types = shallowRef<readonly Option[]>([])
    // From a file's id to its chosen type. A second choice for the same file replaces the first,
    // and being reactive the map redraws the rows.
    const chosen = reactive(new Map<number, number>())

    // Runs without a loading sign. Until the types are there, rows get no `onChooseType` and can't
    // open an empty list.
    async function loadTypes() {
      const url = GetActionUrl('GetDocTypeList', 'AttachFilesService')
      types.value = toOptions(rowsOf(await mySubmit({ url, data: {}, showLoading: false })))
    }
    // Not awaited, so the types and the files load side by side and neither holds up the other.
    loadTypes()
    all.loadManaged()
    page.pullDown(all.loadManaged)

    // `take` gives the files and `prepare` is passed on with them; the two sources of photos share
    // `toPhoto`, the other tools have none.
    const tools = [
      { label: '录音', icon: IconMicrophone, take: () => recordAudio(page) },
      { label: '拍照', icon: IconCamera, take: CapturePhoto, prepare: toPhoto },
      { label: '相册', icon: IconPhoto, take: () => FromCamera({ many: true }), prepare: toPhoto },
      { label: '文件', icon: IconFiles, take: LocalFile },
    ]
    const add = async ({ take, prepare }: (typeof tools)[number]) => {
      // Files are handed over one at a time, in the order taken. A recording that was not kept
      // comes as an empty list and adds nothing.
      for (const file of await take()) all.add(file, prepare)
    }
    async function chooseType({ FileID }: AttachmentFile, value: string) {
      const draw = (take: (type?: string) => void) => <OptionList value={value} of={types.value} onTake={take} />
      const type = await page.drawer(draw, '文件类型')
      // A drawer closed without a choice leaves the earlier type as it was.
      if (type) chosen.set(FileID, Number(type))
    }
    async function ok() {
      // When saving fails the window stays open and `chosen` is untouched, so 确定 can be pressed
      // again.
      if (await all.saveTypes(chosen)) page.CloseWindowPage()
    }
    // Missing when files are only shown, hence the `?.()` where the page is drawn.
    const okBar = isEditable ? okButtons(page, () => 0, ok) : undefined

    // Draws the two kinds of entry in the one list: an upload can be sent again or removed, a
    // stored file can be opened and given a type.
    function drawRow(row: AttachmentFile | Upload, place: number) {
      if (!isStored(row))
        return (
          <SwipeRow key={`new ${place}`} actions={[{ label: '删除', run: () => all.remove(row) }]}>
            <UploadRow upload={row} onRetry={() => all.send(row)} wide />
          </SwipeRow>
        )
      // A choice not yet saved goes before the stored type: with 5 chosen over a stored 3 the
      // value is `5`. It is made a text because the options are compared with `===`.
      const value = toText(chosen.get(row.FileID) ?? row.RelationIDType)
      return (
        <StoredFile
          key={row.FileID}
          file={row}
          type={types.value.find(([type]) => type === value)?.[1]}
          onChooseType={isEditable && types.value.length ? () => chooseType(row, value) : undefined}
          onRemove={isEditable ? () => all.remove(row) : undefined}
        />
      )
    }
    // Called for an empty list, which has three causes: still loading, loaded with nothing in it,
    // or failed, where the last line offers another try.
    function drawNone() {
      if (all.state.value === 'loading') return <Ghost />
      if (all.state.value === 'listed') return <p class="wn-none">暂无数据</p>
      return <FilesFailed run={all.loadManaged} />
    }
    return () => (
      <>
        {isEditable && <Cells cells={tools} choose={add} as="first" />}
        {all.managed.value.length ? all.managed.value.map(drawRow) : drawNone()}
        {okBar?.()}
      </>
    )
  },
})
