import type { Serves } from '../service'
import { countWaiting } from '../world/approvals'
import { countDistributions } from './CaseDistributeService'

export default {
  GetAuditCount: (_, { firm, me }) => ({ ...countWaiting(firm, me), FenPeiCount: countDistributions(firm, me) }),
  CheckFlowStatus: ({ relId }) =>
    Number(relId) > 0 ? { flag: true, msg: '' } : { flag: false, msg: '该记录已被删除' },
} satisfies Serves<'AuditService'>
