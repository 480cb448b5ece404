/** The states that a list of requests can be narrowed to. */
export const STATE_FILTER = [
  ['0', '全部'],
  ['1', '待批'],
  ['2', '同意'],
  ['3', '否决'],
] as const
