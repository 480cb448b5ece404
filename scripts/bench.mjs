import { provideBrowser } from './browser.mjs'
import { installPackages, run } from './install.mjs'

installPackages()
const browser = provideBrowser()
await import('./build.mjs')
const { build } = await import('vite')
await build({ logLevel: 'warn', configFile: false, publicDir: false, build: { ssr: 'bench/main.ts', outDir: '.build/bench' } })
run('node', ['.build/bench/main.js', ...process.argv.slice(2)], browser)
