/** Calls `found` when a newer version lies ready; what it is given switches to that version. */
export async function watchVersion(found: (switchOver: () => void) => void) {
  if (!navigator.serviceWorker) return
  const registration = await navigator.serviceWorker.register('/sw.js')
  const report = () => {
    const next = registration.waiting
    if (next && navigator.serviceWorker.controller)
      found(() => {
        navigator.serviceWorker.addEventListener('controllerchange', () => location.reload(), { once: true })
        next.postMessage('take over')
      })
  }
  report()
  registration.addEventListener('updatefound', () => registration.installing?.addEventListener('statechange', report))
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'visible') registration.update().catch(() => {}) // offline: the next return asks again
  })
}
