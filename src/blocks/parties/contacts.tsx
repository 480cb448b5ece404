/*
 * Draws one card per contact, in array order, and hands back only its place: it holds no state and
 * leaves the array alone. The number shown is the place plus one, so a tap on the card headed 3
 * calls `onOpen(2)`. Without `onOpen` the cards are disabled and lose their chevron, and without
 * `onAdd` the adding line is left out.
 */
import type { FunctionalComponent } from 'vue'
import './contacts.css'
import type { ClientLink } from '@/records/client'
import { isCode } from '@/rules/values'
import { AddLine } from '@/widgets/addLine'
import { IconChevronRight } from '@/widgets/icons'

interface ContactsProps {
  contacts: readonly ClientLink[]
  /** A tap on one, by its place. */
  onOpen?: (place: number) => void
  /** Another one. */
  onAdd?: () => void
}

/** The people to talk to at a client or an opposing party. */
export const Contacts: FunctionalComponent<ContactsProps> = ({ contacts, onOpen, onAdd }) => (
  <div class="ct-cards">
    {contacts.map((contact, place) => (
      <button key={place} type="button" class="ct-card" disabled={!onOpen} onClick={() => onOpen?.(place)}>
        <h3>
          {place + 1} {contact.ClientLinkName}
          <small>
            {isCode(contact.ClientLinkSex, 0) ? '(女士)' : '(先生)'} {contact.ClientLinkPosition}
          </small>
        </h3>
        <p>办公电话：{contact.ClientLinkTel}</p>
        <p>手机：{contact.ClientLinkMobile}</p>
        {contact.ClientLinkLabels && (
          <ul>
            {contact.ClientLinkLabels.split(',').map((label) => (
              <li key={label}>{label}</li>
            ))}
          </ul>
        )}
        {onOpen && <IconChevronRight />}
      </button>
    ))}
    {onAdd && <AddLine onAdd={onAdd}>添加联系人</AddLine>}
  </div>
)
// Vue takes declared names as props; undeclared, the two handlers would also fall through to the
// root div as listeners.
Contacts.props = ['contacts', 'onOpen', 'onAdd']
