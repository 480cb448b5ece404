/*
 * Shows the fixed TEXT as an article in a window of its own, which the first entry of update_log
 * opens.
 */
import { initReady } from '@/core/page'
import { drawArticle } from '@/layouts/article'
import { WindowFrame } from '@/layouts/window'

declare global {
  interface Pages {
    update_log_detail: object
  }
}

const TEXT = [
  { title: '冲突检索', paragraphs: ['接受委托之前，可以按名称检索本所的客户和相对方，查看相关的项目。'] },
  { title: '费用计算', paragraphs: ['输入标的额，即可算出诉讼费和律师费，并列出每一档的金额。'] },
]

export default initReady('update_log_detail', {
  plusReady: (page) => () => (
    <WindowFrame page={page} title="更新详情">
      {drawArticle(TEXT)}
    </WindowFrame>
  ),
})
