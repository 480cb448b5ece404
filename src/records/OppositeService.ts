import type { ClientItem, SavedLink } from './ClientService'
import type { ClientRecord } from './client'

/** The parties that stand against the firm's clients. Whatever isn't here goes by `ClientService`. */
export interface OppositeService {
  GetOppositeControl(ask: { selIds?: string; keyword?: string; scopeOfAll?: 1 }): readonly ClientItem[]
  AddOpposite(ask: ClientRecord): boolean
  AddOppositeLink(ask: SavedLink): boolean
}

declare global {
  interface Services {
    OppositeService: OppositeService
  }
}
