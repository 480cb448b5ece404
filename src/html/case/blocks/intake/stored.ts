import { askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { CaseData, CaseInfoModel } from '@/records/caseInfo'
import type { CaseParty } from '@/records/caseIntake'
import { DateFormat, toMinute } from '@/rules/dates'
import { type Picked, toPicked } from '@/widgets/picked'
import { newExecution } from './executions'
import { askType } from './kind'
import { askShortName } from './parties'
import { presetDepartment } from './project'
import { type Intake, newIntake, newPartyRow, noContract, noTeam, type PartyRow } from './record'
import { newTrial } from './trials'

/** A registered case as the form has it. How its fees are shared comes without ids and is entered anew. */
export async function loadCase(CaseID: number): Promise<Intake | undefined> {
  const [info, parties] = await Promise.all([
    askRecord(GetActionUrl('GetCaseInfo', 'CaseService'), { CaseID }),
    mySubmit({ url: GetActionUrl('GetCaseClientInfo', 'CaseService'), data: { CaseID } }),
  ])
  const kind = info.ok && (await askType(`${info.data.CaseData.CaseLittleType}`))
  if (!info.ok || !parties.ok || !kind) return
  const listParties = async (ProxyFlag: number, role: string) => {
    const rows = parties.data.filter((party) => Number(party.ProxyFlag) === ProxyFlag).map(toParty)
    for (const row of rows) Object.assign(row, await askShortName(row))
    return rows.length ? rows : [newPartyRow(role)]
  }
  const r = {
    ...newIntake(),
    ...kind,
    ...toIntake(info.data),
    caseType: await nameType(info.data.CaseData, kind.caseBigType),
    clients: await listParties(1, '我方'),
    opposites: await listParties(0, '对方'),
  }
  await presetDepartment(r)
  return r
}

/** The type by its own name, as it goes back to the server; the case tells it together with the big one's. */
async function nameType({ CaseLittleType, CaseTypeAllName }: CaseData, TypeID: string): Promise<Picked> {
  const types = await mySubmit({ url: GetActionUrl('GetCaseSmallType', 'CaseService'), data: { TypeID } })
  const own = types.ok ? types.data.find(({ ID }) => ID === CaseLittleType) : undefined
  return { val: `${CaseLittleType}`, text: own?.TypeName ?? CaseTypeAllName }
}

const toParty = ({ ClientID, ClientFullName, InvolveType }: CaseParty): PartyRow => ({
  role: InvolveType,
  party: { val: `${ClientID}`, text: ClientFullName },
  shortName: '',
})

function toIntake({ CaseData: each, SuCaseInfo, fmtData, ...lists }: CaseInfoModel): Partial<Intake> {
  return {
    caseId: `${each.CaseID}`,
    caseTaskState: `${each.CaseTaskState}`,
    caseName: each.CaseName,
    caseCode: each.CaseCode,
    caseFrom: each.CaseFrom ?? '',
    caseLevel: each.CaseLevel ?? '',
    caseIntroduction: each.CaseIntro ?? '',
    caseMatter: each.CaseMatter ?? '',
    isForeign: `${each.IsForeign ?? 0}`,
    caseIfFree: `${each.CaseIfFreeID ?? 0}`,
    isMilitary: `${each.isMilitary ?? ''}`,
    applicant: { val: `${each.AddPersonID}`, text: each.AddPersonName },
    ...fill(noTeam(), each),
    ...(SuCaseInfo && {
      interventions: { val: SuCaseInfo.AgentStageType, text: SuCaseInfo.AgentStage },
      CurrentStage: SuCaseInfo.AgentStageType.split(',')[0]!,
      cause: { val: `${SuCaseInfo.CauseOfType}`, text: SuCaseInfo.CauseOfTypeName },
      CauseInfoMore: SuCaseInfo.CauseInfoMore ?? '',
      trials: lists.JudgementList.map((trial) => ({ ...fill(newTrial(), trial), id: trial.JudgmentID })),
      executions: lists.AdministerList.map((one) => {
        const { paidBack, ...blank } = newExecution()
        const rows = one.PayBackList?.map((row) => fill(paidBack[0]!, row))
        return { ...fill(blank, one), paidBack: rows?.length ? rows : paidBack }
      }),
    }),
    ...fill(noContract(), {
      ...each,
      PayType: each.PayType || '',
      ContractContractAmount: toPlain(fmtData.ContractAmount),
      TravelFee: toPlain(fmtData.TravelFee).split('.')[0],
    }),
    ContractDisputed: toPlain(fmtData.ContractDisputed),
    approvers: toPicked(each.NowStepAppPsnIDs, each.NowStepAppPsnNames),
  }
}
const toPlain = (amount: string) => amount.replaceAll(',', '')

/** Takes over what is stored under the same names. Of people the ids and the names are kept apart there. */
function fill<T extends object>(blank: T, stored: object): T {
  const from = new Map<string, string | number | undefined>(Object.entries(stored))
  const read = (key: string, value: unknown) => {
    const found = from.get(key)
    if (typeof value === 'object') {
      const person = key.replace(/I[dD]$/, '')
      const val = found ?? from.get(`${key}ID`) ?? from.get(`${key}IDs`)
      return { val: `${val || ''}`, text: `${from.get(`${person}Name`) ?? from.get(`${person}Names`) ?? ''}` }
    }
    if (key === 'OpenCourtDate') return toMinute(found ? `${found}` : undefined)
    return /date(time)?$/i.test(key) ? DateFormat.format(found ? `${found}` : '') : `${found ?? ''}`
  }
  return { ...blank, ...Object.fromEntries(Object.entries(blank).map(([key, value]) => [key, read(key, value)])) }
}
