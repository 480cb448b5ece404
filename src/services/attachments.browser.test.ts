import { beforeEach, expect, test, vi } from 'vitest'
import * as requests from '@/core/requests'
import type { AttachmentFile, UploadedFile } from '@/records/AttachFilesService'
import { closeDialogs, isAsking } from '@/shell/dialogs'
import { attachments } from './attachments'
import * as uploads from './uploads'

vi.mock('@/core/requests', () => ({ mySubmit: vi.fn(), myConfirmSubmit: async () => ({ ok: true, data: true }) }))
vi.mock('./uploads', () => ({ UploadFile: vi.fn() }))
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

test('a late list takes no new file away, and brings no deleted one back', async () => {
  ask.mockResolvedValueOnce(list(1, 2))
  const { ids, files, load, add, remove } = attachments(record)
  await load()
  const late = Promise.withResolvers<ReturnType<typeof list>>()
  ask.mockReturnValueOnce(late.promise)
  const loading = load()
  add(file)
  await remove(files.value[0]!)
  late.resolve(list(1, 3)) // somebody else has deleted 2 and added 3
  await loading
  expect(ids.value).toBe('3,9')
})

test('nothing is sent before the list is there and every upload has ended', async () => {
  ask.mockResolvedValueOnce({ ok: false, why: 'unreachable' }).mockResolvedValue(list(1))
  const { state, isComplete, add, remove, rows } = attachments(record)
  await vi.waitUntil(() => state.value === 'failed')
  expect(await isComplete()).toBe(true) // it was asked for once more

  const sending = Promise.withResolvers<UploadedFile | undefined>()
  upload.mockReturnValueOnce(sending.promise)
  add(file)
  expect(await isComplete()).toBe(false)
  sending.resolve(undefined)
  await vi.waitUntil(() => 'hasFailed' in rows.value[1]! && rows.value[1].hasFailed)
  const asked = isComplete() // whether it may go without that file
  await vi.waitUntil(isAsking)
  closeDialogs()
  expect(await asked).toBe(false)
  await remove(rows.value[1]!)
  expect(await isComplete()).toBe(true)
})

test('a new record has its own files only, whatever the server keeps of forms that were given up', async () => {
  const fresh = attachments({ relID: '0', relTable: 'Case' })
  fresh.add(file)
  await fresh.load()
  expect(ask).not.toHaveBeenCalled()

  ask.mockResolvedValue(list(4, 5, 6))
  const handedOver = attachments({ relID: '', relTable: 'Case', fileIDs: '6,4' })
  await handedOver.load()
  expect([fresh.ids.value, handedOver.ids.value]).toEqual(['9', '4,6'])
})
