/*
 * Finds a Chromium or Chrome for the tests, or installs one, and hands its path on as an
 * environment for the commands that need it. A path in `CHROME_PATH` goes first, then the `PATH`,
 * then the usual program folders.
 */
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { attempt } from './install.mjs'

/** Where Chromium or Chrome is; installed first when there is none. Playwright finds its own without a path. */
export const provideBrowser = (...preferred) => ({ CHROME_PATH: findBrowser(preferred) ?? installBrowser() })

function findBrowser(preferred = []) {
  const names = [...preferred, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome.exe']
  const folders = (process.env.PATH ?? '').split(delimiter)
  // Names go before folders: a preferred browser in the last folder beats another in the first.
  const places = names.flatMap((name) => folders.map((folder) => join(folder, name)))
  return [process.env.CHROME_PATH, ...places, ...APPS].find((place) => place && existsSync(place))
}

/** Macs and Windows keep programs outside the PATH. */
const APPS = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  ...['ProgramFiles', 'ProgramFiles(x86)', 'LOCALAPPDATA'].flatMap((name) =>
    ['Google/Chrome', 'Chromium'].map((app) => join(process.env[name] ?? '', app, 'Application/chrome.exe')),
  ),
]

function installBrowser() {
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium …')
    attempt('apt-get', ['update', '-qq'])
    attempt('apt-get', ['install', '-qq', '-y', '--no-install-recommends', 'chromium', 'chromium-headless-shell'])
  }
  const installed = findBrowser()
  // After Playwright's own installation this returns undefined on purpose: `CHROME_PATH` stays
  // unset and Playwright finds its browser itself.
  if (installed || attempt('npx', ['playwright', 'install', 'chromium-headless-shell'])) return installed
  console.error('The tests need Chromium or Chrome. Install it, or say where it is: CHROME_PATH=/path/to/chrome npm test')
  process.exit(1)
}
