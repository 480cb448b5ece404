/*
 * Draws one message as a line of the chat, with its time, sender, content and sending state. The
 * render function first asks readReminder whether the row is a reminder; if so drawReminder lays
 * it out as a notice, otherwise drawBody chooses by Title between picture, voice, file and text.
 * The bubble keeps no state of its own: taps and holds go up through the callbacks, and the list
 * decides what they do and which voice is playing.
 */
import { defineComponent, type VNodeChild } from 'vue'
import './chatBubble.css'
import { CC } from '@/core/context'
import { DELIVERED, GROUP, isChannel, listFiles, readSeconds, readSize, TITLES, toBody } from '@/rules/chat'
import { isQuestion, type Leads, type Reminder, readReminder } from '@/rules/chatReminder'
import { bytesToSize } from '@/rules/texts'
import { urlOf } from '@/services/chat/conversations'
import type { Message, MessageGroup } from '@/services/chat/store'
import { DownloadFileByFileId } from '@/services/downloads'
import { usePage } from '@/shell/page'
import { FileLine, FileRow } from '@/widgets/fileRow'
import { IconPlayerPlay, IconPlayerStop } from '@/widgets/icons'
import { Markup } from '@/widgets/markup'
import { PersonSeal } from '@/widgets/person'
import { watchHolds } from './hold'

/** The picture of a channel, and of all that it says. */
export const APP_ICON = '/icon-180.png'

export interface Shown extends Message {
  /**
   * Not part of the stored message: the chat page works it out at each reload, and it decides
   * between the busy sign and the retry button.
   */
  isOnItsWay: boolean
}
interface BubbleProps {
  row: Shown
  group: MessageGroup
  /** Stands above it. */
  time?: string
  /** The older look: notices have labels, and one's own messages no photo. */
  isOlder?: boolean
  /**
   * Set by the list, which has one player for its bubbles.
   */
  isPlaying: boolean
  onRetry: () => void
  onHold: () => void
  onPicture: () => void
  onVoice: (url: string) => void
  /** The record that a reminder is about. */
  onLead: (leads: Leads) => void
}

/** A message in a chat: one's own on the right, all others on the left. Held, it can be sent on. */
export const ChatBubble = defineComponent(
  (props: BubbleProps) => {
    const page = usePage()
    // The handlers are spread on the message body alone, so holding the photo or the retry button
    // does nothing here. The arrow reads onHold at the time of the hold, and so gets the present
    // callback.
    const held = watchHolds()(() => props.onHold())

    function drawBody(): VNodeChild {
      const { row, isPlaying, onPicture, onVoice } = props
      const files = listFiles(row)
      // The defaults let a row without files get through: a voice button is then disabled, and a
      // picture falls through to the text at the end.
      const { fileid: FileID = 0, filename: FileName = '', fileurl } = files[0] ?? {}
      if (row.Title === TITLES.picture && fileurl)
        return (
          <button type="button" class="cb-picture" onClick={onPicture}>
            <img src={urlOf(fileurl)} alt="图片" />
          </button>
        )
      if (row.Title === TITLES.voice) {
        const seconds = `${readSeconds(row.MessageContent)}s`
        return (
          <button
            type="button"
            class="cb-voice"
            aria-label={`语音 ${seconds}`}
            aria-pressed={isPlaying}
            disabled={!fileurl}
            onClick={() => fileurl && onVoice(urlOf(fileurl))}
          >
            {isPlaying ? <IconPlayerStop /> : <IconPlayerPlay />}
            {seconds}
          </button>
        )
      }
      // The size shown is read from the message content, not from the file entry.
      if (row.Title === TITLES.file) {
        const open = () => DownloadFileByFileId(page, { FileID, FileName, msgId: row.MessageID })
        return <FileLine name={FileName} fact={bytesToSize(readSize(row.MessageContent))} onOpen={open} />
      }
      // Whatever has no form of its own is shown as marked-up text; a question also lists its
      // files below.
      return (
        <>
          <Markup html={toBody(row.MessageContent)} />
          {isQuestion(row) &&
            files.map(({ fileid, filename }) => <FileRow key={fileid} file={{ FileID: fileid, FileName: filename }} />)}
        </>
      )
    }

    // With leads the whole notice becomes a button to the record, otherwise it is plain text. News
    // shows its pictures in place of the text, provided that the row has FileUrls.
    function drawReminder({ label, title, body, leads }: Reminder) {
      const lead = () => leads && props.onLead(leads)
      const text = (
        <>
          {title && <b>{title}</b>}
          <Markup html={body} />
        </>
      )
      const pictures = () =>
        listFiles(props.row).map(({ fileurl }) => (
          <img key={fileurl} src={urlOf(fileurl)} alt="" title="点击可查看更新详情" />
        ))
      return (
        <>
          {label && <small>{label}</small>}
          {leads ? (
            <button type="button" class="cb-lead" onClick={lead}>
              {leads === 'news' && props.row.FileUrls ? pictures() : text}
              <span>查看详情</span>
            </button>
          ) : (
            text
          )}
        </>
      )
    }

    return () => {
      // Props are read inside the render function, so that Vue notices their changes; taken out in
      // the setup they would keep their first values.
      const { row, group, time, isOlder, onRetry } = props
      const isOwn = row.PersonID === CC.UserID
      const reminder = readReminder(row, { isOwn, isOlder })
      // Missing only when both hold: one's own message, in the older look.
      const hasSeal = !(isOwn && isOlder)
      // What others say in a channel carries the app's icon instead of a person.
      const sender = isChannel(group) && !isOwn ? { photo: APP_ICON } : { id: row.PersonID, name: row.PersonName }
      // The data-message attribute is what goTo in the list searches for. The retry button needs
      // three things: the message is one's own, it is no longer on its way, and its state is not
      // DELIVERED.
      return (
        <li class={['cb-line', { own: isOwn }]} data-message={row.MessageID}>
          {time && <time>{time}</time>}
          <div class="cb-row">
            {hasSeal && <PersonSeal {...sender} />}
            <div class={['cb-said', { wide: reminder }]}>
              {group.GroupType === GROUP && !isOwn && row.PersonName && <small>{row.PersonName}</small>}
              <div {...held} class={reminder ? 'cb-notice' : 'cb-body'}>
                {reminder ? drawReminder(reminder) : drawBody()}
              </div>
            </div>
            {row.isOnItsWay && <i class="cb-busy" role="status" aria-label="正在发送" />}
            {isOwn && !row.isOnItsWay && row.MessageState !== DELIVERED && (
              <button type="button" class="cb-failed" aria-label="没有发送成功，点此重发" onClick={onRetry}>
                !
              </button>
            )}
          </div>
        </li>
      )
    }
  },
  { props: ['row', 'group', 'time', 'isOlder', 'isPlaying', 'onRetry', 'onHold', 'onPicture', 'onVoice', 'onLead'] },
)
