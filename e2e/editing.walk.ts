// Nothing is lost by editing: one row for every form that edits a stored record.
import { keeps } from './editing'
import { partner, tap } from './phone'

/**
 * Curly quotes, a percent sign, `<`, `&`, `+` and a line break are characters that escaping, form
 * encoding or HTML change if they are coded once too often or too seldom. It doesn't start like
 * JSON, so `plain` compares it as it stands.
 */
const AWKWARD = '“改期” 100% <3 & a+b\n第二行'
/** As a form writes a moment that the server wrote. */
const minute = (moment = '') => moment.slice(0, 16).replace('T', ' ')

// Cases

keeps('voiding', {
  opens: ['case/case_invalid_add_w', { InvalidID: 10_010 }],
  loads: 'CaseService/GetCaseInvalidInfo',
  // A function, because `Object.assign` would put a new `InvalidData` in place of the whole nested
  // record. A missing record stays missing.
  holds: ({ InvalidData, ...rest }) => ({
    ...rest,
    InvalidData: InvalidData && { ...InvalidData, ApplyContent: AWKWARD },
  }),
  saves: 'CaseService/ApplyCaseInvalid',
  // The applicant and the approvers are taken from the stored record, so the form has to pass on
  // what it loaded. The number 10010 matches the text '10010'.
  sends: ({ InvalidData }) => ({
    invalidID: 10_010,
    caseID: 10,
    applyPsnID: InvalidData?.ApplyPersonID,
    applyContent: AWKWARD,
    appPsnIds: InvalidData?.NowStepAppPsnIDs,
  }),
})

keeps('case', {
  opens: ['case/case_add_w', { CaseID: 1 }],
  loads: 'CaseService/GetCaseInfo',
  // Zeros stand beside empty members to show that 0 isn't taken for "nothing chosen". '007' would
  // lose its zeros as a number, and '1,234.56' its meaning if it were cut at the comma.
  // `PayBackAmount` agrees with its lines: 100 + 1234.5 = 1334.5. The second line has no date, and
  // the third judgement nothing but its id.
  holds: ({ CaseData, fmtData, SuCaseInfo, JudgementList = [], ...info }) => ({
    ...info,
    CaseData: {
      ...CaseData,
      CaseFrom: '同行介绍',
      CaseLevel: '重大',
      CaseIntro: AWKWARD,
      PayType: 9,
      IsForeign: 1,
      CaseIfFreeID: 0,
    },
    fmtData: { ...fmtData, TravelFee: '1,234.56' },
    // 原告 and 被告 are no roles of the second instance
    SuCaseInfo: {
      ...SuCaseInfo,
      SuCaseInfoID: 1,
      AgentStage: '一审,二审',
      AgentStageType: '801,802',
      CurrentStageName: '二审',
    },
    JudgementList: [
      { ...JudgementList[0], JudgmentResult: 0, JudgmentSended: 0, JudgmentRemark: AWKWARD },
      { JudgmentID: 2, CurrentStage: 803, CurrentStageName: '再审', JudgmentResult: 11 },
      { JudgmentID: 3 },
    ],
    AdministerList: [
      {
        administerID: 1,
        administerCode: '007',
        administerAssistant: 2,
        administerAssistantName: '宋闻笛',
        administerPromiseFlag: 0,
        PayBackAmount: 1334.5,
        PayBackList: [
          { PayBackID: 1, PayBackMoney: 100, PayBackDate: '2026-01-31' },
          { PayBackID: 2, PayBackMoney: 1234.5 },
        ],
      },
    ],
  }),
  saves: 'CaseService/AddCase',
  // `JudgementList[0]` can be read without a check because `holds` lays down three entries. `pick`
  // walks the list that was sent, so the two `{}` ask for a second and a third entry without
  // saying what is in them; one more or one less fails. The stage goes by its place: 二审 is second
  // in `AgentStage`, as 802 is in `AgentStageType`.
  sends: ({ CaseData, JudgementList = [] }) => ({
    caseId: 1,
    caseLevel: 653,
    caseBigType: 3,
    caseLittleType: 302,
    caseLittleTypeName: '侵权责任纠纷',
    caseContract: {
      ContractBeginDate: CaseData?.ContractBeginDate?.slice(0, 10),
      ContractEndDate: CaseData?.ContractEndDate?.slice(0, 10),
    },
    suCaseInfo: { CurrentStage: 802 },
    Allcaijue: [
      {
        ApplicationDate: JudgementList[0].ApplicationDate?.slice(0, 10),
        OpenCourtDate: minute(JudgementList[0].OpenCourtDate),
      },
      {},
      {},
    ],
  }),
  // lines travel without their ids, days without their time; how fees are shared and the court aren't in the form
  renews:
    /^(JudgmentID|administerID|PayBackID|Contract(Begin|End)Date(Str)?|ApplicationDate|OpenCourtDate|PayTypeName|JudgmentResultName|AllocationList|distributionNotes|SuCaseInfoReceiveOrganization)$/,
})

