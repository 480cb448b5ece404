/** What happens to the app as a whole. */
export interface AppEvents {
  pause: () => void
  resume: () => void
  /** A tapped push notice, as the push service hands it over. */
  noticeClicked: (value: unknown) => void
}

const heard: { [E in keyof AppEvents]: Set<AppEvents[E]> } = {
  pause: new Set(),
  resume: new Set(),
  noticeClicked: new Set(),
}

export function onApp<E extends keyof AppEvents>(event: E, hear: AppEvents[E]): () => void {
  heard[event].add(hear)
  return () => heard[event].delete(hear)
}
export function noticeClicked(value: unknown) {
  for (const hear of heard.noticeClicked) hear(value)
}

let ownDialogs = 0
let isAway = false

/** The camera, a file dialog or the share sheet covers the app, but the user has not left it. */
export async function whileAway<T>(dialog: Promise<T>): Promise<T> {
  ownDialogs++
  try {
    return await dialog
  } finally {
    setTimeout(() => ownDialogs--, 1000) // some phones tell of the return only after the dialog's answer
  }
}

document.addEventListener('visibilitychange', () => {
  const isHidden = document.visibilityState === 'hidden'
  if (isHidden ? ownDialogs > 0 || isAway : !isAway) return
  isAway = isHidden
  for (const hear of isHidden ? heard.pause : heard.resume) hear()
})
