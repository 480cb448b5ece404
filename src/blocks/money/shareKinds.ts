import type { Option } from '@/widgets/select'

/** How a share of the fees is worked out. */
export const SHARE_KINDS: readonly Option[] = [
  ['1', '固定值'],
  ['2', '比例'],
]
