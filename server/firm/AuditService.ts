/*
 * Gathers the numbers of what waits for a person, from the approvals and the distributions, into
 * one record.
 */
import type { Serves } from '../service'
import { countWaiting } from '../world/approvals'
import { countDistributions } from './CaseDistributeService'

export default {
  GetAuditCount(_, { firm, me }) {
    // Both are taken out so that with a switch off the field is missing, not zero.
    const { AllotCount, CommonCount, ...counts } = countWaiting(firm, me)
    const { ProjectDivisionManage, TesmarFlag } = firm.switches
    return {
      ...counts,
      FenPeiCount: countDistributions(firm, me),
      // what the firm doesn't use can't be opened either
      ...(ProjectDivisionManage === '1' && { AllotCount }),
      ...(TesmarFlag === '1' && { CommonCount }),
    }
  },
  CheckFlowStatus: ({ relId }) =>
    Number(relId) > 0 ? { flag: true, msg: '' } : { flag: false, msg: '该记录已被删除' },
} satisfies Serves<'AuditService'>
