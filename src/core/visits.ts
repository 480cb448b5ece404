import { appModule } from '@/records/codes'
import { CC } from './context'
import { GetActionUrl, send } from './transport'

/** Tells the firm server which part of the client a person enters. Nobody waits for the answer. */
export function AddAccessModuleRecord(page: string) {
  const [folder = ''] = page.split('/')
  const record = {
    CorpID: CC.CorpID,
    MId: 0,
    CorpName: CC.CorpName,
    PageName: appModule[folder] ?? folder,
    PageUrl: `html/${page}`,
    PersonId: CC.UserID,
    PersonName: CC.UserName,
    ProductID: CC.ProductID,
  }
  send(GetActionUrl('AccessModuleRecord', 'PersonService'), { t: `${Date.now()}` }, JSON.stringify(record))
}
