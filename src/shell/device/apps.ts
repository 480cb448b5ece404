import { isWebAddress } from '@/rules/texts'
import { KivConfirm } from '../dialogs'
import { isApi } from '../mode'
import { openApart } from './outside'

/** The phone asks by itself before it dials. */
export const ApiCall = (number: string) => hand(`tel:${encodeURIComponent(number)}`)

export const ApiSms = (numbers: readonly string[], text = '') =>
  hand(`sms:${join(numbers)}?&body=${encodeURIComponent(text)}`) // Android reads from the "?", iPhones from the "&"

export const ApiMail = (recipients: readonly string[], subject = '', body = '') =>
  hand(`mailto:${join(recipients)}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`)

/** Opens an address outside the client; one that is no web address does nothing. */
export async function ApiOpenApp(url: string): Promise<void> {
  if (!isApi || !isWebAddress(url) || openApart(url)) return
  if (await KivConfirm('是否在浏览器中打开？')) openApart(url) // iPhones open nothing once a tap has waited for an answer
}

const join = (all: readonly string[]) => all.map(encodeURIComponent).join(',')
const hand = (address: string) => {
  if (isApi) location.assign(address)
}
