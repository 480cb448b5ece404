/*
 * Shows the client taken from a loaded case, in a short view or a complete one. The load reshapes
 * the answer so that every part can work from the client record alone. One ref holds the chosen
 * view: the link in the head turns it, and the lines ask for it through a function. Turning it
 * therefore changes what is shown without loading again.
 */
import { ref } from 'vue'
import { Contacts } from '@/blocks/parties/contacts'
import { PartyHead } from '@/blocks/parties/head'
import { date, gender, markup, registryLinks, term, text } from '@/blocks/parties/lines'
import { initReady } from '@/core/page'
import { sheet } from '@/layouts/sheet'
import type { ClientData } from '@/records/client'
import { enumFileRelTable } from '@/records/codes'
import { isOrganisation } from '@/rules/kinds'
import { loadCase } from './blocks/records'

declare global {
  interface Pages {
    'case/case_client_f': { given: { id: number } }
  }
}

/** The client of a case. */
export default initReady('case/case_client_f', {
  plusReady(page) {
    const isWhole = ref(false)
    const turn = () => {
      isWhole.value = !isWhole.value
    }
    return sheet<ClientData>({
      async load() {
        const answer = await loadCase(page.given.id)
        // A failed answer is passed on as it is, so the sheet gets the failure itself.
        if (!answer.ok) return answer
        const { ClientData, LinkList } = answer.data
        // The contacts stand beside the client in the answer, but the parts receive just the
        // client, so they are moved into it as ClientLinkList. A case without a client keeps its
        // empty ClientData instead of becoming an object that holds nothing but contacts.
        return { ok: true, data: ClientData && { ...ClientData, ClientLinkList: LinkList } }
      },
      parts: [
        {
          // Reads the ref while drawing, so the link names the view it leads to: 完整查看 in the short
          // view, 简单查看 in the complete one.
          own: (d) => (
            <PartyHead
              title="客户信息"
              links={[...registryLinks(page, d), { text: isWhole.value ? '简单查看' : '完整查看', run: turn }]}
            />
          ),
        },
        { lines: clientLines(() => isWhole.value) },
        {
          // A missing list and an empty one both give 暂无联系人.
          title: ({ ClientLinkList }) => (ClientLinkList?.length ? '联系人' : '暂无联系人'),
          own: ({ ClientLinkList = [] }) => <Contacts contacts={ClientLinkList} />,
        },
        { title: '附件', files: ({ ClientID }) => ({ relID: ClientID, relTable: enumFileRelTable.CLIENT }) },
      ],
    })
  },
})

/**
 * Called once, when the parts are put together. isWhole has to be a function for that reason: a
 * plain boolean would stay at the value it had then, and the link would change nothing.
 */
function clientLines(isWhole: () => boolean) {
  const organisation = { shown: isOrganisation }
  const person = { shown: (d: ClientData) => !isOrganisation(d) }
  const whole = { shown: isWhole }
  // Both tests must hold. A line takes a single shown, so the combinations need conditions of
  // their own.
  const wholeOrganisation = { shown: (d: ClientData) => isWhole() && isOrganisation(d) }
  const wholePerson = { shown: (d: ClientData) => isWhole() && !isOrganisation(d) }
  // The order here is the order on the page. In the short view an organisation has the five
  // unconditional lines plus 法人代表 and 统一社会信用代码; a person has those five plus ID number, gender and
  // birth date.
  return [
    text('客户名称', 'ClientFullName', { key: true }),
    text('身份证号', 'ClientIDCardName', person),
    gender(person),
    text('维系人', 'ClientDirectorName'),
    text('联系电话', 'ClientTelephone'),
    text('法人代表', 'ClientLegal', organisation),
    text('客户状态', 'ClientStateName', whole),
    text('共享人', 'ClientShareName'),
    date('成立日期', 'ClientDate', wholeOrganisation),
    date('出生日期', 'ClientBirthDate', person),
    text('客户地址', 'ClientAddress'),
    text('统一社会信用代码', 'CreditCode', organisation),
    text('隶属集团', 'ClientBelongName', wholeOrganisation),
    text('客户性质', 'ClientTypeName', wholeOrganisation),
    text('来源', 'ClientSource', whole),
    text('录入人', 'ClientAddPsnName', whole),
    text('等级', 'ClientLevelName', whole),
    text('籍贯', 'ClientNativePlace', wholePerson),
    text('民族', 'ClientNation', wholePerson),
    text('文化程度', 'ClientDegree', wholePerson),
    text('工作单位', 'ClientCompany', wholePerson),
    text('曾用名', 'ClientOldName', wholePerson),
    text('行业类型', 'ClientIndustryNames', wholeOrganisation),
    text('企业类型', 'EconKind', wholeOrganisation),
    text('利冲关键字', 'ClientName', wholeOrganisation),
    text('传真号码', 'ClientFax', whole),
    text('登记机构', 'RegOrg', wholeOrganisation),
    text('客户网址', 'ClientWebSite', wholeOrganisation),
    text('注册资本', 'RegCapi', wholeOrganisation),
    date('核准日期', 'CheckDate', wholeOrganisation),
    text('邮政编码', 'ClientPostCode', whole),
    term(wholeOrganisation),
    text('开票信息', 'InvoiceInfo', wholeOrganisation),
    markup('组织架构', 'ClientOrganizationalStructure', wholeOrganisation),
    text('设立及变更信息', 'ClientBuildAndChangeMsg', wholeOrganisation),
    markup('股东及持股情况', 'ClientShareHolderMsg', wholeOrganisation),
    markup('管理层及分管情况', 'ClientManagementMsg', wholeOrganisation),
    text('分支机构', 'ClientBranches', wholeOrganisation),
    markup('主营业务类型', 'ClientMainBusinessType', wholeOrganisation),
    markup('其他服务机构', 'ClientOtherServicesOrganization', wholeOrganisation),
    markup('本所人脉关系', 'ClientOfficePersonalConnections', whole),
    markup('客户概况', 'ClientIntroduction', whole),
  ]
}
