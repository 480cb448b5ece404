/**
 * The page that an address names, and what it hands over. Anybody can write an address, so it may name records and
 * modes, but never bring a site or a text of its own to be shown under the client's header.
 */
export function readLink({ pathname, search }: { pathname: string; search: string }) {
  const { open = '', ...sent } = Object.fromEntries(new URLSearchParams(search))
  const page = /^\/html\/(.*?)(\.html)?$/.exec(pathname)?.[1] ?? open
  const barred = ['url', 'content', 'appName', 'bigType']
  if (page.startsWith('case/case_add_')) barred.push('CaseID') // a stored case would lose its allotments there
  return { page, given: Object.fromEntries(Object.entries(sent).filter(([name]) => !barred.includes(name))) }
}

/** For whoever is signed in. A frame has no header and no way back; the root is open already, the entrance is behind him. */
export const isWindowToLink = (page: string) =>
  !/_f(_|$)|^(|function\/main|index|login|guide_page|forget_pwd)$/.test(page)
