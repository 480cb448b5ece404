import { CC } from './context'
import { GetActionUrl, readEnvelope, send } from './transport'

/** The firm's own names for some fields; an empty list keeps the earlier ones. */
export async function GetLanguage() {
  const url = GetActionUrl('CheckLanguage', 'AccountService')
  const reply = readEnvelope<{ list?: { LangKey: string; LangValue: string }[] }>(
    await send(url, {}, JSON.stringify({ corpID: CC.CorpID })),
  )
  const list = reply.ok ? reply.data?.list : undefined
  if (list?.length) CC.LanguageInfo = Object.fromEntries(list.map(({ LangKey, LangValue }) => [LangKey, LangValue]))
}
