/*
 * Drives the whole server in memory: requests go straight into the function that `makeApp`
 * returns, so no port is opened. A new app, and with it a new world, is made before each test, so
 * a test may save, decide and spoil what it likes. Most calls go through `ask`, which wraps a
 * record the way the phone does and returns the envelope, or through `read`, which also unpacks
 * its `Data`. The longer tests walk one request through several people, and there the order of the
 * calls matters, since each decision changes the step that the next one must name.
 */
import { beforeEach, expect, test } from 'vitest'
import { makeApp } from './app'

const LAWYER = 1
const PARTNER = 3
const FINANCE = 4
let app: ReturnType<typeof makeApp>
beforeEach(() => {
  app = makeApp()
})

/**
 * The `true` stands for `isLocal`. An address that no handler takes gives undefined, hence the
 * `?.`, and the caller then gets undefined instead of a parsed body.
 */
const get = async (path: string, query: Record<string, string>) =>
  (await app(new Request(`http://phone.test${path}?${new URLSearchParams(query)}`), true))?.json()
/**
 * `CaseService/GetCaseControl` becomes `/firm/CaseService.svc/GetCaseControl`. The record is
 * spread last, so it can replace the caller's own fields, as the case of the stranger does with
 * `UserID: 0`.
 */
const ask = (UserID: number, action: string, record: object = {}) =>
  get(`/firm/${action.replace('/', '.svc/')}`, { strData: JSON.stringify({ CorpID: '1001', UserID, ...record }) })
/**
 * `Data` is JSON text inside a JSON envelope, so it is parsed a second time. A plain yes comes as
 * `True`, which isn't JSON and would throw here; such answers are checked through `ask`.
 */
const read = async (...question: Parameters<typeof ask>) => JSON.parse((await ask(...question)).Data)
/**
 * Posts to the hooks for tests, which change the world behind the app or the answer that comes
 * next.
 */
const wish = (name: string, record: object) =>
  app(new Request(`http://phone.test/practice/${name}`, { method: 'POST', body: JSON.stringify(record) }), true)

// Each row holds a title, an action, the record sent and the part of the envelope that must come
// back. Booleans travel as the words `True` and `False`, records as JSON text, and a refusal puts
// `error:` before its reason.
test.each([
  ['a yes', 'PersonService/AccessModuleRecord', {}, { IsSuccess: true, Data: 'True' }],
  ['a no', 'AccountService/CheckValiCode', { mobile: '13800000001', valicode: '' }, { IsSuccess: true, Data: 'False' }],
  ['a record', 'AccountService/CheckLanguage', {}, { IsSuccess: true, Data: '{"list":null}' }],
  [
    'a refusal',
    'AccountService/Login',
    { Account: '13800000001' },
    { IsSuccess: false, ErrMsg: 'error:手机号或密码错误' },
  ],
  [
    'an unknown action',
    'CaseService/Nothing',
    {},
    { IsSuccess: false, ErrMsg: 'error:没有这个服务：CaseService Nothing' },
  ],
  ['a stranger', 'AuditService/GetAuditCount', { UserID: 0 }, { IsSuccess: false, ErrMsg: 'error:请先登录' }],
])('%s travels in the envelope', async (_, action, record, envelope) => {
  // `toMatchObject` lets the envelope carry further fields that a row doesn't name.
  expect(await ask(LAWYER, action, record)).toMatchObject(envelope)
})

// The phone knows only a number at this point, so the question carries neither `CorpID` nor
// `UserID` and goes through `get` directly.
test('the master server finds the firm of a number, under the address that the phone used', async () => {
  const find = (accountName: string) => get('/master/ProductService.svc/GetAppSrvUrlByAccount', { accountName })
  expect(JSON.parse((await find('13800000005')).Data)).toEqual({ AppSrvUrl: 'http://phone.test/firm', CorpID: '1002' })
  expect(await find('13999999999')).toMatchObject({ Data: null })
})

// With 128 cases and 20 to a page, six pages take 120, so page 7 holds the last eight, 121 to 128.
test('lists come in pages, chosen rows first, and whole where the client expects it', async () => {
  const list = (record: object) =>
    ask(PARTNER, 'CaseService/GetCaseControl', { selQryType: '0', p: 1, s: 20, ...record })
  const ids = async (record: object) =>
    JSON.parse((await list(record)).Data).map(({ CaseID }: { CaseID: number }) => CaseID)
  expect((await list({})).TotalCount).toBe(128)
  expect(await ids({ p: 7 })).toEqual([121, 122, 123, 124, 125, 126, 127, 128])
  // Chosen rows come in the order of the list, not of the question: 7 before 90. The 18 numbers
  // that remain of 1 to 19 without 7 then fill the page up to 20, and 7 isn't repeated.
  expect(await ids({ SelIds: '90,7' })).toEqual([
    7,
    90,
    ...Array.from({ length: 19 }, (_, i) => i + 1).filter((id) => id !== 7),
  ])
  // A huge page size brings the whole list, and `fields` cuts each row down to the named field;
  // `toEqual` would fail on any other one.
  expect(JSON.parse((await list({ s: 99999999, fields: 'CaseID' })).Data).at(-1)).toEqual({ CaseID: 128 })
  // This action returns all 40 rows although 20 were asked for.
  expect(await read(PARTNER, 'ClientService/GetCompanyList', { keyword: '', p: 1, s: 20 })).toHaveLength(40)
})

