import { installPackages } from './install.mjs'

installPackages()
const { build } = await import('vite')
await build({ logLevel: 'warn' })
await build({ logLevel: 'warn', configFile: false, publicDir: false, build: { ssr: 'server/main.ts', outDir: '.build' } })
await import('../.build/main.js')
