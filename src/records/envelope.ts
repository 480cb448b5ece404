/** What every action of the firm server answers. A plain yes or no travels as the text "True" or "False". */
export interface ServiceResult {
  IsSuccess?: boolean | null
  Data?: unknown
  ErrMsg?: string | null
  TotalCount?: number | null
  Rights?: unknown
}

/** Who asks. The client adds it to every request; the server reads it there, since there is no login token. */
export interface Identity {
  AccountID: number
  CorpID: string
  UserID: number
  UserName: string
  RoleID: string
  DepartmentID: number
  DepFatherID: number
  ProductID: number
}

/** What a list adds to its question: the page from 1, the rows of a page, and the ids that are chosen already. */
export interface Paging {
  p?: number
  s?: number
  SelIds?: string
}

/** The few actions that answer a text alone, without an envelope. They are asked with plain query parameters. */
export interface PlainText {
  readonly plain: string
}

declare global {
  /**
   * Every file in `records/` adds the service that it describes: its actions, what each asks and what it answers.
   * Of an answer only a record's own id is sure to be there. The transport drops every null, so absent has one form.
   */
  interface Services {}
}
