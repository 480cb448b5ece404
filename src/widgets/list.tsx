import { defineComponent, nextTick, ref, type SetupContext, shallowRef, type VNodeChild } from 'vue'
import { QUERY_FAILED, rowsOf } from '@/core/requests'
import './list.css'
import { latest } from '@/core/latest'
import { type ActionUrl, ask, type Reply } from '@/core/transport'
import type { Paging } from '@/records/envelope'
import { isSame } from '@/rules/values'
import { KivAlert, KivTips } from '@/shell/dialogs'
import { whenOutdated } from '@/shell/outdated'
import { Ghost, usePage } from '@/shell/page'
import { loadFor } from '@/shell/work'
import { GoTop } from './goTop'
import type { Choice } from './picked'
import type { Selection } from './selection'

export interface ListProps<Query extends object, Row> {
  /** The action that answers with the rows; its address may still be on the way. */
  url: ActionUrl<Query, readonly Row[]> | Promise<ActionUrl<Query, readonly Row[]>>
  /** The first question. Without one, nothing is asked before `queryList`. */
  data?: NoInfer<Query>
  /** Draws a row, once; `data` is the question that brought it. Give what it returns a key. */
  row: (row: Row, data: NoInfer<Query>, place: number) => VNodeChild
  /** Rows of a page. */
  s?: number
  /** False: the first answer holds every row. */
  isPaged?: boolean
  /** Folded away, it asks for no further page. */
  isShut?: boolean
  /** Runs after every answer, rows or none. */
  loaded?: (rows: readonly Row[], data: NoInfer<Query>, total?: number) => void
  /** For lists to choose from. */
  select?: {
    selection: Selection
    /** What can be chosen in a row: itself, or the people in a group. */
    choices: (row: Row) => readonly Choice[]
    /** The members that hold id and name, for the request that asks for every row. */
    fields: readonly (keyof Row & string)[]
    /** What was chosen before goes when the whole list turns out to lack it. */
    isClosed?: boolean
  }
}

/** What a page can do with its list: `const list = ref<ListHandle<CaseQuery>>()`, `<KivList ref={list} … />`. */
export interface ListHandle<Query extends object> {
  /**
   * Asks from the first page: another question, which replaces the last as a whole, or the same again.
   * Answers once the request has ended; false when a later question has taken its place.
   */
  queryList(data?: Query, options?: { showLoading?: boolean }): Promise<boolean>
  /** What can be chosen in the rows that have come. */
  listChoices(): readonly Choice[]
  /** The same of all pages, also those that were never loaded; nothing when the server did not tell. */
  askChoices(): Promise<readonly Choice[] | undefined>
}

interface Drawn<Query, Row> {
  data: Query
  pages: readonly (readonly Row[])[]
  /** Stands there in place of rows. */
  note?: string
  /** Nothing more is asked before the list is loaded anew. */
  isOver?: boolean
}
const EVERYTHING = 99_999_999

