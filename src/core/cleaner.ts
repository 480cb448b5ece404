import DOMPurify, { type Config } from 'dompurify'
import { isWebAddress } from '@/rules/texts'

/** Markup from people or the server, safe to show. */
export const getConvertHtml = (html?: string): string => cleaner.sanitize(html ?? '', RULES)

/** The same for the editor, which takes nodes. */
export const cleanFragment = (html: string): DocumentFragment =>
  cleaner.sanitize(html, { ...RULES, RETURN_DOM_FRAGMENT: true }) ?? new DocumentFragment()

const RULES: Config = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ['style', 'form', 'input', 'button', 'textarea', 'select', 'video', 'audio', 'dialog'],
  FORBID_ATTR: ['id', 'name', 'srcset', 'background'],
}
/** The styles that a text needs; any other could lay it over the page. */
const STYLES = ['color', 'background-color', 'font-size', 'font-weight', 'font-style', 'text-align', 'text-decoration']

const cleaner = DOMPurify(window) // an instance of its own, with hooks that nobody else changes

cleaner.addHook('uponSanitizeAttribute', (_, attribute) => {
  const { attrName: name, attrValue: value } = attribute
  if (name === 'href') attribute.keepAttr = isWebAddress(value)
  if (name === 'class') attribute.keepAttr = value === 'color' // the editor's mark; others could wear our styles
  if (name === 'style') attribute.attrValue = keepStyles(value)
})
cleaner.addHook('afterSanitizeAttributes', (node) => {
  if (node.hasAttribute('href')) node.setAttribute('target', '_blank') // a link never replaces the client
})

function keepStyles(text: string) {
  const { style } = document.createElement('i')
  style.cssText = text
  return STYLES.filter((part) => style.getPropertyValue(part))
    .map((part) => `${part}:${style.getPropertyValue(part)}`)
    .join(';')
}