keeps('closing', {
  opens: ['case/case_audit_finish_edit_w', { id: 10_043 }],
  loads: 'CaseService/GetCaseGuiDetailInfo',
  // The nested record is spread so that the sample's other members, such as the `PersonID` that
  // `sends` reads, survive.
  holds: (info) => ({
    ...info,
    GuiDangData: { ...info.GuiDangData, GuiDangID: 10_043, GuiDanCode: '007', Summary: AWKWARD, noPayReason: '无' },
  }),
  // A tap on 保存 alone won't do here: a field has to be filled first, and another button submits.
  async press(phone) {
    await phone.getByLabel('备注').fill('无') // is always written anew
    await tap(phone, '保存并提交')
  },
  saves: 'CaseService/SaveCaseGuidangedit',
  // The window is opened with 10043 alone, so the case and the person have to come from the loaded
  // answer.
  sends: ({ CaseData, GuiDangData }) => ({ CaseID: CaseData?.CaseID, PersonID: GuiDangData?.PersonID }),
})

// Clients, opposing parties and their contacts

const party = { ClientDate: '2001-02-03', TermStart: '2001-02-04', InvoiceInfo: AWKWARD, ClientOldName: '旧名' }

// The moment 981129600000 is 2001-02-02 16:00 UTC: midnight of 3 February in China, but 8 in the
// morning of the 2nd in Los Angeles. A form that reckons in the phone's own zone would send the
// day before.
keeps('client', {
  opens: ['client/client_add_w', { ClientID: 2 }],
  timezoneId: 'America/Los_Angeles',
  loads: 'ClientService/GetClientInfo',
  holds: {
    ...party,
    ClientDate: '/Date(981129600000)/',
    ClientState: 1,
    ClientLevel: 7,
    ClientIndustryIds: '',
    ClientIndustryNames: '制造业',
  },
  saves: 'ClientService/AddClient2',
  // `plain` unescapes only texts that begin like escaped JSON. This one begins with an escaped
  // quotation mark, so the escaped form itself is compared. An absent `clientGender` passes as
  // well as an empty one. Of the contacts, each stored member that isn't empty has to be sent.
  sends: (client) => ({
    clientID: 2,
    clientDate: '2001-02-03',
    clientState: 1,
    clientLevel: 7,
    clientGender: '',
    industryTypeName: '制造业',
    invoiceInfo: escape(AWKWARD),
    clientLink_List: client.ClientLinkList,
  }),
  renews: /^Client((State|Level)Name|Date)$/,
})

// Nothing is named in `renews`, so the plain day '2001-02-03' has to come back without a time
// added to it.
keeps('opposing party', {
  opens: ['opposite/opposite_add_w', { ClientID: 502 }],
  loads: 'ClientService/GetClientInfo',
  holds: party,
  saves: 'OppositeService/AddOpposite',
  // Loading and saving name the same things differently: `ClientDirector` goes out as `director`,
  // `ClientShare` as `share`.
  sends: (opposite) => ({
    clientID: 502,
    director: opposite.ClientDirector,
    directorName: opposite.ClientDirectorName,
    share: opposite.ClientShare,
    clientLink_List: opposite.ClientLinkList,
  }),
})

/**
 * Laid over the stored contacts and wanted again in the request, so the form has to carry them
 * along. The 0 has to arrive as '0', not as an empty text.
 */
