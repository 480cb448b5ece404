import { type Answer, mySubmit, QUERY_FAILED, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import type { TypeNames } from '@/records/caseIntake'
import type { Code } from '@/records/rows'
import { DateFormat } from '@/rules/dates'
import { endOfYearFrom } from '@/rules/intake/amounts'
import type { Requirements } from '@/rules/intake/required'
import { isLawsuit } from '@/rules/kinds'
import { isCode, toNumber, toText } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import { NOTHING, type Picked, splitPicked } from '@/widgets/picked'
import type { Option } from '@/widgets/select'
import type { CaseLevels } from './project'
import { type Intake, type Kind, me, today } from './record'
import type { PartyRoles } from './roles'

/** The type of the case, which decides what else is asked; and where a lawsuit stands. */
export function kindFields({ needs }: Requirements, roles: PartyRoles, levels: CaseLevels): readonly Field<Intake>[] {
  const stages = new Map<string, string>() // where each trial has stood in each kind of lawsuit
  async function followType(r: Intake): Promise<Partial<Intake>> {
    if (!r.caseType.val) return {}
    levels.load()
    const type = await askType(r.caseType)
    if (!type) return { caseType: NOTHING } // what is not known of it would be that of another type
    if (type.caseAttr !== r.caseAttr) {
      roles.load('')
      Object.assign(r, { interventions: NOTHING, CurrentStage: '', cause: NOTHING })
      for (const trial of r.trials) {
        stages.set(`${r.caseAttr} ${trial.id}`, trial.CurrentStage)
        if (isLawsuit(type)) trial.CurrentStage = stages.get(`${type.caseAttr} ${trial.id}`) ?? '' // never another kind's
      }
    }
    Object.assign(r, type)
    return presetFor(r, type)
  }
  /** The parties may stand otherwise at another stage: whoever fills in the form says how. */
  async function enterStage(r: Intake, CurrentStage: string): Promise<Partial<Intake>> {
    if (await roles.load(CurrentStage)) for (const party of [...r.clients, ...r.opposites]) party.role = ''
    return { CurrentStage }
  }

  return [
    {
      label: '项目类型',
      pick: 'caseType',
      from: 'public/casetype_sel_w',
      hint: '请选择(必填)',
      required: needs('caseType'),
      changed: followType,
    },
    {
      label: '代理审级',
      pick: 'interventions',
      from: 'public/agentstage_sel_w',
      param: ({ caseType }) => ({ qryType: caseType.val }),
      many: true,
      hint: '请选择(必填)',
      required: needs('interventions'),
      fixed: isAsking,
      shown: isLawsuit,
      changed(r) {
        const stages = listStages(r).map(([id]) => id)
        return enterStage(r, stages.includes(r.CurrentStage) ? r.CurrentStage : (stages[0] ?? ''))
      },
    },
    {
      label: '当前审理阶段',
      choice: 'CurrentStage',
      of: listStages,
      startsAtFirst: true,
      hint: '请选择当前审理阶段',
      shown: isLawsuit,
      changed: (r) => enterStage(r, r.CurrentStage),
    },
    {
      label: '案由',
      pick: 'cause',
      from: 'public/cause_sel_w',
      param: ({ caseAttr }) => ({ typeId: caseAttr }),
      hint: '请选择(必选)',
      required: needs('cause'),
      fixed: isAsking,
      shown: isLawsuit,
    },
    { label: '补充案由', text: 'CauseInfoMore', as: 'long', hint: '请填写', shown: isLawsuit },
  ]
}
/**
 * What a new type belongs to isn't known yet: causes would still be those of the last one, and a chosen stage would go
 * again.
 */
const isAsking = ({ caseType, typeNames }: Intake) =>
  !!caseType.val && !!typeNames && typeNames.caseLittleType !== caseType.val

export const listStages = ({ interventions }: Intake): readonly Option[] =>
  splitPicked(interventions).map(({ id, name }) => [id, name])

/** What a type belongs to; nothing when the server doesn't tell. */
export async function askType({ val: id, text }: Picked): Promise<Required<Kind> | undefined> {
  const url = GetActionUrl('GetBigType', 'CaseService')
  const answer = await mySubmit({ url, data: { id }, type: 'QueryData', errorInfo: QUERY_FAILED })
  const [type] = rowsOf(answer)
  if (answer.ok && !type) KivTips(QUERY_FAILED)
  return (
    type && {
      caseAttr: toNumber(type.CaseBigType),
      typeNames: {
        caseBigType: toText(type.FatherID),
        caseBigTypeName: toText(type.TypeName),
        caseLittleType: id,
        caseLittleTypeName: text,
      },
      hasOpposite: isCode(type.hasOppositeOrNot, 1),
    }
  )
}

/** How a type starts the contract and the team, where nobody has filled them in. */
async function presetFor(r: Intake, { caseAttr, typeNames }: Required<Kind>): Promise<Partial<Intake>> {
  const code = await proposeCode(typeNames)
  const presets = {
    caseCode: code,
    ContractCode: code,
    ContractBeginDate: today(),
    ContractEndDate: caseAttr === 1 ? DateFormat.format(endOfYearFrom(new Date()), 'yyyy-M-d') : '',
    TackPsn: me(),
    TakeDoPsn: me(),
    TimeCheckPsn: me(),
  }
  const isEmpty = (value: string | Picked) => !(typeof value === 'string' ? value : value.val)
  return Object.fromEntries(Object.entries(presets).filter(([member]) => isEmpty(r[member as keyof typeof presets])))
}

/** The code that the case would have next. */
async function proposeCode({ caseBigType, caseLittleType }: TypeNames): Promise<string> {
  const url = GetActionUrl('CreateCaseCode', 'CaseService')
  const data = { CaseBigType: caseBigType, CaseLittleType: caseLittleType }
  return toCode(await mySubmit({ url, data, errorInfo: QUERY_FAILED }))
}
/** A code of digits alone arrives as a number. */
export const toCode = (answer: Answer<Code | undefined>) =>
  answer.ok && typeof answer.data !== 'object' ? toText(answer.data) : ''
