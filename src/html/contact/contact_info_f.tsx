/*
 * Loads one person by the given PsnID and lays the answer out as a sheet: the head, then the ways
 * to reach them, then a button that opens the window for a new message.
 */
import { initReady } from '@/core/page'
import { askRecord } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import { drawWays, PersonHead } from './blocks/personCard'

declare global {
  interface Pages {
    'contact/contact_info_f': { given: { PsnID: number } }
  }
}

/** A colleague, and every way to reach him. */
export default initReady('contact/contact_info_f', {
  plusReady: (page) =>
    sheet({
      // The request sits inside a function, so the sheet decides when to send it.
      load: () => askRecord(GetActionUrl('GetPersonDetailModel', 'PersonService'), { id: page.given.PsnID }),
      parts: [{ own: (person) => <PersonHead person={person} /> }, { own: drawWays }],
      buttons: [{ label: '发起消息', run: () => page.OpenWindowPage('message/msg_add_w') }],
    }),
})
