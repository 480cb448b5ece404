/*
 * Describes the contract section of the intake form and checks its travel fee. Which fields must
 * be filled in is asked of needs, field by field, when the section is built. The travel fee is
 * tidied as it changes and judged separately by checkTravelFee, which lets an unchanged stored
 * value pass.
 */
import type { Field } from '@/layouts/field'
import type { Stop } from '@/layouts/stop'
import { isWhole } from '@/rules/intake/amounts'
import type { Requirements } from '@/rules/intake/required'
import { type Option, withStored } from '@/widgets/select'
import type { Intake } from './record'

/**
 * Pairs of the code that is stored and the text that is shown.
 */
const PAY_TYPES: readonly Option[] = [
  ['1', '阶段性付费'],
  ['2', '一次性付费'],
  ['3', '风险收费'],
  ['4', '小时收费'],
]

/** What was agreed with the client. */
export const contractFields = ({ needs }: Requirements): Field<Intake> => ({
  label: '合同信息',
  isOpen: true,
  fold: [
    { label: '合同号', text: 'ContractCode', hint: '请选择合同号(必填)', required: needs('ContractCode') },
    {
      label: '付费方式',
      choice: 'PayType',
      optional: true,
      // The stored code and text are passed along, so the options can take account of a record's
      // own pay type.
      of: ({ storedPayType }) => withStored(PAY_TYPES, storedPayType?.val, storedPayType?.text),
      hint: '请选择付费方式',
      required: needs('PayType'),
    },
    { label: '付费方式明细', text: 'ContractChargeInfo', as: 'long', hint: '请填写' },
    {
      label: '起始日期',
      date: 'ContractBeginDate',
      hint: '请选择起始日期',
      required: needs('ContractBeginDate'),
    },
    {
      label: '终止日期',
      date: 'ContractEndDate',
      optional: true,
      hint: '请选择终止日期',
      required: needs('ContractEndDate'),
    },
    {
      label: '合同金额',
      text: 'ContractContractAmount',
      as: 'amount',
      hint: '请填写(必填)',
      required: needs('ContractContractAmount'),
    },
    {
      label: '差旅费',
      text: 'TravelFee',
      as: 'amount',
      hint: '请填写',
      // Cuts off a fraction only if it is all zeros: 300.00 and 300. become 300, while 300.50
      // stays as it is and is left to checkTravelFee.
      changed: ({ TravelFee }) => ({ TravelFee: TravelFee.replace(/\.0*$/, '') }),
    },
    { label: '电子版合同', files: 'fileIds', table: 'Case', id: ({ caseId }) => caseId, required: needs('fileIds') },
  ],
})

/** It is entered in whole yuan; a stored one may have more. */
export const checkTravelFee = ({ TravelFee, storedTravelFee }: Intake): Stop<Intake> | undefined =>
  !TravelFee || isWhole(TravelFee) || TravelFee === storedTravelFee
    ? undefined
    : { say: '差旅费请填写整数', at: 'TravelFee' }
