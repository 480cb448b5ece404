/*
 * Turns stored costs into lines a form can edit, describes the fields of such a line, and writes
 * the lines back as JSON. toCostLine fills the lines, field edits them, and write reads them
 * again. The choice of a type and the group sent with it come from the same feeTypes call, so both
 * look in one list.
 */
import { feeTypes } from '@/blocks/money/feeTypes'
import type { Field } from '@/layouts/field'
import type { CaseDistributePersonalCost, SavedCost } from '@/records/CaseDistributeService'
import { toMoney } from '@/rules/distribution'
import { toText } from '@/rules/values'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'

/** What somebody paid for the case. */
export interface CostLine {
  /** Empty until it is saved. */
  id: string
  payer: Picked
  CostType: string
  AddMoney: string
}
export const toCostLine = (cost: CaseDistributePersonalCost): CostLine => ({
  id: toText(cost.CaseDistributePersonalCostID),
  payer: toPicked(cost.PayPsnID, cost.PayPsnName),
  CostType: toText(cost.CostType),
  AddMoney: toMoney(cost.AddMoney),
})

/** The costs of an application, as its applicant writes them and finance corrects them. */
export function costLines() {
  const types = feeTypes()
  const field: Field<{ costs: CostLine[] }> = {
    label: '',
    lines: 'costs',
    each: {
      // Places count from 0, so the first line is titled 成本1.
      title: (_, place) => `成本${place + 1}`,
      fields: [
        { label: '支出人', pick: 'payer', from: 'public/psn_sel_w', required: true, missing: '请选择支出人' },
        {
          label: '费用类型',
          choice: 'CostType',
          // Read at each call, so options that arrive after the field was made are still offered.
          of: () => types.options.value,
          note: () => types.note(true),
          required: true,
          missing: '请选择费用类型',
        },
        { label: '金额(元)', text: 'AddMoney', as: 'amount', required: true, missing: '请填写费用金额' },
      ],
      add: '成本登记',
      empty: () => ({ id: '', payer: NOTHING, CostType: '', AddMoney: '' }),
      unfinished: false,
    },
  }
  // A line with an empty id is sent without CaseDistributePersonalCostID; a saved one keeps its
  // id. The group isn't kept in the line but looked up from its type, and is empty when none is
  // found.
  const write = (CaseID: string, costs: readonly CostLine[]) =>
    JSON.stringify(
      costs.map(
        ({ id, payer, CostType, AddMoney }): SavedCost => ({
          ...(id && { CaseDistributePersonalCostID: id }),
          CaseID,
          CostBigType: types.groupOf(CostType)?.id ?? '',
          CostType,
          AddMoney,
          PayPsnID: payer.val,
        }),
      ),
    )
  return { field, write }
}
