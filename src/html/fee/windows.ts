/*
 * Registers the fee folder from a table that pairs each window with a title and the content page
 * it shows. The same table extends the global PlainWindows type, so a window added here is known
 * to the type checker too.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'

const windows = {
  'fee/fee_su_calc_w': { title: '诉讼费', content: 'fee/fee_su_calc_f' },
  'fee/fee_law_calc_w': { title: '律师费', content: 'fee/fee_law_calc_f' },
  'fee/fee_detail_w': { title: '计算说明详情', content: 'fee/fee_detail_f' },
  'fee/fee_tosave_fees_w': { title: '保全费计算', content: 'fee/fee_tosave_fees_f' },
  'fee/fee_execution_fees_w': { title: '执行费计算', content: 'fee/fee_execution_fees_f' },
} as const satisfies Record<string, PlainWindow<string>>

/**
 * The pattern takes in the .tsx files of this directory itself; those in blocks below it don't
 * count as pages.
 */
export default folder(
  'fee',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
