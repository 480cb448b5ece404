import { countWaiting } from '../flow'
import type { Serves } from '../service'

export default {
  GetAuditCount: (_, { firm, me }) => countWaiting(firm, me),
  CheckFlowStatus: ({ relId }) =>
    Number(relId) > 0 ? { flag: true, msg: '' } : { flag: false, msg: '该记录已被删除' },
} satisfies Serves<'AuditService'>
