/*
 * Checks that readLink gives the same page and values for both forms of an address, and by types
 * alone that TEXTS covers the members which pages take as texts.
 */
import { expect, expectTypeOf, test } from 'vitest'
import { type BARRED, readLink, type TEXTS } from './link'

test.each([
  ['?open=leave/leave_info_w&id=3&to=-1', 'leave/leave_info_w', { id: 3, to: -1 }],
  ['?open=work/work_audit_w&id=0&audit=false&isView=true', 'work/work_audit_w', { id: 0, audit: false, isView: true }],
  ['?open=message/msg_show_w&type=0&states=1&recId=', 'message/msg_show_w', { type: '0', states: '1', recId: '' }],
  ['?open=public/psn_sel_w&selIds=5&fileID=007&id=1e3', 'public/psn_sel_w', { selIds: '5', fileID: '007', id: '1e3' }],
  [
    '?open=message/msg_chat_w&targetId=1001_4&targetName=主任&groupName=急',
    'message/msg_chat_w',
    { targetId: '1001_4' },
  ],
  ['?open=public/file_view_w&url=https://bad.example&content=急', 'public/file_view_w', {}],
  ['?open=case/case_add_w&CaseID=1', 'case/case_add_w', {}],
])('%s opens %s with %j', (search, page, given) => {
  expect(readLink({ pathname: '/', search })).toEqual({ page, given })
  // The second form: the page moves into the path, and open is cut from the search so that only
  // the path can name it.
  expect(readLink({ pathname: `/html/${page}.html`, search: search.replace(/open=.*?(&|$)/, '') })).toEqual({
    page,
    given,
  })
})

test('no page that takes a text gets a number', () => {
  // what the compiler names here is missing in TEXTS
  type TextsOf<Given> = {
    /**
     * Null and undefined are stripped first. A member that may also be a number or a boolean
     * doesn't count.
     */
    [K in keyof Given]-?: [Given[K] & {}] extends [never] ? never : Given[K] & {} extends string ? K : never
  }[keyof Given]
  type Taken = { [N in keyof Pages]: Pages[N] extends { given: infer Given } ? TextsOf<Given> : never }[keyof Pages]
  // Barred names never reach a page, so they needn't be in TEXTS.
  expectTypeOf<Exclude<Taken, (typeof TEXTS | typeof BARRED)[number]>>().toBeNever()
})
