/** The approval flows, by the names under which the server runs them. */
export const enumFlowType = {
  CaseApplyFlow: 'CaseApplyFlow',
  FiniCaseApplyflow: 'FiniCaseApplyflow', // the one with a small f in "flow"
  WorkApplyFlow: 'WorkApplyFlow',
  FinalDraftFlow: 'FinalDraftFlow',
  ProcessDraftFlow: 'ProcessDraftFlow',
  SendClientDraftFlow: 'SendClientDraftFlow',
  ClientDraftFlow: 'ClientDraftFlow',
  LeaveApplyFlow: 'LeaveApplyFlow',
  WarePleaApplyFlow: 'WarePleaApplyFlow',
  WareBuyApplyFlow: 'WareBuyApplyFlow',
  FiniCaseBorrowFlow: 'FiniCaseBorrowFlow',
  CaseInvalidApplyFlow: 'CaseInvalidApplyFlow',
  CaseDivisionApplyFlow: 'CaseDivisionApplyFlow',
  ChapterApplyFlow: 'ChapterApplyFlow',
  BillApplyFlow: 'BillApplyFlow',
  InvoiceApplyFlow: 'InvoiceApplyFlow',
  GeneralDocumentApprovalFlow: 'GeneralDocumentApprovalFlow',
  CaseDocumentApprovalFlow: 'CaseDocumentApprovalFlow',
  LegalOpinionBookApprovalFlow: 'LegalOpinionBookApprovalFlow',
  ApplyMoneyApplyFlow: 'ApplyMoneyApplyFlow',
  ReimburseApplyFlow: 'ReimburseApplyFlow',
  CommonAppFlow: 'CommonAppFlow',
} as const

/** Where the server keeps the files of a record. */
export const enumFileRelTable = {
  CERTIFICATES: 'Certificates',
  WORK_ATTACH_FILES: 'WorkAttachFiles',
  CASE_ATTACH_FILES: 'CaseAttachFiles',
  CASE: 'Case', // a case's contract
  CASEFINISH: 'CaseGuiDang',
  FINALREPORT: 'FinalReport',
  CLIENT: 'Client',
  CLIENT_MUTTER: 'ClientMutter',
  MESSAGE: 'Message',
  MEETING: 'Meeting',
  MAILATTACHFILES: 'MailAttachFiles',
  DIRECTORYITEMFILES: 'DirectoryItemFiles',
  BULLETIN: 'Bulletin',
  WORKPLAN: 'WorkPlan',
  CHAPTER: 'Chapter',
  PersonRewardAttach: 'PersonRewardAttach',
  PUBADDFILES: 'CommonAppData', // of general requests
  ALL_CASE_DOCS: 'AllCaseDocs', // every file that hangs on a case
} as const

/** What the record of visits calls a page's module, by its folder; a folder without a label goes by its name. */
export const appModule: Readonly<Record<string, string | undefined>> = {
  main: '功能页',
  function: '功能页',
  work: '工作',
  audit: '各项审批',
  bulletin: '公告',
  case: '案件',
  chapter: '用章',
  calsh_sel: '冲突检索',
  clash_sel: '冲突检索',
  client: '客户',
  contact: '通讯录',
  document: '文档',
  fee: '律师费',
  forum: '论坛',
  holdcourt: '开庭',
  invoice: '开票',
  leave: '请假',
  message: '消息',
  msg: '消息',
  mine: '个人中心',
  center: '个人中心',
  plan: '计划',
  task: '任务',
}

/** What a work log is about: a case, a case to come, the firm itself. */
export const enumWorkType = { CaseWork: 0, ReadyCaseWork: 1, InternalAffairs: 2 } as const

export const enumCaseBigType = {
  PerennialAdviser: 1,
  NonLitigation: 2,
  Litigation: 3,
  CriminalSuit: 4,
  AllCaseType: 5,
} as const

export const enumPlanType = { PersonalPlan: 1, AllOpen: 2, SpecifyVisible: 3, Cooperation: 4 } as const

/** What an approver decides: pass, send back, hand over to somebody else. */
export const enumStepApproveState = { Pass: 0, Return: 1, Change: 2 } as const

export const enumStepFinishFlag = { Unapproved: 0, Approved: 1, Transfer: 2 } as const

export const enumFlowState = {
  WorkStart: 6,
  WorkApprove: 7,
  WorkFinish: 8,
  WorkReturn: 9,
  FileStart: 13,
  FileApprove: 15, // there is no 14
  FileFinish: 16,
  FileReturn: 17,
} as const
