let openedAt = -Infinity

/** Opens an address in a tab of its own. With "noopener" nobody would learn that it was refused. */
export function openApart(url: string): boolean {
  const opened = window.open(url, '_blank')
  if (!opened) return false
  opened.opener = null
  openedAt = performance.now()
  return true
}

/** So does a link within a text. */
addEventListener('click', ({ target, defaultPrevented }) => {
  if (!defaultPrevented && target instanceof Element && target.closest('a[target=_blank]')) openedAt = performance.now()
})

/** Whether the app is being covered by such a tab: the user hasn't left it. */
export const isOpeningApart = () => performance.now() - openedAt < 2000
