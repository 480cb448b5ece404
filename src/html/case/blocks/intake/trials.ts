/*
 * Describes the court block of a lawsuit's form as a repeatable group, one entry of `trials` for
 * each trial. The caller passes the stages as a function, and offerStages reads it anew whenever a
 * trial asks for its choices, so the offer follows the rest of the form. newTrial supplies the
 * blank entry, and its lack of a `storedStage` is what marks it as just added.
 */
import { computed } from 'vue'
import type { Field } from '@/layouts/field'
import { isLawsuit } from '@/rules/kinds'
import { NOTHING } from '@/widgets/picked'
import { type Option, withStored } from '@/widgets/select'
import { numbered } from './options'
import type { Intake, Trial } from './record'

const RESULTS = numbered('全部胜诉 部分胜诉 全部败诉 驳回起诉 驳回上诉 维持原判 依法改判 发回重审 调解 撤诉 其它', 0)

/** What has happened in court so far. */
export const trialFields = (stages: () => readonly Option[]): Field<Intake> => ({
  label: '审判程序',
  isOpen: true,
  shown: isLawsuit,
  fold: [
    {
      label: '',
      lines: 'trials',
      each: {
        // `place` counts from 0, so the first trial is headed 审判程序1.
        title: (_, place) => `审判程序${place + 1}`,
        fields: fieldsOf(stages),
        add: '新增审判程序',
        removes: '确定删除这个审判程序吗',
        empty: newTrial,
      },
    },
  ],
})

const fieldsOf = (stages: () => readonly Option[]): readonly Field<Trial>[] => [
  { label: '当前审理阶段', choice: 'CurrentStage', of: offerStages(stages), startsAtFirst: true },
  { label: '法院受理时间', date: 'ApplicationDate', optional: true, hint: '请选择' },
  { label: '开庭日期', date: 'OpenCourtDate', optional: true, mode: 'datetime' },
  { label: '诉讼律师1', pick: 'JudgeLawyerFirstID', from: 'public/psn_sel_w' },
  { label: '诉讼律师2', pick: 'JudgeLawyerSecondID', from: 'public/psn_sel_w' },
  { label: '诉讼助理', pick: 'JudgeLawyerZhuLiID', from: 'public/psn_sel_w' },
  { label: '文书助理', pick: 'JudgeLawyerZhuLiFileID', from: 'public/psn_sel_w' },
  { label: '开庭地点', text: 'JudgmentCourt', hint: '请填写' },
  { label: '案号', text: 'JudgmentCourtCode', hint: '请填写' },
  { label: '法官', text: 'JudgmentJudgeName', hint: '请填写' },
  { label: '电话', text: 'JudgmentJudgePhone', hint: '请填写' },
  { label: '书记', text: 'JudgmentAccName', hint: '请填写' },
  { label: '电话', text: 'JudgmentAccPhone', hint: '请填写' },
  {
    label: '判决结果',
    choice: 'JudgmentResult',
    optional: true,
    of: (trial) => withStored(RESULTS, trial.JudgmentResult),
  },
  {
    label: '公告送达',
    choice: 'JudgmentSended',
    optional: true,
    of: [
      ['1', '是'],
      ['0', '否'],
    ],
  },
  { label: '判决签发日期', date: 'JudgmentSendDate', optional: true, hint: '请选择' },
  { label: '判决签收日期', date: 'JudgmentGetDate', optional: true, hint: '请选择' },
  { label: '裁判生效日期', date: 'JudgmentActDate', optional: true, hint: '请选择' },
  { label: '裁决内容', text: 'JudgmentResultContent', as: 'long', hint: '请填写' },
  { label: '跟进情况', text: 'JudgmentRemark', as: 'long', hint: '请填写' },
  {
    label: '裁决书',
    files: 'FileIDs',
    table: 'CaseJudgement',
    id: ({ id }) => id,
    // newTrial sets no `storedStage` and an empty `FileIDs`, so a fresh trial gives the empty
    // list. Either of the two being filled gives undefined instead.
    lent: ({ storedStage, FileIDs }) => (storedStage || FileIDs ? undefined : []), // one that was just added has none
  },
]

/** A trial keeps its stage, whichever the firm acts in by now; a stored one also that it has none. */
function offerStages(stages: () => readonly Option[]) {
  // also those that were on offer before: a trial has only the id of its stage
  const known = computed<readonly Option[]>((before = []) =>
    before.reduce((all, [id, name]) => withStored(all, id, name), stages()),
  )
  // Runs for each trial, while `known` is shared by all trials of the form and keeps growing from
  // its own previous value.
  return ({ storedStage, CurrentStage }: Trial) => {
    // The name is looked up in `known` because the current offer may have dropped this stage.
    // Without a match both stay undefined.
    const [id, name] = known.value.find(([id]) => id === CurrentStage) ?? []
    const offered = withStored(stages(), id, name)
    // The stored stage goes in front unless its id is on offer already, so it isn't listed twice.
    // With stored stage 5 and an offer of 1 and 2, the choices are 5, 1, 2; with an offer of 1 and
    // 5 they stay as they are.
    return !storedStage || offered.some(([id]) => id === storedStage[0]) ? offered : [storedStage, ...offered]
  }
}

/**
 * A function rather than a constant, so each added trial is an object of its own. The id is the
 * present time in milliseconds, and the 裁决书 field uses it like that of a stored trial.
 */
const newTrial = (): Trial => ({
  id: Date.now(),
  CurrentStage: '',
  ApplicationDate: '',
  OpenCourtDate: '',
  JudgeLawyerFirstID: NOTHING,
  JudgeLawyerSecondID: NOTHING,
  JudgeLawyerZhuLiID: NOTHING,
  JudgeLawyerZhuLiFileID: NOTHING,
  JudgmentCourt: '',
  JudgmentCourtCode: '',
  JudgmentJudgeName: '',
  JudgmentJudgePhone: '',
  JudgmentAccName: '',
  JudgmentAccPhone: '',
  JudgmentResult: '',
  JudgmentSended: '',
  JudgmentSendDate: '',
  JudgmentGetDate: '',
  JudgmentActDate: '',
  JudgmentResultContent: '',
  JudgmentRemark: '',
  FileIDs: '',
})
