/*
 * Shows the figures of one year in one of two modes. The year turner and the tabs both go through
 * show, which sets year and mode and then loads; the first load names no year. Without a year
 * askFirst takes the record as it comes, with one getListDate sifts the figures and reports
 * failures itself.
 */
import { shallowRef } from 'vue'
import { latest } from '@/core/latest'
import { initReady } from '@/core/page'
import { askRecord } from '@/core/requests'
import { ask, GetActionUrl } from '@/core/transport'
import { drawParts, type Line, type Part } from '@/layouts/sheet'
import type { AchievementInfo, AchievementQuery } from '@/records/ownPerson'
import { isCode } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import { loadFor } from '@/shell/work'
import { Tabs } from '@/widgets/tabs'
import { Turner } from '@/widgets/turner'
import { figureLines } from './blocks/figures'

declare global {
  interface Pages {
    'mine/selAchievement_f': object
  }
}

/**
 * Ties what is asked to what is drawn: type goes into the query, and lines picks its members out
 * of the answer.
 */
interface Mode {
  label: string
  type: 0 | 1
  lines: readonly Line<AchievementInfo>[]
}

/** What a year has brought: to one's account, or in cases, hours and loans. */
export default initReady('mine/selAchievement_f', {
  plusReady(page) {
    const openHistory = () => page.OpenWindowPage('mine/personalAccountHistory_w', { reload: true })
    const modes: readonly [Mode, Mode] = [
      {
        label: '新模式',
        type: 0,
        lines: [
          ['成本总额：', ({ casePersonalCost }) => casePersonalCost],
          ['分配总额：', ({ PersonMoney }) => PersonMoney],
          ['余额：', ({ PersonalAccountMoney }) => PersonalAccountMoney, { key: true }],
          ['余额操作记录：', () => '查看详情', { open: openHistory }],
        ],
      },
      { label: '旧模式', type: 1, lines: figureLines },
    ]
    // A shallowRef keeps the very object from modes rather than a reactive proxy, so it can be
    // compared with the tabs by identity.
    const mode = shallowRef(modes[0])
    // The title starts with the current year by the device's clock, although the first request
    // leaves the year to the server.
    const year = shallowRef(new Date().getFullYear())
    const figures = shallowRef<AchievementInfo>()

    // Both ways of asking share this one wrapper, so a first load and a later choice of year are
    // handled as one series of requests.
    const askFigures = latest((query: AchievementQuery) => (query.sYear ? getListDate(query) : askFirst(query)))
    async function load(sYear?: number) {
      figures.value = undefined // they are another year's
      // The fallback is read after the wait: if this answer is undefined, figures that another
      // load has set in the meantime stay.
      figures.value = (await askFigures({ sYear, type: mode.value.type })) ?? figures.value
    }
    load()

    // Without a wished mode the present one is kept. The mode has to be set before load, which
    // reads it for the query.
    function show(sYear: number, wished = mode.value) {
      year.value = sYear
      mode.value = wished
      load(sYear)
    }

    // The lines are a function, so they are looked up when drawn and follow the chosen mode.
    const parts: readonly Part<AchievementInfo>[] = [{ title: '业务信息', lines: () => mode.value.lines }]
    return () => (
      <>
        <Turner
          title={`${year.value}年`}
          left={['后一年', () => show(year.value + 1)]}
          right={['前一年', () => show(year.value - 1)]}
        />
        <Tabs tabs={modes} open={mode.value} onOpen={(wished) => show(year.value, wished)} />
        {drawParts(parts, figures.value ?? {})}
      </>
    )
  },
})

const getUrl = () => GetActionUrl('GetPersonalAchievementData', 'PersonService')

/**
 * A failure turns into undefined, and the page then draws its lines from an empty record.
 */
async function askFirst(query: AchievementQuery) {
  const answer = await askRecord(getUrl(), query)
  return answer.ok ? answer.data : undefined
}

/** Of a year or a mode that was chosen: a figure of 0 is left out, a missing work time is 0. */
async function getListDate(query: AchievementQuery): Promise<AchievementInfo | undefined> {
  const { reply, isLeft } = await loadFor(ask(getUrl(), query))
  if (reply.ok) {
    const figures = Object.entries(reply.data ?? {}).filter(([, figure]) => !isCode(figure, '', 0))
    // The zeros come first and the figures left by the filter override them. With MonthWorkHour 90
    // and YearWorkHour 0, the filter drops the 0 and the default puts it back, while other figures
    // of 0 stay away. A reply without data is passed on as it is.
    return reply.data && { MonthWorkHour: 0, YearWorkHour: 0, ...Object.fromEntries(figures) }
  }
  // When isLeft is set, the failure passes without a message.
  if (isLeft) return
  KivTips('获取数据失败，请联系管理员', 'bottom', TOAST)
  // A refusal's own text follows the general one after 2000 milliseconds. Only the first 'error:'
  // is cut out of it, as replace does with a string.
  if (reply.why === 'refused' && reply.message) setTimeout(KivTips, TOAST, reply.message.replace('error:', ''))
}
const TOAST = 2000
