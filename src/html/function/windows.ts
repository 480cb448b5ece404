/*
 * Registers the pages of this folder, with an empty table of plain windows.
 */
import { folder } from '@/layouts/folder'
import type { PageCode } from '@/shell/pages'

export default folder('function', {}, import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }))
