import vueJsx from '@vitejs/plugin-vue-jsx'
import { defineConfig, type Plugin } from 'vite'
import { offline } from './scripts/offline.ts'

/** `npm run dev`: the practice server answers behind the client, and starts anew when one of its files is saved. */
const practice = (): Plugin => ({
  name: 'practice',
  apply: 'serve',
  configureServer(server) {
    server.middlewares.use(async (incoming, outgoing, next) => {
      if (!/^\/(firm|master|practice)\//.test(incoming.url ?? '')) return next()
      const { answer } = (await server.ssrLoadModule('/server/dev.ts')) as typeof import('./server/dev.ts')
      answer(incoming, outgoing, next)
    })
  },
})

export default defineConfig({
  plugins: [vueJsx(), offline(), practice()],
  resolve: { tsconfigPaths: true },
  define: {
    __VUE_OPTIONS_API__: 'false',
    __VUE_PROD_DEVTOOLS__: 'false',
    __VUE_PROD_HYDRATION_MISMATCH_DETAILS__: 'false',
  },
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'] },
})
