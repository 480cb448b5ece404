import { defineComponent, ref } from 'vue'
import './entrance.css'
import { BusyBar } from '@/shell/work'
import { IconArrowLeft } from '@/widgets/icons'

interface EntranceProps {
  /** Stands in the place of the client's own sign, when there is one. */
  photo?: string
  /** What the main button says, and what it does; without it there is none. */
  action?: string
  submit: () => void
  isBusy?: boolean
  back?: () => void
}

/** What stands before the sign-in: a sign, a few lines to fill in, one button, and small print at the bottom. */
export const Entrance = defineComponent(
  (props: EntranceProps, { slots }) => {
    const hasPhoto = ref(true)
    return () => (
      <div class="en-page">
        <BusyBar />
        {props.back && (
          <button type="button" class="en-back" aria-label="返回登录" onClick={props.back}>
            <IconArrowLeft />
          </button>
        )}
        <img
          class="en-sign"
          src={hasPhoto.value && props.photo ? props.photo : '/icon.svg'}
          alt=""
          onError={() => (hasPhoto.value = false)}
        />
        <form
          onSubmit={(event) => {
            event.preventDefault()
            if (!props.isBusy) props.submit()
          }}
        >
          {slots.default?.()}
          {props.action && (
            <button type="submit" class="en-go" disabled={props.isBusy}>
              {props.action}
            </button>
          )}
        </form>
        {slots.below?.()}
        <p class="en-print">{slots.print?.()}</p>
      </div>
    )
  },
  { props: ['photo', 'action', 'submit', 'isBusy', 'back'] },
)
