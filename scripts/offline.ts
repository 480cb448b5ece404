/*
 * Adds the service worker as a second entry of the build and, once the bundle is complete, writes
 * the list of files and a version into it.
 */
import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

/** Builds src/sw.ts into sw.js and tells it which files there are. */
export const offline = (): Plugin => ({
  name: 'offline',
  apply: 'build',
  config: () => ({
    build: {
      rolldownOptions: {
        input: { index: 'index.html', sw: 'src/sw.ts' },
        output: { entryFileNames: ({ name }) => (name === 'sw' ? 'sw.js' : 'assets/[name]-[hash].js') },
      },
    },
  }),
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      // The worker does not list itself, and maps and licence texts are left out.
      const built = Object.keys(bundle).filter((file) => file !== 'sw.js' && !/\.(map|md)$/.test(file))
      const files = [...built, 'icon.svg'] // the sign above the login form
      const page = bundle['index.html']
      const worker = bundle['sw.js']
      if (page?.type !== 'asset' || worker?.type !== 'chunk') throw new Error('index.html or sw.js was not built')
      if (!`${page.source}`.includes(files[0]!)) throw new Error('The first file must be the page’s own script')
      const licences = bundle['licenses.md'] // without the database's, which only its worker holds
      if (licences?.type === 'asset')
        licences.source += `\n## @sqlite.org/sqlite-wasm\n\n${readFileSync('node_modules/@sqlite.org/sqlite-wasm/LICENSE.md')}`
      // Hashed before the line below is added. A changed page, worker or file name gives a new
      // version.
      const version = createHash('sha256')
        .update(files.join() + page.source + worker.code)
        .digest('hex')
        .slice(0, 12)
      // Put in front of the code, where the worker finds both as plain constants.
      worker.code = `const VERSION=${JSON.stringify(version)},FILES=${JSON.stringify(files)};${worker.code}`
    },
  },
})
