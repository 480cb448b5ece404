import DOMPurify, { type Config } from 'dompurify'
import { keepTyped } from '@/rules/markup'
import { isWebAddress } from '@/rules/texts'
import { toText } from '@/rules/values'
import { GetImageFullUrl } from './transport'

/** Markup from people or the server, safe to show. */
export const getConvertHtml = (html?: string): string => cleaner.sanitize(keepTyped(toText(html)), RULES)

/** Markup that is sent back: all that was written stays, but for what could run. It isn't fit to be shown. */
export const keepHtml = (html: string): string => keeper.sanitize(html, KEPT)

/**
 * The same as nodes for the editor, whose paper keeps styles within itself. What would act beyond the paper is left out:
 * controls, and style sheets, which `listSheets` has.
 */
export const cleanFragment = (html: string): DocumentFragment =>
  keeper.sanitize(html, {
    ...KEPT,
    FORBID_TAGS: [...ACTING, 'label', 'area'],
    FORBID_ATTR: ['autoplay'],
    RETURN_DOM_FRAGMENT: true,
  }) ?? new DocumentFragment()

export function listSheets(html: string): string[] {
  const nodes = keeper.sanitize(html, { ...KEPT, RETURN_DOM_FRAGMENT: true })
  return [...(nodes?.querySelectorAll('style') ?? [])].map(({ outerHTML }) => outerHTML)
}

const ACTING = ['style', 'form', 'input', 'button', 'textarea', 'select', 'dialog']
const KEPT: Config = { FORCE_BODY: true, ALLOW_UNKNOWN_PROTOCOLS: true, ADD_ATTR: ['target'] }
const keeper = DOMPurify(window)

const RULES: Config = {
  USE_PROFILES: { html: true },
  FORCE_BODY: true, // thousands of comments before the first word would take seconds
  FORBID_TAGS: [...ACTING, 'video', 'audio'],
  FORBID_ATTR: ['id', 'name', 'srcset', 'background'],
}
/** The styles that a text needs; any other could lay it over the page. */
const STYLES = ['color', 'background-color', 'font-size', 'font-weight', 'font-style', 'text-align', 'text-decoration']

const cleaner = DOMPurify(window) // an instance of its own, with hooks that nobody else changes

keeper.addHook('uponSanitizeElement', dropComments)
cleaner.addHook('uponSanitizeElement', dropComments)
cleaner.addHook('uponSanitizeAttribute', (_, attribute) => {
  const { attrName: name } = attribute
  if (name === 'href' || name === 'src') attribute.attrValue = completePath(attribute.attrValue)
  const { attrValue: value } = attribute
  if (name === 'href') attribute.keepAttr = isWebAddress(value)
  if (name === 'class') attribute.keepAttr = value === 'color' // the editor's mark; others could wear our styles
  if (name === 'style') attribute.attrValue = keepStyles(value)
})
cleaner.addHook('afterSanitizeAttributes', (node) => {
  if (node.hasAttribute('href')) node.setAttribute('target', '_blank') // a link never replaces the client
})

/** A text that was written at the firm's own page may name its pictures and files by a path alone. */
const completePath = (address: string) => address.replace(/^\/(?!\/)/, () => GetImageFullUrl('/'))

/** Beside a typed "<" a comment passes for an attack, and the paragraph would go. In a drawing it may be one. */
function dropComments(node: Node) {
  if (node instanceof HTMLElement) for (const part of [...node.childNodes]) if (part instanceof Comment) part.remove()
}

function keepStyles(text: string) {
  const { style } = document.createElement('i')
  style.cssText = text
  return STYLES.filter((part) => style.getPropertyValue(part))
    .map((part) => `${part}:${style.getPropertyValue(part)}`)
    .join(';')
}