const unseen = { ClientLinkFax: '0512-1', ClientLinkLabels: '甲,乙', ClientLinkServices: '1,3', ClientLinkSex: 0 }
// `as const` keeps the window and the action as literal types, which `keeps` needs; as plain
// strings they would fit neither `PageName` nor `Action`.
for (const [window, ClientId, saves, own] of [
  ['client/client_info_w', 1, 'ClientService/AddClientLink', { StatusFlag: 1, ServiceEnd: '' }],
  ['opposite/opposite_info_w', 501, 'OppositeService/AddOppositeLink', {}],
] as const)
  keeps(`contact in ${window}`, {
    opens: [window, { ClientId }],
    loads: 'ClientService/GetClientInfo',
    // Each contact gets the extra members, though one is edited, so the others are also checked
    // when the record is read back.
    holds: (d) => ({
      ...d,
      ClientLinkList: d.ClientLinkList?.map((contact) => ({ ...contact, ...unseen, Status: 1 })),
    }),
    // The window that opens shows the party, not the contact's form. The first match is tapped,
    // which is why `sends` wants the id of the first contact.
    press: (phone) =>
      phone
        .getByText('办公电话：')
        .first()
        .tap()
        .then(() => tap(phone, '保存')),
    saves,
    // `own` adds what a client's contact sends beyond an opposing party's. `ServiceEnd` may be
    // empty or left out.
    sends: (d) => ({ ...unseen, ...own, ClientID: ClientId, ClientLinkID: d.ClientLinkList?.[0].ClientLinkID }),
  })

// Leave

keeps('leave', {
  opens: ['leave/leave_add_w', { id: 1 }],
  loads: 'LeaveService/ShowLeaveInfo',
  holds: { Reason: AWKWARD }, // a kind of leave that is no longer offered has to be chosen anew
  saves: 'LeaveService/SaveLeaveInfo',
  // `minute` turns '2026-06-10T09:30:00' into '2026-06-10 09:30', the shape in which the two times
  // are wanted.
  sends: (leave) => ({
    LeaveID: leave.ID,
    taskID: leave.TaskID,
    leaveType: leave.LeaveType,
    PsnID: leave.PersonID,
    txtBeginTime: minute(leave.BeginTime),
    txtEndTime: minute(leave.EndTime),
    hour: leave.Hour,
    reason: AWKWARD,
    chkPsnIDs: leave.TaskAppPsnIDs,
  }),
})

// General requests

keeps('general request', {
  opens: ['public_add/pub_add_w', { id: 1, appIds: 11, appName: '公务用车', bigType: '行政事务' }],
  loads: 'PublicAddService/ShowPubInfo',
  // the three kinds of choice, each with a place that its options lack
  holds: ({ viewModel, ...rest }) => ({
    ...rest,
    viewModel: { ...viewModel, DataField3: 9, DataField4: '7', DataField5: '0,8', DataField7: 0, DataMemo: AWKWARD },
  }),
  saves: 'PublicAddService/SavePubInfo',
  // The stored text '7' and the number 7 count as the same, while a 0 in `DataField7` has to
  // arrive as '0'. '0,8' keeps both its places. `DataField2` is sent without seconds and so is
  // left out when the record is read back.
  sends: ({ viewModel }) => ({
    formData: {
      DataId: 1,
      AppId: 11,
      ApplyPsnId: viewModel.ApplyPsnId,
      TaskAppPsnIds: viewModel.TaskAppPsnIds,
      DataField2: '2026-06-10 09:30',
      DataField3: 9,
      DataField4: 7,
      DataField5: '0,8',
      DataField7: 0,
      DataMemo: AWKWARD,
    },
  }),
  renews: /^(hid_|hxt_|txt|DataField2|(selType|FirmName|PositionName)$)/, // the firm stores all that the form spells
})

// Seal use

keeps('seal use', {
  opens: ['chapter/chapter_Edit_w', { chapterId: 2 }],
  loads: 'ChapterService/GetComeChapterInfo',
  holds: { FileContent: AWKWARD, DocCode: '007', DocTitle: '函', Type: 999 },
  saves: 'ChapterService/AddComeChapter',
  // The type 999 has to go out unchanged although its name may be set anew. `[{}]` asks for
  // exactly one file, whatever its members.
  sends: (use) => ({
    hidChatperId: use.ChapterID,
    selSealType: 999,
    hid_txtDocToUnit: use.OppositeID,
    hid_txtStamperType: use.StamperType,
    txtComeDate: minute(use.ComeDate),
    FileList: [{}],
  }),
  renews: /^TypeName$/,
})

// Schedule and plans

