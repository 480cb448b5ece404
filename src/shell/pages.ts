import type { FunctionalComponent, VNodeChild } from 'vue'

declare global {
  /** Every page with a file adds its line: what it is given, what it offers to others, what it answers. */
  interface Pages {}
  /** Every `windows.ts` adds its rows: windows that only hold a title, tools and a frame. */
  interface PlainWindows {}
  /** Named events between pages: the name and what travels with it. */
  interface Events {}
}

export type PageName = keyof Pages | keyof PlainWindows
type Contract<N extends PageName> = N extends keyof Pages
  ? Pages[N]
  : N extends keyof PlainWindows
    ? Pages[PlainWindows[N]]
    : never
type Member<N extends PageName, K extends string, Else> = Contract<N> extends Record<K, infer T> ? T : Else
export type Given<N extends PageName> = Member<N, 'given', object>
export type Offers<N extends PageName> = Member<N, 'offers', object>
export type AnswerOf<N extends PageName> = Member<N, 'answer', never>
export type Giving<N extends PageName> =
  Record<never, never> extends Given<N> ? [given?: Given<N> & Reload] : [given: Given<N> & Reload]
type Reload = { reload?: boolean }

export type Icon = FunctionalComponent
export type Draw = () => VNodeChild
/** What a start returns: how the page is drawn, together with what it offers. */
export type Started<N extends PageName> = ({ draw: Draw } & Offers<N>) | (object extends Offers<N> ? Draw : never)

/** What a page may do with the phone around it. Everything that it starts here ends with it. */
export interface Page<N extends PageName> {
  readonly name: N
  /** What this opening passed; a window's content is given what its window was. */
  readonly given: Readonly<Given<N>>
  /** What was given, laid over what the openers were given. */
  readonly pageParam: Readonly<Record<string, unknown>>
  /** A notice has led here over somebody's work, to which only the way back leads: no footer. */
  readonly isApart: boolean

  /** With `reload: true` an open window of this name comes back and starts its content again. */
  OpenWindowPage<A extends PageName>(page: A, ...given: Giving<A>): void
  /** Brings the one window of a footer tab to the top, as it was left; what was opened over it is closed. */
  SwitchFooterTab<A extends PageName>(page: A): void
  /** Asks a selector; nothing when it is closed. */
  choose<A extends PageName>(page: A, ...given: Giving<A>): Promise<AnswerOf<A> | undefined>
  /** Answers `choose` and closes the window. */
  answer(choice: AnswerOf<N>): void
  /** The way back: may ask first, as `beforeClose` says. */
  goBack(): void
  CloseWindowPage(): void
  /** Opens that window and closes this one: the way back doesn't lead here again. */
  leaveFor<A extends PageName>(page: A, ...given: Giving<A>): void
  /** Closes every window above the named one, which comes back as it was left; says whether there is one. */
  CloseToWindowPage(window: PageName): boolean
  /** Shows a panel over the window's content, with what it is given now; hidden, it keeps its inputs until the window closes. */
  OpenFramePage<A extends PageName>(panel: A, ...given: Giving<A>): void
  /** Hides the panel that this page is. */
  HideFramePage(): void

  /** Slides a menu or a picker up over the window; answers with the choice, or with nothing when it is put away. */
  drawer<T>(draw: (choose: (choice?: T) => void) => VNodeChild, title?: string): Promise<T | undefined>

  /** Calls what a frame offers: in the caller's own window, or in every open window of the given name. */
  FrameExecScript<F extends PageName>(call: (frame: Offers<F>) => void, frame: F, window?: PageName): void
  SendEvent<E extends keyof Events>(event: E, ...extra: Events[E] extends undefined ? [] : [Events[E]]): void
  AddEventListener<E extends keyof Events>(event: E, hear: (extra: Events[E]) => void): void
  /** Something has changed that other windows may show: they ask again. A save that got its yes tells them by itself. */
  outdateOthers(): void

  /** A frame that this page draws inside itself; the first one becomes the window's content. */
  frame<A extends PageName>(frame: A, ...given: Giving<A>): Draw
  /** Several frames in one place: each starts when it is first shown and stays as it was left. */
  frameGroup(frames: readonly FrameEntry[], first?: number): { draw: Draw; show(index: number): void }

  /** Corrects the title, the count or the tools of the window that this page is the content of. */
  head(head: Partial<Head>): void
  /** What the content has corrected so far: for the window that draws it. */
  readonly corrected: Readonly<Partial<Head>>
  /** Pulling the page down runs this; the header shows its texts until the promise ends. Hands back what it ran before. */
  pullDown(run: () => Promise<unknown>, texts?: PullTexts): undefined | (() => Promise<unknown>)
  /** Runs when the page is scrolled to its end. */
  scrollEnd(run: () => void): void
  /** Also when the page is too short to be scrolled. */
  isAtEnd(): boolean
  scrollTop(): void
  /** Asked before the window closes by any way back; `false` keeps it open. */
  beforeClose(ask: () => boolean | Promise<boolean>): void
  /** The window is still there, as it was left, when its footer tab is tapped after another one. */
  outlastTabs(): void
}

export type FrameEntry = { [A in PageName]: { page: A; given?: Given<A> } }[PageName]

export interface PullTexts {
  pull: string
  release: string
  running: string
  /** Shows when the page was last refreshed. */
  time?: boolean
}

export interface Tool {
  /** Without one, the label itself is shown. */
  icon?: Icon
  label: string
  run: () => void
}
export interface Head {
  title: string
  count: number | undefined
  /** Stands on the footer's 消息, in place of its dot. */
  unread: number
  tools: readonly Tool[]
}

/** A window that only holds a title, tools and a frame: a row of its folder's `windows.ts`. */
export interface WindowRow<C extends keyof Pages, Opens> {
  content: C
  title: string | ((given: Given<C>) => string)
  footer?: FooterTab | 'none marked'
  /** The panel behind the filter tool. */
  filter?: keyof Pages
  /** The list writes its count behind the title. */
  count?: true
  /** Asked before the tools are drawn. */
  rightCodes?: readonly number[]
  /** For people who are not signed in, too. */
  isPublic?: true
  tools?: readonly ToolRow<C, Opens>[]
}
export type FooterTab = '消息' | '审批' | '工作台' | '日程'
export interface ToolRow<C extends keyof Pages, Opens> {
  icon: Icon
  label: string
  shown?: (given: Given<C>, has: (right: number) => boolean) => boolean
  open?: readonly [page: Opens, given?: (given: Given<C>) => object]
  /** A function that the content offers. */
  call?: keyof Offers<C>
}
export type PlainWindow<Opens = PageName> = { [C in keyof Pages]: WindowRow<C, Opens> }[keyof Pages]
export type ContentOf<Rows extends Record<string, { content: keyof Pages }>> = { [W in keyof Rows]: Rows[W]['content'] }

/** How the shell starts a page: `core/` makes these from what a page says of itself. */
export interface PageCode {
  /** A second way back within a moment leaves the app; a single one does nothing, nor does a swipe. */
  staysOpen?: boolean
  /** What the page must know before it starts. Nothing to know: it starts at once. */
  know?: (given: object, isWindow: boolean) => Promise<unknown> | undefined
  /** Runs as the setup of the page's component. */
  start: (page: Page<PageName>, known: unknown) => { draw: Draw } | Draw
}
