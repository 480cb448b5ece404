import { ref, shallowRef, type VNodeChild } from 'vue'
import { QUERY_FAILED } from '@/core/requests'
import type { ActionUrl } from '@/core/transport'
import type { PersonGroup } from '@/records/PersonService'
import type { Code } from '@/records/rows'
import { KivTips } from '@/shell/dialogs'
import type { Page } from '@/shell/pages'
import { ChoiceLine, PeopleUnder } from '@/widgets/choiceLine'
import { FindBar, type Kinds, kindsOf } from '@/widgets/findBar'
import { KivList, type ListHandle } from '@/widgets/list'
import { type Choice, splitPicked, toChoice } from '@/widgets/picked'
import type { Picker } from '@/widgets/pickField'
import { SearchBox } from '@/widgets/searchBox'
import { makeSelection } from '@/widgets/selection'
import { KivTick } from '@/widgets/tick'
import { okButtons } from './okButtons'

/** A list to choose from. */
export type SelectorPage<Query, Row, Filter, Kind> = {
  url: ActionUrl<Query, readonly Row[]>
  /** What is asked first, and what takes its place once something was typed or filtered. */
  first: NoInfer<Query>
  search?: (wanted: Wanted<Filter>) => NoInfer<Query>
  /** What the keyword box says while it is empty; without it there is no box. */
  keyword?: string
  /** What stands in it at first. */
  typed?: string
  kinds?: Kinds<Kind>
  /** Opens the panel that calls `queryList`. */
  openFilter?: () => void
  above?: () => VNodeChild
  loaded?: (rows: readonly Row[]) => void

  /** Everything comes in one answer. */
  isWhole?: boolean
  /** Several may be chosen even when the field doesn't ask for it. */
  isMany?: boolean
  /** Offers to choose all, where several may be chosen. */
  hasAll?: boolean
  /** What was chosen before stays chosen. */
  isLocked?: boolean
  /** What was chosen before is handed back only where the list still offers it. */
  isClosed?: boolean
  /** A search clears the choice, also one of people. */
  isCleared?: boolean
  /** A search runs under the loading bar, not in the keyword box. */
  hasBar?: boolean
  /** What the answer tells beside the choice, by the kind that is shown. */
  tells?: (kind: string) => object
  /** Where "确定" stands; unless said, above and below, and only where several may be chosen. */
  ok?: 'always' | 'always above'
} & (
  | { id: keyof Row & string; name: keyof Row & string; fact?: (row: Row) => VNodeChild; people?: undefined }
  /** People under their initials. Who is chosen stays so through every search, and a filter holds for one search. */
  | { people: (row: Row) => PersonGroup }
)
interface Wanted<Filter> {
  keyword: string
  /** One of the kinds, or nothing. */
  kind: string
  filter?: Filter
}

