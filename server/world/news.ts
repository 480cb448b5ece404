/*
 * Turns a list of versions into news entries once, when the module loads, so all firms share one
 * array.
 */
import type { NewsContent, NewsRow } from '@/records/NewsService'
import { day } from './pick'

const versions: [version: string, title: string, changes: string[]][] = [
  ['1.3.4', '审批更顺手', ['审批页可以转交给同事', '审批记录可以收起', '请假合计按小时自动计算']],
  ['1.3.3', '文件管理', ['一次可以选择多个文件', '录音保存为MP3', '图片上传前自动压缩']],
  ['1.3.2', '冲突检索', ['检索结果按客户和相对方分组', '结果可以直接打开项目']],
  ['1.3.1', '日程提醒', ['开庭前一天提醒', '日程可以同步到手机日历']],
  ['1.3.0', '法律计算器', ['新增仲裁费计算', '利息计算支持分段利率', '计算过程可以查看公式']],
  ['1.2.8', '工时填报', ['工时可以关联任务', '修正了跨天工时的合计']],
  ['1.2.7', '消息中心', ['消息按类别显示未读数', '一键标记全部已读']],
]

/**
 * Ids count down from 7 to 1 while the dates go back 35 days a step. A version added at the top
 * thus gets the highest id and leaves the older ids alone.
 */
export const news: (NewsRow & NewsContent)[] = versions.map(([VersionNo, NewsTitle, changes], i) => ({
  NewsId: versions.length - i,
  NewsTitle,
  VersionNo,
  NewsSummary: changes.join('\n'),
  AddDate: day(-12 - i * 35, '10:00:00'),
  NewsContent: `<h3>${NewsTitle}</h3><ol>${changes.map((change) => `<li>${change}</li>`).join('')}</ol><p>感谢您的使用，欢迎继续反馈意见。</p>`,
}))
