/**
 * Clients and the parties against them are kept alike, each in a register, a sheet, a form and contacts of their own:
 * this is what they are called, and where they open.
 */
export const CLIENT = {
  name: '客户',
  sheet: 'client/client_info_w',
  form: 'client/client_add_w',
  contact: 'client/client_add_link_w',
} as const
export const OPPOSITE = {
  name: '相对方',
  sheet: 'opposite/opposite_info_w',
  form: 'opposite/opposite_add_w',
  contact: 'opposite/opposite_add_link_w',
} as const
export type Party = typeof CLIENT | typeof OPPOSITE

export const CLIENT_STATES = [
  ['2', '现有客户'],
  ['3', '潜在客户'],
  ['4', '已完成客户'],
  ['5', '黑名单'],
] as const
export const CLIENT_LEVELS = [1, 2, 3, 4, 5, 6].map((stars) => [`${stars}`, '★'.repeat(stars)] as const)
export const SEXES = [
  ['1', '男'],
  ['0', '女'],
] as const
