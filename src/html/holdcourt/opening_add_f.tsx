/*
 * Edits one dated item of the schedule in a form and stores it. With an id, loadItem fetches the
 * record and toItem turns it into form values; without one, the form begins with values of its
 * own, and choosing a project asks findHearing for the court's details. save translates the values
 * back into the service's names, with writeNote and toAlert preparing the note and the reminder.
 * The fetched record stays in stored, because saving needs parts of it that the form doesn't show.
 */
import { ref, shallowRef } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { askRecord, mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { Opening, WorkPlanAlert } from '@/records/CaseOpenService'
import { DateFormat, toMinute } from '@/rules/dates'
import { fromMarkup, keepLines, toMarkup } from '@/rules/markup'
import { findReminder, HEARING, proposeReminder, remindOn, SCHEDULE_TYPES } from '@/rules/schedule'
import { toNumber, toText } from '@/rules/values'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'
import { withStored } from '@/widgets/select'
import { type Reminder, reminderControl } from './blocks/reminder'

declare global {
  interface Pages {
    'holdcourt/opening_add_f': {
      /** The item to change; without one it is a new one. */
      given: { id?: number }
    }
  }
}

/** A hearing or another dated item, with its reminder. */
export default initReady('holdcourt/opening_add_f', {
  plusReady(page) {
    // 0 stands for a new item: nothing is loaded, and save sends no PlanID.
    const id = Number(page.given.id ?? 0)
    const stored = shallowRef<Opening>()
    // Decides only whether the reminder row is seen. Its values are there either way, and save
    // sends a reminder even while the row is hidden.
    const showsReminder = ref(false)
    const isHearing = ({ type }: Item) => type === HEARING
    const turnReminder = () => {
      showsReminder.value = !showsReminder.value
    }

    return form<Item>({
      // Made anew on each call, so a new item begins with the current minute and the person signed
      // in at that time.
      values: () => ({
        type: '',
        project: NOTHING,
        people: toPicked(CC.UserID, CC.UserName),
        date: toMinute(new Date()),
        reminder: '1',
        reminderTime: '09:00',
        note: '',
        PlanAddress: '',
        PlanContent: '',
        JudgeContent: '',
        CourtCode: '',
      }),
      load: id ? loadItem : undefined,
      fields: [
        { label: '日程信息', heading: true },
        {
          label: '日程类型：',
          choice: 'type',
          // A function, because the stored type arrives only after the form has been set up.
          of: () => withStored(SCHEDULE_TYPES, stored.value?.PlanTypeId),
          required: true,
        },
        {
          label: '项目名称:',
          pick: 'project',
          from: 'public/proj_sel_w',
          hint: '请选择相关项目',
          required: isHearing,
          changed: id ? undefined : ({ project }) => findHearing(project.val),
        },
        {
          label: '相关人员:',
          pick: 'people',
          from: 'public/psn_sel_w',
          many: true,
          hint: '请选择相关人员',
          required: true,
        },
        {
          label: '日程时间：',
          date: 'date',
          mode: 'datetime',
          required: true,
          // The two days are compared as text, so remindOn and DateFormat.format must write dates
          // alike, with the largest unit first. A reminder that was merely proposed leaves wanted
          // empty and is proposed afresh for each new date.
          changed({ date, wanted }) {
            const today = DateFormat.format(new Date())
            // a reminder that was chosen moves with its item, as long as it still lies ahead
            return { reminder: wanted && remindOn(date, wanted) >= today ? wanted : proposeReminder(date, today) }
          },
          link: { text: '设置提醒', run: turnReminder },
        },
        {
          label: '提醒时间:',
          required: true,
          shown: () => showsReminder.value,
          own: reminderControl,
        },
        { label: '备注：', text: 'note', as: 'long' },
        { label: '开庭地点：', text: 'PlanAddress', hint: '未填写开庭地点', shown: isHearing, required: isHearing },
        { label: '审理人员：', text: 'JudgeContent', hint: '未填写审理人员', shown: isHearing },
        { label: '案号：', text: 'CourtCode', hint: '未填写案号', shown: isHearing },
      ],
      save(item) {
        // A hearing sends the court fields as typed. Another type sends back what was stored, so
        // saving it doesn't wipe details that have no field on the screen; a new item of such a
        // type has nothing stored and passes undefined on.
        const court = isHearing(item) ? item : stored.value // what a case has brought along isn't shown with the others
        return mySubmit({
          url: GetActionUrl('SaveCaseOpen', 'CaseOpenService'),
          data: {
            PlanID: id || undefined,
            txtCaseOpenDate: item.date,
            txtContent: writeNote(item.note, stored.value?.Remark),
            AlertType: item.type,
            CaseID: item.project.val,
            alertList: escape(JSON.stringify([toAlert(item, stored.value?.AlertID)])),
            ShareFlag: 0,
            PlanAddress: toText(court?.PlanAddress),
            PlanContent: toText(court?.PlanContent),
            JudgeContent: toText(court?.JudgeContent),
            CourtCode: toText(court?.CourtCode),
          },
          type: 'SaveData',
          successInfo: '',
        })
      },
      saved: () => page.leaveFor('holdcourt/opening_list_w', { reload: true }),
    })

    // Fills stored before it returns the form values, since the type select and save both read
    // from it. After a failed request it returns nothing and stored stays empty.
    async function loadItem() {
      const answer = await askRecord(GetActionUrl('GetCaseOpenInfo', 'CaseOpenService'), { CaseOpenID: id })
      if (!answer.ok) return
      stored.value = answer.data
      // An item that already has a reminder shows the row at once, without the link being pressed.
      showsReminder.value = !!answer.data.AlertEndTime
      return toItem(answer.data)
    }
  },
})

/**
 * The values as the form holds them, with the reminder's own fields taken from Reminder so that
 * reminderControl can change them directly in this record.
 */
interface Item extends Reminder {
  type: string
  project: Picked
  people: Picked
  /** With its time. */
  date: string
  note: string
  PlanAddress: string
  /** The court room: kept, and not shown. */
  PlanContent: string
  JudgeContent: string
  CourtCode: string
}

/**
 * A reminder is recognised only when both times are there: the one it belongs to and the one at
 * which it comes. It is put into wanted as well, so a stored choice counts like one made now and
 * moves along when the date changes.
 */
function toItem({ AlertStartime: remindedAt, AlertEndTime: remindedOf, ...item }: Opening): Partial<Item> {
  const reminder = remindedAt && remindedOf ? findReminder(remindedOf, remindedAt) : undefined
  return {
    type: toText(toNumber(item.PlanTypeId) || ''),
    project: toPicked(item.CaseID, item.CaseName),
    people: toPicked(item.AlertPsnIds, item.AlertPsnNames),
    date: toMinute(item.CaseOpenDate),
    reminder,
    wanted: reminder,
    reminderTime: DateFormat.format(remindedAt, 'hh:mm') || undefined,
    note: fromMarkup(item.Remark),
    PlanAddress: item.PlanAddress,
    PlanContent: item.PlanContent,
    JudgeContent: item.JudgeContent,
    CourtCode: item.CourtCode,
  }
}

/** A note that nobody has touched keeps its own spelling of the marks. */
function writeNote(note: string, stored?: string) {
  // The note is compared with the stored remark in the form in which it was shown. If they are
  // equal, the stored markup is sent again through keepLines; a changed note is turned into markup
  // afresh.
  return note === fromMarkup(stored) ? keepLines(stored) : toMarkup(note)
}

/**
 * Makes the one alert that goes with the item, for the same people and ending at the item's own
 * time. The start joins the day that remindOn works out to the chosen time with a space, as in a
 * day followed by 09:00. A stored AlertID is passed on; without one, or with 0, the field is
 * undefined.
 */
const toAlert = ({ date, people, reminder, reminderTime }: Item, AlertID?: number): WorkPlanAlert => ({
  AlertEndDate: date,
  AlertPsnIds: people.val,
  AlertPsnNames: people.text,
  AlertType: '112',
  DelFlag: 0,
  RemindInterval: '4',
  RemindStartTime: `${remindOn(date, reminder)} ${reminderTime}`,
  relationTable: 'WorkPlanAlert',
  AlertID: toNumber(AlertID) || undefined,
})

/** What a case in court says of its hearings takes the place of what was typed. */
async function findHearing(CaseID: string) {
  // Number('') is 0, so a project that was cleared ends here without a request.
  if (!Number(CaseID)) return
  const url = GetActionUrl('GetCaseInfo', 'CaseService')
  const answer = await mySubmit({ url, data: { CaseID: Number(CaseID) }, errorInfo: QUERY_FAILED })
  // A failed request and a case without court details come to the same: nothing is returned to
  // fill in. When there are details, the case number isn't among the fields returned.
  const court = answer.ok ? answer.data?.SuCaseInfo : undefined
  if (!court?.SuCaseInfoID) return
  return {
    PlanAddress: toText(court.SuCaseInfoReceiveOrganization),
    PlanContent: toText(court.SuCaseInfoReceiveCode),
    JudgeContent: toText(court.SuCaseInfoReceiver),
  }
}
