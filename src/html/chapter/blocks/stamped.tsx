import { ref, shallowRef } from 'vue'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Part } from '@/layouts/sheet'
import type { AttachmentFile } from '@/records/AttachFilesService'
import type { Chapter } from '@/records/ChapterService'
import { toText } from '@/rules/values'
import { FileRows } from '@/widgets/fileList'

/** What was stamped for the same case before. It only helps to judge a request: no decision waits for it. */
export function stampedBefore() {
  const files = shallowRef<readonly AttachmentFile[]>([])
  const state = ref<'loading' | 'listed' | 'failed'>('loading')
  let about: Chapter['CaseID']
  /** What is listed stays until the next answer has come, unless the request is for another case by now. */
  async function load({ CaseID, ChapterID }: Chapter) {
    if (state.value === 'failed' || CaseID !== about) state.value = 'loading'
    about = CaseID
    const answer = await mySubmit({
      url: GetActionUrl('GetHistoryFiles', 'ChapterService'),
      data: { CaseID: toText(CaseID), ChapterID: toText(ChapterID) },
    })
    if (!answer.ok && state.value === 'listed') return
    files.value = rowsOf(answer)
    state.value = answer.ok ? 'listed' : 'failed'
  }

  const part: Part<Chapter> = {
    title: '历史用章附件',
    folds: 'shut',
    own: (use) => <FileRows files={files.value} state={state.value} none="暂无历史盖章附件" retry={() => load(use)} />,
  }
  return { load, part }
}
