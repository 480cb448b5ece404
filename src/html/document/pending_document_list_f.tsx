/*
 * Lists documents by scope, one's own, the department's or the firm's, and downloads the one that
 * is tapped. Progress travels through the shared transfers map: the download's callback writes to
 * it and the rows read from it by file id.
 */
import { shallowReactive } from 'vue'
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { DocumentConditions } from '@/records/DocumentService'
import { enumRightCode as right } from '@/records/rights'
import { DownloadFileByFileId, type Transfer } from '@/services/downloads'
import { DocumentLine } from './blocks/line'

declare global {
  interface Pages {
    'document/pending_document_list_f': { offers: { queryList(conditions?: DocumentConditions): void } }
  }
}

/**
 * rightCodes is gathered from here, so a new tab brings its right along.
 */
const tabs = [
  { label: '我的', rights: [right.WoDeWenDang_Access], query: { QueryType: 30032 }, isOwn: true },
  { label: '部门', rights: [right.BuMenWenDang_Access], query: { QueryType: 30035 } },
  { label: '全所', rights: [right.QuanSuoWenDang_Access], query: { QueryType: 30033 } },
] as const

/** The documents of cases and of the firm. */
export default initReady('document/pending_document_list_f', {
  rightCodes: tabs.flatMap(({ rights }) => rights),
  plusReady(page) {
    // Tracks entries being set, not changes inside a Transfer, so each step of progress needs a
    // new object under its id.
    const transfers = shallowReactive(new Map<number, Transfer>())
    const list = tabbedList(page, {
      url: GetActionUrl('GetPageList', 'DocumentService'),
      tabs,
      row: (row) => <DocumentLine key={row.FileID} document={row} hasState transfers={transfers} />,
      // Stores under row.FileID, the same key by which DocumentLine looks up its progress.
      open: (row) => DownloadFileByFileId(page, row, (transfer) => transfers.set(row.FileID, transfer)),
    })
    if (!list.current.value) list.queryList() // one's own documents need no right
    return list
  },
})
