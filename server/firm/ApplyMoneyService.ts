import { refuse, type Serves } from '../service'

export default {
  GetPersonInfo({ PersonID }, { firm }) {
    const person = firm.people.find(({ UserID }) => UserID === Number(PersonID)) ?? refuse('该人员不存在')
    const department = firm.departments.find(({ DepartmentID }) => DepartmentID === person.DepartmentID)
    return { DepartmentID: person.DepartmentID, PersonDepartment: department?.DepartmentName ?? '' }
  },
} satisfies Serves<'ApplyMoneyService'>
