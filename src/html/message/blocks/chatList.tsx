/*
 * Lays out the messages of a chat in a scroller and looks after what concerns them together: the
 * position, the one voice player and the picture viewer. The scroller counts from its end, so a
 * scrollTop of 0 is the newest message and older ones have negative values. Coming near the upper
 * end calls onOlder, and the parent answers with longer rows. The parent can also jump to a
 * message through the exposed goTo.
 */
import { defineComponent, onBeforeUnmount, ref, shallowRef, type VNodeChild, watch } from 'vue'
import './chatList.css'
import { listFiles, showsTime, TITLES } from '@/rules/chat'
import type { Leads } from '@/rules/chatReminder'
import { toMinute } from '@/rules/dates'
import { urlOf } from '@/services/chat/conversations'
import type { Message, MessageGroup } from '@/services/chat/store'
import { ImageBrowser } from '@/shell/device/photoViewer'
import { KivTips } from '@/shell/dialogs'
import { ChatBubble, type Shown } from './chatBubble'

interface ListProps {
  /** The oldest first. */
  rows: readonly Shown[]
  group: MessageGroup
  isOlder?: boolean
  /** Stands above the first message. */
  above?: VNodeChild
  onOlder: () => void
  onRetry: (row: Message) => void
  onHold: (row: Message) => void
  onLead: (leads: Leads, id: number) => void
}

/** The messages of a chat, which goes to its end when a new one comes. What is written stands below, in the slot. */
export const ChatList = defineComponent(
  (props: ListProps, { slots, expose }) => {
    const scroller = shallowRef<HTMLElement>()
    // The MessageID of the voice being played, or 0 for none.
    const playing = ref(0)
    const player = new Audio()
    player.onended = () => (playing.value = 0)
    player.onerror = () => {
      playing.value = 0
      KivTips('语音没有播放成功')
    }
    onBeforeUnmount(() => player.pause())

    // A tap on the playing voice stops it, and a tap on another switches over: with 5 playing, 5
    // leads to 0 and 8 leads to 8.
    function play({ MessageID }: Message, url: string) {
      player.pause()
      playing.value = playing.value === MessageID ? 0 : MessageID
      if (!playing.value) return
      player.src = url
      player.play().catch(() => {}) // the next tap has cut it short
    }
    function showPicture(row: Shown) {
      // Both the addresses and the index come from this filtered list, so the viewer opens at the
      // picture that was tapped.
      const all = props.rows.filter(pictureOf)
      ImageBrowser(all.map(pictureOf), all.indexOf(row))
    }
    /** Counted from the end, since it stands on its head. */
    function scrolled() {
      const { scrollTop, scrollHeight, clientHeight } = scroller.value!
      // With a height of 2000, a view of 600 and scrollTop at -1350, 50 pixels are left above,
      // which is within 100, so older messages are asked for.
      if (scrollHeight - clientHeight + scrollTop <= 100) props.onOlder()
    }
    // Watches the last id rather than the rows, since older messages are added at the front and
    // must not move the reader. It runs after the document is updated, when the new message has
    // its place.
    watch(
      () => props.rows.at(-1)?.MessageID,
      () => scroller.value?.scrollTo({ top: 0 }),
      { flush: 'post' },
    )
    // Does nothing if the message isn't among the drawn rows, so the caller has to load it first.
    expose({
      goTo: (messageId: number) =>
        scroller.value?.querySelector(`[data-message="${messageId}"]`)?.scrollIntoView({ block: 'start' }),
    })

    // The first row has no predecessor, and showsTime then gets undefined as the earlier date.
    const draw = (row: Shown, place: number) => (
      <ChatBubble
        key={row.MessageID}
        row={row}
        group={props.group}
        time={showsTime(row.AddDate, props.rows[place - 1]?.AddDate) ? toMinute(row.AddDate) : undefined}
        isOlder={props.isOlder}
        isPlaying={playing.value === row.MessageID}
        onRetry={() => props.onRetry(row)}
        onHold={() => props.onHold(row)}
        onPicture={() => showPicture(row)}
        onVoice={(url) => play(row, url)}
        onLead={(leads) => props.onLead(leads, row.RelationId)}
      />
    )
    return () => (
      <div class="ch-chat">
        <div ref={scroller} class="ch-scroll" role="log" aria-label="聊天记录" tabindex={0} onScroll={scrolled}>
          <div>
            {props.above}
            <ol>{props.rows.map(draw)}</ol>
          </div>
        </div>
        {slots.default?.()}
      </div>
    )
  },
  { props: ['rows', 'group', 'isOlder', 'above', 'onOlder', 'onRetry', 'onHold', 'onLead'] },
)

/** The address of a message's picture; empty for any other message. */
export function pictureOf(row: Message): string {
  // A picture message without files gives an empty text too, which is why this can also serve as
  // the filter in showPicture.
  const [file] = row.Title === TITLES.picture ? listFiles(row) : []
  return file ? urlOf(file.fileurl) : ''
}
