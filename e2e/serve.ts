import { fork } from 'node:child_process'
import type { TestProject } from 'vitest/node'

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the built client and the practice firm are served. */
    address: string
  }
}

/** Serves what `npm run build` made, on a free port, while the walks run. */
export default async function serve({ provide }: TestProject) {
  const server = fork('.build/main.js', { env: { ...process.env, PORT: '0' }, silent: true })
  server.stderr?.pipe(process.stderr)
  const address = await new Promise<string>((found, failed) => {
    server.stdout?.on('data', (text) => {
      const [line] = /http:\S+/.exec(`${text}`) ?? []
      if (line) found(line)
    })
    server.on('exit', () => failed(new Error('The practice server did not start: run `npm run build` first.')))
  })
  provide('address', address)
  return () => {
    server.kill()
  }
}
