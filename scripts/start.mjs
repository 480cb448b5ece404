/*
 * Imports dynamically, because the build needs packages installed first.
 */
import { installPackages } from './install.mjs'

installPackages()
await import('./build.mjs')
await import('../.build/main.js')
