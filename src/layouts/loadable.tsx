import { ref, shallowRef, type VNodeChild } from 'vue'
import { latest } from '@/core/latest'
import type { Answer } from '@/core/requests'
import { attempt, Retry } from '@/shell/mistakes'
import { whenOutdated } from '@/shell/outdated'
import { Ghost } from '@/shell/page'

/**
 * One answer that a page is drawn from: grey bars until it is there, the retry line when it is empty, fails or throws.
 * Loaded again, what is there stays until the next has come. `loaded` may answer false, also later: what belongs to it was
 * lost.
 */
export function loadable<D>(load: () => Promise<Answer<D | undefined>>, loaded?: (d: D | undefined) => unknown) {
  const record = shallowRef<D>()
  let rest: unknown
  const hasFailed = ref(false)
  const ask = latest(async () => ({ answer: await attempt(load) }))

  async function reload() {
    hasFailed.value = false
    const last = await ask()
    if (!last || take(last.answer)) return
    hasFailed.value = true
    if (!record.value) loaded?.(undefined)
    else askLater() // in vain: all stays as it was
  }
  function take(answer?: Answer<D | undefined>) {
    if (!answer?.ok || !answer.data) return false
    record.value = answer.data
    rest = loaded?.(answer.data)
    return true
  }
  const askLater = whenOutdated(async () => take((await ask.quietly())?.answer) && (await rest) !== false)
  reload()

  function draw(drawRecord: (d: D) => VNodeChild, waiting: VNodeChild = <Ghost />): VNodeChild {
    if (record.value) return drawRecord(record.value)
    return hasFailed.value ? <Retry run={reload} /> : waiting
  }
  return { record, reload, draw }
}
