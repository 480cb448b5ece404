/** The firm's clients, and the business registry. */
export interface ClientService {
  GetClientControl(ask: ClientQuery): readonly ClientItem[]

  /** Registered companies by name, in one piece. */
  GetCompanyList(ask: { keyword: string }): readonly CompanyItem[]
  /** The address of a company's page; empty when there is none. */
  GetCompanyDetailUrl(ask: { id: string; name: string }): string
}

export interface ClientItem {
  ClientID: number
  ClientFullName: string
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

export interface CompanyItem {
  EntId: string
  EntName: string
  LegalPerson: string
  EsDate: string
}

declare global {
  interface Services {
    ClientService: ClientService
  }
}
