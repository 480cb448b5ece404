import { computed, shallowReactive, shallowRef } from 'vue'
import { type Choice, joinPicked, type Picked } from './picked'

export interface SelectionOptions {
  /** Several may be chosen; otherwise each choice takes the place of the last. */
  isMany: boolean
  /** What was chosen before, with its names. */
  chosen?: readonly Choice[]
  /** What was chosen before can't be unticked one by one. */
  isLocked?: boolean
  /** Runs after the person has changed the choice, not when a list learns a name. */
  changed?: () => void
}

/** What is chosen in a list, by id. It outlives the rows: other pages, filters and keywords leave it as it is. */
export type Selection = ReturnType<typeof makeSelection>

export function makeSelection({ isMany, chosen = [], isLocked = false, changed }: SelectionOptions) {
  /** An object, since its order is the one that is handed back: whole numbers by value, all others as they came. */
  const choices = shallowReactive<Record<string, Choice>>({})
  const locked = shallowRef(new Set(isLocked && isMany ? chosen.map(({ id }) => id) : []))
  /** What the server is told to be chosen already. */
  let selIds = chosen.map(({ id }) => id).join()

  function set(all: readonly Choice[]) {
    for (const id of Object.keys(choices)) delete choices[id]
    for (const choice of all) choices[choice.id] = choice
  }
  set(chosen)

  return {
    isMany,
    count: computed(() => Object.keys(choices).length),
    has: (id: string | number) => id in choices,
    isLocked: (id: string | number) => locked.value.has(`${id}`),
    selIds: () => selIds,

    /** A tap on the row. A single choice can't be taken back by tapping it again. */
    toggle(choice: Choice) {
      if (locked.value.has(choice.id)) return
      if (!isMany) set([choice])
      else if (choice.id in choices) delete choices[choice.id]
      else choices[choice.id] = choice
      changed?.()
    },
    /** These rows too. */
    add(some: readonly Choice[]) {
      for (const choice of some) choices[choice.id] = choice
      changed?.()
    },
    /** Unticks these, locked rows too. */
    drop(some: readonly Choice[]) {
      for (const { id } of some) delete choices[id]
      locked.value = new Set([...locked.value].filter((id) => id in choices))
      changed?.()
    },
    /** Every row that there is. Only the server of a paged list is told so: the ids travel in the address. */
    chooseAll(all: readonly Choice[], isPaged: boolean) {
      set(all)
      if (isPaged) selIds = all.map(({ id }) => id).join()
      changed?.()
    },
    /** What was chosen before and isn't among these goes. */
    keepAmong: (all: readonly Choice[]) => set(all.filter(({ id }) => id in choices)),
    /** Unticks everything, locked rows too. */
    clear() {
      set([])
      selIds = ''
      locked.value = new Set()
      changed?.()
    },
    /** Rows that came from the server know the names of what was chosen before. */
    learn(rows: readonly Choice[]) {
      for (const row of rows) if (row.id in choices && choices[row.id]!.name !== row.name) choices[row.id] = row
    },
    finish: (): Picked => joinPicked(Object.values(choices).filter(({ id }) => id && id !== '0')),
  }
}
