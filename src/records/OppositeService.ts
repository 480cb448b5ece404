import type { ClientItem } from './ClientService'

/** The parties that stand against the firm's clients. */
export interface OppositeService {
  GetOppositeControl(ask: { selIds?: string; keyword?: string; scopeOfAll?: 1 }): readonly ClientItem[]
}

declare global {
  interface Services {
    OppositeService: OppositeService
  }
}
