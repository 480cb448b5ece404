import { defineComponent, type FunctionalComponent, onBeforeUnmount, type VNodeChild } from 'vue'
import './chatBubble.css'
import { GetStoredFileUrl } from '@/core/transport'
import type { ChatRow } from '@/records/chats'
import { type Leads, listFiles, readNotice, readSeconds, readSize, splitLinks, TITLES } from '@/rules/chat'
import { bytesToSize, isWebAddress } from '@/rules/texts'
import { DownloadFileByFileId } from '@/services/downloads'
import { usePage } from '@/shell/page'
import { FileLine } from '@/widgets/fileRow'
import { IconPlayerPlay, IconPlayerStop } from '@/widgets/icons'
import { Markup } from '@/widgets/markup'
import { PersonSeal } from '@/widgets/person'

interface BubbleProps {
  row: ChatRow
  isOwn: boolean
  /** Stands above it. */
  time?: string
  /** Of several people, who says it. */
  hasName?: boolean
  isOnItsWay: boolean
  isPlaying: boolean
  onRetry: () => void
  onHold: () => void
  onPicture: (url: string) => void
  onVoice: (url: string) => void
  /** The record that a notice is about. */
  onLead: (leads: Leads) => void
}

/** A message in a chat: one's own on the right, all others on the left. Held, it can be sent on. */
export const ChatBubble = defineComponent(
  (props: BubbleProps) => {
    const page = usePage()
    let hold: ReturnType<typeof setTimeout> | undefined
    const start = () => {
      hold = setTimeout(props.onHold, 500)
    }
    const end = () => clearTimeout(hold)
    onBeforeUnmount(end)

    function drawBody(): VNodeChild {
      const { row, isPlaying, onLead, onPicture, onVoice } = props
      const [file] = listFiles(row)
      const url = file && urlOf(file.url)
      if (row.Title === TITLES.picture)
        return url && <img src={url} alt="图片" loading="lazy" onClick={() => onPicture(url)} />
      if (row.Title === TITLES.voice)
        return (
          <button type="button" class="cb-voice" disabled={!url} onClick={() => url && onVoice(url)}>
            {isPlaying ? <IconPlayerStop /> : <IconPlayerPlay />}
            {readSeconds(row.MessageContent)}s
          </button>
        )
      if (row.Title === TITLES.file && file) return drawFile(file, bytesToSize(readSize(row.MessageContent)))
      const notice = readNotice(row)
      if (!notice)
        return [
          <Text text={row.MessageContent} />,
          row.MessageType === QUESTION && listFiles(row).map((each) => drawFile(each)),
        ]
      const { text, leads } = notice
      return (
        <>
          <Markup html={text} />
          {leads && (
            <button type="button" class="cb-lead" onClick={() => onLead(leads)}>
              查看详情
            </button>
          )}
        </>
      )
    }
    const drawFile = ({ id, name }: { id: number; name: string }, fact?: string) => (
      <FileLine
        name={name}
        fact={fact}
        onOpen={() => DownloadFileByFileId(page, { FileID: id, FileName: name, msgId: props.row.MessageID })}
      />
    )

    return () => {
      const { row, isOwn, time, hasName, isOnItsWay, onRetry } = props
      return (
        <li class={['cb-line', { own: isOwn }]} data-message={row.MessageID}>
          {time && <time>{time}</time>}
          <PersonSeal id={row.PersonID} name={row.PersonName || '律'} />
          <div class="cb-said">
            {hasName && !isOwn && <small>{row.PersonName}</small>}
            <div class="cb-body" onPointerdown={start} onPointerup={end} onPointercancel={end} onPointermove={end}>
              {drawBody()}
            </div>
          </div>
          {isOnItsWay && <i class="cb-busy" role="status" aria-label="正在发送" />}
          {isOwn && !isOnItsWay && row.MessageState !== 0 && (
            <button type="button" class="cb-failed" aria-label="没有发送成功，点此重发" onClick={onRetry}>
              !
            </button>
          )}
        </li>
      )
    }
  },
  {
    props: [
      'row',
      'isOwn',
      'time',
      'hasName',
      'isOnItsWay',
      'isPlaying',
      'onRetry',
      'onHold',
      'onPicture',
      'onVoice',
      'onLead',
    ],
  },
)

/** A question about a case comes with its files. */
const QUESTION = 600
export const urlOf = (path: string) => (isWebAddress(path) ? path : GetStoredFileUrl(path))

/** What somebody typed, its web addresses to be tapped. */
const Text: FunctionalComponent<{ text: string }> = ({ text }) => (
  <p>
    {splitLinks(text).map((part, place) =>
      place % 2 ? (
        <a href={part} target="_blank" rel="noopener">
          {part}
        </a>
      ) : (
        part
      ),
    )}
  </p>
)
Text.props = ['text']
