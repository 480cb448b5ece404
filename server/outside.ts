const PATH = '/firm/outside/'

/** The address of a page that stands for somebody else's, such as a business registry's. */
export const outsideAddress = (origin: string, name: string) => origin + PATH + encodeURIComponent(name)

export function answerOutside(request: Request): Response | undefined {
  const { pathname } = new URL(request.url)
  if (!pathname.startsWith(PATH)) return
  const name = decodeURIComponent(pathname.slice(PATH.length)).replace(/[<&]/g, '')
  const page = `<!doctype html><meta name="viewport" content="width=device-width"><title>${name}</title><h1>${name}</h1><p>外部网站的页面</p>`
  return new Response(page, { headers: { 'Content-Type': 'text/html; charset=utf-8' } })
}
