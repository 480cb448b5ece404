import { existsSync } from 'node:fs'
import { installPackages, run } from './install.mjs'

installPackages()
const browser = { CHROME_PATH: findBrowser() ?? installBrowser() }
run('npx', ['tsc'])
run('npx', ['biome', 'check'])
run('npx', ['vitest', 'run', '--project', 'rules', '--project', 'phone'], browser)
await import('./build.mjs')
run('npx', ['vitest', 'run', '--project', 'walks'], browser)

function findBrowser() {
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome']
  const places = (process.env.PATH ?? '').split(':').flatMap((folder) => names.map((name) => `${folder}/${name}`))
  return [process.env.CHROME_PATH, ...places].find((place) => place && existsSync(place))
}

function installBrowser() {
  const mayInstall = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')
  if (mayInstall) {
    console.log('Installing Chromium …')
    run('apt-get', ['update', '-qq'])
    run('apt-get', ['install', '-qq', '-y', '--no-install-recommends', 'chromium'])
    const installed = findBrowser()
    if (installed) return installed
  }
  console.error('The tests need Chromium or Chrome. Install one, or say where it is: CHROME_PATH=/path/to/chrome npm test')
  process.exit(1)
}
