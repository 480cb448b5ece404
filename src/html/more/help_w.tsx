/*
 * A help window that has no separate content page: it draws its own frame around one fixed line.
 */
import { initReady } from '@/core/page'
import { WindowFrame } from '@/layouts/window'

declare global {
  interface Pages {
    'more/help_w': object
  }
}

export default initReady('more/help_w', {
  plusReady: (page) => () => (
    <WindowFrame page={page} title="帮助">
      <p class="wn-none">暂无数据</p>
    </WindowFrame>
  ),
})