// The request is handed over once and passed twice, with wrong attempts in between that must leave
// it where it is.
test('a request goes from hand to hand until the last step, and only in the hands it lies in', async () => {
  const leave = {
    leaveType: '301',
    PsnID: '1',
    LeaveID: '',
    reason: '探亲',
    txtBeginTime: '2024-03-04 09:00',
    txtEndTime: '2024-03-08 18:00',
  }
  const waiting = async (who: number) => (await read(who, 'AuditService/GetAuditCount')).LeaveCount
  // The new world may already hold requests that wait for these two, so the test compares with the
  // counts before instead of with fixed numbers.
  const before = [await waiting(PARTNER), await waiting(FINANCE)]
  await ask(LAWYER, 'LeaveService/SaveLeaveInfo', { ...leave, hour: '105.00', chkPsnIDs: `${PARTNER}` })
  // Takes the first row of the applicant's list, so the test relies on the new request being on
  // top.
  const [{ ID }] = await read(LAWYER, 'LeaveService/GetPageList', { queryType: '3037' })
  const show = () => read(LAWYER, 'LeaveService/ShowLeaveInfo', { id: ID })
  // Reads the current step before every decision, because an outdated `NowStepID` is refused. It
  // returns either `Data` or the message, so that success and refusal can be compared as one
  // string.
  const decide = async (who: number, approveState: number, chkPsnIDs = '') => {
    const { NowStepID } = await show()
    const answer = await ask(who, 'LeaveService/LeaveApprove', {
      LeaveID: ID,
      nowStepID: NowStepID,
      approveState,
      chkPsnIDs,
    })
    return answer.IsSuccess ? answer.Data : answer.ErrMsg
  }
  expect(await waiting(PARTNER)).toBe(before[0] + 1)

  // Being a reviewer somewhere isn't enough: the request lies with the partner, so finance is
  // turned away.
  expect(await decide(FINANCE, 0)).toBe('error:您不是当前步骤的审核人')
  // More steps follow this one, so a pass must name who takes the next.
  expect(await decide(PARTNER, 0)).toBe('error:请选择下步审核人')
  expect(await decide(PARTNER, 2, `${FINANCE}`)).toBe('True') // hands it over
  // Handing over moves the request from one count to the other; it never waits for both.
  expect([await waiting(PARTNER), await waiting(FINANCE)]).toEqual([before[0], before[1] + 1])
  // Handing over doesn't end the request: it stays open at `TaskState` 1, now under the name of
  // the one who took it.
  expect(await show()).toMatchObject({
    TaskState: 1,
    NowStepName: '请假审批',
    NowStepFlag: 1,
    NowStepAppPsnNames: '罗以宁',
  })
  expect(await decide(FINANCE, 0, `${PARTNER}`)).toBe('True')
  // This is the last step, so the same call without a next reviewer, refused above, now succeeds.
  expect(await decide(PARTNER, 0)).toBe('True')

  // The history is split off to check its order by itself: one entry for the handover and one for
  // each pass, while the refused attempts left none.
  const { AppList, ...passed } = await show()
  expect(passed).toMatchObject({ TaskState: 2, NowStepName: '主任审批', NowStepFlag: 0, NowStepAppPsnNames: '何嘉树' })
  expect(AppList.map(({ ApproveStateName }: { ApproveStateName: string }) => ApproveStateName)).toEqual([
    '转交',
    '通过',
    '通过',
  ])
  // Once the request has passed, not even its last reviewer can decide again.
  expect(await decide(PARTNER, 1)).toBe('error:该申请已被审批或修改，请刷新后查看')
})

