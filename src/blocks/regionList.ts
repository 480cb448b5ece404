import { shallowRef } from 'vue'
import { mySubmit } from '../core/requests'
import type { ActionUrl } from '../core/transport'

/** The regions that a calculator knows; none until they have come. */
export function regionList<Region>(url: Promise<ActionUrl<object, readonly Region[]>>) {
  const regions = shallowRef<readonly Region[]>([])
  mySubmit({ url, data: {}, showLoading: false }).then((answer) => {
    if (answer.ok) regions.value = answer.data ?? []
  })
  return regions
}
