import { CC } from '@/core/context'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { ChatExtra } from '@/records/chats'
import { makeNotice } from '@/rules/chatNotice'
import { DateFormat } from '@/rules/dates'
import type { ChatCloud, CloudMessage } from '@/shell/device/chatCloud'
import { AddEventListener } from '@/shell/events'
import { storeCopy, tellChange } from './conversations'
import {
  DB_InsertData_MessageGroup,
  DB_SingleData_MessageGroup,
  DB_UpdateData_MessageGroup_UserNames,
} from './storedGroups'
import { DB_InsertData_Message } from './storedMessages'

let signedIn = ''

/** Signs the person into the cloud that brings chat messages. Without one, nothing happens. */
export async function startChats(): Promise<void> {
  const cloud = window.chatCloud
  const person = `${CC.CorpID}_${CC.UserID}`
  if (!cloud || !CC.CorpID || !CC.UserID || !CC.UserName || signedIn === person) return
  const isFirst = !signedIn
  signedIn = person
  const token = await askToken()
  if (!token || !(await cloud.connect(token))) {
    signedIn = ''
    return
  }
  if (!isFirst) return
  cloud.onMessage((message) => receive(cloud, message))
  AddEventListener('im_logout', () => {
    signedIn = ''
    cloud.logout()
  })
}

/** The firm's server signs the person in at the cloud: only there can its secret stay one. */
async function askToken(): Promise<string | undefined> {
  const url = GetActionUrl('GetChatToken', 'MessageService')
  const answer = await mySubmit({ url, data: {}, showLoading: false, quiet: true })
  return answer.ok ? answer.data?.token : undefined
}

async function receive(cloud: ChatCloud, message: CloudMessage) {
  const extra = readExtra(message.content.extra)
  await rename(extra)
  await keep(message, extra)
  tellChange()
  if (Number(extra.alertflag ?? 1) === 1) tell(cloud, message, extra)
}

async function rename({ reltable, other }: Partial<ChatExtra>) {
  if (reltable !== 'UpdatePersonName') return
  const { PersonID, PersonName } = read<{ PersonID?: number; PersonName?: string }>(other)
  if (PersonID && PersonName) await DB_UpdateData_MessageGroup_UserNames(Number(PersonID), PersonName)
}

/** What goes to the whole firm is kept as it comes; of all else the server has a copy. */
async function keep({ conversationType, content }: CloudMessage, extra: Partial<ChatExtra>) {
  const { id = 0, groupid = 0, userid } = extra
  if (conversationType !== 'SYSTEM' || Number(userid) !== 1) return storeCopy(Number(id), Number(groupid))
  const firm = await DB_SingleData_MessageGroup()
  if (!firm) return
  const MessageContent = extra.content || content.text
  const Title = content.title || extra.title || MessageContent
  const said = { Title, MessageContent, AddDate: DateFormat.format(new Date(), 'yyyy-MM-dd hh:mm:ss') }
  await DB_InsertData_MessageGroup([{ ...firm, ...said, UnRead: firm.UnRead + 1 }])
  await DB_InsertData_Message([{ ...said, MessageID: Number(id), GroupIds: `${firm.GroupId}` }])
}

let lastNotice = 0
/** A notice at most every five seconds. */
async function tell(cloud: ChatCloud, message: CloudMessage, extra: Partial<ChatExtra>) {
  const notice = makeNotice({ objectName: message.objectName, text: message.content.text, extra }, CC)
  if (!notice || Date.now() - lastNotice < 5000 || (await cloud.isQuiet(message))) return
  lastNotice = Date.now()
  cloud.notify({ ...notice, sounds: CC.IsSoundAlert, vibrates: CC.IsVibrateAlert, extra: message })
}

const readExtra = (text: string) => read<Partial<ChatExtra>>(text)
function read<T extends object>(text = ''): Partial<T> {
  try {
    return { ...JSON.parse(text) }
  } catch {
    return {}
  }
}
