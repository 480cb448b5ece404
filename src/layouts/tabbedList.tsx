import { cloneVNode, ref, shallowRef, type VNode, type VNodeChild } from 'vue'
import './tabbedList.css'
import type { ClientPage } from '@/core/page'
import type { Saved } from '@/core/requests'
import type { ActionUrl } from '@/core/transport'
import { outdate } from '@/shell/outdated'
import type { PageName } from '@/shell/pages'
import { KivList, type ListHandle } from '@/widgets/list'
import { SwipeRow } from '@/widgets/swipe'
import { Tabs } from '@/widgets/tabs'
import { leadingRow } from './leadingRow'

export interface Tab<Query> {
  label: string
  /** What this tab asks for. */
  query: Partial<Query>
  /** Any one of them opens the tab; without one it isn't shown. */
  rights?: readonly Right[]
  /** Stands in the bar also for those who can't open it. */
  isAlwaysShown?: true
  /** One's own records: a filter finds them before any tab has been opened. */
  isOwn?: true
}
type Right = number | string

/** A list of the server's rows under tabs. Tabs may carry members of their own; every function here is given its tab. */
export interface ListPage<Query extends object, Row, T extends Tab<Query>> {
  url: ActionUrl<Query, readonly Row[]> | Promise<ActionUrl<Query, readonly Row[]>>
  /** Draws a row: one element, with a key. */
  row: (row: Row, tab: T, place: number) => VNode
  /** What a tap on a row does. */
  open?: (row: Row, tab: T) => void
  /** What stands behind a row; the deletion last. */
  actions?: readonly RowAction<Row, T>[]

  tabs?: readonly T[]
  /** Without one of these there is no bar, only the list. */
  barRights?: readonly Right[]
  /** The tab to begin with, by its place. */
  first?: number
  /** Sent with every tab, unless a filter says otherwise. */
  query?: Partial<Query>
  /** The conditions stay when the tab changes and when a row is gone, and a tap on the open tab loads it anew. */
  keepsFilter?: true

  /** The first answer holds every row. */
  isWhole?: true
  /** What stands between tabs and rows, given what the list is narrowed by. */
  above?: (conditions: Partial<Query>) => VNodeChild
  loaded?: (rows: readonly Row[]) => void
}
export interface RowAction<Row, T> {
  label: string
  shown?: (row: Row, tab: T) => boolean
  run?: (row: Row, tab: T) => void
  /** Asks and sends: `myConfirmSubmit`. Once it is done, the list loads again. */
  send?: (row: Row, tab: T) => Promise<Saved | undefined>
}

export function tabbedList<Query extends object, Row, T extends Tab<Query>>(
  page: ClientPage<PageName>,
  description: ListPage<Query, Row, T>,
) {
  const { url, row: drawRecord, open, actions = [], barRights, first = 0, keepsFilter, above, loaded } = description
  const tabs = description.tabs ?? [{ label: '', query: {} } as T] // a list without tabs has none of its own members
  const holdsAny = (rights?: readonly Right[]) => !rights || rights.some(page.has)
  const shownTabs = tabs.filter((tab) => tab.isAlwaysShown || holdsAny(tab.rights))
  const hasBar = description.tabs && holdsAny(barRights)

  const list = ref<ListHandle<Query>>()
  const current = shallowRef<T>()
  const tabOf = new WeakMap<object, T>() // rows stay until the next tab's are there, and belong to their own
  const conditions = shallowRef<Partial<Query>>({})
  let question: Query | undefined

  function ask(tab: T) {
    question = { ...description.query, ...conditions.value, ...tab.query } as Query
    tabOf.set(question, tab)
    list.value?.queryList(question)
  }
  function show(tab: T | undefined) {
    if (!tab || (tab === current.value && !keepsFilter) || !holdsAny(tab.rights)) return
    current.value = tab
    if (!keepsFilter) conditions.value = {}
    ask(tab)
  }
  /** Loads the open tab anew, with these conditions in place of the last ones. */
  function queryList(wanted?: Partial<Query>) {
    const tab = current.value ?? tabs.find(({ isOwn }) => isOwn)
    if (!tab) return
    if (wanted || !keepsFilter) conditions.value = wanted ?? {}
    ask(tab)
  }
  /** The page may have started again while a row was being deleted: then another list stands there now. */
  function loadAnew() {
    if (list.value) return queryList()
    page.FrameExecScript((now: object) => {
      if ('queryList' in now && typeof now.queryList === 'function') now.queryList()
    }, page.name)
  }
  /** The same, with these laid over the last ones. */
  const narrow = (more: Partial<Query>) => queryList({ ...conditions.value, ...more })

  function drawRow(row: Row, asked: Query, number: number) {
    const tab = tabOf.get(asked)!
    const content = drawRecord(row, tab, number)
    const offered = actions.filter(({ shown }) => !shown || shown(row, tab))
    const place = open ? leadingRow(() => open(row, tab)) : { class: 'tl-row' }
    if (!offered.length) return cloneVNode(content, place)
    const swiped = offered.map(({ label, run, send }) => ({
      label,
      async run() {
        run?.(row, tab)
        const done = await send?.(row, tab)
        if (done?.ok) loadAnew()
        else if (done) outdate() // the row may be gone already
      },
    }))
    return (
      <SwipeRow {...place} key={content.key ?? undefined} actions={swiped}>
        {content}
      </SwipeRow>
    )
  }

  show(tabs[first])
  const draw = () => (
    <>
      {hasBar && <Tabs tabs={shownTabs} open={current.value} onOpen={show} />}
      {above?.(conditions.value)}
      <KivList ref={list} url={url} data={question} row={drawRow} isPaged={!description.isWhole} loaded={loaded} />
    </>
  )
  return { draw, queryList, narrow, current }
}
