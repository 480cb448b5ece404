/*
 * Offers one request in two layouts, `simple` and `whole`, that share a single record. The link in
 * the heading flips `isWhole`, and since `fields` is a function, the form then takes the other
 * array without losing what was typed. Both arrays are put together from the same adjusted shared
 * fields between `start` and `end`. Saving has to make up for values that the current layout does
 * not ask for.
 */
import { ref } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { GetSysSwitchs } from '@/core/rights'
import type { Field } from '@/layouts/field'
import { form } from '@/layouts/form'
import { nameSealBigType } from '@/rules/seals'
import {
  asks,
  asksOfCase,
  findDepartment,
  isForCase,
  isForClient,
  type SealEntry,
  sealFields,
  watchCounterparty,
} from './blocks/form'
import { loadSealTypes, newSealUse, saveSealUse, showSealList } from './blocks/record'

declare global {
  interface Pages {
    /** `TypeId`: one of `SEAL_BIG_TYPES`. */
    'chapter/chapter_simple_add_f': { given: { TypeId: string } }
  }
}

/** Asks for a seal, with all fields or with those that most papers need. */
export default initReady('chapter/chapter_simple_add_f', {
  before: GetSysSwitchs,
  plusReady(page, { ChapterClientReq = '' }) {
    const { TypeId } = page.given
    const isWhole = ref(false)
    // The opposite party must be asked for by the type in every case. Given that, a request of a
    // case has it in both layouts, any other request only in the whole one.
    const field = sealFields(page, (r) => asks('opposite')(r) && (isForCase(r) || isWhole.value))
    const client: Field<SealEntry> = {
      ...field.client,
      // The switch decides: '1' makes the client obligatory for a request of a client. A switch
      // that is not set arrives as '' and leaves it optional.
      required: (r) => isForClient(r) && ChapterClientReq === '1',
    }
    const start: readonly Field<SealEntry>[] = [
      {
        label: `用章信息(${nameSealBigType(TypeId)} )`,
        heading: true,
        link: () => ({
          text: isWhole.value ? '简单填写' : '完整填写',
          run() {
            isWhole.value = !isWhole.value
          },
        }),
      },
      field.project,
      field.inCore,
    ]
    const end: readonly Field<SealEntry>[] = [
      field.department,
      field.opposite,
      field.conflict,
      field.content,
      field.approvers,
      { ...field.files, param: { delFlag: 0 } },
    ]

    const simple: readonly Field<SealEntry>[] = [
      ...start,
      field.type,
      { ...field.seals, required: asks('seals') },
      { ...field.entities, required: asks('entities') },
      { ...field.tender, shown: asks('tender'), required: asks('tender') },
      electronic,
      field.number,
      field.applicant,
      client,
      field.caseCode,
      field.date,
      field.copies,
      ...end,
    ]
    /** Here only a paper of a case must answer all that is starred. */
    const whole: readonly Field<SealEntry>[] = [
      ...start,
      { ...field.type, label: '用章类型' },
      field.seals,
      field.entities,
      { ...field.number, label: '用章编号', starred: true },
      field.caseCode,
      field.applicant,
      field.date,
      { ...field.copies, label: '份数' },
      client,
      {
        ...field.tender,
        label: '招投标项目：',
        hint: '请输入招投标项目',
        required: asksOfCase('tender'),
        starred: asks('tender'),
      },
      electronic,
      field.docCode,
      field.impression,
      field.docTitle,
      ...end,
    ]

    const seal = form<SealEntry>({
      values: () => newSealUse(TypeId),
      async load() {
        // Neither answer depends on the other, so both are awaited together. Without types the
        // form gets nothing, even if the department was found.
        const [types, department] = await Promise.all([loadSealTypes(TypeId), findDepartment(CC.UserID)])
        return types && { types, department }
      },
      fields: () => (isWhole.value ? whole : simple),
      // A value can outlive its field, because changing the type or the layout leaves the record
      // alone. So the tender goes out only from the whole layout or when the type asks for it, and
      // the electronic mark only when the type asks for it; otherwise '' is sent.
      save: (r) =>
        saveSealUse(r, {
          hidTypeID: r.bigType,
          hidChapterClientReq: ChapterClientReq,
          txtinviteProj: isWhole.value || asks('tender')(r) ? r.tender : '',
          selEletricSign: asks('isElectronic')(r) ? r.isElectronic : '',
        }),
      saved: () => showSealList(page),
    })
    watchCounterparty(seal.record)
    return seal
  },
})

/**
 * Depends on nothing from the page, so one object serves both layouts. It is required exactly when
 * it is shown.
 */
const electronic: Field<SealEntry> = {
  label: '电子标：',
  choice: 'isElectronic',
  of: [
    ['1', '是'],
    ['0', '否'],
  ],
  shown: asks('isElectronic'),
  required: asks('isElectronic'),
}
