/*
 * Opens the shared contact form for the `OPPOSITE` kind; this page adds its name and its type.
 */
import { type ContactFormPage, contactForm } from '@/blocks/parties/contactForm'
import { OPPOSITE } from '@/blocks/parties/kinds'
import { initReady } from '@/core/page'

declare global {
  interface Pages {
    'opposite/opposite_add_link_f': ContactFormPage
  }
}

export default initReady('opposite/opposite_add_link_f', {
  plusReady: (page) => contactForm(page, OPPOSITE),
})
