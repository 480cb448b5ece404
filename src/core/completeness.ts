import { type InjectionKey, inject, onScopeDispose, provide } from 'vue'
import { KivTips } from '@/shell/dialogs'

/** Whether something is there that must be; what is wrong with it has been said. */
type Check = () => Promise<boolean>
const CHECKS: InjectionKey<Set<Check>> = Symbol('completeness')

/**
 * For a page that sends a record: whether all that its fields load, like lists of files or what a choice brings along, is
 * there. Nothing of that reaches the record once the page is closed, so a page that is left while it waits sends nothing.
 */
export function watchCompleteness() {
  const checks = new Set<Check>()
  let isClosed = false
  provide(CHECKS, checks)
  onScopeDispose(() => {
    isClosed = true
  })
  /** Who has left the page hears that nothing went out. */
  function isOpen() {
    if (isClosed) KivTips('页面已关闭，内容没有提交')
    return !isClosed
  }
  async function isComplete() {
    for (const check of checks) if (!(await check())) return false
    return isOpen()
  }
  return { isComplete, isOpen }
}

/** For such a field: the page sends nothing before the check has answered, and nothing while it says no. */
export function mustBeComplete(check: Check) {
  const checks = inject(CHECKS, undefined)
  checks?.add(check)
  onScopeDispose(() => checks?.delete(check))
}
