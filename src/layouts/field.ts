import type { VNodeChild } from 'vue'
import type { AttachmentFile, FileQuery } from '@/records/AttachFilesService'
import type { Bounds } from '@/rules/days'
import type { InputKind } from '@/widgets/input'
import type { Picked } from '@/widgets/picked'
import type { Picker, PickerParam } from '@/widgets/pickField'
import type { Option } from '@/widgets/select'

/**
 * One line of a form, a filter panel, a calculator or a decision: its label, its control, and the member of the record
 * that it fills. Each kind of control has its own word for that member: `text`, `choice`, `pick`, `date` …
 */
export type Field<R> = Control<R> | (Saying<R> & (Lines<R> | Heading | Folding<R>))
/** All that `drawControl` draws. */
export type Control<R> = Saying<R> & (Text<R> | Choosing<R> | Picking<R> | Dating<R> | Files<R> | Other<R>)

interface Saying<R> {
  /** Empty: the control takes the whole line. */
  label: string
  /** Stands in the control while it is empty. */
  hint?: string
  /** Stands small below the control. */
  note?: string | ((r: R) => VNodeChild)
  /** Said when the value is missing; 请完善信息 unless said. */
  missing?: string
  /** Checked on the value that is sent, also while the field isn't shown. Of lines there must be one. */
  required?: boolean | ((r: R) => boolean)
  /** Whether it carries the star; where it is required, unless said. */
  starred?: boolean | ((r: R) => boolean)
  shown?: (r: R) => boolean
  /** Shown, but not to be changed, and not checked. */
  fixed?: boolean | ((r: R) => boolean)
  /**
   * The user has changed the value. What this answers is laid into the record; of several answers that come late, only
   * the last one counts. The next change takes it back first, unless somebody has changed it since: so nothing stays of
   * a wrong choice, and what is empty then may be filled. What this writes into `r` itself stays. Values that come from
   * elsewhere, like a loaded record, don't run it.
   */
  changed?: (r: R) => Change<R> | Promise<Change<R>>
}
// biome-ignore lint/suspicious/noConfusingVoidType: a function that returns nothing changes nothing
type Change<R> = Partial<R> | undefined | void

interface Text<R> {
  text: KeyOf<R, string>
  /** `rich`: with markup. */
  as?: InputKind | 'rich'
  /** As many characters; of a long text the field says how many are left. */
  max?: number
  /** Stands behind the value: 小时, 份. */
  unit?: string
  link?: Link
}

/** Up to five short options lie open, more become a list. One that isn't offered counts as none: see `withStored`. */
interface Choosing<R> {
  choice: KeyOf<R, string>
  of: readonly Option[] | ((r: R) => readonly Option[])
  /** Several, joined by commas. */
  many?: true
  /** What was chosen can be taken back; otherwise it can only give way to another. */
  optional?: true
  /** The first is chosen while no other is. */
  startsAtFirst?: true
}

type Picking<R> = {
  pick: KeyOf<R, Picked>
  many?: true
  /** Each on a chip of its own below the label. */
  chips?: true
  link?: Link
} & { [N in Picker]: { from: N; param?: PickerParam<N> | ((r: R) => PickerParam<N>) } }[Picker]

interface Dating<R> {
  date: KeyOf<R, string>
  /** From the first date to this one. */
  to?: KeyOf<R, string>
  toHint?: string
  /** What was chosen can be taken back; not of a range. */
  optional?: true
  mode?: 'date' | 'datetime' | 'time'
  /** Times only at every so many minutes. */
  step?: number
  bounds?: (r: R) => Bounds | undefined
  link?: Link
}

/** A word behind the value that can be tapped. */
export interface Link {
  text: string
  run: () => void
}

/** The ids of the record's files, joined by commas. They are listed and kept while the field isn't shown, too. */
interface Files<R> {
  files: KeyOf<R, string>
  table: string
  /** Nothing for a record that isn't saved yet. */
  id?: (r: R) => number | string
  /**
   * All that it begins with, where no question would tell: those that another record has, or that the field had before
   * it was drawn anew. Taken out here, they stay on the server.
   */
  lent?: (r: R) => readonly AttachmentFile[] | undefined
  /** Their rows offer no deleting. */
  kept?: true
  param?: FileParam | ((r: R) => FileParam)
  /** For pages that send more of a file than its id. */
  listed?: (files: readonly AttachmentFile[]) => void
}
type FileParam = Partial<Omit<FileQuery, 'relID' | 'relTable'>>

/** Blocks that repeat: cost items, parties. */
export type Lines<R> = {
  [K in KeyOf<R, object[]>]: { lines: K; each: Each<R[K] extends (infer L)[] ? L : never> }
}[KeyOf<R, object[]>]
export interface Each<L> {
  fields: readonly Field<L>[]
  title?: (line: L, place: number) => string
  /** The word on the button that adds one. */
  add: string
  empty: (lines: readonly L[]) => L
  /** So many can't be removed. */
  least?: number
  /** With so many, none can be added. */
  most?: () => number
  /** Asked before one is removed. */
  removes?: string
  /** Stands in the place of lines while there are none. */
  none?: string
  /** What is said of a line that holds up the next one; unless said, those do that lack a required value. `false`: none. */
  unfinished?: ((line: L) => string | undefined) | false
}

type Other<R> =
  | { ticks: readonly (readonly [member: KeyOf<R, boolean>, text: string])[] }
  | { switch: KeyOf<R, boolean> }
  | { read: (r: R) => VNodeChild }
  /** A control of the page's own; `fills` is the member that `required` looks at. A wide one has its own margins. */
  | { own: (r: R) => VNodeChild; fills?: KeyOf<R, string | Picked | object[]>; wide?: true; below?: true }

/** A heading over the fields that follow, with a word that can be tapped. */
interface Heading {
  heading: true
  link?: () => Link
}

/** Fields that fold away below their label. Whatever is missing among them opens it. */
interface Folding<R> {
  fold: readonly Field<R>[]
  isOpen?: boolean
  /** A word in the heading that can be tapped. */
  link?: Link
  /** The label while they are shown. With one it is a quiet line, without one a heading. */
  openLabel?: string
}

/** The members of a record that hold such a value. */
export type KeyOf<R, V> = { [K in keyof R]-?: R[K] extends V ? K : never }[keyof R] & string
