/*
 * Describes the foldable section of the intake form in which shares of the fees and rules for
 * deducting costs are entered. Both are lists of lines that start from the same empty record, and
 * both take their kinds of calculation from SHARE_KINDS. The cost rules also ask for a fee type,
 * whose options come from feeTypes.
 */
import { feeTypes } from '@/blocks/money/feeTypes'
import { SHARE_KINDS } from '@/blocks/money/shareKinds'
import type { Field } from '@/layouts/field'
import type { Requirements } from '@/rules/intake/required'
import { NOTHING } from '@/widgets/picked'
import type { Cost, Intake } from './record'

/**
 * Makes a new object for each added line, so that lines don't share what is typed. Shares have no
 * field for CostTypeID, so nothing entered there changes it from empty.
 */
const newLine = (): Cost => ({ person: NOTHING, CostTypeID: '', OpType: '', Value: '' })

/** Who gets what of the fees. */
const allotmentLines: Field<Intake> = {
  label: '',
  lines: 'allotments',
  each: {
    // Places count from 0, so the first line is headed 分配1.
    title: (_, place) => `分配${place + 1}`,
    fields: [
      { label: '人员', pick: 'person', from: 'public/psn_sel_w', required: true },
      { label: '类型', choice: 'OpType', of: SHARE_KINDS, required: true },
      { label: '比例/固定值', text: 'Value', as: 'amount', hint: '请填写', required: true },
    ],
    add: '添加分配',
    empty: newLine,
    unfinished: false,
    none: '暂无数据',
  },
}

/** How the fees of the case are shared, and which costs are taken off before. */
export function allotmentFields({ isOn }: Requirements): Field<Intake> {
  // Called once per set of fields, so the options and the note below come from the same source.
  const costTypes = feeTypes()
  return {
    label: '显示分配信息',
    openLabel: '隐藏分配信息',
    isOpen: isOn('ShowCaseAllocate'),
    fold: [
      { label: '分配信息', heading: true },
      allotmentLines,
      { label: '成本扣款规则', heading: true },
      {
        label: '',
        lines: 'costRules',
        each: {
          title: (_, place) => `扣款规则${place + 1}`,
          fields: [
            { label: '支出人', pick: 'person', from: 'public/psn_sel_w', required: true },
            {
              label: '费用类型',
              choice: 'CostTypeID',
              // Read at each call instead of copied once, so options that arrive later are found.
              of: () => costTypes.options.value,
              note: () => costTypes.note(),
              required: true,
            },
            { label: '计算方式', choice: 'OpType', of: SHARE_KINDS, required: true },
            { label: '比例/固定值', text: 'Value', as: 'amount', hint: '请填写', required: true },
          ],
          add: '添加成本扣款规则',
          empty: newLine,
          unfinished: false,
          none: '暂无数据',
        },
      },
    ],
  }
}
