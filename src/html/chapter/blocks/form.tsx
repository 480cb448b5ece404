/*
 * Holds the state of a seal request while it is typed, the fields that show it and the lookups
 * that follow a change. `sealFields` builds the shared fields, and `requestFields` arranges them
 * into a whole form with some words and rules replaced. A `changed` handler gets the entry and
 * returns just the properties to alter. The chosen use of the seals decides through `asks` which
 * questions appear, and `keepAsked` empties the answers to the others. The conflict has no
 * handler: `watchCounterparty` follows the opposite party and writes the result into the entry.
 */
import { ref, watch } from 'vue'
import { firstApprovers } from '@/blocks/people/approvers'
import { latest } from '@/core/latest'
import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { CheckRights } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import { HistoryTable } from '@/layouts/flow'
import type { ApproveRecord } from '@/records/approval'
import type { ChapterTypeItem } from '@/records/ChapterService'
import type { ConflictResult } from '@/records/conflict'
import { enumRightCode as right } from '@/records/rights'
import { asksFor, nameSealBigType, type SealQuestion } from '@/rules/seals'
import { toText } from '@/rules/values'
import type { Page, PageName } from '@/shell/pages'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'
import { toOptions } from '@/widgets/select'
import { checkCounterparty, drawConflict, hasConflict, markConflict } from './counterparty'

/** A request for the firm's seals as it is typed, with what its fields depend on. */
export interface SealEntry {
  /** Empty for a new request. */
  id: string
  /** One of `SEAL_BIG_TYPES`. */
  bigType: string
  /**
   * The uses to choose from; `type` holds the CommonDataID of one of them as text.
   */
  types: readonly ChapterTypeItem[]
  type: string
  project: Picked
  inCore: Picked
  /**
   * Shown but not typed: `findCaseCode` fills it whenever a project, a core project or the type
   * changes.
   */
  caseCode: string
  client: Picked
  opposite: Picked
  /** What the party collides with; nothing until that is known. */
  conflict: ConflictResult | undefined
  seals: Picked
  entities: Picked
  tender: string
  isElectronic: string
  docCode: string
  docTitle: string
  content: string
  date: string
  /**
   * Kept as text although its field takes a number, so that it can be blank.
   */
  copies: string
  impression: string
  applicant: Picked
  /** Who that was when the form opened. */
  firstApplicant: string
  department: Picked
  /** It was chosen here, and not brought by the applicant. */
  hasChosenDepartment?: boolean
  number: string
  history: readonly ApproveRecord[]
  approvers: Picked
  files: string
}

/**
 * The id is turned into text because `type` is text. A type that isn't in the list gives
 * undefined.
 */
export const findSealType = ({ types, type }: Pick<SealEntry, 'types' | 'type'>) =>
  types.find(({ CommonDataID }) => `${CommonDataID}` === type)
/** Whether the chosen use of the seals asks for it. */
export const asks = (question: SealQuestion) => (r: SealEntry) => asksFor(question, findSealType(r))
/** Without what was filled in for another use of the seals: it is on no screen any more. */
export function keepAsked(r: SealEntry): SealEntry {
  // For a use that asks for seals alone, `seals` comes back as it was and the other three become
  // NOTHING.
  const pickFor = (question: 'inCore' | 'opposite' | 'seals' | 'entities') =>
    asks(question)(r) ? r[question] : NOTHING
  // The spread makes a new object, so the entry passed in keeps its picks. Handlers can therefore
  // ask what would remain without erasing anything.
  return {
    ...r,
    inCore: pickFor('inCore'),
    opposite: pickFor('opposite'),
    seals: pickFor('seals'),
    entities: pickFor('entities'),
  }
}
export const isForCase = ({ bigType }: SealEntry) => bigType === '1'
export const isForClient = ({ bigType }: SealEntry) => bigType === '2'
/**
 * Serves the `required` rules: a question that the use asks must be answered for a paper of a
 * case, with bigType 1. For the other big types it may be shown and left blank.
 */
export const asksOfCase = (question: SealQuestion) => (r: SealEntry) => isForCase(r) && asks(question)(r)

