import { initReady } from '@/core/page'
import { isApprover, type LeaveListPage, leaveList, leaveRights } from './blocks/list'

declare global {
  interface Pages {
    'leave/leave_approve_list_f': LeaveListPage
  }
}

/** The same list as the applicants', opened where something waits for the approver. */
export default initReady('leave/leave_approve_list_f', {
  rightCodes: leaveRights,
  plusReady: (page) => leaveList(page, isApprover(page) ? 1 : 0),
})
