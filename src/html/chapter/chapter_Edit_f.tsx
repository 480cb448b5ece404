/*
 * Loads one stored request into the shared seal form, keeps what it says editable and returns to
 * the list once it is saved. The shared fields are altered in three places: the client field
 * passes no parameters, the tender field stays hidden, and the number field depends on what was
 * loaded.
 */
import { initReady } from '@/core/page'
import { form } from '@/layouts/form'
import { requestFields, type SealEntry, sealFields, watchCounterparty } from './blocks/form'
import { loadSealUse, newSealUse, saveSealUse, showSealList } from './blocks/record'

declare global {
  interface Pages {
    'chapter/chapter_Edit_f': { given: { chapterId: number } }
  }
}

/** Changes a request for a seal that still waits, and sends a rejected one again. */
export default initReady('chapter/chapter_Edit_f', {
  plusReady(page) {
    const field = sealFields(page)
    // Set by `load` and read by the number field. A request stored without a number keeps that
    // field fixed; one with a number can have it changed, and `save` sends it as `txtChapterCode`.
    let hasNumber = false

    const seal = form<SealEntry>({
      values: () => newSealUse(''),
      async load() {
        const use = await loadSealUse(page.given.chapterId)
        hasNumber = !!use?.number
        return use
      },
      fields: (r) =>
        requestFields(
          {
            ...field,
            client: { ...field.client, param: {} },
            tender: { ...field.tender, shown: () => false },
            number: { label: '用章编号:', text: 'number', hint: '未自动生成用章编号', fixed: () => !hasNumber },
          },
          r,
        ),
      save: (r) => saveSealUse(r, { txtChapterCode: r.number }),
      saved: () => showSealList(page),
    })
    watchCounterparty(seal.record)
    return seal
  },
})
