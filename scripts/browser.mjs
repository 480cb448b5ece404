import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { run } from './install.mjs'

/** Where Chromium or Chrome is; installed first when there is none and it may be. */
export const provideBrowser = (...preferred) => ({ CHROME_PATH: findBrowser(preferred) ?? installBrowser() })

function findBrowser(preferred = []) {
  const names = [...preferred, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome.exe']
  const folders = (process.env.PATH ?? '').split(delimiter)
  const places = names.flatMap((name) => folders.map((folder) => join(folder, name)))
  return [process.env.CHROME_PATH, ...places].find((place) => place && existsSync(place))
}

function installBrowser() {
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium …')
    run('apt-get', ['update', '-qq'])
    run('apt-get', ['install', '-qq', '-y', '--no-install-recommends', 'chromium', 'chromium-headless-shell'])
  }
  const installed = findBrowser()
  if (installed) return installed
  console.error('The tests need Chromium or Chrome. Install it, or say where it is: CHROME_PATH=/path/to/chrome npm test')
  process.exit(1)
}
