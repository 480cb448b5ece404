/*
 * Runs `attachments` with the server and the uploads replaced by mocks, so that a test decides
 * when a list or an upload ends. `ask` answers the questions for lists and `upload` takes the
 * files; unless told otherwise, an upload is stored as file 9. A saved record asks for its list as
 * soon as `attachments` is called, so the answer has to be queued before that call. Both mocks are
 * reset before each test, as answers left over would go to the next one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import * as requests from '@/core/requests'
import type { AttachmentFile, UploadedFile } from '@/records/AttachFilesService'
import { endLayers } from '@/shell/back'
import { isAsking } from '@/shell/dialogs'
import { later } from '@/shell/later'
import { attachments, type Upload } from './attachments'
import * as uploads from './uploads'

vi.mock('@/core/requests', () => ({
  QUERY_FAILED: '',
  mySubmit: vi.fn(),
  // Deleting is confirmed at once, so `remove` goes through without a dialog.
  myConfirmSubmit: async () => ({ ok: true, data: true }),
}))
vi.mock('./uploads', () => ({ UploadFile: vi.fn(), isSendable: () => true }))
const ask = vi.mocked(requests.mySubmit)
const upload = vi.mocked(uploads.UploadFile)

const stored = (FileID: number) => ({ FileID, FileName: `${FileID}.txt`, FileUrl: '' }) as AttachmentFile
const list = (...ids: number[]) => ({ ok: true as const, data: ids.map(stored) })
const file = new File([], '新.txt')
const record = { relID: 7, relTable: 'Case' }

beforeEach(() => {
  ask.mockReset()
  upload.mockReset()
  upload.mockImplementation(async () => stored(9) as UploadedFile)
})

test.each([
  ['has failed', { ok: false as const, why: 'unreachable' as const }],
  ['was none', { ok: true as const, data: { FileID: 1 } }],
])('an upload stays in a form whose list %s, when that is asked for again', async (_, first) => {
  ask.mockResolvedValueOnce(first).mockResolvedValue(list(1))
  const { ids, state, add, isComplete } = attachments(record)
  await vi.waitUntil(() => state.value === 'failed')
  add(file)
  await vi.waitUntil(() => ids.value)
  expect([await isComplete(), ids.value]).toEqual([true, '1,9'])
})

test("the manager's own list changes nothing that the form sends, and brings no deleted file back", async () => {
  ask.mockResolvedValueOnce(list(1, 2))
  const { ids, files, managed, load, loadManaged, add, remove } = attachments({ ...record, delFlag: 0 })
  await load()
  // Holds the manager's list back until file 9 is stored and file 1 deleted, so that it arrives
  // out of date.
  const late = later<ReturnType<typeof list>>()
  ask.mockReturnValueOnce(late.promise)
  const loading = loadManaged()
  add(file)
  await remove(files.value[0]!)
  await vi.waitUntil(() => ids.value === '2,9')
  late.resolve(list(1, 3)) // somebody else has added 3
  await loading
  // `delFlag` is absent although the query has it: `loadManaged` picks its fields by name.
  expect(ask.mock.lastCall![0].data).toEqual({ ...record, fileIDs: '', tempRelTable: '', p: 1, s: 999 })
  // The late list names 1 and 3. 1 was deleted here and is dropped; 3 is shown before the rows but
  // stays out of `ids`.
  expect([ids.value, managed.value]).toEqual(['2,9', [3, 2, 9].map(stored)])
})

test('nothing is sent before the list is there and every upload has ended', async () => {
  ask.mockResolvedValueOnce({ ok: false, why: 'unreachable' }).mockResolvedValue(list(1))
  const { state, isComplete, add, remove, rows } = attachments(record)
  await vi.waitUntil(() => state.value === 'failed')
  expect(await isComplete()).toBe(true) // it was asked for once more

  const sending = later<UploadedFile | undefined>()
  upload.mockReturnValueOnce(sending.promise)
  add(file)
  expect(await isComplete()).toBe(false)
  sending.resolve(undefined)
  // Row 0 is the stored file 1, so the upload is row 1.
  await vi.waitUntil(() => 'hasFailed' in rows.value[1]! && rows.value[1].hasFailed)
  const asked = isComplete() // whether it may go without that file
  await vi.waitUntil(isAsking)
  // Closing the question without an answer counts as a no.
  endLayers()
  expect(await asked).toBe(false)
  await remove(rows.value[1]!)
  expect(await isComplete()).toBe(true)
})

test('files leave one after the other, and each counts from the moment at which it was chosen', async () => {
  // Without an id the state is 'listed' from the start, and no list is asked for.
  const { rows, ids, add, remove, send, isComplete } = attachments({ relID: '', relTable: 'Case' })
  const answers = [later<UploadedFile | undefined>(), later<UploadedFile | undefined>()]
  for (const { promise } of answers) upload.mockReturnValueOnce(promise)
  const sent = () => upload.mock.calls.map(([{ name }]) => name).join()
  const made = later<File>()
  // Files 1.png and 3 share this, yet it runs once: 3 is removed before its turn, and `deliver`
  // prepares nothing that was stopped.
  const make = vi.fn(() => made.promise)
  add(new File([], '1.png'), make)
  for (const name of ['2', '3', '4']) add(new File([], name), name === '3' ? make : undefined)
  expect([rows.value.length, await isComplete()]).toEqual([4, false])
  await remove(rows.value[2]!)
  expect(sent()).toBe('')
  made.resolve(new File([], '1.jpg'))
  await vi.waitUntil(sent)
  expect([sent(), await isComplete()]).toEqual(['1.jpg', false])

  answers[0]!.resolve(undefined)
  await vi.waitUntil(() => sent() === '1.jpg,2')
  // The first file was already made into 1.jpg, and its `prepare` cleared, so sending it again
  // doesn't make it anew.
  send(rows.value[0] as Upload) // again, behind those that wait
  answers[1]!.resolve(stored(2) as UploadedFile)
  upload.mockResolvedValueOnce(stored(4) as UploadedFile)
  // The ids keep the order of choosing, though 1.jpg arrived last: a stored file takes the place
  // of its upload.
  await vi.waitUntil(() => ids.value === '9,2,4')
  expect([sent(), make.mock.calls.length, await isComplete()]).toEqual(['1.jpg,2,4,1.jpg', 1, true])
})

test('a new record has its own files only, whatever the server keeps of forms that were given up', async () => {
  const fresh = attachments({ relID: '0', relTable: 'Case' })
  ask.mockResolvedValue(list(4, 5, 6))
  fresh.add(file)
  await fresh.loadManaged()
  await vi.waitUntil(() => fresh.ids.value)
  expect(fresh.managed.value).toEqual([stored(9)])
  // The names only filter: of 4, 5 and 6 the server's order is kept, so '6,4' gives '4,6'.
  const named = attachments({ relID: '', relTable: 'Case', fileIDs: '6,4' })
  await named.load()

  ask.mockClear()
  const drawnAnew = attachments({ relID: '', relTable: 'Case' }, undefined, [4, 6].map(stored))
  await drawnAnew.load()
  expect([fresh.ids.value, named.ids.value, drawnAnew.ids.value, ask.mock.calls]).toEqual(['9', '4,6', '4,6', []])
})
