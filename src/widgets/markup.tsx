import type { FunctionalComponent } from 'vue'
import './markup.css'
import { getConvertHtml } from '@/core/cleaner'

/** A text with its own markup, written by people or sent by the server. */
export const Markup: FunctionalComponent<{ html?: string }> = ({ html }) => (
  <div class="mk-text" innerHTML={getConvertHtml(html)} />
)
Markup.props = ['html']
