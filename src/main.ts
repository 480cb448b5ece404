import './styles/tokens.css'
import './styles/global.css'
import { createApp } from 'vue'
import guide_page from './html/guide_page'
import index from './html/index'
import login from './html/login'
import msg_menu_f from './html/message/msg_menu_f'
import type { FolderOfPages } from './layouts/folder'
import { startApp } from './services/startup'
import { KivTips } from './shell/dialogs'
import { catchMistakes } from './shell/mistakes'
import { isApi } from './shell/mode'
import type { PageCode } from './shell/pages'
import { Alone, Stage } from './shell/stage'
import { watchVersion } from './shell/update'
import { openWindow, setFinder } from './shell/windows'

const folders = import.meta.glob<FolderOfPages>('./html/*/windows.ts')
const single = import.meta.glob<PageCode>(['./html/*.tsx', '!./html/{index,login,guide_page}.tsx'], {
  import: 'default',
})

/** What the first screens need; the rest comes by folders, while the phone is idle. */
const known = new Map<string, PageCode>([
  ['guide_page', guide_page],
  ['login', login],
  ['index', index],
  ['message/msg_menu_f', msg_menu_f],
])

setFinder((name) => known.get(name) ?? load(name))

async function load(name: string): Promise<PageCode> {
  const [folder, file] = name.split('/')
  if (file) await loadFolder(`./html/${folder}/windows.ts`)
  else known.set(name, await single[`./html/${name}.tsx`]!())
  const code = known.get(name)
  if (!code) throw new Error(`No page ${name}`)
  return code
}

async function loadFolder(path: string) {
  for (const [page, code] of (await folders[path]!()).default) known.set(page, code)
}

const { open, ...given } = Object.fromEntries(new URLSearchParams(location.search))
if (isApi) {
  startApp()
  catchMistakes(createApp(Stage)).mount('#app')
  openWindow('index', {}, { isTab: true })
  if (open) openWindow(open, given)
  fetchTheRest(Object.keys(folders))
  if (import.meta.env.PROD) watchVersion(() => KivTips('检查有新的更新了，请重新启动查看', 'top'))
} else {
  openWindow(location.pathname.slice('/html/'.length).replace(/\.html$/, ''), given)
  catchMistakes(createApp(Alone)).mount('#app')
}

/** Most of a slow first visit is code that is evaluated after the tap: so it is evaluated before. */
function fetchTheRest([next, ...rest]: string[]) {
  const idle = window.requestIdleCallback ?? ((run: () => void) => setTimeout(run, 200))
  if (next)
    idle(() =>
      loadFolder(next).then(
        () => fetchTheRest(rest),
        () => {},
      ),
    )
}