/** The fields that the forms share, by name; each form has words and rules of its own for some. */
export function sealFields(page: Page<PageName>, showsOpposite = asks('opposite')) {
  const canOpenConflicts = ref(false) // no form waits for this right
  CheckRights([right.GongJuChongTuJianSuo_View]).then((rights) => {
    canOpenConflicts.value = !!rights[right.GongJuChongTuJianSuo_View]
  })
  return {
    project: {
      label: '项目名称:',
      pick: 'project',
      from: 'public/proj_sel_w',
      hint: '请选择项目',
      shown: isForCase,
      required: isForCase,
      // The project is the latest choice and goes first. The core project passes through
      // `keepAsked`, or one that the current use no longer shows could still supply the case
      // number.
      changed: (r) => findCaseCode(r.project, keepAsked(r).inCore),
    },
    inCore: {
      label: '内核项目:',
      pick: 'inCore',
      from: 'public/proj_sel_w',
      hint: '请选择内核项目',
      shown: asks('inCore'),
      // The sides are swapped, as the core project is now the latest choice; clearing it brings
      // back the number of the project.
      changed: ({ project, inCore }) => findCaseCode(inCore, project),
    },
    caseCode: { label: '案号：', read: ({ caseCode }) => caseCode, hint: '--', shown: isForCase },
    client: {
      label: '相关客户:',
      pick: 'client',
      from: 'public/client_sel_w',
      param: { scopeOfAll: 1 },
      hint: '请选择客户',
      shown: isForClient,
    },
    type: {
      label: '用章类型：',
      choice: 'type',
      of: ({ types }) => toOptions(types),
      hint: '----请选择用章类型----',
      required: true,
      // A new use can take the core project off the screen, and then the number has to follow.
      // With core project 7 and project 3, a use that doesn't ask for the former looks up 3.
      // Without a core project the number can't be affected, so nothing is requested.
      changed: (r) => (r.inCore.val ? findCaseCode(keepAsked(r).inCore, r.project) : {}),
    },
    seals: {
      label: '印章类型:',
      pick: 'seals',
      from: 'public/StamperType_sel_w',
      many: true,
      hint: '请选择印章类型',
      shown: asks('seals'),
      required: asksOfCase('seals'),
      starred: true,
    },
    entities: {
      label: '主体名称:',
      pick: 'entities',
      from: 'public/Corporate_sel_w',
      many: true,
      hint: '请选择主体名称',
      shown: asks('entities'),
      required: asksOfCase('entities'),
      starred: true,
    },
    number: { label: '用章编号：', read: () => '', hint: '用章审批通过后自动生成用章编号' },
    tender: { label: '招投标项目名称：', text: 'tender', hint: '请输入招投标项目名称' },
    applicant: {
      label: '申请人：',
      pick: 'applicant',
      from: 'public/psn_sel_w',
      hint: '请选择申请人',
      required: true,
      changed: bringDepartment,
    },
    date: { label: '时间：', date: 'date', mode: 'datetime', hint: '请选择申请时间' },
    copies: { label: '份数：', text: 'copies', as: 'number', unit: '份', hint: '请输入份数' },
    impression: { label: '印次：', text: 'impression', as: 'number', unit: '次', hint: '请输入印次' },
    docCode: { label: '文件编号：', text: 'docCode', hint: '请输入文件编号' },
    docTitle: { label: '函件标题：', text: 'docTitle', hint: '请输入函件标题' },
    department: {
      label: '部门：',
      pick: 'department',
      from: 'public/department_sel_w',
      hint: '请选择部门',
      // Clearing the field withdraws the mark, so that the next applicant may bring a department
      // again.
      changed: ({ department }) => ({ hasChosenDepartment: !!department.val }),
    },
    opposite: {
      label: '相对方：',
      pick: 'opposite',
      from: 'public/opposite_sel_w',
      param: { scopeOfAll: 1 },
      hint: '请选择相对方名称(必填)',
      link: { text: '新增', run: () => page.OpenWindowPage('opposite/opposite_add_w') },
      note: ({ conflict }) => markConflict(conflict),
      shown: showsOpposite,
      required: asksOfCase('opposite'),
      starred: true,
    },
    conflict: {
      label: '',
      wide: true,
      // The ref is read while drawing and not when the fields are built, so a right that arrives
      // later is still picked up.
      own: ({ conflict }) => drawConflict(conflict, canOpenConflicts.value),
      shown: (r) => showsOpposite(r) && hasConflict(r.conflict),
    },
    content: { label: '备注：', text: 'content', as: 'long', hint: '在此输入内容简介' },
    approvers: firstApprovers('请选择审核人', 'ChapterApplyFlow'),
    files: { label: '上传附件', files: 'files', table: 'Chapter', id: ({ id }) => id },
  } as const satisfies Record<string, Field<SealEntry>>
}

