/** What the browser would not take. From its first refusal on nothing more is written, so no half of a change is kept. */
const memory = new Map<string, string>()
let isRefused = false

/**
 * The persistent store that all pages share and that outlives them. Secrets belong in `credentials.ts`.
 * Where storage is blocked or full, values last as long as the tab.
 */
export const store = {
  get: (key: string): string | undefined => memory.get(key) ?? inBrowser(() => localStorage.getItem(key)) ?? undefined,
  set(key: string, value: string) {
    if (!isRefused) inBrowser(() => localStorage.setItem(key, value))
    if (!isRefused) return
    store.remove(key) // the older value must not come back at the next start
    memory.set(key, value)
  },
  remove(key: string) {
    memory.delete(key)
    inBrowser(() => localStorage.removeItem(key))
  },
}

function inBrowser<T>(use: () => T): T | undefined {
  try {
    return use()
  } catch {
    isRefused = true
  }
}