export function selector<Query extends object, Row, Filter, Kind>(
  page: Page<Picker>,
  of: SelectorPage<Query, Row, Filter, Kind>,
) {
  const { selType, selIds = '', selNames = '' } = page.given
  const isMany = of.isMany || Number(selType) === 1
  const isKept = of.people && !of.isCleared
  const selection = makeSelection({
    isMany,
    isLocked: of.isLocked,
    chosen: splitPicked({ val: selIds, text: selNames }),
    changed,
  })
  const list = shallowRef<ListHandle<Query>>()
  const keyword = ref(of.typed ?? '')
  const kind = ref('')
  const isSearching = ref(false)
  const isAll = ref(false)
  let kept: Filter | undefined
  let hasLoaded = false
  /** Of a paged list, while the server is asked for all its rows. */
  let askingAll: Promise<readonly Choice[] | undefined> | undefined

  async function queryList(filter?: Filter) {
    if (!of.search) return
    if (!isKept) {
      selection.clear()
      kept = filter ?? kept
    }
    isSearching.value = true
    const question = of.search({ keyword: keyword.value, kind: kind.value, filter: filter ?? kept })
    if (await list.value?.queryList(question, { showLoading: !!of.hasBar })) isSearching.value = false
  }
  function changed() {
    isAll.value = false
    askingAll = undefined
    if (!isKept || !isMany || !keyword.value) return
    keyword.value = '' // the next one is looked for among all again
    queryList()
  }
  const listShown = () => list.value?.listChoices() ?? []
  /** The box over people stands for those who are shown: others may be chosen beside them. */
  const hasAllShown = () => listShown().length > 0 && listShown().every(({ id }) => selection.has(id))
  async function tickAll() {
    const shown = listShown()
    if (isKept) {
      if (!shown.length || isSearching.value) return // those people are about to go
      return hasAllShown() ? selection.drop(shown) : selection.add(shown)
    }
    if (isAll.value) return selection.clear()
    if (!shown.length || (isSearching.value && !of.isWhole)) return // those rows are about to go
    if (of.isWhole) selection.chooseAll(shown, false)
    else selection.add(shown)
    isAll.value = !isSearching.value // a search makes way for the list of all
    if (of.isWhole) return

    const asking = list.value?.askChoices()
    askingAll = asking
    const all = await asking
    if (asking !== askingAll) return // something else was tapped meanwhile
    if (all) selection.chooseAll(all, true)
    askingAll = undefined
    isAll.value = !!all
  }
  function choose(choice: Choice) {
    selection.toggle(choice)
    if (!isMany) finish()
  }
  /** Nothing was there to choose from: then the field keeps what it has. */
  async function finish() {
    if (askingAll) {
      if (!(await askingAll)) KivTips(QUERY_FAILED)
      if (!isAll.value) return // the loaded rows would pass for all, or something else was tapped meanwhile
    }
    if (hasLoaded) page.answer({ ...selection.finish(), ...of.tells?.(kind.value) })
    else page.CloseWindowPage()
  }

  const okBar = (isMany || of.ok) && okButtons(page, () => selection.count.value, finish)
  const kinds = of.kinds && kindsOf(of.kinds)

  const choicesOf = (row: Row): readonly Choice[] =>
    of.people ? peopleOf(of.people(row)) : [toChoice(row[of.id] as Code, row[of.name] as Code)]
  const select = { selection, choices: choicesOf, fields: of.people ? [] : [of.id, of.name], isClosed: of.isClosed }
  const line = { selection, onChoose: choose }
  const drawRow = (row: Row) => {
    const choices = choicesOf(row)
    if (of.people)
      return <PeopleUnder key={of.people(row).name} initial={of.people(row).name ?? ''} people={choices} {...line} />
    return <ChoiceLine key={choices[0]!.id} choice={choices[0]!} fact={of.fact?.(row)} {...line} />
  }
  const loaded = (rows: readonly Row[]) => {
    hasLoaded = true
    isSearching.value = false // also where a pull has taken the search's place
    of.loaded?.(rows)
  }

  const draw = () => (
    <>
      {(of.keyword || kinds) && (
        <FindBar isLong={!!kinds && !!of.keyword && of.keyword.length > 10} onFilter={of.openFilter}>
          {kinds?.(kind.value, (chosen) => {
            kind.value = chosen
            queryList()
          })}
          {of.keyword && (
            <SearchBox
              value={keyword.value}
              hint={of.keyword}
              isBusy={isSearching.value && !of.hasBar}
              onInput={(typed) => {
                keyword.value = typed
              }}
              onSearch={() => queryList()}
            />
          )}
        </FindBar>
      )}
      {of.above?.()}
      {of.hasAll && isMany && (
        <KivTick
          class={['cl-line', { folk: of.people }]}
          value={isKept ? hasAllShown() : isAll.value}
          onChange={tickAll}
        >
          <span class="cl-words">全选</span>
        </KivTick>
      )}
      <KivList
        ref={list}
        url={of.url}
        data={of.first}
        row={drawRow}
        isPaged={!of.isWhole}
        loaded={loaded}
        select={select}
      />
      {okBar && of.ok !== 'always above' && okBar()}
    </>
  )
  return { draw, queryList }
}

const peopleOf = ({ list = [] }: PersonGroup): readonly Choice[] =>
  list.map(({ PersonID, PersonName }) => toChoice(PersonID, PersonName))
