/*
 * Registers the windows of the tool folder, each with a title and the page it holds. folder gets
 * this table together with the page code of the modules beside it, and ContentOf derives the
 * global PlainWindows types from the same table.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'

const windows = {
  'tool/tool_bigdata_w': { title: '大数据', content: 'tool/tool_bigdata_f' },
  'tool/tool_arbitration_fees_w': { title: '仲裁费计算', content: 'tool/tool_arbitration_fees_f' },
  'tool/tool_compensate_fees_w': { title: '经济补偿金计算', content: 'tool/tool_compensate_fees_f' },
  'tool/tool_traffic_fees_w': { title: '交通事故赔偿计算', content: 'tool/tool_traffic_fees_f' },
  'tool/tool_interest_fees_w': { title: '利息计算', content: 'tool/tool_interest_fees_f' },
  // nothing opens these any more
  'tool/tool_lawsuit_fees_w': { title: '诉讼费计算', content: 'fee/fee_su_calc_f' },
  'tool/tool_lawyer_fees_w': { title: '律师费', content: 'fee/fee_law_calc_f' },
  'tool/tool_lawyer_fees_detail_w': { title: '律师费计算说明', content: 'fee/fee_detail_f' },
  'tool/tool_traffic_fees_detail_w': { title: '交通事故赔偿计算说明', content: 'tool/tool_traffic_fees_detail_f' },
} as const satisfies Record<string, PlainWindow<string>>

/**
 * The glob loads the .tsx files of this folder at once and takes their default exports; the
 * contents under fee/ are not among them.
 */
export default folder(
  'tool',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
