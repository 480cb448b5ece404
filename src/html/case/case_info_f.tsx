import { reactive } from 'vue'
import { initReady } from '@/core/page'
import { askSysSwitchs } from '@/core/rights'
import { sheet } from '@/layouts/sheet'
import type { SysSwitchs } from '@/records/AccountService'
import { loadCase } from './blocks/records'
import { caseParts } from './blocks/sheet'

declare global {
  interface Pages {
    'case/case_info_f': { given: { id: number } }
  }
}

/** What a case is about, who works on it, and how far its trials and executions are. */
export default initReady('case/case_info_f', {
  plusReady(page) {
    // they only add lines behind 查看更多, so the case isn't kept waiting for them
    const switches = reactive<SysSwitchs>({})
    askSysSwitchs().then((all) => Object.assign(switches, all))
    return sheet({ load: () => loadCase(page.given.id), parts: caseParts(switches) })
  },
})
