import './styles/tokens.css'
import './styles/global.css'
import { createApp } from 'vue'
import { CC } from './core/context'
import { exitSafely, followOtherTabs, openEntrance } from './core/session'
import guide_page from './html/guide_page'
import index from './html/index'
import login from './html/login'
import msg_menu_f from './html/message/msg_menu_f'
import type { FolderOfPages } from './layouts/folder'
import { isWindowToLink, readLink } from './rules/link'
import { startApp } from './services/startup'
import { KivTips } from './shell/dialogs'
import { catchMistakes } from './shell/mistakes'
import { isApi } from './shell/mode'
import type { PageCode } from './shell/pages'
import { Alone, Stage } from './shell/stage'
import { watchVersion } from './shell/update'
import { closeWindow, openWindow, setFinder } from './shell/windows'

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
  const code = await find(name)
  if (!code) throw new Error(`No page ${name}`)
  return code
}

/** Nothing when there is no such page; it throws when its code didn't come. */
async function find(name: string): Promise<PageCode | undefined> {
  const [folder, file] = name.split('/')
  if (file) await loadFolder(`./html/${folder}/windows.ts`)
  else {
    const code = await single[`./html/${name}.tsx`]?.()
    if (code) known.set(name, code)
  }
  return known.get(name)
}

async function loadFolder(path: string) {
  for (const [page, code] of (await folders[path]?.())?.default ?? []) known.set(page, code)
}

const link = readLink(location)
followOtherTabs()
if (isApi) {
  history.replaceState(history.state, '', location.pathname) // or each reload would follow the link again
  startApp()
  if (CC.IsLogin && isWindowToLink(link.page)) openLink(closeWindow)
  else if (!CC.IsLogin && link.page === 'login') openEntrance('login')
  catchMistakes(createApp(Stage)).mount('#app')
  fetchTheRest([() => import('./layouts/quickAdd'), ...Object.keys(folders).map((path) => () => loadFolder(path))])
  if (import.meta.env.PROD) watchVersion(() => KivTips('检查有新的更新了，请重新启动查看', 'top'))
} else {
  // here every page is a start of its own: only the first is the app's
  if (!document.referrer.startsWith(`${location.origin}/html/`)) exitSafely()
  openLink(() => location.replace('/'))
  catchMistakes(createApp(Alone)).mount('#app')
}

/** Whether there is such a page is known only once its folder has come; without a network the window says so itself. */
function openLink(leave: typeof closeWindow) {
  const window = openWindow(link.page, link.given)
  find(link.page).then(
    (code) => code || leave(window),
    () => {},
  )
}

/** Most of a slow first visit is code that is evaluated after the tap: so it is evaluated before. */
function fetchTheRest([next, ...rest]: (() => Promise<unknown>)[]) {
  const idle = window.requestIdleCallback ?? ((run: () => void) => setTimeout(run, 200))
  if (next)
    idle(() =>
      next().then(
        () => fetchTheRest(rest),
        () => {},
      ),
    )
}
