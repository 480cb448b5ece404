/*
 * Installs what is needed, builds app and benchmark, and runs it with this command's own
 * arguments.
 */
import { provideBrowser } from './browser.mjs'
import { installPackages, run } from './install.mjs'

installPackages()
const browser = provideBrowser()
await import('./build.mjs')
const { buildForNode } = await import('./forNode.mjs')
await buildForNode('bench/main.ts', '.build/bench')
run('node', ['.build/bench/main.js', ...process.argv.slice(2)], browser)
