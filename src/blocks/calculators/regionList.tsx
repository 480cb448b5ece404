import { shallowRef, type VNodeChild } from 'vue'
import { mySubmit, rowsOf } from '@/core/requests'
import type { ActionUrl } from '@/core/transport'
import { Retry } from '@/shell/mistakes'

/** The regions that a calculator knows; none until they have come. */
export function regionList<Region>(url: Promise<ActionUrl<object, readonly Region[]>>) {
  const regions = shallowRef<readonly Region[]>([])
  const hasFailed = shallowRef(false)
  async function load() {
    hasFailed.value = false
    const answer = await mySubmit({ url, data: {}, showLoading: false })
    regions.value = rowsOf(answer)
    hasFailed.value = !regions.value.length
  }
  load()

  /** Without regions there is nothing to calculate by, but a tap asks for them again. */
  const orRetry = (draw: () => VNodeChild) => () => (hasFailed.value ? <Retry run={load} /> : draw())
  return { regions, orRetry }
}
