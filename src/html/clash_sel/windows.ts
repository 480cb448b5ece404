/*
 * Registers the conflict search window along with the pages found directly in this folder, and
 * adds its code to the global window types.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'

const windows = {
  'clash_sel/calsh_sel_form_w': { title: '冲突检索', content: 'clash_sel/calsh_sel_form_f', footer: 'none marked' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'clash_sel',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
