import { KivAlert, KivConfirm, KivTips } from '@/shell/dialogs'
import { outdate } from '@/shell/outdated'
import { beginWork, HideMask, isInFront, loadFor, ShowMask } from '@/shell/work'
import { type ActionUrl, ask, type Firm, type Reply } from './transport'

/** What a request tells: the result, or why there is none. */
export type Answer<T> = { ok: true; data: T } | { ok: false; why: 'no' | 'refused' | 'unreachable' }

/** What a save tells: it is ok only when the server has said yes. */
export type Saved<T = unknown> = Answer<T & {}>
type Saving = { type: Exclude<keyof typeof TEXTS, 'QueryData' | 'None'> } | { isSave: true }

export interface Submit<Ask, Data> {
  url: ActionUrl<Ask, Data> | Promise<ActionUrl<Ask, Data>>
  data: NoInfer<Ask>
  /** Passwords and long texts travel in the body. */
  isPost?: boolean
  /** Before a sign-in: the firm that is asked. */
  firm?: Firm
  /** Chooses the texts that the user sees. */
  type?: keyof typeof TEXTS
  /** It changes something, and brings its own texts; a `type` that names a deed says so already. */
  isSave?: true
  /** Of the few saves that answer nothing when all went well. For any other an empty answer is a no. */
  isEmptyYes?: true
  /** Of the saves that answer with a record: whether it says yes. */
  isYes?: (data: NoInfer<Data> & {}) => boolean
  /** Nobody waits for the answer: a refusal shows nothing. */
  quiet?: true
  showLoading?: false
  successInfo?: string
  failInfo?: string
  errorInfo?: string
  /** Stands above whatever a refusal or a lost request says. */
  troubleInfo?: string
}

/**
 * Sends at once. Every failure comes back as an answer; the texts that belong to it are shown here.
 * A load says nothing once its page is closed; a save tells how it ended wherever the user is by then.
 */
export function mySubmit<Ask, Data>(submit: Submit<Ask, Data> & Saving): Promise<Saved<Data>>
export function mySubmit<Ask, Data>(submit: Submit<Ask, Data>): Promise<Answer<Data | undefined>>
export function mySubmit<Ask, Data>({ type = 'None', ...submit }: Submit<Ask, Data>) {
  return submit.isSave || (type !== 'None' && type !== 'QueryData')
    ? save(submit, TEXTS[type])
    : load(submit, TEXTS[type])
}

/** Asks first, then saves; nothing when the user would rather not. */
export async function myConfirmSubmit<Ask, Data>(
  submit: Sent<Ask, Data> & { type?: keyof typeof CONFIRM_TEXTS; content?: string },
): Promise<Saved<Data> | undefined> {
  const { content, type = 'None', ...rest } = submit
  const { question, ...texts } = CONFIRM_TEXTS[type]
  if (await KivConfirm(content ?? question, { ends: type.startsWith('Del') })) return save(rest, texts)
}

/** Loads one record for a sheet or a form; what went wrong is said in an alert, which nobody waits for. */
export async function askRecord<Ask, Data>(
  url: ActionUrl<Ask, Data>,
  data: NoInfer<Ask>,
): Promise<Answer<NonNullable<Data>>> {
  const { reply, isLeft } = await loadFor(ask(url, data, { isWidget: true }))
  if (reply.ok) return isRecord(reply.data) ? { ok: true, data: reply.data } : NO
  if (!isLeft) KivAlert((reply.why === 'refused' && reply.message) || QUERY_FAILED)
  return reply
}
/** Anything else would open as an empty form, and be saved as a new record. */
const isRecord = <T>(data: T): data is T & {} => typeof data === 'object' && !Array.isArray(data)

/** The rows of an answer; none when it failed. */
export const rowsOf = <Row>(answer: Answer<readonly Row[] | undefined>): readonly Row[] =>
  answer.ok && Array.isArray(answer.data) ? answer.data : []

type Sent<Ask, Data> = Omit<Submit<Ask, Data>, 'type'>
const NO = { ok: false, why: 'no' } as const
const post = async <Ask, Data>({ url, data, isPost, firm }: Sent<Ask, Data>) => ask(await url, data, { isPost, firm })

