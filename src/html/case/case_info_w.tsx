/*
 * Frames one case as a window of tabs, each tab showing another page for the same ID. The open tab
 * and the visible frame are kept apart, and show moves them together.
 */
import { shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { WindowFrame } from '@/layouts/window'
import { enumRightCode } from '@/records/rights'
import type { FrameEntry } from '@/shell/pages'
import { Tabs } from '@/widgets/tabs'

declare global {
  interface Pages {
    'case/case_info_w': {
      given: {
        id: number
        /** The tab to begin with. */
        tabIndex?: number
      }
    }
  }
}

/** A case, from six sides. Each loads when it is first looked at. */
export default initReady('case/case_info_w', {
  rightCodes: [enumRightCode.XiangMu_CaiWu],
  plusReady(page) {
    const { id, tabIndex } = page.given
    const all: readonly CaseTab[] = [
      { label: '基本信息', page: 'case/case_info_f', given: { id } },
      { label: '合同', page: 'case/case_contract_f', given: { id } },
      { label: '任务', page: 'case/case_task_f', given: { id } },
      { label: '工时', page: 'case/case_work_f', given: { id } },
      { label: '文档', page: 'case/case_files_f', given: { id } },
      { label: '财务', page: 'case/case_finance_f', given: { id } },
    ]
    // Drops the last entry for people without the finance right, so 财务 has to stay at the end of
    // the list.
    const tabs = page.has(enumRightCode.XiangMu_CaiWu) ? all : all.slice(0, -1)
    // A tabIndex of 2 opens 任务. A missing one becomes NaN and finds nothing, as does 5 when 财务 was
    // dropped; both fall back to the first tab.
    const open = shallowRef(tabs[Number(tabIndex)] ?? tabs[0])
    // Takes the place of the tab really chosen and not tabIndex, so the frame follows the fallback
    // too.
    const frames = page.frameGroup(tabs, tabs.indexOf(open.value))
    function show(tab: CaseTab) {
      open.value = tab
      frames.show(tabs.indexOf(tab))
    }

    return () => (
      <WindowFrame page={page} title="项目信息">
        <Tabs tabs={tabs} open={open.value} onOpen={show} />
        {frames.draw()}
      </WindowFrame>
    )
  },
})

type CaseTab = FrameEntry & { label: string }
