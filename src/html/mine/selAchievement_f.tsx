import { shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { type Answer, askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { type Line, sheet } from '@/layouts/sheet'
import type { AchievementInfo } from '@/records/ownPerson'
import { Tabs } from '@/widgets/tabs'
import { Turner } from '@/widgets/turner'
import { figureLines } from './blocks/figures'

declare global {
  interface Pages {
    'mine/selAchievement_f': object
  }
}

interface Mode {
  label: string
  type: 0 | 1
  lines: readonly Line<AchievementInfo>[]
}
/** Figures stand with the lines of the mode that they were asked for. */
type Figures = AchievementInfo & Pick<Mode, 'lines'>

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
    const asked = shallowRef<{ mode: Mode; sYear?: number }>({ mode: modes[0] })
    const year = () => asked.value.sYear ?? new Date().getFullYear()

    const figures = sheet<Figures>({ load, parts: [{ title: '业务信息', lines: ({ lines }) => lines }] })
    async function load(): Promise<Answer<Figures>> {
      const { sYear, mode } = asked.value
      const url = GetActionUrl('GetPersonalAchievementData', 'PersonService')
      const answer = sYear
        ? await mySubmit({ url, data: { sYear, type: mode.type }, failInfo: FAILED, errorInfo: FAILED })
        : await askRecord(url, { type: mode.type })
      if (answer.ok && answer.data) return { ok: true, data: { ...answer.data, lines: mode.lines } }
      figures.record.value = undefined // they are another year's
      return { ok: false, why: 'no' }
    }
    function show(wish: Partial<typeof asked.value>) {
      asked.value = { sYear: year(), ...asked.value, ...wish }
      figures.reload()
    }

    return () => (
      <>
        <Turner
          title={`${year()}年`}
          left={['后一年', () => show({ sYear: year() + 1 })]}
          right={['前一年', () => show({ sYear: year() - 1 })]}
        />
        <Tabs tabs={modes} open={asked.value.mode} onOpen={(mode) => show({ mode })} />
        {figures.draw()}
      </>
    )
  },
})

const FAILED = '获取数据失败，请联系管理员'
