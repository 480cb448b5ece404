/** The persistent store that all pages share and that outlives them. Secrets belong in `credentials.ts`. */
export const store = {
  get: (key: string): string | undefined => localStorage.getItem(key) ?? undefined,
  set: (key: string, value: string) => localStorage.setItem(key, value),
  remove: (key: string) => localStorage.removeItem(key),
}
