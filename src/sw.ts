// Keeps every built file on the phone, so that the client opens without a network.
declare const self: ServiceWorkerGlobalScope
declare const FILES: string[] // both are filled in by the build
declare const VERSION: string
const cached = caches.open(VERSION)

self.addEventListener('install', (event) => event.waitUntil(keepFiles()))
self.addEventListener('activate', (event) => event.waitUntil(forgetOldVersions()))
self.addEventListener('message', (event) => {
  if (event.data === 'take over') self.skipWaiting()
})
self.addEventListener('fetch', (event) => {
  const { request } = event
  const { origin, pathname } = new URL(request.url)
  const isPage = request.mode === 'navigate' && /^\/(index\.html|html\/[^.]*(\.html)?)?$/.test(pathname) // the firm's server may share the host
  const file = isPage ? 'index.html' : pathname.slice(1)
  if (request.method === 'GET' && origin === self.location.origin && FILES.includes(file)) {
    event.respondWith(kept(file, request))
  }
})

/** All that the screens are made of; the database and the recorder come when they are first used. */
async function keepFiles() {
  const files = FILES.filter((file) => !file.endsWith('.wasm'))
  // a built file's name changes with its content, so only the page itself must come anew
  const requests = files.map((file) => new Request(file, { cache: file === 'index.html' ? 'reload' : 'default' }))
  await (await cached).addAll(requests)
}
async function kept(file: string, request: Request) {
  const cache = await cached
  const found = await cache.match(file)
  if (found) return found
  const answer = await fetch(request)
  if (answer.ok) await cache.put(file, answer.clone())
  return answer
}
async function forgetOldVersions() {
  for (const name of await caches.keys()) if (name !== VERSION) await caches.delete(name)
  await self.clients.claim()
}

export {}