keeps('schedule item', {
  opens: ['holdcourt/opening_add_w', { id: 1 }],
  loads: 'CaseOpenService/GetCaseOpenInfo',
  holds: { PlanTypeId: 2, Remark: '甲&nbsp;乙 & 丙', AlertStartime: '2026-04-08T08:15:00' }, // a month before
  renews: /^(PlanTitle|CourtPsnName)$/,
  saves: 'CaseOpenService/SaveCaseOpen',
  // The remark has to travel with its `&nbsp;` undecoded. The reminder '2026-04-08T08:15:00' is
  // wanted as '2026-04-08 08:15', in a list of exactly one.
  sends: (item) => ({
    PlanID: item.CaseOpenID,
    AlertType: item.PlanTypeId,
    CaseID: item.CaseID,
    txtCaseOpenDate: minute(item.CaseOpenDate),
    txtContent: item.Remark,
    PlanContent: item.PlanContent,
    alertList: [{ AlertID: item.AlertID, AlertPsnIds: item.AlertPsnIds, RemindStartTime: minute(item.AlertStartime) }],
  }),
})

keeps('plan', {
  opens: ['plan/plan_add_w', { planId: 1 }],
  loads: 'WorkPlanService/GetWorkPlanModel',
  holds: { PlanTitle: '“改期” 100% <3', AdvanceTime: 0, WorkType: 12, WorkTypeName: '投标' },
  saves: 'WorkPlanService/WorkPlanAdd',
  // An `AdvanceTime` of 0 has to be sent as '0'; a form that takes it for empty would fail. The
  // title isn't asked for here, so it is checked when the record is read back.
  sends: (plan) => ({
    id: plan.PlanID,
    AdvanceTime: 0,
    WorkType: 12,
    CaseID: plan.CaseID,
    PsnPartIDs: plan.PlanPsnIds,
  }),
})

// Work logs

keeps('work log', {
  opens: ['work/work_add_w', { id: 3 }], // of a category whose review is optional
  as: partner,
  loads: 'WorkService/GetWorkInfo',
  holds: { WorkContent: AWKWARD, WorkAddress: '云栖厅', TypeID: 2, TypeName: '出庭', TimeCheckPsnID: 2 },
  saves: 'WorkService/SaveWorkForm',
  // `WorkContent` is checked only at the reading back. The prefixes in `renews` leave out whole
  // families of members, such as any whose name begins with `Task`.
  sends: (log) => ({
    hidWorkID: log.WorkID,
    hid_txtClient: log.ClientID1,
    hid_txtTimeCheckPsn: 2,
    selWorkType: 2,
    rdoAddress: '云栖厅',
  }),
  renews: /^(Task|Flow|NowStep|ModelStep|TimeCheckPsnName)/,
})

// Meeting rooms

keeps('booking', {
  opens: ['meeting/meetingRoom_book_w', { MeetingId: 28 }],
  as: partner,
  loads: 'MeetingService/GetMeetingInfo',
  holds: { Remarks: AWKWARD, RoomId: 9, RoomName: '旧会议室' },
  renews: /^(RoomName|DeviceNames)$/,
  saves: 'MeetingService/SaveMeeting',
  // Here the times are compared in full, without `minute`, so the form must not shorten them.
  sends: (booking) => ({
    meetingId: booking.MeetingId,
    roomId: booking.RoomId,
    startTime: booking.StartTime,
    endTime: booking.EndTime,
    meetingInitiator: booking.MeetingInitiator,
    meetingParticipants: booking.MeetingParticipants,
    remarks: AWKWARD,
    assistFlag: booking.AssistFlag,
    sendFlag: booking.SendFlag,
  }),
})

// Invoices, payments and claims

keeps('invoice', {
  opens: ['invoice/invoice_add_w', { InvoiceID: 1 }],
  loads: 'InvoiceService/GetDetail',
  holds: (detail) => ({ ...detail, Data: { ...detail.Data, Remark: AWKWARD, InvoiceType: 0 } }),
  // `last()` picks the match that comes latest in the page, as the same words can also stand in
  // what lies beneath. The order matters: person, confirmation, then the save.
  async press(phone) {
    // `exact` keeps out buttons whose name merely contains 选择.
    await phone.getByRole('button', { name: '选择', exact: true }).tap() // the approvers are always chosen anew
    for (const word of ['罗以宁', /^确定/, '保存']) await phone.getByText(word).last().tap()
  },
  saves: 'InvoiceService/SaveMyCaseFeeInvoice',
  sends: ({ Data }) => ({ CaseID: Data?.CaseID, InvoiceMoney: Data?.InvoiceMoney, InvoiceType: 0, Remark: AWKWARD }),
})

