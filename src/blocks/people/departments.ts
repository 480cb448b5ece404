import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'

/** The departments, by which a list of people is narrowed. */
export const departments = {
  none: '--选择部门--',
  load: () =>
    mySubmit({
      url: GetActionUrl('GetDepartmentList', 'PersonService'),
      data: {},
      type: 'QueryData',
      showLoading: false,
    }),
  id: 'DepartmentID',
  name: 'DepartmentName',
} as const
