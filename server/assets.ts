/*
 * Answers requests from a folder of built files. The names are listed once, when `serveAssets` is
 * called; contents are read on the first request and then kept in memory, so a later build needs a
 * new start. What isn't in the list gets undefined, which leaves the request to the caller.
 */
import { readdirSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { extname, join } from 'node:path'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'
import { layStandIn } from './standIn'

/**
 * Also decides what is served at all: a file whose ending is missing here is not found.
 */
const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json; charset=utf-8',
  '.svg': 'image/svg+xml; charset=utf-8',
  '.wasm': 'application/wasm',
  '.png': 'image/png',
}

/** Serves the built client: the app at `/` and at every page's own address under `/html/`. */
export function serveAssets(folder: string) {
  // Windows gives names with backslashes, while the paths of requests have slashes.
  const names = new Set(
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((name) => name.replaceAll('\\', '/')),
  )
  // Holds promises, not bytes, so requests that arrive during the first read share it.
  const ready = new Map<string, Promise<Uint8Array<ArrayBuffer>>>() // read and compressed once

  return async (request: Request): Promise<Response | undefined> => {
    const { pathname } = new URL(request.url)
    // `/html/a/b` and `/html/a/b.html` are pages; `/html/a.js` isn't, as no other dot is allowed.
    const isPage = pathname === '/' || /^\/html\/[^.]*(\.html)?$/.test(pathname)
    const name = isPage ? 'index.html' : pathname.slice(1)
    const type = types[extname(name)]
    if (!type || !names.has(name)) return

    // PNG is compressed already, so gzip would gain next to nothing.
    const isPacked = type !== 'image/png' && /\bgzip\b/.test(request.headers.get('accept-encoding') ?? '')
    const key = `${name} ${isPacked}`
    async function read() {
      const built = await readFile(join(folder, name))
      const bytes = name === 'index.html' ? Buffer.from(layStandIn(`${built}`)) : built
      return isPacked ? promisify(gzip)(bytes, { level: 9 }) : bytes
    }
    if (!ready.has(key)) ready.set(key, read())
    // Files under `assets/` may stay in the browser for a year without a question, so changed
    // content there needs a new name.
    return new Response(await ready.get(key), {
      headers: {
        'Content-Type': type,
        'Cache-Control': name.startsWith('assets/') ? 'max-age=31536000, immutable' : 'no-cache',
        Vary: 'Accept-Encoding',
        ...(isPacked && { 'Content-Encoding': 'gzip' }),
      },
    })
  }
}
