import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import type { Stop } from '@/layouts/stop'
import type { AttachmentFile } from '@/records/AttachFilesService'
import type { WorkLog } from '@/records/WorkService'
import type { Bounds } from '@/rules/days'
import { type Duration, minutesBetween, splitMinutes } from '@/rules/duration'
import { isCode, spell } from '@/rules/values'
import { WORK_CATEGORIES } from '@/rules/works'
import { KivAlert } from '@/shell/dialogs'
import { type Picked, toPicked } from '@/widgets/picked'
import type { Option } from '@/widgets/select'
import { durationBoxes } from './duration'

/** A work log as it is typed. */
export interface WorkEntry extends Duration {
  project: Picked
  orderer: Picked
  client: Picked
  worker: Picked
  partners: Picked
  date: string
  start: string
  end: string
  type: string
  /** 发文报批: to whom the paper goes for approval. */
  toTaker: boolean
  toChecker: boolean
  toOrderer: boolean
  copied: Picked
  reviewer: Picked
  /** The case was asked for him, and the answer was lost. */
  lacksReviewer?: boolean
  place: string
  content: string
  files: string
}

const PLACES = ['本所', '客户单位', '法院', '其他']

/** What the fields depend on. */
export interface Setting {
  category: number
  types: readonly Option[]
  /** The category's switch: "1" needs a reviewer, "0" has none, anything else leaves it open. */
  review?: string
  /** Some firms want to know from when to when. */
  needsTimes?: boolean
  bounds?: Bounds
  link?: () => { text: string; run: () => void }
  /** The short layout leaves out what is seldom changed. */
  isShort?: boolean
  /** The case or the orderer names the reviewer, and nothing else is asked about him. */
  isLight?: boolean
  /** The form for changes asks for the orderer, and keeps the client out of sight. */
  isEdit?: boolean
  /** A log that is there already, and as it was stored. */
  id?: number
  log?: WorkLog
  /** A place that is none of the usual ones. */
  place?: string
  listed: (files: readonly AttachmentFile[]) => void
}

export function workFields(setting: Setting): readonly Field<WorkEntry>[] {
  const {
    category,
    types,
    review,
    needsTimes = false,
    bounds,
    link,
    isShort,
    isLight,
    isEdit,
    id,
    log,
    place = '其他',
    listed,
  } = setting
  const isBeforeCase = category === 1
  const ordererReviews = isBeforeCase && (isEdit || isLight) && review !== '0' // unless somebody else was chosen
  const needsOrderer = isBeforeCase && (log ? !!toPicked(log.WorkOrderPersonID).val : isEdit || isLight)
  const isWhole = () => !isShort
  const other = PLACES.includes(place) ? '其他' : place

  return [
    { label: spell`工作内容（${WORK_CATEGORIES[category]?.name} ）`, heading: true, link },
    {
      label: '项目：',
      pick: 'project',
      from: 'public/proj_sel_w',
      param: { qryType: '1' },
      hint: '请选择项目',
      shown: () => !isBeforeCase,
      required: category === 0,
      changed: review === '0' ? undefined : findReviewer,
    },
    {
      label: '交办人：',
      pick: 'orderer',
      from: 'public/psn_sel_w',
      hint: '请选择交办人',
      shown: () => isBeforeCase,
      required: needsOrderer,
      changed({ orderer, reviewer }) {
        const isChosen = !!reviewer.val && !isCode(log?.WorkOrderPersonID, reviewer.val)
        return ordererReviews && !isChosen ? { reviewer: orderer } : undefined
      },
    },
    {
      label: '相关客户：',
      pick: 'client',
      from: 'public/client_sel_w',
      hint: '请选择客户',
      shown: () => isBeforeCase && !isEdit,
    },
    {
      label: '律师名称：',
      pick: 'worker',
      from: 'public/psn_sel_w',
      hint: '请选择律师',
      shown: isWhole,
      required: true,
    },
    {
      label: '合作律师：',
      pick: 'partners',
      from: 'public/psn_sel_w',
      many: true,
      hint: '请选择合作律师',
      shown: isWhole,
    },
    { label: '完成日期：', date: 'date', bounds: () => bounds, required: true },
    {
      label: '工作时间：',
      date: 'start',
      to: 'end',
      mode: 'time',
      shown: isWhole,
      required: needsTimes && !isShort,
      changed: measure,
    },
    { label: '自报时长：', own: durationBoxes, fills: 'minutes', hint: '请填写自报时长', required: true },
    { label: '工作类型：', choice: 'type', of: types, required: true },
    {
      label: '发文报批：',
      ticks: isBeforeCase
        ? [['toOrderer', '交办人']]
        : [
            ['toTaker', '承接人'],
            ['toChecker', '审查人'],
          ],
      shown: isWhole,
    },
    {
      label: '抄送：',
      pick: 'copied',
      from: 'public/psn_sel_w',
      many: true,
      hint: '请选择抄送人',
      shown: isWhole,
    },
    {
      label: '工时审查人：',
      pick: 'reviewer',
      from: 'public/psn_sel_w',
      hint: '请选择工时审查人',
      shown: () => review !== '0' && !(isShort && category === 0),
      required: review === '1',
      changed: ({ reviewer }) => (reviewer.val ? { lacksReviewer: false } : undefined),
      fixed: ({ project, reviewer }) => !!isLight && !!project.val && !!reviewer.val,
    },
    {
      label: '工作地点：',
      choice: 'place',
      of: PLACES.map((name) => [name === '其他' ? other : name, name] as const),
    },
    { label: '工作描述：', text: 'content', as: 'long', hint: '请输入工作描述', required: true },
    {
      label: '上传附件',
      files: 'files',
      table: 'WorkAttachFiles',
      id: () => id ?? '',
      param: isEdit ? {} : { delFlag: 0 },
      listed,
    },
  ]
}

/**
 * Who took a case on reviews the work on it; the reviewer of a case that was chosen before never stays. A lost answer
 * replaces nobody.
 */
export async function findReviewer({
  project: { val: CaseID },
}: Pick<WorkEntry, 'project'>): Promise<Partial<WorkEntry> | undefined> {
  if (!CaseID) return undefined
  const answer = await mySubmit({ url: GetActionUrl('GetCaseDetail', 'CaseService'), data: { CaseID } })
  if (!answer.ok) return { lacksReviewer: true }
  const { TackPsnID, TackPsnName } = answer.data ?? {}
  return { reviewer: toPicked(TackPsnID, TackPsnName), lacksReviewer: false }
}

/** A lost reviewer is asked for once more, unless another is seen in his field; lost again, he can be chosen there. */
export async function findLostReviewer(r: WorkEntry, isHidden = false): Promise<Stop<WorkEntry> | undefined> {
  if (!r.lacksReviewer || !r.project.val || (r.reviewer.val && !isHidden)) return
  const found = await findReviewer(r)
  if (r.lacksReviewer) Object.assign(r, found) // else he was chosen meanwhile
  if (!r.lacksReviewer) return
  r.lacksReviewer = false // it is said once
  return { say: '没有取得工时审查人，请选择', at: 'reviewer' }
}

/** Only two times make a new duration. It is written here, since an answer would be taken back by the next time. */
function measure(r: WorkEntry) {
  if (!r.start || !r.end) return
  const minutes = minutesBetween(r.start, r.end)
  Object.assign(r, minutes ? splitMinutes(minutes) : { minutes: '' })
  if (!minutes) KivAlert('结束时间应该大于开始时间！')
}
