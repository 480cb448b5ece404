/*
 * Opens the windows of the app on a phone page while their server answers are changed in five
 * modes, and gathers what goes wrong into one failure per area. Each visit passes through
 * `findFaults`, which calls `look` once a mode; `look` hooks itself between server and page, lets
 * `readViews` open the window and its hidden parts, and takes the hook off again. The looks at
 * true and respelled answers are also compared line by line. Visits of an area run one after
 * another, because they share a signed-in phone per person.
 */
import { setTimeout } from 'node:timers/promises'
import type { Page as Phone } from 'playwright'
import { expect, test } from 'vitest'
import { meddle, withData } from '../firm'
import { lookInside, type Reading } from '../inside'
import { partner, signIn, takeErrors } from '../phone'
import { bare, misshapen, nulled, respelled } from './answers'
import { type Visit, windows } from './table'

const MODES = { true: (data: unknown) => data, respelled, nulled, bare, misshapen }
const MOST_WAITS = 3
const WORDS = /\b(null|undefined|NaN)\b|\[object \w+\]|Invalid Date/
/** Without its rights and switches a window would not get as far as its own answers. */
const SPARED = /^AccountService\/(GetUser\w*RightList|GetSysSwitchs)$/

/** One test an area. The areas are dealt out to several walk files, so that they run side by side. */
export function walkWindows(share: number, shares: number) {
  // `WINDOW` is matched as a pattern and narrows the visits, not the areas, so the dealing out
  // stays the same; an area with no match passes without a visit.
  const lines = Object.entries<readonly Visit[]>(windows).filter(([name]) => name.match(process.env.WINDOW ?? ''))
  const areaOf = (name: string) => (name.includes('/') ? name.replace(/\/.*/, '/') : 'root/')
  // `share` counts from 1: of 3 shares, the first takes places 0, 3 and 6.
  const areas = [...new Set(Object.keys(windows).map(areaOf))].filter((_, place) => place % shares === share - 1)

  test.for(areas)('every window of %s stays whole, whatever is answered', { timeout: 900_000 }, async (area) => {
    const phones = new Map<string, Phone>()
    const faults: string[] = []
    for (const [name, visits] of lines.filter(([name]) => areaOf(name) === area))
      for (const { as = partner, by, waits = MOST_WAITS, ...given } of visits) {
        const phone = phones.get(as) ?? (await signIn(as, { reducedMotion: 'reduce' }))
        phones.set(as, phone)
        const found = await findFaults({ phone, name, given, by }, waits).catch(async (stuck: Error) => {
          // A phone that got stuck is closed and forgotten, so the next visit for that person
          // signs in afresh and the walk goes on.
          phones.delete(as)
          await phone.context().close()
          return [stuck.message, ...takeErrors()]
        })
        if (found.length) faults.push(`${name} ${JSON.stringify(given)}`, ...found.map((fault) => `    ${fault}`))
      }
    if (faults.length) expect.fail(`\n${faults.join('\n')}\n`)
  })
}

interface Opening extends Pick<Visit, 'by'> {
  phone: Phone
  name: string
  given: object
}

async function findFaults(opening: Opening, mostWaits: number): Promise<string[]> {
  let truly = await look(opening, 'true')
  let other = await look(opening, 'respelled')
  // A function, since a second look may replace `truly` and `other`; it is called once to decide
  // on that look and again for the report.
  const compare = () => [
    ...(truly.waits > mostWaits ? [`true: waits for ${truly.waits} answers in a row`] : []),
    ...tellApart(truly.views, other.views).map((fault) => `respelled: ${fault}`),
  ]
  const logged = truly.errors
  if (compare().length) {
    // A first opening also fetches code, and marks things as read: what counts is a second, slower look.
    truly = await look(opening, 'true', 120)
    other = await look(opening, 'respelled', 120)
  }
  const failed = truly.views.filter(([, { hasFailed }]) => hasFailed).map(([view]) => `${view}did not load`)
  // These run one by one, in the order written: each look changes the answers for the same phone,
  // so two at once would mix their modes.
  const [emptied, bared, wrong] = [
    await look(opening, 'nulled'),
    await look(opening, 'bare'),
    await look(opening, 'misshapen'),
  ]
  const under = (mode: string, ...faults: string[][]) => [...new Set(faults.flat())].map((fault) => `${mode}: ${fault}`)
  return [
    ...under('true', logged, truly.errors, truly.faults, truly.refusals, failed),
    ...under('respelled', other.errors, other.faults),
    ...compare(),
    ...under('nulled', emptied.errors, emptied.faults),
    ...under('bare', bared.errors, bared.faults),
    ...under('misshapen', wrong.faults),
  ]
}

