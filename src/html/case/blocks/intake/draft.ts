import { ref, watch } from 'vue'
import { CC } from '@/core/context'
import { store } from '@/shell/store'
import { type Intake, newIntake } from './record'

/** What is typed stays on the phone until the case is saved, whatever closes the window. */
export function intakeDraft() {
  const isLeft = ref(!!readDraft())

  function keep(record: Intake) {
    const start = tellTyped(record)
    watch(
      () => tellTyped(record),
      (typed) => {
        if (typed === start) return
        isLeft.value = false // what is typed now takes its place
        store.set(KEY, JSON.stringify({ owner: owner(), record }))
      },
    )
  }
  return { isLeft, keep, read: readDraft, forget: () => store.remove(KEY) }
}

const KEY = 'CaseDraft'
const owner = () => `${CC.CorpID} ${CC.UserID}`

function readDraft(): Intake | undefined {
  const draft: { owner?: string; record?: Intake } = JSON.parse(store.get(KEY) ?? '{}')
  return draft.owner === owner() ? { ...newIntake(), ...draft.record } : undefined
}
/** All but what the form finds out by itself. */
const tellTyped = ({ department, ...typed }: Intake) => JSON.stringify(typed)
