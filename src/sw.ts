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
  const isPage = request.mode === 'navigate' && !/\.(?!html$)\w+$/.test(pathname) // a stored document is no page
  const file = isPage ? 'index.html' : pathname.slice(1)
  if (request.method === 'GET' && origin === self.location.origin && FILES.includes(file)) {
    event.respondWith(kept(file, request))
  }
})

async function keepFiles() {
  const cache = await cached
  await cache.addAll(FILES.map((file) => new Request(file, { cache: 'reload' })))
}
async function kept(file: string, request: Request) {
  return (await (await cached).match(file)) ?? fetch(request)
}
async function forgetOldVersions() {
  for (const name of await caches.keys()) if (name !== VERSION) await caches.delete(name)
  await self.clients.claim()
}

export {}
