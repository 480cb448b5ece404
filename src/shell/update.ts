const LOADED = 1000 // asked while files are still on their way, browsers may never change over

/**
 * A newer version that lies ready at the start takes over, unless somebody is at work already.
 * `found` tells of one that arrives later: it waits for the next start, so that nothing typed is lost.
 */
export async function watchVersion(found: () => void) {
  const { serviceWorker } = navigator
  const registration = await serviceWorker?.register('/sw.js').catch(() => undefined) // without https there is none
  if (!registration) return
  const findNext = () => serviceWorker.controller && registration.waiting

  const ready = findNext()
  if (ready)
    setTimeout(() => {
      if (navigator.userActivation?.hasBeenActive) return
      serviceWorker.addEventListener('controllerchange', () => location.reload(), { once: true })
      ready.postMessage('take over')
    }, LOADED)
  registration.addEventListener('updatefound', () =>
    registration.installing?.addEventListener('statechange', () => findNext() && found()),
  )
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'visible') registration.update().catch(() => {}) // offline: the next return asks again
  })
}
