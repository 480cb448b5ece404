import { shallowReactive } from 'vue'
import './tree.css'
import type { DepartmentNode } from '@/records/PersonService'
import { IconChevronDown, IconChevronRight } from './icons'
import { joinPicked, type Picked, toChoice } from './picked'
import { KivTick } from './tick'

interface Branch {
  id: string
  name: string
  /** From the trunk to this one. */
  above: readonly Branch[]
  /** All that hangs on it, at any distance. */
  below: Branch[]
}

/** Departments to choose from. A name stands for itself; its box takes all that is below along. */
export function departmentTree(nodes: readonly DepartmentNode[], isMany: boolean, selIds: string) {
  const branches = listBranches(nodes)
  const chosen = new Set(selIds.split(',').filter(Boolean))
  const ticked = shallowReactive(new Set(branches.filter(({ id }) => chosen.has(id))))
  const folded = shallowReactive(new Set<Branch>())
  /** The firm itself is no department. */
  const isFixed = ({ id }: Branch) => !id && !isMany

  function tapName(branch: Branch) {
    if (isFixed(branch)) return
    if (!isMany) ticked.clear()
    turn([branch], !ticked.has(branch))
  }
  function tapBox(branch: Branch) {
    if (!isMany) ticked.clear()
    const isOn = !ticked.has(branch)
    turn([branch, ...branch.below], isOn)
    if (!isOn) turn(branch.above, false)
  }
  function turn(some: readonly Branch[], isOn: boolean) {
    for (const one of some) isOn ? ticked.add(one) : ticked.delete(one)
  }
  const fold = (branch: Branch) => (folded.has(branch) ? folded.delete(branch) : folded.add(branch))

  const draw = () => (
    <ul class="tr-tree">
      {branches
        .filter(({ above }) => !above.some((one) => folded.has(one)))
        .map((branch) => (
          <li key={branch.id} style={{ paddingLeft: `${branch.above.length * 20}px` }}>
            {branch.below.length ? (
              <button type="button" aria-label={folded.has(branch) ? '展开' : '收起'} onClick={() => fold(branch)}>
                {folded.has(branch) ? <IconChevronRight /> : <IconChevronDown />}
              </button>
            ) : (
              <i />
            )}
            <button type="button" class="tr-name" onClick={() => tapName(branch)}>
              {branch.name}
            </button>
            <KivTick
              label={branch.name}
              value={ticked.has(branch)}
              locked={isFixed(branch)}
              onChange={() => tapBox(branch)}
            />
          </li>
        ))}
    </ul>
  )
  const finish = (): Picked => joinPicked(branches.filter((branch) => branch.id && ticked.has(branch)))
  return { draw, finish }
}

/** In the order of the tree: each branch before those on it. */
function listBranches(nodes: readonly DepartmentNode[], above: readonly Branch[] = []): Branch[] {
  return nodes.flatMap(({ id, name, children = [] }) => {
    const branch: Branch = { ...toChoice(id, name), above, below: [] }
    branch.below = listBranches(children, [...above, branch])
    return [branch, ...branch.below]
  })
}
