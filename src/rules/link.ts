/**
 * The page that an address names, and what it hands over. Anybody can write an address, so it may name records and
 * modes, but never bring a site or a text of its own to be shown under the client's header.
 */
export function readLink({ pathname, search }: { pathname: string; search: string }) {
  const { open = '', url: _, content: __, ...given } = Object.fromEntries(new URLSearchParams(search))
  return { page: /^\/html\/(.*?)(\.html)?$/.exec(pathname)?.[1] ?? open, given }
}

/** For whoever is signed in. A frame has no header and no way back; the root is open already, the entrance is behind him. */
export const isWindowToLink = (page: string) =>
  !/_f(_|$)|^(|function\/main|index|login|guide_page|forget_pwd)$/.test(page)
