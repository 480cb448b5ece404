import { watchEffect } from 'vue'
import './buttons.css'
import type { Page, PageName } from '@/shell/pages'

/** "确定" in the window's header and at the thumb, with how many are chosen. */
export function okButtons(page: Page<PageName>, count: () => number, run: () => void) {
  const label = () => (count() ? `确定(${count()})` : '确定')
  watchEffect(() => page.head({ tools: [{ label: label(), run }] }))
  return () => (
    <footer class="bt-bar">
      <button type="button" class="go" onClick={run}>
        {label()}
      </button>
    </footer>
  )
}