// `Object.assign` copies an `undefined` too, so the sample's amount is really taken away.
keeps('payment', {
  opens: ['payment/payment_add_w', { ApplyID: 1 }],
  loads: 'ApplyMoneyService/ShowLeaveInfo',
  holds: { ApplyReason: AWKWARD, ApplyAmount: undefined, ApplyMethod: 7, ApplyMethodName: '其他' },
  saves: 'ApplyMoneyService/SaveLeaveInfo',
  // The missing amount has to go out as an empty text, not as 0 or 'undefined'. One line with one
  // file is wanted.
  sends: (payment) => ({
    ApplyId: 1,
    TaskID: payment.TaskID,
    txtCost: '',
    selPayType: 7,
    PayList: [{ FileList: [{}] }],
  }),
  renews: /^CaseName$/, // it comes without its id, so the form asks for the project anew
})

keeps('claim', {
  opens: ['personcost/personcost_add_w', { CostID: 3 }],
  loads: 'FinancialService/GetCostModel',
  // Only the second item gets the type 999; the first keeps its own, so a form that treats them
  // alike is found out.
  holds: ({ personList = [], ...claim }) => ({
    ...claim,
    CostContent: AWKWARD,
    personList: personList.map((item, place) => (place === 1 ? { ...item, CostType: 999 } : item)),
  }),
  saves: 'FinancialService/PersonalCostAdd',
  // The request must have as many lines as the claim has items, in the same order, each with its
  // own type and name.
  sends: ({ personList = [] }) => ({
    hidCostID: 3,
    PayList: personList.map((item) => ({ CostType: item.CostType, txtCostType: item.CostTypeName })),
  }),
  renews: /^(PersonalCostID|CostTypeName)$/,
})

// Distributions

keeps('distribution', {
  opens: ['CaseDistribute/case_distribute_add_w', { DistributeID: 1 }],
  loads: 'CaseDistributeService/getCaseDistriubteAllInfo',
  // amounts that were typed over stay so
  holds: ({ caseDistributePersonMoneyList: shares = [], ...saved }) => ({
    ...saved,
    caseDistributePersonMoneyList: shares.map((share) => ({ ...share, PersonMoney: 1234.5 })),
  }),
  saves: 'CaseDistributeService/saveCaseDistribute',
  // The shares are matched by id and order. Their amounts of 1234.5 are compared when the record
  // is read back, where a fresh calculation would show.
  sends: ({ distributeInfo, caseDistributePersonMoneyList: shares = [] }) => ({
    distributeID: 1,
    partnerIDs: distributeInfo?.PartnerIDs,
    personMoneyList: shares.map(({ CaseDistributePersonMoneyID }) => ({ CaseDistributePersonMoneyID })),
  }),
})

// Drafts and chat groups

keeps('draft', {
  opens: ['message/msg_add_w', { recID: 0, messageID: 25, state: 0 }],
  loads: 'MessageService/GetMessageInfo',
  holds: {
    Title: '“改期” 100% <3 & a+b',
    MessageContent: '<p style="line-height:2"><a href="/Case/7">卷宗</a></p>',
    CopiedIDs: '3,4',
    CopiedName: '何嘉树,罗以宁',
  },
  // The draft is saved by two taps, the button and then the confirmation.
  press: (phone) => tap(phone, '存草稿').then(() => tap(phone, '确定')),
  saves: 'MessageService/SaveShortMessage',
  // `IsCopied` is 1 because the draft has `CopiedIDs`. The message must keep its inline style and
  // its relative link exactly.
  sends: (draft) => ({ MessageID: 25, IsCopied: 1, txtTitle: draft.Title, kecontent: draft.MessageContent }),
  renews: /^AddDate$/,
})

keeps('chat group', {
  opens: ['message/msg_group_add_w', { groupId: 2, type: 1, from: 'contact' }],
  loads: 'MessageService/GetGoupModel',
  holds: { GroupPhoto: '..\\UploadFiles\\1001\\MessageGroup\\a.jpg' },
  press: (phone) => tap(phone, '确认修改'),
  saves: 'MessageService/AddMessageGroup2',
  // The photo's path has to return with its backslashes as they are. No new file was chosen, so
  // `fileIds` is empty.
  sends: (group) => ({ groupId: 2, userIds: group.UserIds, groupPhoto: group.GroupPhoto, fileIds: '' }),
})
