/*
 * Draws the filter for lists of seal requests and turns what was entered into the conditions that
 * such a list is asked with. The record holds more than the conditions do: picked people and
 * departments as pairs, and the seal types on offer, which are reloaded whenever the big type
 * changes. `conditions` strips it down again at the end.
 */
import { initReady } from '@/core/page'
import { filterPanel, type ListFor } from '@/layouts/panel'
import type { ChapterConditions, ChapterTypeItem } from '@/records/ChapterService'
import { SEAL_BIG_TYPES } from '@/rules/seals'
import { NOTHING, type Picked } from '@/widgets/picked'
import { toOptions } from '@/widgets/select'
import { loadSealTypes } from './blocks/record'

declare global {
  interface Pages {
    'chapter/chapter_search_f': { given: { framePage: ListFor<ChapterConditions> } }
  }
}

const STATES = [
  ['1', '未审核'],
  ['2', '审核通过'],
  ['3', '审核否决'],
  ['4', '审核通过,已使用'],
] as const

/** Narrows the requests for seals; only the applicants' list by their state. */
export default initReady('chapter/chapter_search_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: (): Filter => ({
        keyword: '',
        begin: '',
        end: '',
        chapterType: '',
        types: [],
        selTypeId: '',
        chapterCode: '',
        content: '',
        person: NOTHING,
        department: NOTHING,
        state: '',
      }),
      fields: [
        { label: '关键字：', text: 'keyword', hint: '请输入使用人、项目名称或案号' },
        { label: '查询期限：', date: 'begin', hint: '开始日期', to: 'end', toHint: '结束日期' },
        {
          label: '用章大类：',
          choice: 'chapterType',
          optional: true,
          of: SEAL_BIG_TYPES,
          hint: '选择用章大类：',
          // The reset runs before the wait, so a type of the former big type cannot be combined
          // with the new one while the answer is on its way. If loading fails, the list of types
          // stays empty.
          async changed(r) {
            Object.assign(r, { types: [], selTypeId: '' }) // they were of another big type
            if (r.chapterType) return { types: (await loadSealTypes(r.chapterType)) ?? [] }
          },
        },
        {
          label: '用章类型：',
          choice: 'selTypeId',
          optional: true,
          of: ({ types }) => toOptions(types),
          hint: '选择文件类型',
          // Every non-empty string counts as chosen, including '0', so only an unset big type
          // hides this choice.
          shown: ({ chapterType }) => !!chapterType,
        },
        { label: '用章编号：', text: 'chapterCode', hint: '请输入用章编号' },
        { label: '文档内容：', text: 'content', hint: '请输入文档内容' },
        { label: '经办人：', pick: 'person', from: 'public/psn_sel_w', hint: '请选择经办人' },
        { label: '部门：', pick: 'department', from: 'public/department_sel_w', hint: '请输入部门' },
        {
          label: '状态：',
          choice: 'state',
          optional: true,
          of: STATES,
          hint: '选择状态',
          // The same panel serves several lists; `framePage` tells which one opened it.
          shown: () => page.given.framePage === 'chapter/chapter_list_f',
        },
      ],
      // `types` is taken out because it only feeds the choice above. The person and the department
      // shrink to their `val`; everything else keeps its name.
      conditions: ({ person, department, types, ...typed }) => ({
        ...typed,
        psnId: person.val,
        depId: department.val,
      }),
    }),
})

/**
 * Taken from the conditions, so a condition added there must also get a starting value in
 * `values`.
 */
interface Filter extends Required<Omit<ChapterConditions, 'psnId' | 'depId'>> {
  types: readonly ChapterTypeItem[]
  person: Picked
  department: Picked
}
