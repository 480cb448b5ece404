/*
 * Draws the news of type 1 as a list of `Release` blocks. Opening one leads to the detail window,
 * which gets the `NewsId` as its `id`.
 */
import { Release } from '@/blocks/releases/release'
import { initReady } from '@/core/page'
import { GetMasterActUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'

declare global {
  interface Pages {
    'more/update_log_list_f': object
  }
}

/** What is new in the client, the latest version open. */
export default initReady('more/update_log_list_f', {
  plusReady: (page) =>
    tabbedList(page, {
      url: GetMasterActUrl('GetNews', 'NewsService'),
      query: { type: 1 },
      // The first row, place 0, is drawn open. That is the latest version as long as the server
      // sends the newest first.
      row: (row, _, place) => (
        <Release
          key={row.NewsId}
          news={row}
          isOpen={place === 0}
          onOpen={() => page.OpenWindowPage('more/update_log_detail_w', { id: row.NewsId })}
        />
      ),
    }).draw,
})
