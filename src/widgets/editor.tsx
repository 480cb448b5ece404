import { defineComponent } from 'vue'
import './editor.css'
import { keepHtml } from '@/core/cleaner'
import { GetImageFullUrl } from '@/core/transport'
import { keepTyped } from '@/rules/markup'
import { usePage } from '@/shell/page'
import { IconChevronRight } from './icons'
import { Markup } from './markup'

interface EditorProps {
  /** Markup. */
  value: string
  onChange: (value: string) => void
  /** The text has come back from the editor. */
  callback?: () => void
  locked?: boolean
  hint?: string
  id?: string
}

/** A text with markup. It is written in a window of its own. */
export const KivEditor = defineComponent(
  (props: EditorProps) => {
    const page = usePage()
    async function edit() {
      if (props.locked) return
      const html = await page.choose('public/editor_w', { content: completePictures(props.value) })
      if (html === undefined) return
      props.onChange(completePictures(html))
      props.callback?.()
    }
    return () => drawField(completePictures(props.value), edit, props)
  },
  { props: ['value', 'onChange', 'callback', 'locked', 'hint', 'id'] },
)

/** The same to be read, on a screen of its own. */
export const KivViewer = defineComponent(
  ({ value }: { value: string }) => {
    const page = usePage()
    return () => drawField(value, () => page.OpenWindowPage('public/content_w', { content: value }))
  },
  { props: ['value'] },
)

function drawField(html: string, open: () => void, { hint = '请输入内容', locked, id }: Partial<EditorProps> = {}) {
  const tapped = (event: Event) => {
    event.preventDefault() // a link in the text isn't followed here
    open()
  }
  return (
    <div class="ed-field" onClick={tapped}>
      {html ? <Markup html={html} /> : <span class="ed-hint">{hint}</span>}
      {!locked && (
        <button id={id} type="button" aria-label={id ? undefined : '查看'}>
          <IconChevronRight />
        </button>
      )}
    </div>
  )
}

/** Pictures that are named by a path alone lie on the firm's server. */
function completePictures(html: string): string {
  const box = document.createElement('template') // loads and runs nothing
  box.innerHTML = keepTyped(html)
  for (const picture of box.content.querySelectorAll('img')) {
    const address = picture.getAttribute('src')
    if (address && !/^([a-z][a-z\d+.-]*:|\/\/|uploadfiles)/i.test(address)) picture.src = GetImageFullUrl(address)
  }
  return keepHtml(box.innerHTML)
}