/** A list of the server's rows: pulled down it loads anew, and its next page comes when it is scrolled to its end. */
export const KivList = defineComponent(
  <Query extends object, Row>(props: ListProps<Query, Row>, { expose }: SetupContext) => {
    const { s = 20, isPaged = true, select } = props
    const page = usePage()
    const drawn = shallowRef<Drawn<Query, Row>>()
    const loading = ref<'anew' | 'next'>()
    let asked = props.data
    let isDrawing = false
    let isPulled = isPaged // the page pulled down loads this list anew
    let isOutdated = false // the rows have moved since: a next page alone would repeat some, or leave some out
    let isOvertaken = false // they have moved while they were asked for: the answer may be older

    async function send({ more, showLoading }: { more: Paging & { fields?: string }; showLoading: boolean }) {
      const data = { ...asked!, s, SelIds: select?.selection.selIds() ?? '', ...more }
      const { reply } = await loadFor(ask(await props.url, data, { isWidget: true }), showLoading)
      return reply
    }
    const sendLast = latest(send)
    async function request(what: 'anew' | 'next', more: Paging, showLoading = true) {
      loading.value = what
      const reply = await sendLast({ more, showLoading })
      if (reply) loading.value = undefined
      return reply
    }

    async function queryList(data = asked, { showLoading = true } = {}) {
      // what is drawn may ask for itself again, and would do so for ever
      if (!data || (isDrawing && isSame(data, asked))) return false
      asked = data
      const reply = await request('anew', { p: 1 }, showLoading)
      if (reply) take(data, reply, [])
      if (reply && isOvertaken) renew()
      return !!reply
    }

    async function loadNext() {
      if (props.isShut || loading.value || !drawn.value || drawn.value.note || drawn.value.isOver) return
      const { data, pages } = drawn.value
      const reply = await request('next', { p: pages.length + 1 })
      if (reply) take(data, reply, pages)
      if (isOutdated) renew()
    }

    /** Asks again for as many pages as stand there, so that one finds one's place among them; false when it was in vain. */
    async function renew() {
      if (!asked) return true
      isOutdated = true
      isOvertaken = !!loading.value
      const data = asked
      const count = drawn.value?.pages.length || 1
      const reply = await sendLast.quietly({ more: { p: 1, s: count * s }, showLoading: false })
      if (!reply?.ok || !Array.isArray(reply.data ?? [])) return false
      take(data, reply, [], s)
      return true
    }

    /** Draws the answer below the pages that stand already; one that holds several of them is cut into pages of `size`. */
    async function take(data: Query, reply: Reply<readonly Row[]>, pages: Drawn<Query, Row>['pages'], size?: number) {
      if (!reply.ok && reply.why === 'unreachable') {
        KivAlert(QUERY_FAILED)
        if (!isSame(drawn.value?.data, data)) fail(data) // the rows of another question would stand for this one
        return
      }
      const rows = reply.ok ? (reply.data ?? []) : undefined
      if (!reply.ok || !Array.isArray(rows)) {
        if (pages.length) KivTips('数据错误')
        return fail(data)
      }
      if (!pages.length) isOutdated = false
      if (drawn.value && !isSame(drawn.value.data, data)) page.scrollTop()
      if (rows.length) drawn.value = { data, pages: [...pages, ...cut(rows, size)] }
      else drawn.value = { data, pages, isOver: true, note: pages.length ? undefined : '暂无数据' }
      if (pages.length) KivTips(rows.length ? '已加载更多' : '没有更多数据加载')
      select?.selection.learn(rows.flatMap(select.choices))
      const { TotalCount } = reply.envelope
      page.head({ count: TotalCount ?? undefined })
      isDrawing = true
      props.loaded?.(rows, data, TotalCount ?? undefined) // may count otherwise
      isDrawing = false
      const hasMore = isPaged && rows.length && drawn.value.pages.flat().length < (TotalCount ?? 0)
      if (!hasMore && select?.isClosed) select.selection.keepAmong(listChoices())
      if (!hasMore) return
      await nextTick()
      if (page.isAtEnd()) loadNext()
    }
    function fail(data: Query) {
      drawn.value = { data, pages: [], note: '数据错误，请下拉刷新重试！' }
      if (isPulled) return
      isPulled = true
      const others = page.pullDown(() => Promise.all([others?.(), reload()]), PULL_TEXTS)
    }

    const listChoices = () => (select && drawn.value?.pages.flat().flatMap(select.choices)) ?? []
    async function askChoices() {
      if (!select) return
      const reply = await send({ more: { p: 1, s: EVERYTHING, fields: select.fields.join() }, showLoading: true })
      const rows = rowsOf(reply)
      return rows.length ? rows.flatMap(select.choices) : undefined
    }

    const reload = () => queryList(undefined, { showLoading: false })
    if (isPaged) {
      page.pullDown(reload, PULL_TEXTS)
      page.scrollEnd(loadNext)
    }
    queryList()
    if (!select) whenOutdated(renew) // nothing moves under who is choosing
    expose({ queryList, listChoices, askChoices } satisfies ListHandle<Query>)

    return () => {
      if (!drawn.value) return loading.value && <Ghost />
      const { data, pages, note } = drawn.value
      return (
        <div class="ls-list">
          {pages.map((rows, number) => (
            <Rows key={number} rows={rows} before={number * s} data={data} draw={props.row} />
          ))}
          {note && <p class="ls-none">{note}</p>}
          {loading.value === 'next' && <Ghost rows={2} />}
          {isPaged && <GoTop />}
        </div>
      )
    }
  },
  { props: ['url', 'data', 'row', 's', 'isPaged', 'isShut', 'loaded', 'select'] },
)
export const PULL_TEXTS = { pull: '下拉刷新', release: '释放刷新', running: '加载中' }

const cut = <Row,>(rows: readonly Row[], size = rows.length) =>
  Array.from({ length: Math.ceil(rows.length / size) }, (_, place) => rows.slice(place * size, (place + 1) * size))

/** A page of rows. It is drawn once, whatever happens to the others. */
const Rows = defineComponent(
  <Query, Row>(props: {
    rows: readonly Row[]
    before: number
    data: Query
    draw: (row: Row, data: Query, place: number) => VNodeChild
  }) =>
    () => <>{props.rows.map((row, place) => props.draw(row, props.data, props.before + place))}</>,
  { props: ['rows', 'before', 'data', 'draw'] },
)
