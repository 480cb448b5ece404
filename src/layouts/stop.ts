import { KivAlert, KivTips } from '@/shell/dialogs'

/** Why a form isn't sent or a calculation not made, and the field that has to change. */
export interface Stop<R> {
  /** 请完善信息 unless said; an empty text when it has been said already. */
  say?: string
  at?: keyof R
  /** Where `at` holds lines. */
  line?: InLine
  /** It is a required value that is missing: all that are, are named below their fields. */
  isMissing?: true
  /** As a dialog that has to be closed. */
  alert?: true
}

export type InLine = readonly [place: number, member: string]

export async function explain<R>({ say, at, line, alert }: Stop<R>, focus: (at: keyof R, line?: InLine) => void) {
  if (alert && say) await KivAlert(say)
  else if (say) KivTips(say)
  else if (say === undefined) KivTips('请完善信息', 'top')
  if (at) focus(at, line)
}
