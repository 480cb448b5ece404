/** Work logs. */
export interface WorkService {
  GetWorkControl(ask: WorkControlQuery): readonly { WorkID: number; WorkContent: string }[]
}

export interface WorkControlQuery {
  selIds?: string
  keyword?: string
  caseName?: string
  clientName?: string
  /** One of `enumWorkType`. */
  bigType?: number | string
  workPerson?: number | string
}

declare global {
  interface Services {
    WorkService: WorkService
  }
}
