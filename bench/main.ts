/*
 * Times the built client, where it can beside pages written by hand, and prints a table of
 * medians, ratios and limits. The top level copies the build, the hand pages and the design tokens
 * into one folder, starts the server there and signs in once, then runs the wanted measures one
 * after another. A measure takes its throttled phones from ./phone, fills their storage with that
 * sign-in and pushes rows into the shared results. The limits are only printed: going over one
 * stops nothing. Browser and server are closed last, because the measures need both.
 */
import { fork } from 'node:child_process'
import { cpSync } from 'node:fs'
import { putAway, scroll, takePhone, timeFromTap, timeToOpen, weigh } from './phone'

/**
 * How quick the client is on a slow phone, always beside pages of the same content that were written by hand:
 * machines differ and are busy, the ratio stays. `npm run bench windows` measures one part alone.
 */
const ROUNDS = 7
const PEOPLE = 2000

cpSync('dist', '.build/bench/dist', { recursive: true })
cpSync('bench/hand', '.build/bench/dist/hand', { recursive: true })
cpSync('src/styles/tokens.css', '.build/bench/dist/hand/tokens.css')
/**
 * serve and signIn stand further down and can be called here because function declarations are
 * hoisted; as const arrows they would throw.
 */
const { server, address } = await serve()
const lawyer = await signIn('13800000001')

const results: { what: string; ours: string; 'by hand'?: string; ratio?: string; 'at most': string }[] = []
/**
 * With medians of 300 ms for ours and 150 ms by hand the ratio is 2.0, which the reader compares
 * with the limit beside it.
 */
const compare = (what: string, limit: number, ours: number[], hand: number[]) => {
  const [mine, theirs] = [median(ours), median(hand)]
  const ratio = mine / theirs
  results.push({ what, ours: ms(mine), 'by hand': ms(theirs), ratio: ratio.toFixed(1), 'at most': limit.toFixed(1) })
}

/**
 * The keys are the words the command line takes, so renaming a function here renames its argument.
 */
const measures = { firstScreens, firstTap, windows, memory, longList, directory }
const wanted = process.argv.slice(2)
// Awaited in turn, so that two measures never compete for the processor. A word that matches no
// key simply runs nothing.
for (const [name, measure] of Object.entries(measures)) if (!wanted.length || wanted.includes(name)) await measure()
console.table(results)
await putAway()
server.kill()

async function firstScreens() {
  const times = { form: [], formByHand: [], home: [], homeByHand: [] } as Record<string, number[]>
  let kilobytes = 0
  for (let round = 0; round < ROUNDS; round++) {
    // A new context for each visit starts with an empty cache, so every round is a first visit.
    const visit = async (path: string, selector: string, least: number, stored?: Record<string, unknown>) => {
      const { page, context } = await takePhone(address, stored)
      const time = await timeToOpen(page, path, selector, least)
      // Has to be read before the context closes. Later rounds overwrite the figure, so the last
      // one is reported.
      if (path === 'html/login') kilobytes = await page.evaluate(codeSize)
      await context.close()
      return time
    }
    times.form!.push(await visit('html/login', 'input', 2))
    times.formByHand!.push(await visit('hand/sign-in.html', 'input', 2))
    times.home!.push(await visit('', 'li b', 7, lawyer))
    times.homeByHand!.push(await visit('hand/home.html', '.entry b', 7, lawyer))
  }
  results.push({ what: 'code up to the sign-in form', ours: `${kilobytes.toFixed(0)} kB`, 'at most': '90 kB' })
  compare('sign-in form', 2.5, times.form!, times.formByHand!)
  compare('mailbox with its counts', 2.5, times.home!, times.homeByHand!)
}

/** Scripts and styles as they travelled, in kB. */
function codeSize() {
  // Playwright sends this function to the page as text, so it can use nothing from this module.
  // encodedBodySize counts the body as compressed, without headers.
  const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
  return (
    files.filter(({ name }) => /\.(js|css)$/.test(name)).reduce((sum, file) => sum + file.encodedBodySize, 0) / 1000
  )
}

