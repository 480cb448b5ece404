const PATH = '/firm/outside/'
/** Stands for the service that reads business cards: it finds the same on each. */
export const CARD_READER = `${PATH}cards`

/** The address of a page that stands for somebody else's, such as a business registry's. */
export const outsideAddress = (origin: string, name: string) => origin + PATH + encodeURIComponent(name)

export function answerOutside(request: Request): Response | undefined {
  const { pathname } = new URL(request.url)
  if (!pathname.startsWith(PATH)) return
  if (pathname === CARD_READER) return Response.json({ name: '沈清和', company: '恒屿重工', mobile: '13900000001' })
  const name = decodeURIComponent(pathname.slice(PATH.length)).replace(/[<&]/g, '')
  const page = `<!doctype html><meta name="viewport" content="width=device-width"><title>${name}</title><h1>${name}</h1><p>外部网站的页面</p>`
  return new Response(page, { headers: { 'Content-Type': 'text/html; charset=utf-8' } })
}
