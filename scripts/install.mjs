// Plain JavaScript without a dependency: this runs before anything is installed.
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || major === 21 || (major === 20 && minor < 19) || (major === 22 && minor < 12)) {
  console.error(`This needs Node 20.19 or later, or 22.12 or later; this is ${process.version}.`)
  process.exit(1)
}
process.chdir(fileURLToPath(new URL('..', import.meta.url)))

/** Brings `node_modules` to what package-lock.json says, when it isn't that already. */
export function installPackages() {
  if (isInstalled()) return
  console.log('Installing packages …')
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'])
}

/** Runs a command before everybody's eyes; when it fails, this fails with it. */
export function run(command, given, environment) {
  if (!attempt(command, given, environment)) process.exit(1)
}
/** The same, but answers whether it went well. */
export function attempt(command, given, environment) {
  const shell = process.platform === 'win32' // npm is a script there
  return spawnSync(command, given, { stdio: 'inherit', env: { ...process.env, ...environment }, shell }).status === 0
}

function isInstalled() {
  const installed = 'node_modules/.package-lock.json'
  if (!existsSync(installed)) return false
  const [wanted, found] = ['package-lock.json', installed].map((file) => JSON.parse(readFileSync(file, 'utf8')).packages)
  return Object.entries(wanted).every(
    ([name, { version, optional }]) => name === '' || found[name]?.version === version || (optional && !found[name]),
  )
}
