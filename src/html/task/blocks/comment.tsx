/*
 * Collects a comment with its photos and the people mentioned, and posts them together. Photos are
 * handed to an attachments collection as soon as they are taken, and the comment itself carries
 * only their ids. Posting therefore waits for the collection first, then sends, and after a
 * success clears the bar before it tells the owner. While the comment is being sent, the whole bar
 * is inert.
 */
import { defineComponent, ref, shallowRef } from 'vue'
import './comment.css'
import { mySubmit } from '@/core/requests'
import { GetActionUrl, GetImageFullUrl } from '@/core/transport'
import type { AttachmentFile } from '@/records/AttachFilesService'
import type { TaskComment } from '@/records/TaskService'
import { spell } from '@/rules/values'
import { attachments, isStored, type Upload } from '@/services/attachments'
import { CapturePhoto, FromCamera } from '@/shell/device/camera'
import { toPhoto } from '@/shell/device/photo'
import { usePage } from '@/shell/page'
import { UploadRow } from '@/widgets/fileRow'
import { IconPaperclip, IconX } from '@/widgets/icons'
import { MentionInput } from '@/widgets/mentionInput'
import { OptionList } from '@/widgets/select'

interface CommentProps {
  /** The task, as a comment names it. */
  of: Pick<TaskComment, 'taskId' | 'taskName' | 'caseId' | 'addPersonId'>
  onPosted: () => void
}

/** Says something of a task: with photos, and to people who are mentioned by an at sign. */
export const TaskCommentBar = defineComponent(
  (props: CommentProps) => {
    const page = usePage()
    const text = ref('')
    const mentioned = ref('')
    // The collection is replaced as a whole after each post, so the next comment starts without
    // the former photos.
    const photos = shallowRef(noPhotos())
    const isSending = ref(false)

    const askWhom = () => page.choose('task/person_sel_w', { caseId: props.of.caseId })

    async function attach() {
      const take = await page.drawer<string>(
        (choose) => <OptionList value="" of={SOURCES} onTake={choose} />,
        '添加照片',
      )
      // Choosing 取消, or leaving the drawer without a choice, ends in an empty list, and nothing is
      // added. The album may give several photos at once.
      const taken = take === 'camera' ? await CapturePhoto() : take === 'album' ? await FromCamera({ many: true }) : []
      for (const photo of taken) photos.value.add(photo, toPhoto)
    }

    async function post() {
      // Has to come before the ids are read, as they should cover every photo. If the collection
      // is not complete, nothing is posted and the bar stays as it is.
      if (!(await photos.value.isComplete())) return
      const fileIds = photos.value.ids.value
      // Text or a photo is enough. Mentions alone are not: they are sent only along with one of
      // these.
      if (!text.value && !fileIds) return
      isSending.value = true
      const data = { ...props.of, comment: text.value, personIds: mentioned.value, fileIds }
      const answer = await mySubmit({
        url: GetActionUrl('PostComment', 'TaskService'),
        data,
        isPost: true,
        type: 'SubmitData',
      })
      // Released before the answer is looked at, so that after a failure the bar can be used
      // again, with text, mentions and photos still in place.
      isSending.value = false
      if (!answer.ok) return
      text.value = ''
      mentioned.value = ''
      photos.value = noPhotos()
      props.onPosted()
    }

    // Rows come in two kinds: stored files, with a name and perhaps a picture, and uploads, which
    // can be sent again. An upload has no FileID yet, so its key is made from its place, such as
    // "new 2".
    function drawPhoto(row: AttachmentFile | Upload, place: number) {
      const name = isStored(row) ? row.FileName : row.file.name
      return (
        <li key={isStored(row) ? row.FileID : `new ${place}`}>
          {isStored(row) ? (
            <>
              {'ImageUrl' in row && row.ImageUrl && <img src={GetImageFullUrl(`${row.ImageUrl}`)} alt="" />}
              <span>{name}</span>
            </>
          ) : (
            <UploadRow upload={row} onRetry={() => photos.value.send(row)} />
          )}
          <button type="button" aria-label={spell`删除${name}`} onClick={() => photos.value.remove(row)}>
            <IconX />
          </button>
        </li>
      )
    }
    return () => (
      <footer class="tm-bar" inert={isSending.value}>
        {photos.value.rows.value.length > 0 && <ul>{photos.value.rows.value.map(drawPhoto)}</ul>}
        <div>
          <button type="button" aria-label="添加照片" onClick={attach}>
            <IconPaperclip />
          </button>
          <MentionInput
            value={text.value}
            label="评论"
            hint="@"
            whom={askWhom}
            onChange={(typed) => {
              // The text and the mentioned ids are reported separately and kept side by side; both
              // go into the post.
              text.value = typed
            }}
            onMention={(ids) => (mentioned.value = ids)}
          />
          <button type="button" class="go" disabled={isSending.value} onClick={post}>
            提交
          </button>
        </div>
      </footer>
    )
  },
  { props: ['of', 'onPosted'] },
)

/**
 * A function and not a constant, because each comment needs a collection of its own.
 */
const noPhotos = () => attachments({ relID: '', relTable: 'Comment' })
/**
 * The first part of each entry is what the drawer returns, and attach compares against it; the
 * second is the label.
 */
const SOURCES = [
  ['camera', '拍照'],
  ['album', '从相册选择'],
  ['none', '取消'],
] as const
