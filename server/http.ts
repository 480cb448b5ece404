import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import { Readable } from 'node:stream'

export type Answer = (request: Request, isLocal: boolean) => Promise<Response | undefined>

/** A server that has nothing but `answer`. Lists send every chosen id in their address, so that may be long. */
export const makeServer = (answer: Answer) =>
  createServer({ maxHeaderSize: 1024 * 1024 }, (incoming, outgoing) =>
    listener(answer)(incoming, outgoing, () => outgoing.writeHead(404).end('Not found')),
  )

/** Lets a Node server answer with a function from request to response; `otherwise` runs when that has no answer. */
export const listener =
  (answer: Answer) =>
  async (incoming: IncomingMessage, outgoing: ServerResponse, otherwise: () => void): Promise<void> => {
    const isLocal = /^(::ffff:)?127\.|^::1$/.test(incoming.socket.remoteAddress ?? '')
    const reply = async () => answer(toRequest(incoming), isLocal)
    const response = await reply().catch((error) => {
      console.error(error)
      return new Response('Internal error', { status: 500 })
    })
    if (!response) return otherwise()
    const body = Buffer.from(await response.arrayBuffer())
    outgoing.writeHead(response.status, { ...Object.fromEntries(response.headers), 'Content-Length': body.length })
    outgoing.end(body)
  }

/** Throws at what no browser sends, such as an empty host. */
const toRequest = (incoming: IncomingMessage) =>
  new Request(`http://${incoming.headers.host}${incoming.url}`, {
    method: incoming.method,
    headers: Object.entries(incoming.headers).map(([name, value]) => [name, String(value)]),
    ...(incoming.method === 'POST' && { body: Readable.toWeb(incoming) as ReadableStream, duplex: 'half' }),
  })
