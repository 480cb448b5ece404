import { ref } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetSysSwitchs } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import { enumRightCode } from '@/records/rights'
import { nameSealBigType, type SealQuestion } from '@/rules/seals'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'
import { asks, isForCase, isForClient, type SealEntry, sealFields, watchCounterparty } from './blocks/form'
import { loadSealTypes, newSealUse, saveSealUse, showSealList } from './blocks/record'

declare global {
  interface Pages {
    /** `TypeId`: one of `SEAL_BIG_TYPES`. */
    'chapter/chapter_simple_add_f': { given: { TypeId: string } }
  }
}

/** Asks for a seal, with all fields or with those that most papers need. */
export default initReady('chapter/chapter_simple_add_f', {
  rightCodes: [enumRightCode.GongJuChongTuJianSuo_View],
  before: GetSysSwitchs,
  plusReady(page, { ChapterClientReq = '' }) {
    const { TypeId } = page.given
    const isWhole = ref(false)
    /** With all fields, only a paper of a case must answer everything. */
    const mustSay = (question: SealQuestion) => (r: SealEntry) => asks(question)(r) && (isForCase(r) || !isWhole.value)
    const field = sealFields(page, (r) => asks('opposite')(r) && (isForCase(r) || isWhole.value))

    const seal = form<SealEntry>({
      values: () => newSealUse(TypeId),
      async load() {
        const [types, department] = await Promise.all([loadSealTypes(TypeId), findDepartment()])
        return types && { types, department }
      },
      fields: [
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
        field.type,
        { ...field.seals, required: mustSay('seals') },
        { ...field.entities, required: mustSay('entities') },
        {
          label: '招投标项目名称：',
          text: 'tender',
          hint: '请输入招投标项目名称',
          shown: (r) => isWhole.value || asks('tender')(r),
          required: mustSay('tender'),
        },
        {
          label: '电子标：',
          choice: 'isElectronic',
          of: [
            ['1', '是'],
            ['0', '否'],
          ],
          shown: asks('isElectronic'),
          required: asks('isElectronic'),
        },
        { label: '用章编号：', read: () => '', hint: '用章审批通过后自动生成用章编号' },
        field.applicant,
        { ...field.client, param: { scopeOfAll: 1 }, required: (r) => isForClient(r) && ChapterClientReq === '1' },
        field.caseCode,
        field.date,
        field.copies,
        { ...field.docCode, shown: () => isWhole.value },
        { ...field.impression, shown: () => isWhole.value },
        { ...field.docTitle, shown: () => isWhole.value },
        field.department,
        field.opposite,
        field.conflict,
        field.content,
        field.approvers,
        { ...field.files, param: { delFlag: 0 } },
      ],
      save: (r) =>
        saveSealUse(r, {
          hidTypeID: r.bigType,
          hidChapterClientReq: ChapterClientReq,
          txtinviteProj: r.tender,
          selEletricSign: r.isElectronic,
        }),
      saved: () => showSealList(page),
    })
    watchCounterparty(seal.record)
    return seal
  },
})

async function findDepartment(): Promise<Picked> {
  const url = GetActionUrl('GetPersonInfo', 'ApplyMoneyService')
  const answer = await mySubmit({ url, data: { PersonID: CC.UserID } })
  return answer.ok ? toPicked(answer.data?.DepartmentID, answer.data?.PersonDepartment) : NOTHING
}
