import type { Code } from '@/records/rows'
import { isCode, toNumber } from './values'

/** A case's attribute, by its name in a stored case or in a form: 1 an adviser's, 2 out of court, above 2 a lawsuit. */
interface Attributed {
  CaseBiggerType?: Code
  caseAttr?: Code
}
export const isLawsuit = ({ CaseBiggerType, caseAttr = CaseBiggerType }: Attributed = {}) => toNumber(caseAttr) > 2

/** A client's or an opposing party's kind, by its name in a stored one or in a form: 0 an organisation, 1 a person. */
interface Party {
  ClientBigType?: Code
  bigType?: Code
}
export const isOrganisation = ({ ClientBigType, bigType = ClientBigType }: Party) => isCode(bigType, 0)