// Saving a request again restarts its approval, so a reviewer who still holds the old view can't
// pass the new amount with it.
test('nobody passes an amount that he has not seen, or changes a request that has passed', async () => {
  // Without `ApplyId` this creates a request, with it one is changed. The list sorts by
  // `ApplyDate`, latest first, so the date in 2030 is there to bring the new request to the top,
  // where `seen` picks it up.
  const save = (changed: object) =>
    ask(LAWYER, 'ApplyMoneyService/SaveLeaveInfo', {
      hid_txtAddPsnID: `${LAWYER}`,
      hid_txtPayPsnID: `${PARTNER}`,
      hid_btnAddFile_1: '',
      PayList: [{ ApplyDate: '2030-01-01', UseDate: '2030-01-01', UseEndDate: '2030-01-02' }],
      ...changed,
    })
  await save({ txtCost: '12860', hid_txtDepartment: '21' })
  const [seen] = await read(PARTNER, 'ApplyMoneyService/GetPageList', { queryType: '30116' })
  const { ApplyID } = seen
  // The form for a change sends the department by name only, with its id empty. The server must
  // find the id again, which the check of `DepartmentName` below proves.
  await save({ ApplyId: ApplyID, txtCost: '99999', hid_txtDepartment: '', txtDepartment: seen.DepartmentName })
  // Takes the step from the view it is given, not from the server, so an old view can be tried as
  // well as a new one.
  const pass = ({ NowStepID }: { NowStepID: number }) =>
    ask(PARTNER, 'ApplyMoneyService/ApplyMoneyApprove', {
      ApplyID,
      approveState: 0,
      CheckPerson: `${FINANCE}`,
      nowStepId: NowStepID,
    })
  // The second save started a new approval, so the step in `seen` is no longer the current one.
  expect(await pass(seen)).toMatchObject({ ErrMsg: 'error:该申请已被审批或修改，请刷新后查看' })
  const changed = await read(PARTNER, 'ApplyMoneyService/ShowLeaveInfo', { ApplyID })
  expect(changed).toMatchObject({ ApplyAmount: 99999, DepartmentName: '公司并购组' })
  expect(await pass(changed)).toMatchObject({ Data: 'True' })

  // The same rule for another kind of request: one that has already passed, `TaskState` 2, can't
  // be changed by saving it again.
  const uses: { ChapterID: number; TaskState: number }[] = await read(LAWYER, 'ChapterService/GetPageList')
  const paper = { hid_txt_txtApprover: `${PARTNER}`, hid_btnAddFile: '', hid_txtStamperType: '', hid_txtCorporate: '' }
  const hidChatperId = uses.find(({ TaskState }) => TaskState === 2)?.ChapterID
  expect(await ask(LAWYER, 'ChapterService/AddComeChapter', { ...paper, hidChatperId })).toMatchObject({
    ErrMsg: 'error:该申请已通过，不能修改',
  })
})

// State 2 hands the work record to finance, which then sees the 20 minutes of the partner. They
// are a starting value only: finance has to send minutes of its own, and an empty field is
// refused.
test('the minutes of a reviewer go on to the next one, who passes none without them', async () => {
  const [{ WorkID }] = await read(PARTNER, 'WorkService/GetPageList', { QueryType: 3 })
  const decide = (who: number, ApproveState: number, hidAppMinute: string) =>
    ask(who, 'WorkService/SaveWorkApprove', {
      hidWorkID: WorkID,
      ApproveState,
      hidAppMinute,
      hid_txtCheckPsn: `${FINANCE}`,
    })
  await decide(PARTNER, 2, '20')
  expect(await read(FINANCE, 'WorkService/GetWorkInfo', { WorkID })).toMatchObject({ AppMinute: 20 })
  expect(await decide(FINANCE, 0, '')).toMatchObject({ ErrMsg: 'error:请填写审核耗时' })
  expect(await decide(FINANCE, 0, '20')).toMatchObject({ Data: 'True' })
})

// A new world gives the lawyer one of the two rights asked for; the hook then sets both.
test('tests can change rights and switches, and spoil the next answer', async () => {
  const rights = async () =>
    (await read(LAWYER, 'AccountService/GetUserRightList', { RightCodes: '3001201,30011301' })).length
  expect(await rights()).toBe(1)
  await wish('rights', { mobile: '13800000001', codes: [30011301, 3001201] })
  expect(await rights()).toBe(2)
  await wish('switches', { switches: { TesmarFlag: '1' } })
  expect(await read(LAWYER, 'AccountService/GetSysSwitchs')).toMatchObject({ TesmarFlag: '1' })
  // Spoils one answer only: the first call after it is refused with this reason and the second one
  // succeeds.
  await wish('next', { action: 'AuditService/GetAuditCount', as: 'refuse', reason: '系统维护中' })
  expect(await ask(LAWYER, 'AuditService/GetAuditCount')).toMatchObject({
    IsSuccess: false,
    ErrMsg: 'error:系统维护中',
  })
  expect(await ask(LAWYER, 'AuditService/GetAuditCount')).toMatchObject({ IsSuccess: true })
})

// The name has Chinese letters, a space and a percent sign, and must come back unchanged. The
// address is built from the id and the ending, so these characters don't enter it.
test('an uploaded file comes back whole and in parts', async () => {
  const body = new FormData()
  body.set('file', new File(['0123456789'], '录音 50%.mp3'))
  const query = new URLSearchParams({ CorpID: '1001', UserName: '沈知遥', RelID: '', RelTable: 'Work' })
  const upload = await app(
    new Request(`http://phone.test/firm/UploadHandler.ashx?${query}`, { method: 'POST', body }),
    true,
  )
  const { FileID, FileName } = JSON.parse((await upload?.text()) ?? '')
  expect(FileName).toBe('录音 50%.mp3')
  const { url } = await read(LAWYER, 'AttachFilesService/GetDownloadUrl', { FileID })
  const whole = await app(new Request(url), true)
  expect(await whole?.text()).toBe('0123456789')
  // An open range: from byte 7 to the end of ten bytes, which is 7 to 9, three bytes.
  const part = await app(new Request(url, { headers: { Range: 'bytes=7-' } }), true)
  expect([part?.status, part?.headers.get('Content-Range'), await part?.text()]).toEqual([206, 'bytes 7-9/10', '789'])
})
