import type { ApproveRecord, Decision } from './approval'
import type { Division, Share } from './caseInfo'
import type { ChoiceTexts, Code } from './rows'

/** 分案: who gets which part of a case's awards. It is filed elsewhere; here it is approved. */
export interface CaseDivisions {
  /** Those that wait for the person. */
  GetCaseDivisionList(ask: DivisionConditions): readonly DivisionRow[]
  GetCaseDivisionInfo(ask: { divId: number }): CaseDivisionInfo | undefined
  SaveCaseDivisionAudit(ask: DivisionDecision): boolean
}

export interface DivisionConditions extends Partial<ChoiceTexts<'txtCase' | 'txtClient' | 'txtAddPsn'>> {
  txtKeyWord?: string
  txtCaseCode?: string
  txtContractCode?: string
  txtAddStartDate?: string
  txtAddEndDate?: string
  txtInFeeStartDate?: string
  txtInFeeEndDate?: string
}

export interface DivisionRow {
  DivId: number
  CaseName?: string
  AddTime?: string
  AddPersonName?: string
  NowStepName?: string
}

export interface CaseDivisionInfo {
  CaseDivision?: CaseDivision
  /** 1: another step follows, and who passes this one names its approvers. */
  IsNextStep?: Code
  StepId?: number
  AppPersonTypeID?: string
  /** 1: the person may decide now. */
  HaveApprove?: Code
  NowStepId?: number
  NextStepId?: number
}
/** People are ids and names in the same order, joined by commas. */
export interface CaseDivision extends Omit<DivisionRow, 'NowStepName'>, Division {
  TaskId?: number
  SerialNumber?: string
  CaseId?: number
  CaseCode?: string
  ClientName?: string
  CaseMatter?: string
  ContractCode?: string
  DepartmentName?: string
  /** What has come in, with markup. */
  AccountInfo?: string
  LastTime?: string
  /** What was agreed beside the shares. */
  Agreement?: string
  AddPersonId?: number
  TakeDoPsnID?: string
  TakeDoPsnName?: string
  CoTakeDoPsnID?: string
  CoTakeDoPsnName?: string
  TackPsnID?: string
  TackPsnName?: string
  CoTakeDoPartnerPsnIDs?: string
  CoTakeDoPartnerPsnNames?: string
  CoTakePsnID?: string
  CoTakePsnName?: string
  DirectorPsnIDs?: string
  DirectorPsnNames?: string
  /** May hold one entry without a person: then there is none. */
  AssistanceList?: readonly (Share & { PersonId?: number })[]
  ApproveList?: readonly ApproveRecord[]
  /** Who is proposed for the next step. */
  CheckPersonIds?: string
  CheckPersonNames?: string
}

export interface DivisionDecision {
  divId: number
  taskId?: number
  nowStepId?: number
  nextStepId?: number
  approveComments: string
  approveState: Decision
  /** Who approves the next step. */
  appPsnIds: string
  serialNumber?: string
  caseName?: string
}
