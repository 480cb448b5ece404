import type { BriefClient, ClientData, ClientLink, ClientRecord, CompanyInfo } from './client'
import type { Code } from './rows'

/** The firm's clients and, kept alike, the parties against them; and the business registry. */
export interface ClientService {
  GetClientControl(ask: ClientQuery): readonly ClientItem[]

  /** What the person may do in the registers. */
  CheckRight(ask: object): { HaveAdd?: boolean; HaveEdit?: boolean; HaveDel?: boolean }
  GetPageList(ask: ClientListQuery): readonly ClientRow[]
  GetClientInfo(ask: { ClientID: number }): ClientData | undefined
  DelClient(ask: { ClientID: number }): boolean
  /** Saves a new client and a changed one. */
  AddClient2(ask: ClientRecord): boolean
  /** The same from the short form; a text says why not. */
  AddClient(ask: BriefClient): boolean | { msg?: string }
  /** Above 0: another client has the name. */
  CheckClientName(ask: { clientName: string; clientId: string; type: string | 0 }): number | undefined
  AddClientLink(ask: SavedLink & { StatusFlag: string; ServiceEnd: string }): boolean

  /** Registered companies by name, in one piece. */
  GetCompanyList(ask: { keyword: string }): readonly CompanyItem[]
  GetCompanyInfo(ask: { id: string }): CompanyInfo | undefined
  /** The address of a company's page; empty when there is none. */
  GetCompanyDetailUrl(ask: { id?: string; name: string }): string
}

export interface ClientItem {
  ClientID: number
  ClientFullName?: string
}
export interface ClientQuery {
  selIds?: string
  keyword?: string
  /** 2 current, 3 possible, 4 finished, 5 blacklisted. */
  clientState?: number | string
  /** 1 to 6 stars. */
  clientLevel?: number | string
  /** A person with whom the client is shared. */
  clientShare?: number | string
  /** 1: the whole firm's, not only the person's own. */
  scopeOfAll?: 1
}

/** What a register's filter asks for. An empty member doesn't narrow. */
export interface ClientConditions {
  keyword?: string
  /** Ids of the firm's list "ClientType", joined by commas. */
  type?: string
  txtClient_Director?: string
  txtClientState?: string
  /** 1 advised all year, 2 out of court, 3 in lawsuits. */
  selGuWenFlag?: string
  selClientLevel?: string
  /** 1 with cases in hand, 0 without. */
  selCaseStatus?: string
  /** Who entered it, or with whom it is shared. */
  clientShare?: string
}
export interface ClientListQuery extends ClientConditions {
  /** 0 one's own, 1 the firm's. */
  queryType: 0 | 1
  /** 1: the opposing parties. */
  OppoSiteFlag?: 1
}
export interface ClientRow extends ClientItem {
  /** "1" a person. */
  ClientBigType?: Code
  ClientLevelName?: string
  ClientStateName?: string
  ClientDirectorName?: string
  ClientAddPsnName?: string
}

/** A contact that is saved by itself. */
export type SavedLink = Omit<ClientLink, 'Status' | 'ServiceEnd'>

export interface CompanyItem {
  EntId: string
  EntName?: string
  LegalPerson?: string
  EsDate?: string
}

declare global {
  interface Services {
    ClientService: ClientService
  }
}
