import { type FunctionalComponent, shallowRef, type VNodeChild } from 'vue'
import './window.css'
import { type ClientPage, initReady } from '@/core/page'
import { CheckRights, type Rights } from '@/core/rights'
import type { FooterTab, Page, PageCode, PageName, Tool, ToolRow, WindowRow } from '@/shell/pages'
import { BusyBar } from '@/shell/work'
import { IconAdjustmentsHorizontal, IconArrowLeft } from '@/widgets/icons'
import { drawFooter, isTabWindow, type OwnFooter } from './footer'

interface WindowProps {
  page: Page<PageName>
  title: VNodeChild
  count?: number
  tools?: readonly Tool[]
  footer?: FooterTab | 'none marked' | OwnFooter
}

/**
 * A window: its header, what it holds, and the footer where it has one. The covers of the footer's tabs have no arrow.
 * Over somebody's work it is the other way round: there only the way back leads on.
 * The slot `header` takes the place of title and tools.
 */
export const WindowFrame: FunctionalComponent<WindowProps> = ({ page, title, count, tools, footer }, { slots }) => {
  const isCover = isTabWindow(page.name) && !page.isApart
  const words = (
    <h1>
      {title}
      {count !== undefined && <small>({count})</small>}
    </h1>
  )
  return (
    <>
      {slots.header?.() ?? (
        <header class={['wn-head', { cover: isCover }]}>
          {isCover ? words : <BackTitle run={() => page.goBack()}>{words}</BackTitle>}
          {tools?.map(({ icon: Icon, label, run }) => (
            <button key={label} type="button" class="wn-tool" aria-label={label} onClick={run}>
              {Icon ? <Icon /> : label}
            </button>
          ))}
        </header>
      )}
      <main class="wn-main">
        <BusyBar />
        {slots.default?.()}
      </main>
      {footer && !page.isApart && drawFooter(page, footer)}
    </>
  )
}

/** What a row's functions are given, and which function of its content a tool calls, was checked where the row is written. */
export interface AnyRow
  extends Omit<WindowRow<keyof Pages, PageName>, 'title' | 'tools' | 'footer'>,
    Pick<WindowProps, 'footer'> {
  title: string | ((given: never) => string)
  tools?: readonly AnyTool[]
}
interface AnyTool extends Pick<ToolRow<keyof Pages, PageName>, 'icon' | 'label'> {
  shown?: (given: never, has: (right: number) => boolean) => boolean
  open?: readonly [page: PageName, given?: (given: never) => object]
  call?: string
}

/** The arrow and the title: both lead back. */
export const BackTitle: FunctionalComponent<{ run: () => void }> = ({ run }, { slots }) => (
  <button type="button" class="wn-back" aria-label="返回" onClick={run}>
    <IconArrowLeft />
    {slots.default?.()}
  </button>
)
BackTitle.props = ['run']

/** Starts a window that is a row of its folder's `windows.ts`. */
export const plainWindow = (name: PageName, row: AnyRow): PageCode =>
  initReady(name, {
    isPublic: row.isPublic,
    plusReady(page: ClientPage<PageName>) {
      const content = page.frame(row.content, page.given)
      const given = () => page.given as never
      const rights = shallowRef<Rights>({})
      if (row.rightCodes?.length)
        CheckRights(row.rightCodes).then((held) => {
          rights.value = held
        })

      // What a row names was checked where the row is written; here every name is possible.
      const open = page.OpenWindowPage as (page: PageName, given?: object) => void
      const openPanel = page.OpenFramePage as (panel: PageName, given: object) => void
      const filter: Tool = {
        icon: IconAdjustmentsHorizontal,
        label: '筛选',
        run: () => openPanel(row.filter!, { framePage: row.content }),
      }
      const has = (right: number) => !!rights.value[right]
      const tools = (): Tool[] =>
        (row.tools ?? [])
          .filter(({ shown }) => !shown || shown(given(), has))
          .map(({ icon, label, open: target, call }) => ({
            icon,
            label,
            run() {
              if (target) open(target[0], target[1]?.(given()))
              if (call) page.FrameExecScript((content) => (Reflect.get(content, call) as () => void)(), row.content)
            },
          }))

      return () => {
        const {
          title = typeof row.title === 'string' ? row.title : row.title(given()),
          count,
          tools: own = tools(),
        } = page.corrected
        const all = row.filter ? [...own, filter] : own
        return (
          <WindowFrame page={page} title={title} count={row.count && count} tools={all} footer={row.footer}>
            {content()}
          </WindowFrame>
        )
      }
    },
  })
