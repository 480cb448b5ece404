/*
 * Lets the person choose a broad type of case, then a narrower one, then the stages to act in
 * where there are any. Each choice loads the options of the next and resets what depended on the
 * old one. The option lists live in refs inside the step, while the choices themselves go into the
 * shared record through what the change handlers return. The broad types are fetched when the step
 * is entered, so that must come before a choice can be made.
 */
import { shallowRef } from 'vue'
import { latest } from '@/core/latest'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { TypeRow } from '@/records/rows'
import { isLawsuit } from '@/rules/kinds'
import { isCode, toNumber } from '@/rules/values'
import { NOTHING } from '@/widgets/picked'
import { type Option, toOption, toOptions } from '@/widgets/select'
import { type Step, stop } from './step'

/**
 * A function rather than a constant, so each wizard gets option lists of its own.
 */
export function typeStep(): Step {
  // The rows are kept whole, since a choice needs their TypeName and CaseBigType as well as the
  // option made from them.
  const bigTypes = shallowRef<readonly TypeRow[]>([])
  const smallTypes = shallowRef<readonly TypeRow[]>([])
  const stages = shallowRef<readonly Option[]>([])
  const list = (types: readonly TypeRow[]) => types.map(({ ID, TypeName }) => toOption(ID, TypeName))
  const find = (types: readonly TypeRow[], id: string) => types.find(({ ID }) => isCode(ID, id))
  // An empty TypeID, left when the optional choice is cleared, gives an empty list without asking
  // the server.
  const askSmallTypes = latest(async (TypeID: string) =>
    TypeID ? rowsOf(await mySubmit({ url: GetActionUrl('GetCaseSmallType', 'CaseService'), data: { TypeID } })) : [],
  )
  const askStages = latest(async (TypeID: string) =>
    toOptions(rowsOf(await mySubmit({ url: GetActionUrl('GetCaseIntervention', 'CaseService'), data: { TypeID } }))),
  )

  return {
    title: '第二步:选择项目类型',
    async enter() {
      // Coming back to this step keeps the types already loaded; an empty list is asked for again.
      if (bigTypes.value.length) return
      const url = GetActionUrl('GetCaseBigType', 'CaseService')
      bigTypes.value = rowsOf(await mySubmit({ url, data: {} }))
    },
    fields: () => [
      {
        label: '业务类型',
        choice: 'BigType',
        optional: true,
        of: () => list(bigTypes.value),
        hint: '点击选择业务类型',
        async changed(r) {
          const { BigType } = r
          // Both lists are emptied before the wait, so options of the former type can't be picked
          // while the new ones load.
          stages.value = smallTypes.value = []
          smallTypes.value = (await askSmallTypes(BigType)) ?? []
          const type = find(bigTypes.value, BigType)
          // The first of the smaller types decides the kind of case, and the chosen type steps in
          // when that is missing or 0: values of 0 and 3 give 3.
          const caseAttr = toNumber(smallTypes.value[0]?.CaseBigType) || toNumber(type?.CaseBigType)
          const cause = caseAttr === r.caseAttr ? r.cause : NOTHING // each kind of lawsuit has its own
          return { BigTypeName: type?.TypeName ?? '', caseAttr, cause, SmallType: '', Agency: '' }
        },
      },
      {
        label: '项目类型',
        choice: 'SmallType',
        of: () => list(smallTypes.value),
        async changed({ SmallType }) {
          stages.value = (await askStages(SmallType)) ?? []
          return { SmallTypeName: find(smallTypes.value, SmallType)?.TypeName ?? '', Agency: '' }
        },
      },
      { label: '介入程序', choice: 'Agency', of: () => stages.value, many: true, shown: () => !!stages.value.length },
    ],
    // Stops at the first gap, in the order of the fields. Stages are demanded only of a lawsuit,
    // though other kinds may offer them.
    check(r) {
      if (!r.BigType) return stop('请选择业务大类型！', 'BigType')
      if (!r.SmallType) return stop('请选择业务小类型！', 'SmallType')
      if (isLawsuit(r) && !r.Agency) return stop('请选择代理阶段！', 'Agency')
    },
  }
}
