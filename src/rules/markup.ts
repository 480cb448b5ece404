/** What HTML calls its elements. */
const ELEMENTS = [
  'a|abbr|acronym|address|applet|area|article|aside|audio|b|base|basefont|bdi|bdo|bgsound|big|blink|blockquote|body|br',
  'button|canvas|caption|center|cite|code|col|colgroup|data|datalist|dd|del|details|dfn|dialog|dir|div|dl|dt|em|embed',
  'fieldset|figcaption|figure|font|footer|form|frame|frameset|h[1-6]|head|header|hgroup|hr|html|i|iframe|image|img',
  'input|ins|kbd|label|legend|li|link|main|map|mark|marquee|math|menu|meta|meter|nav|nobr|noembed|noframes|noscript',
  'object|ol|optgroup|option|output|p|param|picture|plaintext|pre|progress|q|rp|rt|ruby|s|samp|script|section|select',
  'slot|small|source|span|strike|strong|style|sub|summary|sup|svg|table|tbody|td|template|textarea|tfoot|th|thead|time',
  'title|tr|track|tt|u|ul|var|video|wbr|xmp',
].join('|')
/** An office program's names have a prefix. What follows a name is an end or an attribute. */
const KNOWN = `(?:${ELEMENTS}|xml|(?:[movwx]|st\\d|u\\d):[a-z]+)(?=\\s*[/>]|\\s+[a-z_:])`
const WITH_ATTRIBUTE = '[a-z][\\w:.-]*\\s+[a-z_:][\\w:.-]*\\s*='
/** Besides these, ends and comments are tags. Any other "<" was typed, as in "<5%" or "<wang@a.cn>". */
const TAG = new RegExp(`(<(?:${KNOWN}|${WITH_ATTRIBUTE}|/[a-z]|!|\\?xml)[^>]*>)`, 'i')
const FORMAT = 'w?br|b|center|div|em|font|h[1-6r]|i|img|input|li|p|pre|span|strong|table|u'
/** Markup has one of these. Without them all was typed, also "<Title>" and "x<a and y>b". */
const SURE = new RegExp(`<(?:/[a-z]|!|\\?xml|${WITH_ATTRIBUTE}|[^<>]*/>|(?:${FORMAT})\\s*>)`, 'i')
/** Texts and tags in turn. */
function splitTags(markup = '') {
  let end = markup.lastIndexOf('>') + 1 // behind it is no tag, and each "<" would be looked at to the end
  if (!SURE.test(markup.slice(0, end))) end = 0
  return [...markup.slice(0, end).split(TAG), '', markup.slice(end)]
}
/** Comments go whole: office programs keep their settings there. */
export function removeTags(markup = '') {
  const end = markup.lastIndexOf('-->') + 3 // behind it none ends, and each would be looked at to the end
  return splitTags(markup.slice(0, end).replace(/<!--.*?-->/gs, '<!>') + markup.slice(end))
    .filter((_, place) => place % 2 === 0)
    .join('')
}
/** A text that was marked up elsewhere loses its tags, and not the ends of its lines. */
export function keepLines(markup = '') {
  const ended = markup.replace(/(?:<br\s*\/?>)?(?:<\/(?:div|li|p)>\s*)+|<br\s*\/?>\r?\n?/gi, '\n')
  return ended === markup ? removeTags(markup) : removeTags(ended).trimEnd()
}
/** Markup in which no typed "<" is taken for a tag, nor the "&reg" of a typed address for a sign. */
export const keepTyped = (markup: string) =>
  splitTags(removeTags(markup) === markup ? markup.replace(/&(?!#?\w+;)/g, '&amp;') : markup)
    .map((part, place) => (place % 2 ? part : part.replaceAll('<', '&lt;')))
    .join('')

/** The signs that editors write by name. */
const MARKS = new Map(
  `amp& lt< gt> quot" ldquo“ rdquo” lsquo‘ rsquo’ mdash— ndash– hellip… middot· times× deg° yen¥ copy© reg®
  bull• sect§ larr← rarr→ plusmn± divide÷ le≤ ge≥ permil‰ euro€ trade™`
    .split(/\s+/)
    .map((mark) => [mark.slice(0, -1), mark.slice(-1)]),
)
  .set('nbsp', ' ')
  .set('ensp', '\u2002')
  .set('emsp', '\u2003')
/** A typed text for a server that keeps markup, and such a text as it was typed. */
export const toMarkup = (text: string) =>
  text.replace(/[&<>]/g, (mark) => ({ '&': '&amp;', '<': '&lt;' })[mark] ?? '&gt;')
export const fromMarkup = (markup?: string) =>
  keepLines(markup).replace(/&(?:#(\d{1,6}|x[\da-f]{1,5})|([a-z]+));/gi, (all, code, name) =>
    code ? String.fromCodePoint(Number(code.replace(/^x/i, '0x'))) : (MARKS.get(name) ?? all),
  )

/** A typed text as markup in which its web addresses are links. */
export const httpHtml = (text: string) =>
  text
    .split(/(https?:\/\/[\w=?./&-]+)/)
    .map(toMarkup)
    .map((part, place) => (place % 2 ? `<a href="${part}" target="_blank" class="mylink">${part}</a>` : part))
    .join('')
