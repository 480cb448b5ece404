import { provideBrowser } from './browser.mjs'
import { installPackages, run } from './install.mjs'

installPackages()
const browser = provideBrowser('chromium-headless-shell') // where there is one, it does the walks with half the work
run('npx', ['tsc'])
run('npx', ['biome', 'check'])
run('npx', ['vitest', 'run', '--project', 'rules', '--project', 'phone'], browser)
run('node', ['scripts/build.mjs'])
run('npx', ['vitest', 'run', '--project', 'walks'], browser)
