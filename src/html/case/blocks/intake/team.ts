/*
 * Builds the team block of the case form from one table of roles. teamFields turns each row of
 * TEAM into a person picker, with `needs` telling whether the role is required and `isOn` whether
 * a further role is in view. Rows marked `isFolded` go into the inner fold, the others stand
 * before it, and the allotments handed in come last.
 */
import type { Field } from '@/layouts/field'
import type { Requirements } from '@/rules/intake/required'
import type { Intake, Role } from './record'

interface Member {
  role: Role
  /** What the server calls the role. */
  MemberAct: string
  label: string
  many?: true
  /** Only firms with `ProjectExtendMoreMembers` have it. */
  isFurther?: true
  /**
   * Decides in which of the two lists the role lands; the order within each list stays that of
   * TEAM.
   */
  isFolded?: true
}
/** The roles of a team, in the order of the form. */
export const TEAM: readonly Member[] = [
  { role: 'TackPsn', MemberAct: '93', label: '承接律师' },
  { role: 'TakeDoPsn', MemberAct: '95', label: '承办律师', many: true },
  { role: 'CoTakePsn', MemberAct: '94', label: '协接律师', many: true },
  { role: 'CoTakeDoPsn', MemberAct: '96', label: '协办律师', many: true },
  { role: 'CoTakeDoPartnerPsn', MemberAct: '4002', label: '协办合伙人', many: true, isFurther: true },
  { role: 'FenGuanPartnerPsn', MemberAct: '4003', label: '分管合伙人', many: true, isFurther: true },
  { role: 'ConflictCheckPsn', MemberAct: '4004', label: '利冲审核人', many: true, isFurther: true },
  { role: 'DirectorPsn', MemberAct: '4001', label: '业务主任', many: true, isFurther: true },
  { role: 'TimeCheckPsn', MemberAct: '98', label: '工时审批人', isFolded: true },
  { role: 'SharePsn', MemberAct: '99', label: '项目共享人', many: true, isFolded: true },
]

/** Who works on the case. */
export function teamFields({ needs, isOn }: Requirements, allotments: Field<Intake>): Field<Intake> {
  const toField = ({ role, label, many, isFurther }: Member): Field<Intake> => ({
    label,
    pick: role,
    from: 'public/psn_sel_w',
    many,
    hint: role === 'TackPsn' || role === 'TakeDoPsn' ? '请选择(必填)' : '请选择',
    required: needs(role),
    // A function, so the switch is asked when the field is drawn, while `required` is settled when
    // teamFields runs. Roles without `isFurther` never ask the switch.
    shown: () => !isFurther || isOn('ProjectExtendMoreMembers'),
  })
  return {
    label: '项目团队',
    isOpen: true,
    fold: [
      ...TEAM.filter(({ isFolded }) => !isFolded).map(toField),
      { label: '查看更多', openLabel: '收起更多', fold: TEAM.filter(({ isFolded }) => isFolded).map(toField) },
      allotments,
    ],
  }
}
