/*
 * Builds the descriptions from which the form draws its fields, and holds no values itself. Two
 * kinds of choice meet here: what depends on the party is settled once, when the list is built,
 * while `shown` and `required` conditions are functions that look at the entry later. `isWhole`
 * and `stored` are handed in as functions for the same reason, as both change after the list is
 * made. The small makers at the end are constants, so `partyFields` may run only once the module
 * has loaded.
 */
import type { Field, KeyOf } from '@/layouts/field'
import type { ClientData } from '@/records/client'
import { enumFileRelTable } from '@/records/codes'
import { isOrganisation } from '@/rules/kinds'
import { withStored } from '@/widgets/select'
import { CLIENT, CLIENT_LEVELS, CLIENT_STATES, type Party, SEXES } from './kinds'
import type { PartyEntry } from './record'

type PartyField = Field<PartyEntry>
type Shown = (r: PartyEntry) => boolean

/**
 * Compares with text: `readParty` turns the server's number 1 into '1' before an entry gets here.
 */
export const isPerson: Shown = ({ bigType }) => bigType === '1'

export const partyType = ({ name }: Party): PartyField => ({
  label: `${name}类型：`,
  choice: 'bigType',
  of: [
    ['0', `单位${name}`],
    ['1', '自然人'],
  ],
  required: true,
  // '0' is a non-empty string and counts as a gender already given, so it stays; only '' becomes
  // '1'. A stored organisation without a gender gets one this way when it is turned into a person.
  changed: (r) => (isPerson(r) && !r.clientGender ? { clientGender: '1' } : undefined), // as in a new one
})
export const gender: PartyField = {
  label: '性别：',
  choice: 'clientGender',
  of: SEXES,
  shown: isPerson,
}

