/*
 * Sets up one form for a new message, a stored one and an answer, and submits it either as sent or
 * as a draft. Two values derived from the page's parameters, whether it is an answer and which
 * number is its own, steer what is loaded, whose attachments are listed and under which number it
 * is saved. Both buttons come from the same factory, told apart by its one flag.
 */
import { initReady } from '@/core/page'
import { askRecord, myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form, type Saving } from '@/layouts/form'
import type { AttachmentFile } from '@/records/AttachFilesService'
import type { Recipient } from '@/records/MessageService'
import { fromMarkup } from '@/rules/markup'
import { toText } from '@/rules/values'
import { listFiles, readFiles } from '@/services/attachments'
import { NOTHING, type Picked, splitPicked, toPicked } from '@/widgets/picked'

declare global {
  interface Pages {
    'message/msg_add_f': {
      given: {
        /** The receipt of a message that is answered. */
        recID?: number
        /** A message to finish, to send again or to answer; without one it is a new one. */
        messageID?: number
        /** 2 answers the message, or hands it on. */
        state?: 0 | 2
      }
    }
  }
}

/** Writes to people of the firm. */
export default initReady('message/msg_add_f', {
  plusReady(page) {
    const { recID = 0, messageID = 0, state = 0 } = page.given
    const isAnswer = state === 2
    // An answer mustn't be submitted under the number of the message it answers. With messageID 57
    // and state 2 this is 0; with state 0 it is 57, and that message is saved again.
    const ownID = isAnswer ? 0 : messageID

    return form<Letter>({
      values: () => ({
        title: '',
        to: NOTHING,
        copied: NOTHING,
        content: '',
        fileIDs: '',
        lent: undefined,
        ReplyID: `${recID}`,
      }),
      load: messageID ? loadLetter : undefined,
      fields: [
        { label: '标题：', text: 'title', hint: '请输入标题', required: true },
        {
          label: '所内接收人：',
          pick: 'to',
          from: 'public/psn_sel_w',
          many: true,
          hint: '请选择所内接收人',
          required: true,
        },
        { label: '抄送人：', pick: 'copied', from: 'public/psn_sel_w', many: true, hint: '请选择抄送人' },
        { label: '内容：', text: 'content', as: 'rich', required: true },
        {
          label: '上传附件',
          files: 'fileIDs',
          table: 'Message',
          id: () => ownID,
          // Set only for an answer: its files belong to the other message, so they can't be found
          // under ownID and have to come with the values.
          lent: ({ lent }) => lent,
        },
      ],
      checks: [nameRecipients, 'required'],
      others: [saving(1)],
      ...saving(0),
    })

    async function loadLetter(): Promise<Partial<Letter> | undefined> {
      const url = GetActionUrl('GetMessageInfo', 'MessageService')
      // Both requests run at once. When it is no answer the second entry is plain false, which
      // Promise.all passes through, and the branch for files below is skipped.
      const [answer, files] = await Promise.all([
        askRecord(url, { MessageID: messageID, id: recID, State: state }),
        isAnswer && listFiles({ relID: messageID, relTable: 'Message' }),
      ])
      if (!answer.ok) return
      const { Title, MessageContent: content, ...message } = answer.data
      // A line break with all the blanks around it becomes one space: 'Hearing', two breaks and
      // 'moved' give 'Hearing moved'.
      const title = fromMarkup(Title).replace(/\s*\n\s*/g, ' ')
      if (files) {
        const lent = readFiles(files)
        // Without a usable list the whole load gives undefined, rather than an answer that
        // silently lacks its files.
        if (!lent) return
        const fileIDs = lent.map(({ FileID }) => FileID).join()
        // An answer is addressed to the loaded message's PersonID, not to its recipients, and
        // those who got a copy are left out of the result.
        const to = toPicked(message.PersonID, message.PersonName)
        return { title, content, to, fileIDs, lent, ReplyID: toText(message.ReplyID) }
      }
      const to = toPicked(message.ReciveIDs, message.ReciveName)
      return { title, content, to, copied: toPicked(message.CopiedIDs, message.CopiedName) }
    }

    // Makes one of the two buttons with its whole course: 0 sends, 1 stores a draft. The flag
    // picks the label, the question and the states with which the sent list is opened afterwards,
    // '0,2' or '1'.
    function saving(IsCopied: 0 | 1): Saving<Letter> {
      return {
        label: IsCopied ? '存草稿' : '发送',
        // Both kinds of people go into one list, told apart by MessageState, so someone picked in
        // both fields is in it twice. In the title a < is escaped only right before a letter, /, !
        // or ?: x<y is changed, 3 < 5 stays.
        save: ({ title, to, copied, content, fileIDs, ReplyID }) =>
          myConfirmSubmit({
            url: GetActionUrl('SaveShortMessage', 'MessageService'),
            data: {
              ReplyID,
              MessageID: `${ownID}`,
              IsCopied,
              fileIDs,
              ReciveList: JSON.stringify([...listRecipients(to, 0), ...listRecipients(copied, 1)]),
              txtTitle: title.replace(/<(?=[a-z/!?])/gi, '&lt;'), // whoever shows it as markup would lose the words
              kecontent: content,
            },
            isPost: true,
            type: 'SubmitData',
            content: IsCopied ? '是否要保存草稿？' : '是否要发送该信息？',
          }),
        saved: () => page.leaveFor('message/msg_sendbox_list_w', { reload: true, states: IsCopied ? '1' : '0,2' }),
      }
    }
  },
})

interface Letter {
  title: string
  to: Picked
  copied: Picked
  content: string
  /**
   * Joined with commas: files 4 and 9 give '4,9'.
   */
  fileIDs: string
  /** The files of the message that is answered. */
  lent: readonly AttachmentFile[] | undefined
  /**
   * Starts as the receipt's number in text, '0' without one; an answer takes it from the loaded
   * message instead.
   */
  ReplyID: string
}

/** Once nothing else is missing. */
const nameRecipients = ({ title, content, to }: Letter) =>
  title.trim() && content && !splitPicked(to).length
    ? ({ say: '请选择您的接收人！', at: 'to', alert: true } as const)
    : undefined

const listRecipients = (people: Picked, MessageState: 0 | 1): Recipient[] =>
  splitPicked(people).map(({ id: RelationID }) => ({ RelationID, MessageState }))
