/*
 * Describes the windows of the `public` folder and joins them with the page code that fills them.
 * Each row pairs a window's name with a title and the page it shows; a tool's `call` names
 * something that page offers, as `download` does for `public/file_view_f`. `folder` gets the rows
 * and the pages together, and the global types are drawn from the same rows.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconDownload, IconExternalLink, IconShare2 } from '@/widgets/icons'

/**
 * `as const` keeps the names as literals, which the type declaration at the end reads; `satisfies`
 * checks the shape without widening them.
 */
const windows = {
  'public/psn_sel_w': { title: '选择人员', content: 'public/psn_sel_f' },
  'public/department_sel_w': { title: '选择部门', content: 'public/department_sel_f' },
  'public/approver_sel_w': { title: '选择审核人', content: 'public/approver_sel_f' },
  'public/client_sel_w': { title: '选择客户', content: 'public/client_sel_f' },
  'public/opposite_sel_w': { title: '选择对方', content: 'public/opposite_sel_f' },
  'public/proj_sel_w': { title: '选择项目', content: 'public/proj_sel_f' },
  'public/casetype_sel_w': { title: '选择项目类型', content: 'public/casetype_sel_f' },
  'public/agentstage_sel_w': { title: '选择代理审级', content: 'public/agentstage_sel_f' },
  'public/cause_sel_w': { title: '选择案由', content: 'public/cause_sel_f' },
  'public/court_sel_w': { title: '选择法院/仲裁委员会', content: 'public/court_sel_f' },
  'public/common_sel_w': { title: '选择通用数据', content: 'public/common_sel_f' },
  'public/StamperType_sel_w': { title: '选择印章类型', content: 'public/StamperType_sel_f' },
  'public/Corporate_sel_w': { title: '选择主体名称', content: 'public/Corporate_sel_f' },
  'public/CaseIndustry_sel_w': { title: '选择项目行业类别', content: 'public/CaseIndustry_sel_f' },
  'public/work_sel_w': { title: '选择工作', content: 'public/work_sel_f' },
  'public/contact_sel_w': { title: '选择', content: 'public/contact_sel_f' },
  'public/caselevel_sel_w': { title: '选择项目等级', content: 'public/caselevel_sel_f' },
  'public/business_sel_w': { title: '调用工商大数据', content: 'public/business_sel_f' },
  'public/business_view_w': {
    title: '查看工商大数据',
    content: 'public/business_view_f',
    tools: [{ icon: IconExternalLink, label: '在浏览器中打开', call: 'openOutside' }],
  },
  'public/file_manage_w': { title: '文件管理', content: 'public/file_manage_f' },
  'public/file_view_w': {
    title: '文件查看',
    content: 'public/file_view_f',
    tools: [
      { icon: IconDownload, label: '下载', call: 'download' },
      { icon: IconShare2, label: '分享', call: 'share' },
    ],
  },
  'public/editor_w': { title: '编辑内容', content: 'public/editor_f' },
  'public/content_w': { title: '内容查看器', content: 'public/content_f' },
} as const satisfies Record<string, PlainWindow<string>>

/**
 * The pattern takes in every `.tsx` beside this file at load time, by its default export. A new
 * page is therefore picked up by itself, while a new window needs a row above.
 */
export default folder(
  'public',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
