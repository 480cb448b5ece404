import { store } from '@/shell/store'

/** `settings.json` beside the app: changed there, a value holds from the next start, without a build. Anyone can read it. */
export interface Settings {
  /** The master server, which knows the firm server of each mobile number. */
  MasterSrvUrl: string
  /** The object store, for files that the firm's server has put there. */
  OssUrl?: string
  /** The service that reads business cards. Its key stays with it: whatever stands here is public. */
  CardRecognitionUrl?: string
  /** In this firm only who manages tasks may add them. */
  TaskRestrictedCorpID?: string
  /** In this firm a work log says from when to when. */
  TimedWorkCorpID?: string
  /** Outside searches by their key. The address says where the keyword goes: `https://…?keyword={keyword}`. */
  SearchSites?: Partial<Record<string, string>>
  /** Codes of rights that not every server has: without one, the right is not asked and not held. */
  OptionalRights?: Partial<Record<'XiangMuGuanLi_TaskManager' | 'QuanSuoYongZhang_Edit', number>>
}

const KEPT = 'Settings'
let reading: Promise<Settings> | undefined

/** Read once at each start; without a network the last ones hold. */
export const settings = (): Promise<Settings> => {
  reading ??= read()
  return reading
}

async function read(): Promise<Settings> {
  try {
    const answer = await fetch('/settings.json', { cache: 'no-cache' })
    const text = await answer.text()
    const read = parse(text)
    store.set(KEPT, text)
    return read
  } catch {
    reading = undefined // asked again with the next question
    return parse(store.get(KEPT) ?? '{"MasterSrvUrl":"/master"}')
  }
}

/** A slash at the end of a server's address is dropped, since what follows brings one. */
const parse = (text: string): Settings =>
  JSON.parse(text, (name, value) => (/^(MasterSrv|Oss)Url$/.test(name) ? value?.replace(/\/$/, '') : value))
