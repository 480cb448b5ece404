/** `found` tells of a newer version that has come: it opens at the next start, so that nothing typed is lost. */
export async function watchVersion(found: () => void) {
  const { serviceWorker } = navigator
  const registration = await serviceWorker?.register('/sw.js').catch(() => undefined) // without https there is none
  if (!registration) return
  registration.addEventListener('updatefound', () =>
    registration.installing?.addEventListener('statechange', () => {
      if (serviceWorker.controller && registration.waiting) found()
    }),
  )
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'visible') registration.update().catch(() => {}) // offline: the next return asks again
  })
}
