import { copy } from './copy'

const listeners = new Map<string, Set<(extra: unknown) => void>>()

/** Named events between pages. Nobody listening: nothing happens, and nothing is kept for later. */
export function SendEvent<E extends keyof Events>(event: E, extra?: Events[E]) {
  for (const hear of listeners.get(event) ?? []) hear(copy(extra))
}
export function AddEventListener<E extends keyof Events>(event: E, hear: (extra: Events[E]) => void): () => void {
  const heard = listeners.get(event) ?? new Set()
  listeners.set(event, heard.add(hear as (extra: unknown) => void))
  return () => heard.delete(hear as (extra: unknown) => void)
}
