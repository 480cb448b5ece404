import { build } from 'vite'

/** The client into `dist/`, the practice server into `.build/`, since Node 20 runs no TypeScript. */
await build({ logLevel: 'warn' })
await build({ logLevel: 'warn', configFile: false, publicDir: false, build: { ssr: 'server/main.ts', outDir: '.build' } })
