import { ref } from 'vue'
import { initReady } from '@/core/page'
import { WindowFrame } from '@/layouts/window'
import { KivTips } from '@/shell/dialogs'
import { OwnHead } from './blocks/ownHead'

declare global {
  interface Pages {
    'function/main_w': object
  }
  interface Events {
    /** The signed-in person has a new photo. */
    photoChanged: undefined
  }
}

/** The workbench: every feature of the client, and what is the person's own. */
export default initReady('function/main_w', {
  plusReady(page) {
    const features = page.frame('function/main')
    /** Unlike the footer's tab, this way counts anew. */
    function openApprovals() {
      page.FrameExecScript((centre) => centre.getAudit(), 'audit/audit_page_f', 'audit/audit_page_w')
      page.SwitchFooterTab('audit/audit_page_w')
    }
    const shortcuts = [
      { label: '我的成就', run: () => page.OpenWindowPage('mine/selAchievement_w', { reload: true }) },
      { label: '我的关注', run: () => KivTips('该功能还在开发中') },
      { label: '我的审批', run: openApprovals },
      { label: '我的设置', run: () => page.OpenWindowPage('mine/selSetting_w', { reload: true }) },
    ]
    const photo = ref(0)
    page.AddEventListener('photoChanged', () => photo.value++)
    return () => (
      <WindowFrame page={page} title="工作台" footer="工作台">
        {{ header: () => <OwnHead key={photo.value} shortcuts={shortcuts} />, default: features }}
      </WindowFrame>
    )
  },
})
