/*
 * Edits the short version of a client, new or stored, on the same entry type as the full party
 * form. A stored client is read into that entry, and `toBrief` turns the entry back into what
 * `AddClient` takes. Since the form shows only a part of a client, the loaded data is kept aside
 * and sent along, so that saving here does not drop the rest.
 */
import { gender, isPerson, partyType } from '@/blocks/parties/fields'
import { contactFields, loadParty } from '@/blocks/parties/form'
import { PartyHead } from '@/blocks/parties/head'
import { CLIENT } from '@/blocks/parties/kinds'
import { mapEach, newParty, type PartyEntry, readParty, writeParty } from '@/blocks/parties/record'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import { type BriefClient, type ClientData, clientRest } from '@/records/client'
import { isOrganisation } from '@/rules/kinds'
import { KivAlert } from '@/shell/dialogs'
import { toPicked } from '@/widgets/picked'

declare global {
  interface Pages {
    'client/client_add_f': { given: { ClientID?: number } }
  }
}

/** The few things that must be known of a client. */
export default initReady('client/client_add_f', {
  plusReady(page) {
    const { ClientID } = page.given
    const me = toPicked(CC.UserID, CC.UserName)
    // Filled by `load` and read again by `save`. It stays undefined for a new client, where
    // `ClientID` is missing or not above zero and `load` is not handed to the form.
    let stored: ClientData | undefined

    return form<PartyEntry>({
      // A new client starts with the current user as its keeper.
      values: () => ({ ...newParty(me), keepers: me }),
      load: Number(ClientID) > 0 ? load : undefined,
      fields: [
        {
          label: '',
          own: () => (
            <PartyHead
              title="客户概要信息"
              links={[{ text: '完整填写', run: () => page.OpenWindowPage(CLIENT.form, { ClientID }) }]}
            />
          ),
        },
        partyType(CLIENT),
        { label: '客户名称：', text: 'clientFullName', hint: '请填写客户名称', required: true, shown: isOrganisation },
        { label: '姓名：', text: 'clientFullName', hint: '请填写姓名', required: true, shown: isPerson },
        gender,
        { label: '身份证：', text: 'idNumber', hint: '请填写客户身份证', required: isPerson, shown: isPerson },
        { label: '客户电话：', text: 'naturalTel', hint: '请填写客户联系电话', required: isPerson, shown: isPerson },
        {
          label: '维系人：',
          pick: 'keepers',
          from: 'public/psn_sel_w',
          many: true,
          hint: '请选择维系人',
          required: true,
        },
        { label: '共享人：', pick: 'sharers', from: 'public/psn_sel_w', many: true, hint: '请选择共享人' },
        { label: '法人代表：', text: 'clientLegal', hint: '请填写法人代表', shown: isOrganisation },
        { label: '客户地址：', text: 'clientAddress', hint: '请输入客户地址' },
        ...contactFields(page, CLIENT),
      ],
      // An answer can be ok and still carry a message in `data.msg`. That message is shown and the
      // answer turned into a refusal, so that the form does not count it as saved and close the
      // window.
      async save(r) {
        const answer = await mySubmit({
          url: GetActionUrl('AddClient', 'ClientService'),
          data: toBrief(r, stored),
          type: 'SaveData',
          isEmptyYes: true,
        })
        if (!answer.ok || typeof answer.data !== 'object' || !answer.data.msg) return answer
        KivAlert(answer.data.msg)
        return { ok: false, why: 'refused' }
      },
      saved: () => page.CloseWindowPage(),
    }).draw

    // A person's name is edited in `clientFullName`, so a stored `clientName` is put there first.
    // An organisation keeps both names apart.
    async function load() {
      stored = await loadParty(Number(ClientID))
      if (!stored) return
      const entry = readParty(stored)
      return isPerson(entry) && entry.clientName ? { ...entry, clientFullName: entry.clientName } : entry
    }
  },
})

/**
 * The counterpart of `load`: a person's one typed name goes out as both `clientFullName` and
 * `clientName`, while an organisation's `clientName` is returned as it was stored, or undefined if
 * the client is new.
 */
function toBrief(r: PartyEntry, stored?: ClientData): BriefClient {
  // Values of the written party that are not picked out here or in the next line do not reach the
  // request.
  const { clientID, bigType, clientFullName, clientGender, idNumber, naturalTel, ...sent } = writeParty(r)
  const { director, directorName, share, shareName, clientLegal, clientAddress, clientLink_List } = sent
  // The stored values come first, so a key set below wins over the same key among them. For a new
  // client the spread adds nothing.
  return {
    ...(stored && mapEach(clientRest, (name) => stored[name])),
    clientID,
    bigType,
    clientFullName,
    clientName: isPerson(r) ? clientFullName : stored?.ClientName, // an organisation's are the words of conflict searches
    clientGender,
    idNumber,
    naturalTel,
    director,
    directorName,
    share,
    shareName,
    clientLegal,
    clientAddress,
    clientLink_List,
    editDataType: 0,
  }
}
