import { handOver } from './openFile'

export interface CalendarEvent {
  /** An event that comes a second time replaces the first. */
  id: string
  title: string
  description: string
  /** Both in the phone's own time, as "yyyy-MM-dd hh:mm:ss". */
  begin: string
  end: string
}

/** Hands events to the phone's calendar. Must follow the user's tap: the phone then shows them and asks. */
export const addToCalendar = (events: readonly CalendarEvent[]) =>
  handOver(new File([writeCalendar(events)], '日程.ics', { type: 'text/calendar' }))

export const writeCalendar = (events: readonly CalendarEvent[], now = new Date()): string =>
  [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Corvane//ZH',
    ...events.flatMap(({ id, title, description, begin, end }) => [
      'BEGIN:VEVENT',
      `UID:${id}`,
      `DTSTAMP:${now.toISOString().replace(/[-:]|\.\d+/g, '')}`,
      `DTSTART:${writeTime(begin)}`,
      `DTEND:${writeTime(end)}`,
      `SUMMARY:${escapeText(title)}`,
      `DESCRIPTION:${escapeText(description)}`,
      'END:VEVENT',
    ]),
    'END:VCALENDAR',
    '',
  ]
    .map(fold)
    .join('\r\n')

const writeTime = (time: string) => time.replace(/[-:]/g, '').replace(' ', 'T')
const escapeText = (text: string) => text.replace(/[\\;,]/g, '\\$&').replace(/\r\n?|\n/g, '\\n')

/** A line holds 75 bytes at most; the rest goes on behind a blank in the next. */
function fold(line: string): string {
  let bytes = 0
  return line.replace(/./gu, (letter) => {
    const size = letter <= '\x7f' ? 1 : 4
    bytes += size
    if (bytes <= 75) return letter
    bytes = size + 1
    return `\r\n ${letter}`
  })
}
