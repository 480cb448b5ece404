import type { Field } from '@/layouts/field'
import type { enumFlowType } from '@/records/codes'
import type { Picked } from '@/widgets/picked'

/** Who decides the first step of a request; asked with the request itself. */
export const firstApprovers = (
  label: string,
  flowType: keyof typeof enumFlowType,
  hint?: string,
): Field<{ approvers: Picked }> => ({
  label,
  pick: 'approvers',
  from: 'public/approver_sel_w',
  param: { stepId: '', flowType },
  many: true,
  chips: true,
  hint,
  required: true,
})
