import vueJsx from '@vitejs/plugin-vue-jsx'
import { defineConfig, type Plugin, type ViteDevServer } from 'vite'
import { offline } from './scripts/offline.ts'

/** `npm run dev`: the practice server answers behind the client, and starts anew when one of its files is saved. */
const practice = (): Plugin => ({
  name: 'practice',
  apply: 'serve',
  configureServer(server) {
    server.middlewares.use(async (incoming, outgoing, next) => {
      if (!/^\/(firm|master|practice)\//.test(incoming.url ?? '')) return next()
      const { answer } = await loadPractice(server)
      answer(incoming, outgoing, next)
    })
  },
  transformIndexHtml: async (page, { server }) => (server ? (await loadPractice(server)).layStandIn(page) : page),
})
const loadPractice = (server: ViteDevServer) =>
  server.ssrLoadModule('/server/dev.ts') as Promise<typeof import('./server/dev.ts')>

export default defineConfig({
  plugins: [vueJsx(), offline(), practice()],
  resolve: { tsconfigPaths: true },
  define: {
    __VUE_OPTIONS_API__: 'false',
    __VUE_PROD_DEVTOOLS__: 'false',
    __VUE_PROD_HYDRATION_MISMATCH_DETAILS__: 'false',
  },
  build: {
    license: { fileName: 'licenses.md' },
    rolldownOptions: {
      output: {
        // many small files would each wait for the network: one has what the first screens need, one what folders share
        codeSplitting: {
          groups: [
            { name: 'first', tags: ['$initial'], test: (id) => !id.endsWith('sw.ts') },
            { name: 'shared', minShareCount: 2 },
          ],
        },
      },
    },
  },
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'] },
})
