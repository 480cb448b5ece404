/** A state, a kind or a flag: the server sends it now as 1 and now as "1". `isCode` compares it. */
export type Code = number | string

/** An entry of one of the firm's own lists: kinds of leave, seals, positions, document types … */
export interface CommonData {
  CommonDataID: number
  CommonDataName?: string
}

/** A cause of action, a court. */
export interface CodeRow {
  id: number
  text?: string
}

/** A type of case. */
export interface TypeRow {
  ID: number
  TypeName?: string
  /** 1 an adviser's, 2 out of court, above 2 a lawsuit; not every answer says it. */
  CaseBigType?: number
}

/** A choice as some actions want it: what the field shows, its ids (`hid_`) and its names (`hxt_`). */
export type ChoiceTexts<N extends string> = Record<N | `hid_${N}` | `hxt_${N}`, string>