/** Somebody taps 项目 as soon as he sees it, on his first visit: from the address to twenty cases, over a phone's network. */
async function firstTap() {
  const visit = async (path: string, tapped: string, least: number, row: string) => {
    const { page, devtools, context } = await takePhone(address, lawyer)
    // Only the delay is emulated; -1 leaves the throughput unlimited.
    const network = { offline: false, latency: 50, downloadThroughput: -1, uploadThroughput: -1 }
    await devtools.send('Network.emulateNetworkConditions', network)
    const opened = await timeToOpen(page, path, tapped, least)
    // Adds two separate clocks: from navigation to the painted button, and from the tap to the
    // painted rows. What Playwright spends between them isn't counted.
    const time = opened + (await timeFromTap(page, tapped, row, 20))
    await context.close()
    return time
  }
  const times = { ours: [], byHand: [] } as Record<string, number[]>
  for (let round = 0; round < ROUNDS; round++) {
    times.ours!.push(await visit('?open=function/main_w', '.gr-cells button', 8, '.rw-row'))
    times.byHand!.push(await visit('hand/home.html', '.entry', 7, 'article'))
  }
  compare('twenty rows, tapped at once, 50 ms away', 2.5, times.ours!, times.byHand!)
}

/** From the tap on 项目 to twenty cases. */
async function windows() {
  const times = { first: [], firstByHand: [], later: [], laterByHand: [] } as Record<string, number[]>
  for (let round = 0; round < ROUNDS; round++) {
    const { page, context } = await takePhone(address, lawyer)
    await timeToOpen(page, '?open=function/main_w', '.gr-cells button', 8)
    await page.waitForTimeout(3000) // the phone is idle
    // The first opening also pays for whatever the window loads once. Seven rounds give 7 first
    // times and 14 later ones.
    for (const kind of ['first', 'later', 'later']) {
      times[kind]!.push(await timeFromTap(page, '.gr-cells button', '.rw-row', 20))
      await page.goBack()
      await page.waitForTimeout(1000)
    }
    await context.close()

    const hand = await takePhone(address, lawyer)
    await timeToOpen(hand.page, 'hand/home.html', '.entry b', 7)
    await hand.page.waitForTimeout(1000)
    for (const kind of ['firstByHand', 'laterByHand', 'laterByHand']) {
      times[kind]!.push(await timeFromTap(hand.page, '.entry', 'article', 20))
      // The window has to be closed again, or its articles would satisfy the next wait before
      // anything new is drawn.
      await hand.page.locator('.window header').click()
      await hand.page.waitForTimeout(500)
    }
    await hand.context.close()
  }
  compare('window with twenty rows, first visit', 3, times.first!, times.firstByHand!)
  compare('the same, later', 2, times.later!, times.laterByHand!)
}

async function memory() {
  const { page, devtools, context } = await takePhone(address, lawyer)
  // takePhone has slowed the processor down; rate 1 takes that back, as sizes are measured here
  // and not times.
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  // weigh reads Performance.getMetrics, which needs this domain enabled.
  await devtools.send('Performance.enable')
  await timeToOpen(page, '?open=function/main_w', '.gr-cells button', 8)
  const visit = async (times: number) => {
    for (let time = 0; time < times; time++) {
      await timeFromTap(page, '.gr-cells button', '.rw-row', 20)
      await page.goBack()
      await page.waitForTimeout(400)
    }
    await page.waitForTimeout(2500)
    return weigh(devtools)
  }
  // Five openings come first, so that what is loaded once and kept is already in the baseline. The
  // next fifty should then add little.
  const before = await visit(5)
  const after = await visit(50)
  const tell = ({ megabytes, nodes, listeners }: typeof before) =>
    `${megabytes.toFixed(1)} MB, ${nodes} nodes, ${listeners} listeners`
  results.push({ what: 'memory after fifty windows', ours: tell(after), 'at most': `before: ${tell(before)}` })
  await context.close()
}

