import Squire from 'squire-rte'
import { defineComponent, onBeforeUnmount, onMounted, ref, shallowRef } from 'vue'
import './markup.css'
import './richText.css'
import { cleanFragment, listSheets } from '@/core/cleaner'
import { GetImageFullUrl } from '@/core/transport'
import { toMarkup } from '@/rules/markup'
import { UploadFile } from '@/services/uploads'
import { toPhoto } from '@/shell/device/photo'
import { KivAlert } from '@/shell/dialogs'
import type { Icon } from '@/shell/pages'
import {
  IconBold,
  IconHeading,
  IconIndentDecrease,
  IconIndentIncrease,
  IconItalic,
  IconList,
  IconListNumbers,
  IconMinus,
  IconPalette,
  IconStrikethrough,
  IconUnderline,
} from './icons'

export interface RichTextHandle {
  /** Whether no pasted picture is on its way to the firm any more. */
  isComplete(): boolean
  /** The markup; empty when nothing is to be seen in it. */
  getContent(): string
  blur(): void
}

/** A text with markup, and the tools to write it. This file brings the editor with it: load it when it is needed. */
export const RichText = defineComponent(
  ({ html }: { html: string }, { expose }) => {
    const paper = shallowRef<HTMLElement>()
    const editor = shallowRef<Squire>()
    const path = ref('') // where the cursor stands, so that the tools show what is on there
    const hasColours = ref(false)
    let opened = '' // what the editor made of the text before anything was typed
    const pasted: Pasted = new Map()

    onMounted(() => {
      const made = new Editor(paper.value!, {
        blockTag: 'DIV',
        sanitizeToDOMFragment: toNodes,
        willCutCopy: (copied) => nameStored(copied, pasted),
      })
      // the editor ends a link at a blank, which Chinese doesn't have
      made.linkRegExp = new RegExp(made.linkRegExp.source.replaceAll('\\s', '\\s\\x80-\\uffff'), 'i')
      made.setHTML(html)
      made.addEventListener('pathChange', () => {
        path.value = made.getPath()
      })
      made.addEventListener('pasteImage', (event) => insertPictures(made, pasted, event))
      made.addEventListener('willPaste', (event) => takePictures(made, pasted, event))
      made.moveCursorToEnd().focus()
      opened = made.getHTML()
      editor.value = made
    })
    onBeforeUnmount(() => {
      editor.value?.destroy()
      for (const here of pasted.keys()) URL.revokeObjectURL(here)
    })

    expose({
      isComplete: () => findPasted(paper.value!, pasted).every(({ src }) => pasted.get(src) !== undefined),
      getContent() {
        for (const picture of findPasted(paper.value!, pasted)) {
          const stored = pasted.get(picture.src)
          if (stored) picture.src = stored
          else picture.remove() // it could not be sent, and an undo has brought it back
        }
        const written = editor.value!.getHTML()
        if (isBlank(paper.value!)) return ''
        return written === opened ? html : listSheets(html).join('') + written
      },
      blur: () => editor.value!.blur(),
    } satisfies RichTextHandle)

    const run = ({ apply }: Tool) => {
      if (apply) apply(editor.value!)
      else hasColours.value = !hasColours.value
    }
    const colour = (value: string) => {
      editor.value!.setTextColor(value)
      hasColours.value = false
    }
    const typed = (event: Event) => {
      if (!(event as InputEvent).isComposing) keepLine(editor.value!)
    }
    // a tool that took the focus would close the keyboard
    const stay = (event: Event) => event.preventDefault()

    return () => (
      <>
        <div class="rt-tools" role="toolbar" data-path={path.value} onPointerdown={stay} onMousedown={stay}>
          {TOOLS.map((tool) => (
            <button
              key={tool.label}
              type="button"
              aria-label={tool.label}
              aria-pressed={tool.tag ? editor.value?.hasFormat(tool.tag) : undefined}
              onClick={() => run(tool)}
            >
              <tool.icon />
            </button>
          ))}
          {hasColours.value &&
            COLOURS.map(([name, value], place) => (
              <button
                key={name}
                type="button"
                class={{ first: !place }}
                aria-label={name}
                onClick={() => colour(value)}
              >
                <i style={{ background: value }} />
              </button>
            ))}
        </div>
        <div
          ref={paper}
          onClick={stayOnLinks}
          onInput={typed}
          onCompositionend={typed}
          class="mk-text rt-paper"
          role="textbox"
          aria-label="内容"
          aria-multiline="true"
        />
      </>
    )
  },
  { props: ['html'] },
)

