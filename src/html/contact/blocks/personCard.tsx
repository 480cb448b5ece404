import './personCard.css'
import type { PersonDetail } from '@/records/PersonService'
import { ApiCall, ApiMail, ApiSms } from '@/shell/device/apps'
import type { Icon } from '@/shell/pages'
import { IconMail, IconMessage, IconPhone } from '@/widgets/icons'
import { PersonSeal } from '@/widgets/person'
import { facts } from '@/widgets/row'

/** Who somebody is. */
export const PersonHead = ({ person }: { person: PersonDetail }) => (
  <header class="pc-head">
    <PersonSeal id={person.PersonID} name={person.PersonName} />
    <h2>{person.PersonName}</h2>
    <p>{facts(person.PersonPositionName, person.PersonDepartment)}</p>
  </header>
)

/**
 * One line of the card. drawWays goes through WAYS in order, so another way to reach somebody
 * needs just an entry there.
 */
interface Way {
  label: string
  /**
   * May give undefined or ''; the line then shows '--', and run receives '' rather than undefined.
   */
  address: (person: PersonDetail) => string | undefined
  /**
   * Each entry becomes a button, in this order. The name is its key and, joined with the label,
   * its spoken name, so names must differ within one way.
   */
  by: readonly (readonly [name: string, icon: Icon, run: (address: string) => void])[]
}
/**
 * Shared by the mobile and the office number; as const keeps it a tuple, which the type of by
 * demands.
 */
const call = ['拨打', IconPhone, ApiCall] as const
/**
 * ApiSms and ApiMail are given lists, hence the arrays around a single address; ApiCall gets the
 * address as it is.
 */
const WAYS: readonly Way[] = [
  {
    label: '手机:',
    address: ({ PersonMobile }) => PersonMobile,
    by: [['发短信', IconMessage, (number) => ApiSms([number])], call],
  },
  { label: '办公电话:', address: ({ PersonTel }) => PersonTel, by: [call] },
  {
    label: '电子邮箱:',
    address: ({ PersonEMail }) => PersonEMail,
    by: [['写邮件', IconMail, (address) => ApiMail([address])]],
  },
]

/** How to reach somebody; a tap calls or writes. */
export const drawWays = (person: PersonDetail) =>
  WAYS.map(({ label, address, by }) => (
    <div key={label} class="pc-way">
      <span>{label}</span>
      <b>{address(person) || '--'}</b>
      {by.map(([name, Icon, run]) => (
        <button key={name} type="button" aria-label={`${name} ${label}`} onClick={() => run(address(person) ?? '')}>
          <Icon />
        </button>
      ))}
    </div>
  ))
