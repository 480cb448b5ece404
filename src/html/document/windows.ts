/*
 * Declares the windows for document lists, downloads, approval and resubmission, and hands them to
 * folder with this folder's page modules. Both document lists share one filter page, which is
 * typed to be told through framePage which list it serves.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconDownload } from '@/widgets/icons'

const windows = {
  'document/pending_document_list_w': {
    title: '文档',
    content: 'document/pending_document_list_f',
    count: true,
    footer: 'none marked',
    filter: 'document/pending_document_search_f',
    tools: [{ icon: IconDownload, label: '下载管理', open: ['document/download_list_w'] }],
  },
  'document/download_list_w': { title: '下载管理', content: 'document/download_list_f' },
  'document/document_audit_list_w': {
    title: '文档流程',
    content: 'document/document_audit_list_f',
    count: true,
    footer: 'none marked',
    filter: 'document/pending_document_search_f',
  },
  'document/files_approval_w': { title: '文档审核', content: 'document/files_approval_f' },
  'document/files_redo_w': { title: '重新提交', content: 'document/files_redo_f' },
} as const satisfies Record<string, PlainWindow<string>>

/**
 * With eager the map holds the modules' default exports themselves, not functions that load them
 * later.
 */
export default folder(
  'document',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
/**
 * Derives the global types from the map, so a new window needs no second declaration.
 */
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