async function load<Ask, Data>(submit: Sent<Ask, Data>, texts: Texts): Promise<Answer<Data | undefined>> {
  const { reply, isLeft } = await loadFor(post(submit), submit.showLoading)
  if (!isLeft) tell(wordReply(reply, submit, texts))
  return reply.ok ? { ok: true, data: reply.data } : { ok: false, why: reply.why }
}

async function save<Ask, Data>(submit: Sent<Ask, Data>, texts: Texts): Promise<Saved<Data>> {
  const work = submit.showLoading === false ? beginWork() : ShowMask()
  const reply = judge(await post(submit).finally(() => HideMask(work)), submit)
  outdate(work.window) // a no may mean that somebody else was faster; without an answer, it may be done
  const isUnseen = reply.ok && texts === TEXTS.SubmitData && !isInFront(work) // no screen closes before his eyes
  tell(wordReply(reply, submit, texts) ?? (isUnseen ? '刚才的内容已提交' : undefined)) // not what stands there now
  return reply.ok ? { ok: true, data: reply.data } : { ok: false, why: reply.why }
}

/** Whether the answer to a save is a yes; an empty one then stands as true. A few callers go on after any answer at all. */
function judge<Ask, Data>(reply: Reply<Data>, { isEmptyYes, isYes = () => true }: Sent<Ask, Data>) {
  if (!reply.ok) return reply
  const data = reply.data || (isEmptyYes as Data)
  return data && isYes(data) ? { ...reply, data } : NO
}

/** A refusal without a reason reads like a no. */
function wordReply<Ask, Data>(reply: Reply<Data>, submit: Sent<Ask, Data>, texts: Texts) {
  const { successInfo = texts.success, failInfo = texts.failure, errorInfo = texts.error } = submit
  if (reply.ok) return reply.isPlainYes ? successInfo : undefined
  if (reply.why === 'no') return failInfo
  if (reply.why === 'refused' && submit.quiet) return
  const reason = reply.why === 'refused' ? reply.message.replace('error:', '') || (failInfo ?? errorInfo) : errorInfo
  return [submit.troubleInfo, reason].filter(Boolean).join('\n')
}

const tell = (text: string | undefined) => text && KivTips(text)

interface Texts {
  success?: string
  failure?: string
  error?: string
}
const outcome = (deed: string, success?: string): Texts => ({
  success,
  failure: `${deed}失败，数据库读取错误，请与管理员联系！`,
  error: `${deed}失败，提交过程发生错误，请与管理员联系！`,
})

/** What a question that got no answer says, wherever it was asked. */
export const QUERY_FAILED = '查询失败，请检查设备网络信号，或联系管理员！'

const TEXTS = {
  DelData: outcome('删除', '提交成功,所选记录已删除！'),
  SaveData: outcome('保存', '保存成功！'),
  AddData: outcome('新增', '新增成功！'),
  UpdateData: outcome('更新', '更新成功！'),
  SettingData: outcome('设置', '设置成功！'),
  QueryData: { failure: QUERY_FAILED },
  ReadUpdateData: outcome('标记', '标记成功！'),
  /** Applications and decisions: the screen that closes says that all went well. */
  SubmitData: outcome('提交'),
  None: {},
} satisfies Record<string, Texts>

const CONFIRM_TEXTS = {
  AddData: { question: '确定新增记录吗？', ...outcome('新增', '新增成功！') },
  UpdateData: { question: '确定更新记录吗？', ...outcome('更新', '更新成功！') },
  DelData: { question: '确定删除该记录吗？（该操作不可逆）', ...outcome('删除', '删除成功,所选记录已删除！') },
  DelFile: {
    question: '确定删除该文件吗？（该操作不可逆）',
    success: '删除成功,所选文件已删除！',
    failure: '删除文件失败，请与管理员联系！',
    error: '删除文件失败，提交过程发生错误，请与管理员联系！',
  },
  SaveData: { question: '确定保存吗？', ...outcome('保存', '保存成功!') },
  SubmitData: { question: '确定提交吗？', ...outcome('提交', '提交成功!') },
  ReSubmitData: { question: '确定重新提交', ...outcome('重新提交', '重新提交成功!') },
  ReadUpdateData: { question: '确定全部标记已读吗？', ...outcome('标记', '标记成功！') },
  None: { question: '' },
} satisfies Record<string, Texts & { question: string }>
