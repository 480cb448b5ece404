import { defineComponent, onBeforeUnmount, ref, shallowRef } from 'vue'
import './chatList.css'
import { CC } from '@/core/context'
import type { ChatRow } from '@/records/chats'
import { type Leads, listFiles, showsTime, TITLES } from '@/rules/chat'
import { DateFormat } from '@/rules/dates'
import { isOnItsWay } from '@/services/chat/conversations'
import { ImageBrowser } from '@/shell/device/photoViewer'
import { ChatBubble, urlOf } from './chatBubble'

interface ListProps {
  /** The oldest first. */
  rows: readonly ChatRow[]
  /** Several people talk. */
  hasNames?: boolean
  onOlder: () => void
  onRetry: (row: ChatRow) => void
  onHold: (row: ChatRow) => void
  onLead: (leads: Leads, id: number) => void
}

/** The messages of a chat, which stays at its end while new ones come. What is written stands below, in the slot. */
export const ChatList = defineComponent(
  (props: ListProps, { slots, expose }) => {
    const list = shallowRef<HTMLElement>()
    const playing = ref(0)
    const player = new Audio()
    player.onended = () => (playing.value = 0)
    onBeforeUnmount(() => player.pause())

    function play({ MessageID }: ChatRow, url: string) {
      player.pause()
      playing.value = playing.value === MessageID ? 0 : MessageID
      if (!playing.value) return
      player.src = url
      player.play().catch(() => (playing.value = 0))
    }
    function showPicture(url: string) {
      const pictures = props.rows
        .filter(({ Title }) => Title === TITLES.picture)
        .flatMap((row) => listFiles(row).slice(0, 1))
        .map((file) => urlOf(file.url))
      ImageBrowser(pictures, pictures.indexOf(url))
    }
    /** Counted from the end, since the list stands on its head. */
    function scrolled() {
      const { scrollTop, scrollHeight, clientHeight } = list.value!
      if (scrollHeight - clientHeight + scrollTop < 100) props.onOlder()
    }
    expose({
      goTo: (messageId: number) => list.value?.querySelector(`[data-message="${messageId}"]`)?.scrollIntoView(),
    })

    const draw = (row: ChatRow, place: number) => (
      <ChatBubble
        key={row.MessageID}
        row={row}
        isOwn={row.PersonID === CC.UserID}
        time={
          showsTime(row.AddDate, props.rows[place - 1]?.AddDate)
            ? DateFormat.format(row.AddDate, 'yyyy-MM-dd hh:mm')
            : undefined
        }
        hasName={props.hasNames}
        isOnItsWay={isOnItsWay(row)}
        isPlaying={playing.value === row.MessageID}
        onRetry={() => props.onRetry(row)}
        onHold={() => props.onHold(row)}
        onPicture={showPicture}
        onVoice={(url) => play(row, url)}
        onLead={(leads) => props.onLead(leads, row.RelationId)}
      />
    )
    return () => (
      <div class="ch-chat">
        <ol ref={list} onScroll={scrolled}>
          {props.rows.map(draw).reverse()}
        </ol>
        {slots.default?.()}
      </div>
    )
  },
  { props: ['rows', 'hasNames', 'onOlder', 'onRetry', 'onHold', 'onLead'] },
)
