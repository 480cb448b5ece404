/*
 * Installs and builds, then runs the walks in Vitest's `screens` mode.
 */
import { provideBrowser } from './browser.mjs'
import { installPackages, run } from './install.mjs'

installPackages()
const browser = provideBrowser()
await import('./build.mjs')
run('npx', ['vitest', 'run', '--project', 'walks', '--mode', 'screens'], browser)
