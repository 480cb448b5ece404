/*
 * Draws a fixed list of releases in a window with a footer, without a request of its own. The
 * first entry is drawn open and leads to update_log_detail; the others get no onOpen.
 */
import { Release } from '@/blocks/releases/release'
import { initReady } from '@/core/page'
import { olderFooter } from '@/layouts/olderFooter'
import { WindowFrame } from '@/layouts/window'
import { IconChecklist } from '@/widgets/icons'

declare global {
  interface Pages {
    update_log: object
  }
}

/**
 * Newest first, since the first place is the one drawn open. A row holds title, version and
 * summary, and the date serves as the title.
 */
const RELEASES = [
  ['2016-09-12', '1.0.3', '新增冲突检索\n新增诉讼费、律师费计算'],
  ['2016-08-01', '1.0.2', '新增用章申请和审批\n任务可以评论'],
  ['2016-06-20', '1.0.1', '新增工作日志\n项目可以按条件筛选'],
  ['2016-05-09', '1.0.0', '项目、客户、任务和消息'],
]
const FOOTER = olderFooter({ label: '任务', page: 'task/task_list_w', icon: IconChecklist }, '消息')

/** The first versions, from before the master server kept the update log. */
export default initReady('update_log', {
  plusReady: (page) => () => (
    <WindowFrame page={page} title="更新日志" footer={FOOTER}>
      <div class="sh-frame" tabindex={0}>
        {RELEASES.map(([NewsTitle, VersionNo, NewsSummary], place) => (
          <Release
            key={VersionNo}
            news={{ NewsTitle, VersionNo, NewsSummary }}
            isOpen={place === 0}
            onOpen={place === 0 ? () => page.OpenWindowPage('update_log_detail') : undefined}
          />
        ))}
      </div>
    </WindowFrame>
  ),
})
