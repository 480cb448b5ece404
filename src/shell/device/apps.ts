import { isWebAddress } from '@/rules/texts'
import { isApi } from '../mode'

/** The phone asks by itself before it dials. */
export const ApiCall = (number: string) => hand(`tel:${encodeURIComponent(number)}`)

export const ApiSms = (numbers: readonly string[], text = '') =>
  hand(`sms:${join(numbers)}?&body=${encodeURIComponent(text)}`) // Android reads from the "?", iPhones from the "&"

export const ApiMail = (recipients: readonly string[], subject = '', body = '') =>
  hand(`mailto:${join(recipients)}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`)

/** Opens an address outside the client; one that is no web address does nothing. */
export function ApiOpenApp(url: string) {
  if (isApi && isWebAddress(url)) window.open(url, '_blank', 'noopener')
}

const join = (all: readonly string[]) => all.map(encodeURIComponent).join(',')
const hand = (address: string) => {
  if (isApi) location.assign(address)
}
