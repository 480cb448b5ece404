/*
 * Shows the shared contact form for the client kind once the system switches are in.
 */
import { type ContactFormPage, contactForm } from '@/blocks/parties/contactForm'
import { CLIENT } from '@/blocks/parties/kinds'
import { initReady } from '@/core/page'
import { GetSysSwitchs } from '@/core/rights'

declare global {
  interface Pages {
    'client/client_add_link_f': ContactFormPage
  }
}

export default initReady('client/client_add_link_f', {
  before: GetSysSwitchs,
  // Only the string '0' gives '0'; a missing or other flag gives '1'.
  plusReady: (page, { CorvDefaultOpenFlag }) => contactForm(page, CLIENT, CorvDefaultOpenFlag === '0' ? '0' : '1'),
})
