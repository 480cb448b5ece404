/*
 * Draws one block per contact, headed by name and position, by having repeat apply contactPart to
 * the list; a missing list counts as empty.
 */
import { drawParts, type Part, repeat } from '@/layouts/sheet'
import type { ClientLink } from '@/records/client'
import { spell } from '@/rules/values'

/** How the contacts of a case's client are reached. */
export const drawContacts = (contacts: readonly ClientLink[] = []) => drawParts(parts, contacts)

const contactPart = ({ ClientLinkName, ClientLinkPosition }: ClientLink): Part<ClientLink> => ({
  title: spell`${ClientLinkName} ${ClientLinkPosition}`,
  lines: [
    ['手机：', ({ ClientLinkMobile }) => ClientLinkMobile],
    ['电子邮箱：', ({ ClientLinkEmail }) => ClientLinkEmail],
    ['办公电话：', ({ ClientLinkTel }) => ClientLinkTel],
  ],
})
/**
 * Declared after drawContacts, which reads it only when called, but necessarily after contactPart.
 */
const parts: readonly Part<readonly ClientLink[]>[] = [{ title: '客户联系人', own: repeat((all) => all, contactPart) }]
