import type { Page as Phone } from 'playwright'
import { expect, test } from 'vitest'
import type { Given, Giving, PageName } from '@/shell/pages'
import { type Action, type Ask, alter, type DataOf, read, sent } from './firm'
import { openWindow } from './inside'
import { lawyer, signIn, tap } from './phone'

/** A form that edits a stored record. */
interface Editing<N extends PageName, Loads extends Action, Stored = NonNullable<DataOf<Loads>>> {
  opens: [window: N, given: Given<N>]
  /** The lawyer, unless said. */
  as?: string
  /** Where the phone is; in China, unless said. */
  timezoneId?: string
  loads: Loads
  /** Laid over the sample record: awkward texts, and values that the form doesn't offer. */
  holds?: Partial<Stored> | ((sample: Stored) => Stored)
  /** What leads to the save; a tap on 保存, unless said. */
  press?: (phone: Phone) => Promise<unknown>
  saves: Action
  /** What the request must hold. Numbers and texts are compared as texts; members that hold JSON are read first. */
  sends: (stored: Stored) => Ask
  /**
   * Members, at any depth, that the server itself sets anew at a save, as it does with every `NowStepID`. All others
   * must be read back as they were.
   */
  renews?: RegExp
}

/** Opens the form, saves it untouched, and looks at what was sent and at what is stored afterwards. */
export function keeps<N extends PageName, Loads extends Action>(what: string, editing: Editing<N, Loads>) {
  type Stored = NonNullable<DataOf<Loads>>
  const { opens, as = lawyer, timezoneId, loads, holds, press = (phone) => tap(phone, '保存') } = editing
  const { saves, sends, renews } = editing

  test(`${what}: saved untouched, it is as it was`, async () => {
    const phone = await signIn(as, { reducedMotion: 'reduce', ...(timezoneId && { timezoneId }) })
    let loaded: { stored: Stored; ask: Ask } | undefined
    alter(loads, (data, ask) => {
      const sample = data as Stored
      const stored = typeof holds === 'function' ? holds(sample) : Object.assign(sample, holds)
      loaded ??= { stored, ask }
      return stored
    })
    await openWindow(phone, opens[0], ...([opens[1]] as Giving<N>))
    if (!loaded) expect.fail(`The form did not ask ${loads}`)

    await press(phone)
    const { said } = await phone.evaluate(() => inside.read())
    const saved = await sent(saves).catch(() => expect.fail(`Nothing was sent to ${saves}. The form says: ${said}`))
    const wanted = plain(sends(loaded.stored))
    expect(pick(plain(saved), wanted), 'sent').toEqual(wanted)
    const kept = (record: unknown) =>
      plain(record, (name, value) => name !== 'NowStepID' && !renews?.test(name) && value !== '')
    expect(kept(await read(loads, loaded.ask)), 'read back').toEqual(kept(loaded.stored))
  })
}

/** Of `value` the members that `shape` has. What is left out says the same as what is empty. */
function pick(value: unknown, shape: unknown): unknown {
  if (typeof value !== 'object' || typeof shape !== 'object' || !shape) return value ?? ''
  const member = (name: string | number) => pick(Object(value)[name], Object(shape)[name])
  if (Array.isArray(value)) return value.map((_, place) => member(place))
  return Object.fromEntries(Object.keys(shape).map((name) => [name, member(name)]))
}

/** Every value as a text, absent ones as the empty text; of a record's members only those that `counts`. */
function plain(value: unknown, counts = (_name: string, _value: unknown) => true): unknown {
  if (Array.isArray(value)) return value.map((one) => plain(one, counts))
  if (typeof value === 'object' && value) {
    const members = Object.entries(value).map(([name, one]) => [name, plain(one, counts)] as const)
    return Object.fromEntries(members.filter(([name, one]) => counts(name, one)))
  }
  const text = `${value ?? ''}`
  if (/^\[[{\]]|^\{"/.test(text)) return plain(JSON.parse(text), counts)
  return /^%5B%7B|^%7B%22/.test(text) ? plain(unescape(text), counts) : text
}
