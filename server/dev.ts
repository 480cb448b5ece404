import { makeApp } from './app'
import { listener } from './http'

/** What `npm run dev` puts behind the client. */
export const answer = listener(makeApp())
export { layStandIn } from './standIn'
