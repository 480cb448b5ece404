import type { Code } from './rows'

/**
 * A client, or a party against one: both are kept alike. Forms send every member as text, under other names than the
 * server gives them back: these tables say which belongs to which.
 */
export const clientTexts = {
  clientFullName: 'ClientFullName',
  clientName: 'ClientName', // the words by which conflicts are found, parted by 、
  idNumber: 'ClientIDCardName',
  clientSource: 'ClientSource',
  naturalTel: 'ClientTelephone',
  clientEmail: 'ClientEMail',
  clientNativePlace: 'ClientNativePlace',
  clientLegal: 'ClientLegal',
  creditCode: 'CreditCode',
  econKind: 'EconKind',
  clientOldName: 'ClientOldName',
  clientCompany: 'ClientCompany',
  clientNum: 'ClientNum',
  clientFax: 'ClientFax',
  clientDegree: 'ClientDegree',
  clientNation: 'ClientNation',
  regOrg: 'RegOrg',
  clientWebSite: 'ClientWebSite',
  regCapi: 'RegCapi',
  clientPostCode: 'ClientPostCode',
  clientAddress: 'ClientAddress',
  entId: 'EntId', // in the business registry
  regNo: 'RegNo',
} as const
/** They are sent escaped. */
export const clientLongTexts = {
  invoiceInfo: 'InvoiceInfo',
  organizationalStructure: 'ClientOrganizationalStructure',
  buildAndChangeMsg: 'ClientBuildAndChangeMsg',
  shareHolderMsg: 'ClientShareHolderMsg',
  managementMsg: 'ClientManagementMsg',
  clientBranches: 'ClientBranches',
  mainBusinessType: 'ClientMainBusinessType',
  otherServicesOrganization: 'ClientOtherServicesOrganization',
  officePersonalConnections: 'ClientOfficePersonalConnections',
  clientIntroduction: 'ClientIntroduction',
} as const
export const clientDates = {
  clientDate: 'ClientDate',
  clientBirthDate: 'ClientBirthDate',
  checkDate: 'CheckDate',
  termStart: 'TermStart',
  termEnd: 'TermEnd',
} as const
export const clientCodes = {
  bigType: 'ClientBigType', // 0 an organisation, 1 a person
  clientState: 'ClientState', // 2 current, 3 possible, 4 finished, 5 blacklisted
  clientGender: 'ClientGender', // 1 a man, 0 a woman
  clientLevel: 'ClientLevel', // 1 to 6 stars
} as const
type Kept<T> = T[keyof T]
type Text = typeof clientTexts & typeof clientLongTexts

/** As the server gives it. Of what was chosen the ids and the names are joined by commas, in the same order. */
export interface ClientData
  extends Partial<Record<Kept<Text> | Kept<typeof clientDates>, string> & Record<Kept<typeof clientCodes>, Code>> {
  ClientID: number
  ClientStateName?: string
  ClientLevelName?: string
  ClientTaxPayer?: string
  ClientType?: string
  ClientTypeName?: string
  /** Who keeps it, with whom it is shared, and who entered it. */
  ClientDirector?: string
  ClientDirectorName?: string
  ClientShare?: string
  ClientShareName?: string
  ClientAddPsnID?: number | string
  ClientAddPsnName?: string
  ClientIndustryIds?: string
  ClientIndustryNames?: string
  /** The group that it belongs to: another client. */
  ClientBelong?: number | string
  ClientBelongName?: string
  ClientLinkList?: readonly ClientLink[]
}

/** As a form sends it. */
export interface ClientRecord
  extends Record<keyof Text | keyof typeof clientDates | Exclude<keyof typeof clientCodes, 'clientState'>, string> {
  /** Empty for a new one. */
  clientID: string
  /** An opposing party has none. */
  clientState?: string
  clientType: string
  clientTypeName: string
  director: string
  directorName: string
  share: string
  shareName: string
  clientPsn: string
  clientPsnName: string
  industryType: string
  industryTypeName: string
  clientBelong: string
  fileIds: string
  clientLink_List: readonly ClientLink[]
  /** 1: the record of a whole form. */
  editDataType: 1
}

/** What the short form doesn't show of a stored client, by the names under which it goes back as it came. */
export const clientRest = {
  clientState: 'ClientState',
  clientLevel: 'ClientLevel',
  clientWebSite: 'ClientWebSite',
  clientBirthDate: 'ClientBirthDate',
  clientNation: 'ClientNation',
  clientNativePlace: 'ClientNativePlace',
  clientWorkUnits: 'ClientCompany',
  clientDegree: 'ClientDegree',
  clientType: 'ClientType',
  industryType: 'ClientIndustryIds',
  industryTypeName: 'ClientIndustryNames',
  clientBelong: 'ClientBelong',
  clientDate: 'ClientDate',
  clientTaxpayer: 'ClientTaxPayer',
  clientPostCode: 'ClientPostCode',
  clientSource: 'ClientSource',
  buildAndChangeMsg: 'ClientBuildAndChangeMsg',
  shareHolderMsg: 'ClientShareHolderMsg',
  managementMsg: 'ClientManagementMsg',
  organizationalStructure: 'ClientOrganizationalStructure',
  mainBusinessType: 'ClientMainBusinessType',
  otherServicesOrganization: 'ClientOtherServicesOrganization',
  officePersonalConnections: 'ClientOfficePersonalConnections',
  clientContent: 'ClientIntroduction',
} as const
/** As the short form sends it. */
export type BriefClient = Partial<
  Record<Exclude<keyof ClientRecord, 'clientLink_List' | 'editDataType'> | keyof typeof clientRest, Code>
> & { clientLink_List: readonly ClientLink[]; editDataType: 0 }

/** Somebody to talk to at a client or an opposing party. */
export interface ClientLink {
  /** 0 for a new one. */
  ClientLinkID: number
  ClientLinkName?: string
  /** "1" a man, "0" a woman. */
  ClientLinkSex?: Code
  ClientLinkPosition?: string
  ClientLinkTel?: string
  ClientLinkFax?: string
  ClientLinkMobile?: string
  ClientLinkEmail?: string
  /** Free words, joined by commas. */
  ClientLinkLabels?: string
  /** 1 seminars, 2 publications, 3 visits; joined by commas. */
  ClientLinkServices?: string

  ClientID?: number
  /** "1": open to the client's own access. */
  Status?: Code
  ServiceEnd?: string
  /** "1": it takes the place `EditId` of the list that it came from. */
  IsEdit?: string
  EditId?: number | ''
}

/** A company as the business registry has it. */
export interface CompanyInfo {
  EntId: string
  EntName?: string
  LegalPerson?: string
  OpLoc?: string
  Industry?: string
  EntType?: string
  WebSiteUrl?: string
  CreditCode?: string
  RegCap?: string
  RegNo?: string
  RegOrg?: string
  OpScope?: string
  OpFrom?: string
  OpTo?: string
  ApprDate?: string
  EsDate?: string
  Persons?: readonly { Name?: string; Position?: string }[]
  Invests?: readonly { StockName?: string; StockType?: string }[]
  ChangeRecords?: readonly {
    ProjectName?: string
    ChangeDate?: string
    BeforeContent?: string
    AfterContent?: string
  }[]
  Branches?: readonly { Name?: string }[]
}
