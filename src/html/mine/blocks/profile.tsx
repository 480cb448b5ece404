/*
 * Draws one's own data as menu entries, followed by the parts that the caller passes in, and lets
 * single fields be changed through a prompt. The record that sheet loads is shared: draw reads it,
 * edit replaces it after a successful save, and the caller receives the same ref.
 */
import { CC } from '@/core/context'
import { askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { drawEntries } from '@/layouts/menu'
import { type Part, sheet } from '@/layouts/sheet'
import type { PersonCenterInfo } from '@/records/ownPerson'
import { toText } from '@/rules/values'
import { KivPrompt } from '@/shell/dialogs'
import type { Page, PageName } from '@/shell/pages'

/**
 * The keys are members of the loaded record, while FieldName is what the save request sends. The
 * two can differ: Mobile is saved as PersonMobile.
 */
const EDITS = {
  PersonName: { FieldName: 'PersonName', title: '修改姓名' },
  Mobile: { FieldName: 'PersonMobile', title: '修改电话' },
  Email: { FieldName: 'PersonEMail', title: '修改Email' },
} as const
type Editable = keyof typeof EDITS

/** One's own data: some of it is changed in place, and the way to password and settings is beside it. */
export function profile(page: Page<PageName>, parts: readonly Part<PersonCenterInfo>[] = []) {
  const {
    record: person,
    reload,
    draw: drawParts,
  } = sheet({ load: () => askRecord(GetActionUrl('GetPersonCenterInfo', 'PersonService'), {}), parts })

  // Holds what was typed but could not be saved. The next prompt for that field starts from it
  // instead of the stored value, and it is dropped once that prompt has returned, even without an
  // answer.
  const unsaved: { [K in Editable]?: string } = {}
  async function edit(member: Editable) {
    if (!person.value) await reload() // what is to be changed has to be seen first
    // The reload may have brought nothing either, and then nothing is asked.
    if (!person.value) return
    const { FieldName, title } = EDITS[member]
    const FieldValue = await KivPrompt(title, toText(unsaved[member] ?? person.value[member]))
    delete unsaved[member]
    if (FieldValue === undefined) return
    // An empty name is refused on each platform, an empty phone or email on android only;
    // elsewhere these two can be cleared.
    if (!FieldValue.trim() && (member === 'PersonName' || CC.Device?.platform === 'android')) return // nobody is nameless

    const url = GetActionUrl('SavePersonInfo', 'PersonService')
    const answer = await mySubmit({ url, data: { FieldName, FieldValue }, type: 'SaveData', successInfo: '' })
    // The saved value is put into a copy of the record, so the page shows it without loading
    // again.
    if (answer.ok) person.value = { ...person.value, [member]: FieldValue }
    else unsaved[member] = FieldValue // waits for the next attempt
  }

  // Shows '--' for a missing or empty member, and also as long as there is no record.
  const show = (member: keyof PersonCenterInfo) => `${person.value?.[member] || '--'}`
  const draw = () => (
    <>
      {drawEntries(page, [
        { label: '电话', note: show('Mobile'), run: () => edit('Mobile') },
        { label: '修改密码', open: ['mine/password_w'] },
        { label: 'Email', note: show('Email'), run: () => edit('Email') },
        { label: '所属部门', note: show('DepartmentName') },
        { label: '业务领域', note: show('FeatureNames') },
        { label: '系统设置', open: ['more/settings_w'], apart: true },
      ])}
      {drawParts()}
    </>
  )
  return { draw, person, edit }
}
