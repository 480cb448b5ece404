import type { SysSwitchs } from '@/records/AccountService'
import { DAY } from './world/pick'
import { makeWorld, type World } from './world/world'

export interface Hooks {
  world: World
  /** How the next question to an action is answered, by its address. */
  next: Map<string, Next>
}
interface Next {
  /** `fail` is a server error, `nothing` an empty answer, `no` and `yes` a plain "False" and "True"; without one the action runs. */
  as?: 'fail' | 'nothing' | 'refuse' | 'no' | 'yes'
  reason?: string
  /** Milliseconds before anything happens. */
  wait?: number
}

/** What tests ask for, with a POST of JSON to `/practice/` and a name. It also holds back what `next` was told about. */
export async function answerHook(request: Request, hooks: Hooks, isLocal: boolean): Promise<Response | undefined> {
  const { pathname } = new URL(request.url)
  if (!pathname.startsWith('/practice/')) return answerNext(hooks, pathname)
  if (!isLocal) return new Response('Only from the same machine', { status: 403 })
  const grant = wishes[pathname.slice('/practice/'.length)]
  if (!grant) return new Response('No such wish', { status: 404 })
  grant(hooks, await request.json().catch(() => ({})))
  return new Response('ok')
}

const wishes: Record<string, (hooks: Hooks, wish: Wish) => void> = {
  reset(hooks, { people }) {
    hooks.world = makeWorld(people)
    hooks.next.clear()
  },
  /** The codes that a person holds; without codes those of his role. */
  rights({ world }, { mobile, codes }) {
    for (const person of find(world, mobile)) person.rights = codes && new Set(codes)
  },
  /** As if a person had not opened the client for some days. */
  away({ world }, { mobile, days = 0 }) {
    for (const person of find(world, mobile)) person.lastSeen -= days * DAY
  },
  switches({ world }, { CorpID = '1001', switches }) {
    for (const firm of world.firms) if (firm.CorpID === CorpID) Object.assign(firm.switches, switches)
  },
  next({ next }, { action, ...how }) {
    if (action) next.set(action, how)
  },
}
const find = (world: World, mobile?: string) =>
  world.firms.flatMap(({ people }) => people.filter(({ Mobile }) => Mobile === mobile))

interface Wish extends Next {
  people?: number
  mobile?: string
  codes?: number[]
  days?: number
  CorpID?: string
  switches?: SysSwitchs
  /** Such as `CaseService/GetPageList`. */
  action?: string
}

async function answerNext({ next }: Hooks, pathname: string): Promise<Response | undefined> {
  const action = pathname.replace(/^\/(firm|master)\//, '').replace('.svc', '')
  const how = next.get(action)
  if (!how) return
  next.delete(action)
  if (how.wait) await new Promise((done) => setTimeout(done, how.wait))
  if (how.as === 'fail') return Response.json({ Message: '服务器内部错误' }, { status: 500 })
  if (how.as === 'nothing') return new Response('')
  if (how.as === 'no') return Response.json({ IsSuccess: true, Data: 'False' })
  if (how.as === 'yes') return Response.json({ IsSuccess: true, Data: 'True' })
  if (how.as === 'refuse')
    return Response.json({ IsSuccess: false, ErrMsg: `error:${how.reason ?? '服务器拒绝了请求'}` })
}
