/*
 * Renders the people of a group as buttons, followed by one for adding and, if its handler was
 * given, one for removing. It keeps no state: each tap goes to a callback, and the members appear
 * in the order in which they are handed in.
 */
import type { FunctionalComponent } from 'vue'
import './groupMembers.css'
import { IconMinus, IconPlus } from '@/widgets/icons'
import { PersonSeal } from '@/widgets/person'
import type { Choice } from '@/widgets/picked'

interface MembersProps {
  members: readonly Choice[]
  onOpen: (member: Choice) => void
  onAdd: () => void
  /** Only for who made the group. */
  onRemove?: () => void
}

/** Who is in a chat group. */
export const GroupMembers: FunctionalComponent<MembersProps> = ({ members, onOpen, onAdd, onRemove }) => (
  <ul class="gm-people">
    {members.map((member) => (
      <li key={member.id}>
        <button type="button" onClick={() => onOpen(member)}>
          <PersonSeal {...member} />
          {member.name}
        </button>
      </li>
    ))}
    <li>
      <button type="button" onClick={onAdd}>
        <IconPlus />
        添加
      </button>
    </li>
    {onRemove && (
      <li>
        <button type="button" onClick={onRemove}>
          <IconMinus />
          移除
        </button>
      </li>
    )}
  </ul>
)
// Undeclared, the handlers would also fall through to the ul as listeners, because Vue passes on
// onXxx attributes of a functional component.
GroupMembers.props = ['members', 'onOpen', 'onAdd', 'onRemove']
