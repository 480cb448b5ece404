import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { CheckOptionalRight } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import type { Chapter } from '@/records/ChapterService'
import { enumRightCode as right } from '@/records/rights'
import { nameSealUse } from '@/rules/seals'
import { isCode, toText } from '@/rules/values'
import { KivConfirm } from '@/shell/dialogs'
import { IconEdit } from '@/widgets/icons'
import { sealSheet } from './blocks/sheet'

declare global {
  interface Pages {
    'chapter/chapter_info_f': {
      given: {
        id: number
        /** 1: opened to record that the seal has been used. */
        typeId?: 1
        /** The tab of the list that it was found on. */
        to?: number
      }
    }
  }
}

/** Who may change what is found on the first tabs of the list; for the last one, not every server has a right. */
const editors = [right.WoDeYongZhang_Edit, right.DaiPiYongZhang_Edit]

/** A request for a seal, and how far it has come. */
export default initReady('chapter/chapter_info_f', {
  rightCodes: [...editors, right.GongJuChongTuJianSuo_View],
  before: async ({ to }) => to === 3 && CheckOptionalRight('QuanSuoYongZhang_Edit'),
  plusReady(page, mayEditAll) {
    const { id: chapterId, typeId, to = -1 } = page.given
    const edit = () => page.OpenWindowPage('chapter/chapter_Edit_w', { chapterId })
    if (mayEditAll || page.has(editors[to])) page.head({ tools: [{ icon: IconEdit, label: '修改', run: edit }] })

    return sheet<Chapter>({
      ...sealSheet(page, {
        colon: '：',
        type: ({ TypeName }) => TypeName,
        noNumber: '未自动生成用章编号',
        closing: (use) =>
          toText(use.NowStepAppPsnNames).split(',')[0] + (isCode(use.TaskState, 1, 2) ? nameSealUse(use) : ''),
      }),
      buttons: typeId === 1 ? [{ label: '用章', run: recordUse }] : [],
    })

    async function recordUse({ ChapterID: chapterID }: Chapter) {
      if (!(await KivConfirm('是否确定使用公章'))) return
      const url = GetActionUrl('ChapterUse', 'ChapterService')
      const answer = await mySubmit({ url, data: { chapterID }, type: 'SubmitData' })
      if (!answer.ok) return
      page.leaveFor('chapter/chapter_list_w', { reload: true })
    }
  },
})