/**
 * Keeps the shared names but widens each value to a plain Field. With the literal types of
 * `sealFields`, a form couldn't hand in a field whose label or rules it had replaced.
 */
type SealFields = Record<keyof ReturnType<typeof sealFields>, Field<SealEntry>>
/** A whole request, to be changed. */
export const requestFields = (field: SealFields, { bigType }: SealEntry): readonly Field<SealEntry>[] => [
  { label: `用章信息(${nameSealBigType(bigType)} )`, heading: true },
  { ...field.project, label: '相关项目:' },
  field.inCore,
  field.caseCode,
  field.client,
  { ...field.docCode, label: '文档编号：', hint: '请输入文档编号' },
  field.docTitle,
  { ...field.date, label: '申请日期：', hint: '请选择申请日期' },
  field.type,
  { ...field.seals, starred: false },
  { ...field.entities, starred: false },
  field.tender,
  field.number,
  { ...field.applicant, label: '用章人：', hint: '请选择用章人' },
  { ...field.copies, label: '用章份数：', hint: '请输入用章份数', required: true },
  field.impression,
  field.department,
  field.opposite,
  field.conflict,
  { ...field.content, label: '内容简述：' },
  {
    label: '审核记录',
    isOpen: true,
    fold: [{ label: '', own: ({ history }) => <HistoryTable records={history} />, wide: true }],
    shown: ({ history }) => history.length > 0,
  },
  field.approvers,
  field.files,
]

/** Tells what the party collides with, chosen here or loaded. What was found for another never stays beside it. */
export function watchCounterparty(r: SealEntry) {
  const check = latest(checkCounterparty)
  watch(
    () => r.opposite, // chosen once more, the same party is checked again
    async ({ text: name }, { text: before }) => {
      // Comes before the await, so the old result is gone while a new name is still being checked.
      // The same name picked again keeps its result on screen meanwhile.
      if (name !== before) r.conflict = undefined
      // A check that yields undefined, as after a failed request, leaves what is there: the
      // earlier result for the same name, nothing for a new one.
      r.conflict = (await check(name)) ?? r.conflict
    },
  )
}

/** Another applicant brings his department, unless one was chosen that isn't the first applicant's. */
async function bringDepartment(r: SealEntry): Promise<Partial<SealEntry>> {
  const { applicant, firstApplicant, department } = r
  // A cleared applicant leaves the department as it is, and one chosen by hand is settled without
  // any request.
  if (!applicant.val || r.hasChosenDepartment) return {}
  const [first, next] = await Promise.all([findDepartment(firstApplicant), findDepartment(applicant.val)])
  // Say the form opened with someone of department 5 and the next applicant is of 8. A field that
  // still holds 5 goes over to 8; a stored 6 isn't the first applicant's and stays. A blank field,
  // or a first applicant whose department isn't known, takes the new one too.
  return !department.val || !first.val || department.val === first.val ? { department: next } : {}
}
export async function findDepartment(person: string | number): Promise<Picked> {
  // An id that Number reads as 0 or NaN stands for nobody, and no request goes out.
  if (!Number(person)) return NOTHING
  const url = GetActionUrl('GetPersonInfo', 'ApplyMoneyService')
  const answer = await mySubmit({ url, data: { PersonID: Number(person) }, errorInfo: QUERY_FAILED })
  return answer.ok ? toPicked(answer.data?.DepartmentID, answer.data?.PersonDepartment) : NOTHING
}

/** The number of the case that was chosen last; when that one is gone, of the other. */
async function findCaseCode(last: Picked, other: Picked): Promise<Partial<SealEntry>> {
  // With 12 chosen last and 7 as the other, 12 is looked up; once 12 is cleared, 7 is. With
  // neither, the number is blanked without a request.
  const CaseID = last.val || other.val
  if (!CaseID) return { caseCode: '' }
  const url = GetActionUrl('GetCaseDetail', 'CaseService')
  const answer = await mySubmit({ url, data: { CaseID }, errorInfo: QUERY_FAILED })
  // A failed lookup blanks the number as well, so that the former case's number doesn't stay
  // beside the new choice.
  return { caseCode: answer.ok ? toText(answer.data?.CaseCode) : '' }
}
