import type { VNodeChild } from 'vue'
import './reminder.css'
import { reminderOptions } from '@/rules/schedule'
import { KivDatePicker } from '@/widgets/datePicker'
import { KivSelect } from '@/widgets/select'

/** How long before its item a reminder comes, and at which time of that day. */
export interface Reminder {
  reminder: string
  reminderTime: string
}

export const reminderControl = (r: Reminder): VNodeChild => (
  <div class="rm-control">
    <div>
      <KivSelect value={r.reminder} of={reminderOptions} onChange={(code) => (r.reminder = code)} />
    </div>
    <KivDatePicker value={r.reminderTime} mode="time" onChange={(time) => (r.reminderTime = time)} />
  </div>
)
