import { shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { okButtons } from '@/layouts/okButtons'
import { KivTips } from '@/shell/dialogs'
import type { RichTextHandle } from '@/widgets/richText'

declare global {
  interface Pages {
    'public/editor_f': { given: { content: string }; answer: string }
  }
}

/** Answers with the text as it was edited; any other way back leaves it as it was. */
export default initReady('public/editor_f', {
  before: () => import('@/widgets/richText'),
  plusReady(page, { RichText }) {
    const text = shallowRef<RichTextHandle>()
    const okBar = okButtons(
      page,
      () => 0,
      () => {
        if (text.value!.isComplete()) page.answer(text.value!.getContent())
        else KivTips('图片正在上传，请稍候')
      },
    )
    return () => [<RichText ref={text} html={page.given.content} />, okBar()]
  },
})