/** A new line of the editor steps back into what was just turned off. */
class Editor extends Squire {
  override splitBlock(...how: Parameters<Squire['splitBlock']>) {
    const off = ['B', 'I', 'U', 'S'].filter((tag) => !this.hasFormat(tag))
    super.splitBlock(...how)
    for (const tag of off) if (this.hasFormat(tag)) this.changeFormat(null, { tag })
    return this
  }
}

/**
 * Before it puts in the word that was chosen, Safari takes out the spelled one, and the text's only line with it.
 * Without a line the editor begins no other, and makes no heading and no list.
 */
function keepLine(editor: Squire) {
  const paper = editor.getRoot()
  if (paper.querySelector(':scope > :not(a, b, br, font, hr, i, img, s, span, u)')) return
  const { startContainer, startOffset } = editor.getSelection()
  const line = editor.createDefaultBlock([...paper.childNodes])
  paper.append(line)
  const cursor = document.createRange()
  cursor.setStart(startContainer === paper ? line : startContainer, startOffset)
  editor.setSelection(cursor)
}

/** The editor would drop a colour that is given by name, and the oldest way to centre a line. */
function toNodes(html: string) {
  const nodes = cleanFragment(html)
  for (const old of nodes.querySelectorAll('font[color], center')) {
    const colour = old.getAttribute('color')
    const kept = document.createElement(colour ? 'span' : 'div')
    Object.assign(kept.style, colour ? { color: colour } : { textAlign: 'center' })
    if (!kept.style.length) continue
    old.removeAttribute('color')
    kept.append(...old.childNodes)
    old.append(kept)
  }
  return nodes
}

/** A link in a part that can't be edited would lead away from the client. */
const stayOnLinks = (event: Event) => (event.target as Element).closest('a') && event.preventDefault()

interface Tool {
  label: string
  icon: Icon
  /** The element that the tool makes. */
  tag?: string
  /** Without it, the colours come out. */
  apply?: (editor: Squire) => void
}
const TOOLS: readonly Tool[] = [
  { label: '标题', icon: IconHeading, tag: 'H3', apply: turnHeading },
  { label: '粗体', icon: IconBold, tag: 'B', apply: (on) => (on.hasFormat('B') ? on.removeBold() : on.bold()) },
  { label: '斜体', icon: IconItalic, tag: 'I', apply: (on) => (on.hasFormat('I') ? on.removeItalic() : on.italic()) },
  {
    label: '下划线',
    icon: IconUnderline,
    tag: 'U',
    apply: (on) => (on.hasFormat('U') ? on.removeUnderline() : on.underline()),
  },
  {
    label: '删除线',
    icon: IconStrikethrough,
    tag: 'S',
    apply: (on) => (on.hasFormat('S') ? on.removeStrikethrough() : on.strikethrough()),
  },
  { label: '文字颜色', icon: IconPalette },
  {
    label: '编号',
    icon: IconListNumbers,
    tag: 'OL',
    apply: (on) => (on.hasFormat('OL') ? on.removeList() : on.makeOrderedList()),
  },
  {
    label: '项目符号',
    icon: IconList,
    tag: 'UL',
    apply: (on) => (on.hasFormat('UL') ? on.removeList() : on.makeUnorderedList()),
  },
  { label: '分隔线', icon: IconMinus, apply: (on) => on.insertHTML('<hr>') },
  {
    label: '增加缩进',
    icon: IconIndentIncrease,
    apply: (on) => (isInList(on) ? on.increaseListLevel() : on.increaseQuoteLevel()),
  },
  {
    label: '减少缩进',
    icon: IconIndentDecrease,
    apply: (on) => (isInList(on) ? on.decreaseListLevel() : on.decreaseQuoteLevel()),
  },
]
const isInList = (editor: Squire) => /(^|>)(UL|OL)\b/.test(editor.getPath())

