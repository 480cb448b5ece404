import type { AccountService } from '@/records/AccountService'
import { CC } from './context'
import { type DataOf, GetActionUrl, readData, send } from './transport'

/** The firm's own names for some fields; an empty list keeps the earlier ones. */
export async function GetLanguage() {
  const answer = await send(GetActionUrl('CheckLanguage', 'AccountService'), {}, JSON.stringify({ corpID: CC.CorpID }))
  const { list } = readData<DataOf<AccountService['CheckLanguage']>>(answer)
  if (Array.isArray(list) && list.length)
    CC.LanguageInfo = Object.fromEntries(list.map(({ LangKey, LangValue }) => [LangKey, LangValue]))
}