/** What is asked of a client or an opposing party. Values of fields that are hidden stay, and are sent. */
export function partyFields(
  party: Party,
  isWhole: () => boolean,
  nameChanged: PartyField['changed'],
  stored: () => ClientData | undefined,
): readonly PartyField[] {
  const { name } = party
  // Both questions are asked at each call, so the answer follows the switch between the short and
  // the whole form as well as a change of `bigType`.
  const organisation: Shown = (r) => isWhole() && isOrganisation(r)
  const person: Shown = (r) => isWhole() && isPerson(r)
  // These give arrays to be spread into the list: for the other party the array is empty and adds
  // nothing, not even a hidden field.
  const ofClient = (...fields: PartyField[]) => (party === CLIENT ? fields : [])
  const ofOpposite = (...fields: PartyField[]) => (party === CLIENT ? [] : fields)
  const files: PartyField = {
    label: '上传附件：',
    files: 'files',
    table: enumFileRelTable.CLIENT,
    // Empty for a new party, as `newParty` sets it; a stored one has its id as text, such as '7'.
    id: ({ clientID }) => clientID,
  }

  // Where `required` is a condition, it is the same one as in `shown`, so an organisation is not
  // asked for an identity number. The client's 录入人 is the exception: it is required even while the
  // short form hides it, and the form's own check turns to the whole form when it is empty.
  return [
    partyType(party),
    {
      label: `${name}性质：`,
      pick: 'type',
      from: 'public/common_sel_w',
      param: { dataType: 'ClientType' },
      many: true,
      hint: `请选择${name}性质`,
      required: isOrganisation,
      shown: isOrganisation,
    },
    { ...text(`${name}名称`, 'clientFullName'), required: true, changed: nameChanged },
    {
      ...text('利冲关键字', 'clientName', isOrganisation),
      note: '如招商银行股份有限公司简称为招行或招商银行。如有多个简称用“、”号隔开',
      required: isOrganisation,
    },
    ...ofClient(
      { ...people('维系人', 'keepers'), many: true, required: true },
      {
        label: '客户状态：',
        choice: 'clientState',
        // Read when the choices are asked for: while this list is being built nothing is loaded
        // yet, and `stored()` gives undefined. For a new client it stays so.
        of: () => withStored(CLIENT_STATES, stored()?.ClientState, stored()?.ClientStateName),
        shown: isWhole,
      },
    ),
    ...ofOpposite({
      ...people('录入人', 'enteredBy'),
      required: true,
      // An opposing party has no field for `keepers`, yet `writeParty` sends its id as `director`;
      // here it follows whoever is picked. The spread makes a new object because `keepers` may be
      // the shared `NOTHING`, which must not be written to.
      changed: ({ enteredBy, keepers }) => ({ keepers: { ...keepers, val: enteredBy.val } }),
    }),
    { ...text('身份证号', 'idNumber', isPerson), required: isPerson },
    { label: '隶属集团：', pick: 'group', from: 'public/client_sel_w', hint: '请填写隶属集团', shown: organisation },
    gender,
    text('来源', 'clientSource', isWhole),
    ...ofClient({ ...people('共享人', 'sharers'), many: true }),
    text('联系电话', 'naturalTel'),
    text('电子邮箱', 'clientEmail'),
    {
      label: '等级：',
      choice: 'clientLevel',
      optional: true,
      // Read late for the same reason as the state. A new party starts without a level, hence
      // `optional`, whereas its state starts as '2'.
      of: () => withStored(CLIENT_LEVELS, stored()?.ClientLevel, stored()?.ClientLevelName),
      hint: party === CLIENT ? '选择客户等级' : '选择等级',
      shown: isWhole,
    },
    text('籍贯', 'clientNativePlace', person),
    date('成立日期', 'clientDate'),
    ...ofClient({ ...people('录入人', 'enteredBy'), required: true, shown: isWhole }),
    date('出生日期', 'clientBirthDate', person),
    {
      label: '行业类型：',
      pick: 'industries',
      from: 'public/common_sel_w',
      param: { dataType: 'IndustryType' },
      many: true,
      hint: '请选择行业类型',
      shown: organisation,
    },
    text('法人代表', 'clientLegal', isOrganisation),
    text('统一社会信用代码', 'creditCode', isOrganisation),
    { ...text('企业类型', 'econKind', organisation), hint: '请选择企业类型' },
    text('曾用名', 'clientOldName', person),
    text('工作单位', 'clientCompany', person),
    text(`${name}编号`, 'clientNum', person),
    text('传真号码', 'clientFax', isWhole),
    text('文化程度', 'clientDegree', person),
    text('民族', 'clientNation', person),
    text('登记机构', 'regOrg', organisation),
    text(`${name}网址`, 'clientWebSite', organisation),
    text('注册资本', 'regCapi', organisation),
    date('核准日期', 'checkDate', organisation),
    text('邮政编码', 'clientPostCode', isWhole),
    { ...date('营业开始时间', 'termStart', organisation), hint: '请填写营业时间' },
    { ...date('营业到期时间', 'termEnd', organisation), hint: '请填写营业时间' },
    text(`${name}地址`, 'clientAddress'),
    ...ofClient(long('开票信息', 'invoiceInfo', isOrganisation)),
    long('组织架构', 'organizationalStructure', organisation),
    long('设立及变更信息', 'buildAndChangeMsg', organisation),
    long('股东及持股情况', 'shareHolderMsg', organisation),
    long('管理层及分管情况', 'managementMsg', organisation),
    long('分支机构', 'clientBranches', organisation),
    long('主营业务范围', 'mainBusinessType', organisation),
    long('其他服务机构', 'otherServicesOrganization', organisation),
    long('本所人脉关系', 'officePersonalConnections', isWhole),
    long(`${name}概况`, 'clientIntroduction', isWhole),
    party === CLIENT ? { ...files, shown: isWhole } : files,
  ]
}

/**
 * Label and hint come from one word: '籍贯' gives '籍贯：' and '请填写籍贯'. Callers that need another hint
 * or more members spread the result and put theirs after it, where they win.
 */
const text = (label: string, member: KeyOf<PartyEntry, string>, shown?: Shown) => ({
  label: `${label}：`,
  text: member,
  hint: `请填写${label}`,
  shown,
})
/**
 * `as const` keeps the type of `as` at 'long'; it would widen to string otherwise.
 */
const long = (label: string, member: KeyOf<PartyEntry, string>, shown: Shown) =>
  ({ ...text(label, member, shown), as: 'long' }) as const
/**
 * Dates start as '' and may stay so. `true as const` keeps the literal type, which a plain `true`
 * in a returned object would lose.
 */
const date = (label: string, member: KeyOf<PartyEntry, string>, shown?: Shown) => ({
  label: `${label}：`,
  date: member,
  optional: true as const,
  hint: `请填写${label}`,
  shown,
})
/**
 * A single person unless the caller adds `many: true`, as is done for keepers and sharers but not
 * for 录入人.
 */
const people = (label: string, member: 'keepers' | 'sharers' | 'enteredBy') =>
  ({ label: `${label}：`, pick: member, from: 'public/psn_sel_w', hint: `请选择${label}` }) as const
