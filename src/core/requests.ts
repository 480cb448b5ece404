import { HideMask, KivAlert, KivConfirm, KivTips, ShowMask } from '@/shell/dialogs'
import { type ActionUrl, ask } from './transport'

/** What a request tells: the result, or why there is none. */
export type Answer<T> = { ok: true; data: T } | { ok: false; why: 'no' | 'refused' | 'unreachable' }

export interface Submit<Ask, Data> {
  url: ActionUrl<Ask, Data> | Promise<ActionUrl<Ask, Data>>
  data: NoInfer<Ask>
  /** Passwords and long texts travel in the body. */
  isPost?: boolean
  /** Chooses the texts that the user sees. */
  type?: keyof typeof TEXTS
  /** Nobody waits for the answer: a refusal shows nothing. */
  quiet?: true
  showLoading?: false
  successInfo?: string
  failInfo?: string
  errorInfo?: string
}

/** Sends at once. Every failure comes back as an answer; the texts that belong to it are shown here. */
export async function mySubmit<Ask, Data>(submit: Submit<Ask, Data>): Promise<Answer<Data>> {
  return carryOut(submit, TEXTS[submit.type ?? 'None'])
}

/** Asks first; nothing when the user would rather not. */
export async function myConfirmSubmit<Ask, Data>(
  submit: Omit<Submit<Ask, Data>, 'type'> & { type?: keyof typeof CONFIRM_TEXTS; content?: string },
): Promise<Answer<Data> | undefined> {
  const { content, type = 'None', ...rest } = submit
  const { question, ...texts } = CONFIRM_TEXTS[type]
  if (await KivConfirm(content ?? question, { ends: type.startsWith('Del') })) return carryOut(rest, texts)
}

async function carryOut<Ask, Data>(submit: Omit<Submit<Ask, Data>, 'type'>, texts: Texts): Promise<Answer<Data>> {
  const { url, data, isPost, quiet, showLoading = true } = submit
  const { successInfo = texts.success, failInfo = texts.failure, errorInfo = texts.error } = submit
  if (showLoading) ShowMask()
  const reply = await ask(await url, data, { isPost })
  if (showLoading) HideMask()

  if (reply.ok) {
    if (reply.isPlainYes) tell(successInfo)
    return { ok: true, data: reply.data }
  }
  if (reply.why === 'no') tell(failInfo)
  if (reply.why === 'unreachable') tell(errorInfo)
  if (reply.why === 'refused' && !quiet) tell(reply.message.replace('error:', ''))
  return { ok: false, why: reply.why }
}

/** Loads one record for a sheet or a form; what went wrong is said in an alert, which nobody waits for. */
export async function askRecord<Ask, Data>(
  url: ActionUrl<Ask, Data>,
  data: NoInfer<Ask>,
): Promise<Answer<NonNullable<Data>>> {
  ShowMask()
  const reply = await ask(url, data, { isWidget: true })
  HideMask()
  if (reply.ok) return reply.data ? { ok: true, data: reply.data } : { ok: false, why: 'no' }
  KivAlert(reply.why === 'refused' ? reply.message : QUERY_FAILED)
  return reply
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
