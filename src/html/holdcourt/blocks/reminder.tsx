import type { VNodeChild } from 'vue'
import './reminder.css'
import { reminderOptions } from '@/rules/schedule'
import { KivDatePicker } from '@/widgets/datePicker'
import { KivSelect } from '@/widgets/select'

/** How long before its item a reminder comes, and at which time of that day. */
export interface Reminder {
  reminder: string
  /** The one that somebody has chosen, now or when the item was stored. */
  wanted?: string
  reminderTime: string
}

export const reminderControl = (r: Reminder): VNodeChild => (
  <div class="rm-control">
    <div>
      <KivSelect
        value={r.reminder}
        of={reminderOptions}
        onChange={(code) => Object.assign(r, { reminder: code, wanted: code })}
      />
    </div>
    <KivDatePicker value={r.reminderTime} mode="time" onChange={(time) => (r.reminderTime = time)} />
  </div>
)
