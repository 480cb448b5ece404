import { tasks } from '../flow'
import type { Serves } from '../service'
import { entities, sealTypes } from '../world/codes'

export default {
  GetStamperTypeList: () => sealTypes,
  GetCorporateList: () => entities,
  GetApproveList: ({ taskId }, { firm }) => tasks(firm).find(({ TaskID }) => TaskID === Number(taskId))?.history ?? [],
} satisfies Serves<'ChapterService'>
