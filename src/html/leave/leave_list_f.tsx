import { initReady } from '@/core/page'
import { type LeaveListPage, leaveList, leaveRights } from './blocks/list'

declare global {
  interface Pages {
    'leave/leave_list_f': LeaveListPage
  }
}

export default initReady('leave/leave_list_f', {
  rightCodes: leaveRights,
  plusReady: (page) => leaveList(page, 0),
})
