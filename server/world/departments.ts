interface Department {
  DepartmentID: number
  DepartmentName: string
  /** 0 is the firm itself. */
  FatherID: number
}

const tree: Record<string, string[]> = {
  诉讼部: ['民商事诉讼组', '知识产权组', '刑事辩护组', '劳动争议组'],
  非诉讼部: ['公司并购组', '资本市场组', '建设工程组'],
  行政部: ['人事组', '前台', '档案室'],
  财务部: [],
}

export const departments: Department[] = Object.entries(tree).flatMap(([name, groups], i) => {
  const DepartmentID = (i + 1) * 10
  return [
    { DepartmentID, DepartmentName: name, FatherID: 0 },
    ...groups.map((group, j) => ({
      DepartmentID: DepartmentID + j + 1,
      DepartmentName: group,
      FatherID: DepartmentID,
    })),
  ]
})

export const nameDepartment = (id: number) =>
  departments.find(({ DepartmentID }) => DepartmentID === id)?.DepartmentName ?? ''

/** Whether a department is the chosen one or lies below it; none chosen is the whole firm. */
export function isBelow(id: number, chosen: number): boolean {
  if (!chosen || id === chosen) return true
  const father = departments.find(({ DepartmentID }) => DepartmentID === id)?.FatherID
  return father ? isBelow(father, chosen) : false
}
