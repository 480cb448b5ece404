// Keeps every built file on the phone, so that the client opens without a network.
declare const self: ServiceWorkerGlobalScope
declare const FILES: string[] // both are filled in by the build; the page's own script comes first
declare const VERSION: string

self.addEventListener('install', (event) => event.waitUntil(keepFiles()))
self.addEventListener('activate', (event) => event.waitUntil(forgetOldVersions()))
self.addEventListener('fetch', (event) => {
  const { request } = event
  const { origin, pathname } = new URL(request.url)
  const isPage = request.mode === 'navigate' && /^\/(index\.html|html\/[^.]*(\.html)?)?$/.test(pathname) // the firm's server may share the host
  const file = isPage ? 'index.html' : pathname.slice(1)
  const isOurs = FILES.includes(file) || file.startsWith('assets/') // a page of another version asks for its own
  if (request.method === 'GET' && origin === self.location.origin && isOurs) event.respondWith(kept(file, request))
})

/** All that the screens are made of; the database and the recorder come when they are first used. */
async function keepFiles() {
  const page = await fetch('index.html', { cache: 'reload' }) // the other files' names change with their content
  const text = await page.text()
  // A cache before the host may still give an older version's page, whose scripts are gone: the next check tries again.
  if (!text.includes(FILES[0]!)) throw new Error('index.html is of another version')
  await caches.delete(VERSION) // a version that comes back is the newest again
  const cache = await caches.open(VERSION)
  await cache.addAll(FILES.filter((file) => file !== 'index.html' && !file.endsWith('.wasm')))
  await cache.put('index.html', new Response(text, page)) // browsers start with no answer that was redirected
}

/**
 * A start gets the newest version that is whole, though this worker may be older; a page that is open finds its own.
 * So no worker ever has to take over from another while pages are open: browsers then lose requests.
 */
async function kept(file: string, request: Request) {
  for (const name of (await caches.keys()).reverse()) {
    const found = await (await caches.open(name)).match(file)
    if (found) return found
  }
  const answer = await fetch(request)
  if (answer.ok && FILES.includes(file)) await (await caches.open(VERSION)).put(file, answer.clone())
  return answer
}

/** Runs once no page is open any more. */
async function forgetOldVersions() {
  for (const name of await caches.keys()) if (name !== VERSION) await caches.delete(name)
  await self.clients.claim()
}

export {}
