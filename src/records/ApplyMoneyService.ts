/** Requests for money. */
export interface ApplyMoneyService {
  GetPersonInfo(ask: { PersonID: number }): { DepartmentID: number; PersonDepartment: string }
}

declare global {
  interface Services {
    ApplyMoneyService: ApplyMoneyService
  }
}