/** They are written into the text, and so must be readable on any paper. */
const COLOURS = [
  ['黑色', '#000000'],
  ['灰色', '#6b7280'],
  ['红色', '#d92d20'],
  ['橙色', '#c4560a'],
  ['绿色', '#1a7f37'],
  ['蓝色', '#1d5fd1'],
] as const

/** Lines that hold no others: those in quotes and lists are turned in their place. */
function turnHeading(editor: Squire) {
  editor.modifyBlocks((part) => {
    const lines = [...part.querySelectorAll(LINES)].filter((line) => !line.querySelector(`${LINES}, ul, ol`))
    const areHeadings = lines.every(({ nodeName }) => /^H\d$/.test(nodeName))
    for (const line of lines) {
      const other = document.createElement(areHeadings ? 'DIV' : 'H3')
      other.append(...line.childNodes)
      line.replaceWith(other)
    }
    return part
  })
}
const LINES = 'div, p, h1, h2, h3, h4, h5, h6'

/**
 * Pictures from the clipboard, by their addresses on this phone: where the firm has them, once they have arrived.
 * Null is one that could not be sent.
 */
type Pasted = Map<string, string | null | undefined>
/** Those that stand in the text: an undo takes them out and brings them back. */
const findPasted = (paper: HTMLElement, pasted: Pasted) =>
  [...paper.querySelectorAll('img')].filter(({ src }) => pasted.has(src))

/** What is copied may be pasted into another text, where only the firm's addresses lead to the pictures. */
const nameStored = (copied: string, pasted: Pasted) =>
  [...pasted].reduce((html, [here, stored]) => html.replaceAll(here, toMarkup(stored ?? here)), copied)

/** They stand in their place at once, and are sent meanwhile. */
function insertPictures(editor: Squire, pasted: Pasted, event: Event) {
  const { clipboardData } = (event as CustomEvent<ClipboardEvent>).detail
  const pictures = [...(clipboardData?.files ?? [])].map((file) => ({ file, here: URL.createObjectURL(file) }))
  for (const { here } of pictures) editor.insertImage(here, {})
  return sendPictures(editor, pasted, pictures)
}

/** Safari gives the pictures within a pasted text such addresses, too. Its photos are of a kind that few can draw. */
function takePictures(editor: Squire, pasted: Pasted, event: Event) {
  const { fragment } = (event as CustomEvent<{ fragment?: DocumentFragment }>).detail
  const found = [...(fragment?.querySelectorAll('img') ?? [])].map(({ src }) => src)
  const added = [...new Set(found)].filter(
    (src) => src.startsWith('blob:') && (!pasted.has(src) || pasted.get(src) === null),
  )
  const pictures = added.map((here) => ({ file: readPicture(here), here }))
  return sendPictures(editor, pasted, pictures, toPhoto)
}
/** Nothing when it has gone with the page that it was copied from. */
async function readPicture(here: string) {
  const picture = await fetch(here)
    .then((answer) => answer.blob())
    .catch(() => undefined)
  return picture && new File([picture], `图片.${picture.type.split(/\W/)[1] ?? ''}`)
}

async function sendPictures(
  editor: Squire,
  pasted: Pasted,
  pictures: { file: File | Promise<File | undefined>; here: string }[],
  prepare = async (file: File) => file,
) {
  for (const { here } of pictures) pasted.set(here, undefined)
  let hasFailed = false
  for (const { file, here } of pictures) {
    const read = await file
    const stored = read && (await UploadFile(await prepare(read), {}))
    if (stored) pasted.set(here, GetImageFullUrl(stored.ImageUrl))
    else {
      for (const picture of findPasted(editor.getRoot(), pasted)) if (picture.src === here) picture.remove()
      pasted.set(here, null)
      hasFailed = true
    }
  }
  if (hasFailed && editor.getRoot().isConnected) KivAlert('图片上传失败')
}

const isBlank = (paper: HTMLElement) => !/[^\s\u200b]/.test(paper.textContent) && !paper.querySelector('img, hr, table')
