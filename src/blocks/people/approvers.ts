import type { enumFlowType } from '@/records/codes'
import type { ApproverQuery } from '@/records/PersonService'

/**
 * Who decides first on a request that is handed in; asked with the request itself. A flow by its name starts at its
 * first step; a request that is handed in again says where it stands.
 */
export const firstApprovers = <R>(
  label: string,
  flow: keyof typeof enumFlowType | ((r: R) => ApproverQuery),
  hint?: string,
) =>
  ({
    label,
    pick: 'approvers',
    from: 'public/approver_sel_w',
    param: typeof flow === 'function' ? flow : { stepId: '', flowType: flow },
    many: true,
    chips: true,
    hint,
    required: true,
  }) as const
