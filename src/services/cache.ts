import { removeDownloads } from '@/shell/device/downloads'
import { KivTips } from '@/shell/dialogs'
import { SendEvent } from '@/shell/events'
import { holds, inStore } from './chat/store'
import { DB_SingleData_MessageGroup } from './chat/storedGroups'

/** Frees the phone of chats and downloaded files; what the firm told everybody stays. */
export async function ClearCacheData(): Promise<void> {
  const firm = await DB_SingleData_MessageGroup()
  const kept = firm?.GroupId ?? ''
  await inStore(
    { sql: `delete from Message where not ${holds('GroupIds')}`, bind: [kept] },
    { sql: 'delete from MessageGroup where GroupId is not ?', bind: [kept] },
  )
  await removeDownloads()
  KivTips('清除缓存成功')
  SendEvent('refreshUpdateGroupList')
}