type View = [name: string, Reading]

/** Reads the window while every answer is changed, and tells what is wrong with it. */
async function look(opening: Opening, mode: keyof typeof MODES, calm?: number) {
  const [faults, refusals]: string[][] = [[], []]
  const stop = meddle(async (answer, action, ask) => {
    for (const [member, value] of Object.entries(ask))
      if (typeof value === 'string' && WORDS.test(value)) faults.push(`sends ${member}=${cut(value)} to ${action}`)
    // A body can be read once, so a clone is read and the page keeps its own. `Object` lets an
    // answer of null be taken apart too.
    const { IsSuccess, ErrMsg } = Object(await answer.clone().json())
    if (IsSuccess === false) refusals.push(`${action} refuses: ${ErrMsg}`)
    // Respelling changes the rights and switches as well; the modes that empty or bend answers
    // leave those two alone.
    const isSpared = mode === 'true' || (mode !== 'respelled' && SPARED.test(action))
    return isSpared ? answer : withData(answer, MODES[mode])
  })
  // Whichever ends first wins: after a minute `views` is undefined, which is reported as a window
  // that never rests. Without `ref: false` the timer would keep the process alive.
  const stuck = setTimeout(60_000, undefined, { ref: false })
  const views = await Promise.race([readViews(opening, calm), stuck]).finally(stop)
  if (!views) throw new Error(`${mode}: never comes to rest`)
  const [[, first]] = views

  const words = new Set<string>()
  for (const [view, { lines, said, isGrey, isBlank }] of views) {
    if (isGrey) faults.push(`${view}stays grey`)
    else if (isBlank) faults.push(`${view}is blank`)
    for (const line of [...lines, ...said]) if (WORDS.test(line)) words.add(cut(line))
  }
  if (words.size) faults.push(`shows ${[...words].slice(0, 5).join(' ¦ ')}`)
  if (process.env.WINDOW) console.log(opening.name, mode, `${first.waits} waits`, first.lines.join(' ¦ '))
  const errors = takeErrors().map((error) =>
    error
      .split(/\n\s*/, 2)
      .join(' ')
      .replace(/http:\S+\//, ''),
  )
  return { views, faults, refusals, errors, waits: first.waits }
}

/** The window as it opens, and with all that it hides behind tabs, folds and its filter. */
async function readViews({ phone, name, given, by }: Opening, calm?: number): Promise<View[]> {
  await lookInside(phone)
  await phone.evaluate(() => localStorage.setItem('EmptyMessages', '1')) // or a chat would not ask the server again
  let first = await phone.evaluate((all) => inside.open(...all), [by?.[0] ?? name, given, calm] as const)
  // With `by`, another window is opened first and left by its own taps, so the first reading has
  // to be taken again.
  if (by) first = await by[1](phone).then(() => phone.evaluate(() => inside.read(undefined, 200)))
  const more = await phone.evaluate((calm) => inside.readMore(calm), calm)
  return [['', first], ...more.map(([view, reading]): View => [`after ${view}: `, reading])]
}

/** The lines that only one of two looks has, in the first view where they differ. */
function tellApart(one: View[], other: View[]): string[] {
  for (const [place, [view, { lines }]] of one.entries()) {
    const others = other[place]?.[1].lines ?? []
    // Differences stop at the first view that has one. A view missing from the second look counts
    // as having no lines.
    if (`${lines}` === `${others}`) continue
    const [lost, added] = [without(lines, others), without(others, lines)]
    return [`${view}reads «${added}» in place of «${lost}»`]
  }
  return []
}
function without(lines: string[], others: string[]) {
  const left = [...others]
  // Each line of `others` cancels one equal line: `a, a, b` without `a` leaves `a, b`, so a line
  // shown once too often is noticed.
  const own = lines.filter((line) => !left.includes(line) || !left.splice(left.indexOf(line), 1))
  return own.slice(0, 5).map(cut).join(' ¦ ')
}
const cut = (text: string) => (text.length > 60 ? `${text.slice(0, 60)}…` : text)
