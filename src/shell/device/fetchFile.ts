/** Where the bytes of a file go. */
export interface Target {
  readonly size: number
  write(bytes: Uint8Array<ArrayBuffer>): void
  empty(): void
}
export type Progress = { mark: string } | { percent: number } | { isUnanswered: true }

/**
 * Fetches a file behind what the target holds already, and goes on where the network breaks off.
 * Gives up when nothing more has come for ten seconds. `mark` is what tells a changed file from the one begun.
 */
export async function fetchFile(
  { url, mark }: { url: string; mark?: string },
  target: Target,
  report: (progress: Progress) => void,
): Promise<boolean> {
  let known = mark
  let most = target.size
  let isAnswered = false
  for (let pause = 0; pause < 5; pause++) {
    await new Promise((later) => setTimeout(later, pause * 1000))
    const from = target.size
    try {
      const answer = await fetch(url, { cache: 'no-store', headers: from ? { Range: `bytes=${from}-` } : {} })
      isAnswered = true
      const isRest = answer.status === 206
      const total = Number(answer.headers.get('Content-Length')) + (isRest ? from : 0)
      const found = `${total} ${answer.headers.get('Last-Modified')}`
      if (answer.status === 416 || (isRest && found !== known)) {
        target.empty()
        continue
      }
      if (!answer.ok) return false
      if (!isRest) target.empty()
      known = found
      report({ mark: found })

      const reader = answer.body!.getReader()
      for (let part = await reader.read(); !part.done; part = await reader.read()) {
        target.write(part.value)
        report({ percent: total ? Math.min(100, Math.round((target.size / total) * 100)) : 0 })
        if (target.size <= most) continue
        most = target.size
        pause = 0
      }
      return true
    } catch {} // no network: once more
  }
  if (!isAnswered) report({ isUnanswered: true })
  return false
}
