/*
 * Builds the detail sheet of one client or opposing party. A single record is loaded by its id,
 * and the parts of the sheet are drawn from it: a head with links, the lines, the contacts and the
 * files. A local switch decides which of two sets of lines appears. The set of lines depends on
 * the kind of party when the sheet is built, while each line's own condition is asked of the
 * loaded record.
 */
import { ref } from 'vue'
import type { ClientPage } from '@/core/page'
import { askRecord } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import type { ClientData, ClientLink } from '@/records/client'
import { enumFileRelTable } from '@/records/codes'
import { isOrganisation } from '@/rules/kinds'
import { isCode } from '@/rules/values'
import { FileList } from '@/widgets/fileList'
import { Contacts } from './contacts'
import { PartyHead } from './head'
import { CLIENT, OPPOSITE, type Party } from './kinds'
import { date, gender, markup, registryLinks, term, text } from './lines'

export interface PartySheetPage {
  given: {
    /**
     * One id for both kinds of party: the load, the contact window and the file list all go by it.
     */
    ClientId: number
    /** The register's tab that it was opened from: who comes from elsewhere only reads. */
    to?: 0 | 1
  }
}
type Name = 'client/client_info_f' | 'opposite/opposite_info_f'

/** A client or an opposing party with its contacts and files: in brief first, then all that is known. */
export function partySheet(page: ClientPage<Name>, party: Party) {
  const { ClientId } = page.given
  // Called without a contact, it opens the window with `isView` and `ClientId` alone, because
  // spreading undefined adds nothing. With one, `dataId` is the contact's place in the loaded
  // `ClientLinkList`.
  const openContact = (contact?: { data?: ClientLink; dataId: number }) =>
    page.OpenWindowPage(party.contact, { isView: true, ClientId, ...contact })
  // Read inside the functions of the parts, not once while they are built; otherwise title, link
  // and lines would stay at the brief view.
  const isWhole = ref(false)
  const turn = () => {
    isWhole.value = !isWhole.value
  }

  return sheet<ClientData>({
    // The service spells the parameter `ClientID`, the page `ClientId`.
    load: () => askRecord(GetActionUrl('GetClientInfo', 'ClientService'), { ClientID: ClientId }),
    parts: [
      {
        // The title names the view that is open and the last link the one it leads to: while
        // `isWhole` is false they read 概要 and 完整查看. The registry links come before it.
        own: (d) => (
          <PartyHead
            title={`${party.name}${isWhole.value ? '完整' : '概要'}信息`}
            links={[...registryLinks(page, d), { text: isWhole.value ? '概要查看' : '完整查看', run: turn }]}
          />
        ),
      },
      { lines: briefLines(party), shown: () => !isWhole.value },
      { lines: wholeLines(party), shown: () => isWhole.value },
      {
        title: '联系人',
        own: ({ ClientLinkList = [] }) => (
          <Contacts
            contacts={ClientLinkList}
            onOpen={(dataId) => openContact({ data: ClientLinkList[dataId], dataId })}
            onAdd={() => openContact()}
          />
        ),
      },
      {
        title: '附件',
        // Files hang on the CLIENT table for an opposing party too, so both kinds share one
        // `relTable`.
        own: () => <FileList of={{ relID: ClientId, relTable: enumFileRelTable.CLIENT }} />,
      },
    ],
  })
}

/** Of one that is neither, every line is shown. */
const ofPerson = { shown: (d: ClientData) => !isOrganisation(d) }
/**
 * Not the negation of `ofPerson`: this asks for code 1 in `ClientBigType`, the other asks
 * `isOrganisation`. Joining them into one test would take lines from a record that matches
 * neither.
 */
const ofOrganisation = { shown: (d: ClientData) => !isCode(d.ClientBigType, 1) }

/**
 * The telephone is limited to persons here, while the whole view shows it for organisations as
 * well.
 */
const briefLines = (party: Party) => [
  text(`${party.name}名称`, 'ClientFullName', { key: true }),
  gender(ofPerson),
  text('身份证号', 'ClientIDCardName', ofPerson),
  text('联系电话', 'ClientTelephone', ofPerson),
  party === CLIENT ? text('维系人', 'ClientDirectorName') : text('录入人', 'ClientAddPsnName'),
  text('共享人', 'ClientShareName'),
  text('法人代表', 'ClientLegal', ofOrganisation),
  text(`${party.name}地址`, 'ClientAddress'),
  text('统一社会信用代码', 'CreditCode', ofOrganisation),
]

/**
 * An empty array spread into the list leaves no gap, so an opposing party has neither 维系人 nor
 * 开票信息. These two go by `party`, which is fixed; what depends on the record has to go through
 * `shown`, as nothing is loaded yet when the list is made.
 */
const wholeLines = (party: Party) => [
  text(`${party.name}名称`, 'ClientFullName', { key: true }),
  text(`${party.name}状态`, 'ClientStateName'),
  text('身份证', 'ClientIDCardName', ofPerson),
  gender(ofPerson),
  text('隶属集团', 'ClientBelongName', ofOrganisation),
  text(`${party.name}性质`, 'ClientTypeName', ofOrganisation),
  ...(party === OPPOSITE ? [] : [text('维系人', 'ClientDirectorName')]),
  text('来源', 'ClientSource'),
  text('共享人', 'ClientShareName'),
  text('录入人', 'ClientAddPsnName'),
  text('等级', 'ClientLevelName'),
  text('籍贯', 'ClientNativePlace', ofPerson),
  date('出生日期', 'ClientBirthDate', ofPerson),
  text('民族', 'ClientNation', ofPerson),
  text('电子邮箱', 'ClientEMail', ofPerson),
  text('文化程度', 'ClientDegree', ofPerson),
  text('工作单位', 'ClientCompany', ofPerson),
  text('曾用名', 'ClientOldName', ofPerson),
  date('成立日期', 'ClientDate', ofOrganisation),
  text('行业类型', 'ClientIndustryNames'),
  text('法人代表', 'ClientLegal', ofOrganisation),
  text('企业类型', 'EconKind', ofOrganisation),
  text('联系电话', 'ClientTelephone'),
  text('利冲关键字', 'ClientName', ofOrganisation),
  text('传真号码', 'ClientFax'),
  text('登记机构', 'RegOrg', ofOrganisation),
  text(`${party.name}网址`, 'ClientWebSite', ofOrganisation),
  text('注册资本', 'RegCapi', ofOrganisation),
  date('核准日期', 'CheckDate', ofOrganisation),
  text('邮政编码', 'ClientPostCode'),
  text('统一社会信用代码', 'CreditCode', ofOrganisation),
  term(ofOrganisation),
  text(`${party.name}地址`, 'ClientAddress'),
  ...(party === OPPOSITE ? [] : [text('开票信息', 'InvoiceInfo', ofOrganisation)]),
  markup('组织架构', 'ClientOrganizationalStructure', ofOrganisation),
  text('设立及变更信息', 'ClientBuildAndChangeMsg', ofOrganisation),
  markup('股东及持股情况', 'ClientShareHolderMsg', ofOrganisation),
  markup('管理层及分管情况', 'ClientManagementMsg', ofOrganisation),
  markup('主营业务类型', 'ClientMainBusinessType', ofOrganisation),
  markup('其他服务机构', 'ClientOtherServicesOrganization', ofOrganisation),
  markup('本所人脉关系', 'ClientOfficePersonalConnections'),
  markup(`${party.name}概况`, 'ClientIntroduction'),
]
