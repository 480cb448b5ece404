/** Master server: finds the firm of a mobile number. */
export interface ProductService {
  /** Asked with plain query parameters; a number that no firm has gets no `Data`. */
  GetAppSrvUrlByAccount(query: { accountName: string; productID: number }): AppSrvUrl | undefined
}

export interface AppSrvUrl {
  AppSrvUrl?: string
  CorpID?: string
}

declare global {
  interface Services {
    ProductService: ProductService
  }
}
