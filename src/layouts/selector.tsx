import { defineComponent, ref, shallowRef, type VNodeChild } from 'vue'
import './selector.css'
import type { Answer } from '../core/requests'
import type { ActionUrl } from '../core/transport'
import type { PersonGroup, PersonItem } from '../records/PersonService'
import type { Page } from '../shell/pages'
import { KivList, type ListHandle } from '../widgets/list'
import { PersonSeal } from '../widgets/person'
import { type Choice, splitPicked } from '../widgets/picked'
import { SearchBox } from '../widgets/searchBox'
import { KivSelect, type Option } from '../widgets/select'
import { makeSelection, type Selection } from '../widgets/selection'
import type { Picker } from '../widgets/selector'
import { KivTick } from '../widgets/tick'
import { WhenNear } from '../widgets/whenNear'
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

  /** Everything comes in one answer. */
  isWhole?: boolean
  /** Several may be chosen even when the field doesn't ask for it. */
  isMany?: boolean
  /** Offers to choose all, where several may be chosen. */
  hasAll?: boolean
  /** What was chosen before stays chosen. */
  isLocked?: boolean
  /** Where "确定" stands; unless said, above and below, and only where several may be chosen. */
  ok?: 'always' | 'always above' | 'never'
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
interface Kinds<Kind> {
  /** What stands for no kind. */
  none: string
  load: () => Promise<Answer<readonly Kind[]>>
  id: keyof Kind
  name: keyof Kind
}

export function selector<Query extends object, Row, Filter, Kind>(
  page: Page<Picker>,
  of: SelectorPage<Query, Row, Filter, Kind>,
) {
  const { selType, selIds = '', selNames = '' } = page.given
  const isMany = of.isMany || Number(selType) === 1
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

  async function queryList(filter?: Filter) {
    if (!of.search) return
    if (!of.people) {
      selection.clear()
      kept = filter ?? kept
    }
    isSearching.value = true
    const question = of.search({ keyword: keyword.value, kind: kind.value, filter: filter ?? kept })
    if (await list.value?.queryList(question, { showLoading: false })) isSearching.value = false
  }
  function changed() {
    isAll.value = false
    if (!of.people || !isMany || !keyword.value) return
    keyword.value = '' // the next one is looked for among all again
    queryList()
  }
  async function tickAll() {
    if (isAll.value) return selection.clear()
    isAll.value = true
    isAll.value = !!(await list.value?.selectAll())
  }
  function choose(choice: Choice) {
    selection.toggle(choice)
    if (!isMany) finish()
  }
  /** Nothing was there to choose from: then the field keeps what it has. */
  function finish() {
    if (hasLoaded) page.answer(selection.finish())
    else page.CloseWindowPage()
  }

  const isOkShown = of.ok ? of.ok !== 'never' : isMany
  const okBar = isOkShown && okButtons(page, () => selection.count.value, finish)
  const kinds = of.kinds && kindsOf(of.kinds)

  const lineOf = (choice: Choice, fact?: VNodeChild) => (
    <Line key={choice.id} choice={choice} fact={fact} hasPhoto={!!of.people} selection={selection} onChoose={choose} />
  )
  const choicesOf = (row: Row): readonly Choice[] =>
    of.people ? of.people(row).list.map(toChoice) : [{ id: `${row[of.id]}`, name: `${row[of.name]}` }]
  const select = { selection, choices: choicesOf, fields: of.people ? [] : [of.id, of.name] }
  const drawRow = (row: Row) =>
    of.people ? <Group group={of.people(row)} line={lineOf} /> : lineOf(choicesOf(row)[0]!, of.fact?.(row))
  const loaded = () => {
    hasLoaded = true
  }

  const draw = () => (
    <>
      {(of.keyword || kinds) && (
        <div class={['sl-find', { long: kinds && of.keyword && of.keyword.length > 10 }]}>
          {kinds?.(kind.value, (chosen) => {
            kind.value = chosen
            queryList()
          })}
          {of.keyword && (
            <SearchBox
              value={keyword.value}
              hint={of.keyword}
              isBusy={isSearching.value}
              onInput={(typed) => {
                keyword.value = typed
              }}
              onSearch={() => queryList()}
            />
          )}
          {of.openFilter && (
            <button type="button" onClick={of.openFilter}>
              筛选
            </button>
          )}
        </div>
      )}
      {of.above?.()}
      {of.hasAll && isMany && (
        <KivTick class={['sl-line', { folk: of.people }]} value={isAll.value} onChange={tickAll}>
          <span class="sl-words">全选</span>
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

const toChoice = ({ PersonID, PersonName }: PersonItem): Choice => ({ id: `${PersonID}`, name: PersonName })

/** One that can be chosen. It is drawn anew when its own tick changes, not with every other's. */
const Line = defineComponent(
  (props: {
    choice: Choice
    selection: Selection
    onChoose: (choice: Choice) => void
    fact?: VNodeChild
    hasPhoto?: boolean
  }) =>
    () => {
      const { choice, selection, onChoose, fact, hasPhoto } = props
      const isOn = selection.has(choice.id)
      const choose = () => onChoose(choice)
      const words = (
        <span class="sl-words">
          {hasPhoto && <PersonSeal id={choice.id} name={choice.name} />}
          <span>
            {choice.name}
            {fact && <small>{fact}</small>}
          </span>
        </span>
      )
      if (!selection.isMany)
        return (
          <button type="button" class={['sl-line', { folk: hasPhoto, on: isOn }]} onClick={choose}>
            {words}
          </button>
        )
      return (
        <KivTick
          class={['sl-line', { folk: hasPhoto }]}
          value={isOn}
          locked={selection.isLocked(choice.id)}
          onChange={choose}
        >
          {words}
        </KivTick>
      )
    },
  { props: ['choice', 'selection', 'onChoose', 'fact', 'hasPhoto'] },
)

const LINE = 52 // as high as the styles make it
const SOME = 20

/** The people under one initial, drawn as they come near. */
const Group = ({ group: { name, list }, line }: { group: PersonGroup; line: (person: Choice) => VNodeChild }) => (
  <section class="sl-group">
    <h2>{name}</h2>
    {Array.from({ length: Math.ceil(list.length / SOME) }, (_, part) => {
      const some = list.slice(part * SOME, (part + 1) * SOME)
      return (
        <WhenNear key={part} height={some.length * LINE}>
          {() => some.map((person) => line(toChoice(person)))}
        </WhenNear>
      )
    })}
  </section>
)

function kindsOf<Kind>({ none, load, id, name }: Kinds<Kind>) {
  const options = shallowRef<readonly Option[]>([])
  load().then((answer) => {
    if (answer.ok && answer.data) options.value = answer.data.map((kind) => [`${kind[id]}`, `${kind[name]}`])
  })
  return (chosen: string, choose: (kind: string) => void) => (
    <KivSelect value={chosen} of={options.value} hint={none} optional onChange={choose} />
  )
}
