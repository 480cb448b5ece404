import { shallowRef } from 'vue'
import { type Answer, mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Part } from '@/layouts/sheet'
import type { AttachmentFile } from '@/records/AttachFilesService'
import type { Chapter } from '@/records/ChapterService'
import { toText } from '@/rules/values'
import { Ghost } from '@/shell/page'
import { FileRow } from '@/widgets/fileRow'

/** What was stamped for the same case before. It only helps to judge a request: no decision waits for it. */
export function stampedBefore() {
  const answer = shallowRef<Answer<readonly AttachmentFile[] | undefined>>()
  async function load({ CaseID, ChapterID }: Chapter) {
    answer.value = undefined
    answer.value = await mySubmit({
      url: GetActionUrl('GetHistoryFiles', 'ChapterService'),
      data: { CaseID: toText(CaseID), ChapterID: toText(ChapterID) },
    })
  }

  function draw(use: Chapter) {
    if (!answer.value) return <Ghost rows={1} />
    if (!answer.value.ok)
      return (
        <button type="button" class="fi-none" onClick={() => load(use)}>
          附件没有加载成功，点此重试
        </button>
      )
    const files = rowsOf(answer.value)
    if (!files.length) return <p class="fi-none">暂无历史盖章附件</p>
    return files.map((file) => <FileRow key={file.FileID} file={file} />)
  }
  const part: Part<Chapter> = { title: '历史用章附件', folds: 'shut', own: draw }
  return { load, part }
}
