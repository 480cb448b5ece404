import { answerAction } from './answer'
import { answerFile } from './files'
import { answerOutside } from './outside'
import { answerHook, type Hooks } from './practice'
import { answerStandIn } from './standIn'
import { makeWorld } from './world/world'

/** The master server, the firm servers and the hooks for tests; nothing for an address that is none of theirs. */
export function makeApp(people?: number) {
  const hooks: Hooks = { world: makeWorld(people), next: new Map() }
  return async (request: Request, isLocal: boolean): Promise<Response | undefined> => {
    if (request.method === 'OPTIONS') return allow(new Response(null, { status: 204 }))
    const response =
      answerStandIn(request) ??
      (await answerHook(request, hooks, isLocal)) ??
      (await answerAction(request, hooks.world)) ??
      (await answerFile(request, hooks.world)) ??
      answerOutside(request)
    return response && allow(response)
  }
}

/** The client may come from another origin, as with a real server. */
function allow(response: Response): Response {
  response.headers.set('Access-Control-Allow-Origin', '*')
  response.headers.set('Access-Control-Allow-Headers', '*')
  return response
}
