import { build } from 'vite'

/** Builds a program of ours that runs in Node, since Node 20 runs no TypeScript. */
export const buildForNode = (entry, outDir) =>
  build({
    logLevel: 'warn',
    configFile: false,
    publicDir: false,
    resolve: { tsconfigPaths: true },
    build: { ssr: entry, outDir },
  })
