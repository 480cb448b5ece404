/** Work logs. */
export interface WorkService {
  GetWorkControl(ask: {
    selIds?: string
    keyword?: string
    caseName?: string
    clientName?: string
    /** One of `enumWorkType`. */
    bigType?: number | string
    workPerson?: number | string
  }): readonly { WorkID: number; WorkContent: string }[]
}

declare global {
  interface Services {
    WorkService: WorkService
  }
}