async function longList() {
  const measure = async (path: string, selector: string) => {
    const { page, devtools, context } = await takePhone(address, lawyer)
    // Registered before the page opens, so that the first request for the list is already caught.
    await context.route('**/GetPageList?*', async (route) => {
      const answer = await (await route.fetch()).json()
      const rows: { CaseID: number }[] = JSON.parse(answer.Data)
      // Repeats the rows that came: with 20 of them, entry 20 is row 0 again but gets CaseID 21.
      // The ids stay unique, as list keys and lookups may need.
      const thousand = Array.from({ length: 1000 }, (_, i) => ({ ...rows[i % rows.length], CaseID: i + 1 }))
      // Data goes back as text inside the JSON, the way it arrived.
      await route.fulfill({ json: { ...answer, Data: JSON.stringify(thousand), TotalCount: 1000 } })
    })
    await timeToOpen(page, path, selector, 1000)
    await page.waitForTimeout(1000)
    const frames = await scroll(page, devtools)
    await context.close()
    return `${frames.late} late frames, longest ${ms(frames.longest)}`
  }
  results.push({
    what: 'scrolling 1,000 rows',
    ours: await measure('?open=case/case_list_w', '.rw-row'),
    'by hand': await measure('hand/thousand.html', 'article'),
    'at most': 'no stutter',
  })
}

async function directory() {
  const times: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    const { page, context } = await takePhone(address, lawyer)
    await timeToOpen(page, '?open=case/case_list_w', '.rw-row', 20)
    await page.getByRole('button', { name: '筛选' }).click()
    await page.waitForTimeout(1500)
    // Filter panel and list are open by now, so only the directory itself is timed, up to its
    // first 12 lines.
    times.push(await timeFromTap(page, '.sh-panel .ks-value', '.cl-line', 12))
    await context.close()
  }
  results.push({ what: `directory of ${PEOPLE} people`, ours: ms(median(times)), 'at most': '1000 ms' })
}

function ms(time: number) {
  return `${time.toFixed(0)} ms`
}
/**
 * Sorts a copy and takes the middle: index 3 of 7 times, and index 7 of 14, the upper of the two
 * in the middle. One slow round hardly moves it.
 */
function median(times: number[]) {
  return times.toSorted((one, other) => one - other)[Math.floor(times.length / 2)]!
}

/** The built client and the practice firm, with as many people as a large one has. */
async function serve() {
  // Port 0 lets the system choose a free one, so the address is known only from what the server
  // prints.
  const env = { ...process.env, PORT: '0', PEOPLE: `${PEOPLE}` }
  // The script path is resolved from cwd, so it means .build/main.js. Without silent there would
  // be no stdout to read below.
  const server = fork('../main.js', { cwd: '.build/bench', env, silent: true })
  const address = await new Promise<string>((found) =>
    server.stdout!.on('data', (text) => {
      const [line] = /http:\S+/.exec(`${text}`) ?? []
      if (line) found(line)
    }),
  )
  return { server, address }
}

/** What the client stores when somebody signs in. */
async function signIn(mobile: string): Promise<Record<string, unknown>> {
  // Has no leading slash, so the printed address must end in one.
  const find = `master/ProductService.svc/GetAppSrvUrlByAccount?accountName=${mobile}&productID=2`
  const { AppSrvUrl: SrvUrl, CorpID } = JSON.parse((await (await fetch(address + find)).json()).Data)
  const body = new URLSearchParams({
    strData: JSON.stringify({ Account: mobile, Password: 'practice1', CorpID, Device: {} }),
  })
  // The login goes to the firm's own server, whose address the lookup by account has just given.
  const answer = await (await fetch(`${SrvUrl}/AccountService.svc/Login`, { method: 'POST', body })).json()
  // SrvUrl and CorpID from the lookup replace any of the same name in the login's answer.
  // takePhone stores each value as a string.
  return { ...JSON.parse(answer.Data), SrvUrl, CorpID, ProductID: 2, IsLogin: 1 }
}
