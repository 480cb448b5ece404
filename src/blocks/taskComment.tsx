/*
 * Draws the bar for commenting on a task and posts what was written. Each input is compared with
 * the state just before it, which tells whether a mention was broken or an at sign typed; the
 * latter opens the choice of a person. Photos are gathered in an upload list of their own, and
 * sending waits until that list is complete. Text, chosen people and photos are cleared only after
 * the server has accepted the comment.
 */
import { defineComponent, nextTick, ref, shallowRef } from 'vue'
import './taskComment.css'
import { mySubmit } from '../core/requests'
import { GetActionUrl, GetImageFullUrl } from '../core/transport'
import type { AttachmentFile } from '../records/AttachFilesService'
import type { TaskComment } from '../records/TaskService'
import { asksWhom, listMentioned, mention, removeMention, type Typed } from '../rules/mentions'
import { attachments, isStored, type Upload } from '../services/attachments'
import { CapturePhoto, FromCamera } from '../shell/device/camera'
import { usePage } from '../shell/page'
import { UploadRow } from '../widgets/fileRow'
import { IconPaperclip, IconX } from '../widgets/icons'
import { type Choice, splitPicked } from '../widgets/picked'
import { OptionList } from '../widgets/select'

interface CommentProps {
  /** The task, as a comment names it. */
  of: Pick<TaskComment, 'taskId' | 'taskName' | 'caseId' | 'addPersonId'>
  /**
   * Called after a successful post, once the bar is empty again; a failed one doesn't call it.
   */
  onPosted: () => void
}

/** Says something of a task: with photos, and to people who are mentioned by an at sign. */
export const TaskCommentBar = defineComponent(
  (props: CommentProps) => {
    const page = usePage()
    const input = shallowRef<HTMLInputElement>()
    const text = ref('')
    // Everybody picked since the last post, even if his mention has been deleted from the text;
    // `post` sorts that out. It is a shallow ref, so the array is replaced and not pushed to.
    const chosen = shallowRef<readonly Choice[]>([])
    const photos = shallowRef(noPhotos())
    const isSending = ref(false)

    // The field as it was before the current input, taken in `beforeinput`. Nothing draws it, so
    // it needn't be reactive.
    let before: Typed = { text: '', caret: 0 }
    // Reads the element, since `text` still holds the old words when the input event arrives.
    const look = (): Typed => ({ text: input.value!.value, caret: input.value!.selectionStart ?? 0 })
    // The caret can be set only once Vue has written the new value into the field, as that write
    // may move it.
    async function write(next: Typed) {
      text.value = next.text
      await nextTick()
      input.value?.setSelectionRange(next.caret, next.caret)
    }
    function type() {
      const now = look()
      write(removeMention(before, now))
      if (asksWhom(before, now)) askWhom(now)
    }
    // Works on the text and caret from the moment of the at sign, because the field loses both
    // focus and caret while the person is chosen. Without a choice the at sign stays as typed.
    async function askWhom(now: Typed) {
      const person = await page.choose('task/person_sel_w', { caseId: props.of.caseId })
      if (!person) return
      chosen.value = [...chosen.value, ...splitPicked(person)]
      await write(mention(now, person.text))
      input.value?.focus()
    }

    // Cancelling gives `none`, which matches neither source and so adds no photo, just like
    // closing the drawer.
    async function attach() {
      const take = await page.drawer<string>(
        (choose) => <OptionList value="" of={SOURCES} onTake={choose} />,
        '添加照片',
      )
      const taken = take === 'camera' ? await CapturePhoto() : take === 'album' ? await FromCamera({ many: true }) : []
      for (const photo of taken) photos.value.add(photo)
    }

    async function post() {
      if (!(await photos.value.isComplete())) return
      const fileIds = photos.value.ids.value
      // Photos without words are enough, and so are words without photos.
      if (!text.value && !fileIds) return
      isSending.value = true
      // Only those whom the text still mentions are sent, as ids joined by commas, such as `3,7`.
      const personIds = listMentioned(text.value, chosen.value)
        .map(({ id }) => id)
        .join()
      const data = { ...props.of, comment: text.value, personIds, fileIds }
      const answer = await mySubmit({
        url: GetActionUrl('PostComment', 'TaskService'),
        data,
        isPost: true,
        type: 'SubmitData',
      })
      isSending.value = false
      // After a failure everything stays in the bar, so the person can send it again.
      if (!answer.ok) return
      text.value = ''
      chosen.value = []
      photos.value = noPhotos()
      props.onPosted()
    }

    // A row is either stored, with a `FileID` for its key, or still an upload, keyed by its place,
    // such as `new 2`.
    function drawPhoto(row: AttachmentFile | Upload, place: number) {
      const name = isStored(row) ? row.FileName : row.file.name
      return (
        <li key={isStored(row) ? row.FileID : `new ${place}`}>
          {isStored(row) ? (
            <>
              {'ImageUrl' in row && <img src={GetImageFullUrl(`${row.ImageUrl}`)} alt="" />}
              <span>{name}</span>
            </>
          ) : (
            <UploadRow upload={row} onRetry={() => photos.value.send(row)} />
          )}
          <button type="button" aria-label={`删除${name}`} onClick={() => photos.value.remove(row)}>
            <IconX />
          </button>
        </li>
      )
    }
    return () => (
      <footer class="tm-bar">
        {photos.value.rows.value.length > 0 && <ul>{photos.value.rows.value.map(drawPhoto)}</ul>}
        <div>
          <button type="button" aria-label="添加照片" onClick={attach}>
            <IconPaperclip />
          </button>
          <input
            ref={input}
            value={text.value}
            placeholder="@"
            aria-label="评论"
            onBeforeinput={() => (before = look())}
            onInput={type}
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
 * Each call makes a new list, so the photos of a posted comment don't turn up in the next one.
 */
const noPhotos = () => attachments({ relID: '', relTable: 'Comment' })
const SOURCES = [
  ['camera', '拍照'],
  ['album', '从相册选择'],
  ['none', '取消'],
] as const
