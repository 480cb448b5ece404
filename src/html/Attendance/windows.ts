/*
 * Ties each attendance window to its title and the page inside it, and hands both to folder
 * together with the page modules.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'

const windows = {
  'Attendance/Attendance_w': { title: '考勤', content: 'Attendance/Attendance_f' },
  'Attendance/ExamComeSign_w': { title: '迟到', content: 'Attendance/ExamComeSign_f' },
  'Attendance/ExamLeaveSign_w': { title: '早退', content: 'Attendance/ExamLeaveSign_f' },
  'Attendance/Attendance_calendar_w': { title: '签到统计', content: 'Attendance/Attendance_calendar_f' },
} as const satisfies Record<string, PlainWindow<string>>

/**
 * The pattern takes only .tsx files directly in this folder, so those in blocks aren't taken for
 * pages.
 */
export default folder(
  'Attendance',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
