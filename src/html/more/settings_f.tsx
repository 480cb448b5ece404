/*
 * Lets the user switch the app's settings, see and empty the cache, and sign out. `load` lays the
 * server's answer over what `CC` holds and fills `settings`; until then the switches and the
 * button for the days are locked. A change goes into `settings` or `TimeoutDay` first, then
 * `updateSettings` sends the whole set, and `keep` copies it into `CC` once the server has
 * accepted it.
 */
import { ref } from 'vue'
import { CC, setPassword } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { endSignIn } from '@/core/session'
import { GetActionUrl, GetMasterActUrl } from '@/core/transport'
import { drawEntries, menu } from '@/layouts/menu'
import type { SavedSettings } from '@/records/PersonService'
import { bytesToSize } from '@/rules/texts'
import { isCode, toNumber, type Value } from '@/rules/values'
import { ClearCacheData } from '@/services/cache'
import { sizeOfDownloads } from '@/shell/device/downloads'
import { KivConfirm } from '@/shell/dialogs'
import { OptionList } from '@/widgets/select'
import { SwitchRow } from '@/widgets/switch'

declare global {
  interface Pages {
    'more/settings_f': object
  }
}

const SWITCHES = [
  { name: 'IsCurrentExit', label: '安全退出', hint: '打开后每次登录都需要输入用户名和密码' },
  { name: 'HasTimeout', label: '操作超时', hint: '超出设定时间无操作时，会提醒并退出' },
  { name: 'IsSoundAlert', label: '声音提醒', hint: '有新消息时声音提醒' },
  { name: 'IsVibrateAlert', label: '振动提醒', hint: '有新消息时振动提醒' },
  { name: 'IsCaseMsgAlert', label: '项目动态消息接收', hint: '有新项目动态消息时接收提醒' },
  { name: 'IsApprMsgAlert', label: '审核消息接收', hint: '有新审核消息时接收提醒' },
  { name: 'IsTaskMsgAlert', label: '任务消息接收', hint: '有新任务消息时接收提醒' },
  { name: 'IsWorkMsgAlert', label: '日志消息接收', hint: '有新日志消息时接收提醒' },
] as const
/**
 * The place in the list is both the number of days and the code: index 3 gives '3' with 3天, and
 * '0' means no limit. The button for the days looks its words up by that index, so the order must
 * stay.
 */
const DAYS = ['不限制', '1天', '2天', '3天', '4天', '5天', '6天', '7天'].map((text, days) => [`${days}`, text] as const)

type Flag = '0' | '1'
/**
 * Brings a stored value to one of two codes, as the switches compare with '1' and the server gets
 * the same text back.
 */
const flag = (value: Value): Flag => (isCode(value, 1, true) ? '1' : '0')

/** A change saves all settings as they stand on the screen: so nothing can be changed before the stored ones are there. */
export default initReady('more/settings_f', {
  plusReady(page) {
    const settings = ref<Record<(typeof SWITCHES)[number]['name'], Flag>>()
    const TimeoutDay = ref('0')
    const hasFailed = ref(false)

    async function load() {
      const url = GetMasterActUrl('GetAppUsersInfo', 'AppUsersService')
      const answer = await mySubmit({ url, data: {}, type: 'QueryData', showLoading: false })
      hasFailed.value = !answer.ok
      if (!answer.ok) return
      // `CC` has this setting under the name `SafeLogout`, so it is first put under the name that
      // the server uses. The spreads after it win, which lets the answer replace it.
      const stored = { IsSafeExit: flag(CC.SafeLogout), ...CC, ...answer.data } // what the server lacks is as on the phone
      // Kept as text, since the codes in `DAYS` and the comparison with '0' below are text.
      TimeoutDay.value = `${toNumber(stored.TimeoutDay)}`
      // Sound and vibration are read from `CC` and not from the answer: these two stay as this
      // phone has them.
      const flags = {
        IsCurrentExit: flag(stored.IsSafeExit),
        IsSoundAlert: flag(CC.IsSoundAlert),
        IsVibrateAlert: flag(CC.IsVibrateAlert),
        IsCaseMsgAlert: flag(stored.IsCaseMsgAlert),
        IsApprMsgAlert: flag(stored.IsApprMsgAlert),
        IsTaskMsgAlert: flag(stored.IsTaskMsgAlert),
        IsWorkMsgAlert: flag(stored.IsWorkMsgAlert),
      }
      // `HasTimeout` is not stored anywhere; it follows from the days. Filling `settings` is also
      // what unlocks the switches.
      settings.value = { ...flags, HasTimeout: flag(TimeoutDay.value !== '0') }
      await keep(flags) // they may have been changed on another phone, or be those of the last person on this one
    }
    load()

    let saving = Promise.resolve() // one after the other: the last change must not be overtaken
    // The values are copied now and not when their turn comes, so each save carries the state of
    // its own change. Switching the timeout off sends 0 days but leaves `TimeoutDay` alone: with 3
    // days chosen, off sends '0' and on again sends '3'.
    function updateSettings() {
      const { HasTimeout, ...flags } = settings.value!
      const saved = { ...flags, TimeoutDay: HasTimeout === '1' ? TimeoutDay.value : '0' }
      saving = saving.then(() => save(saved))
    }
    async function chooseDays() {
      const draw = (take: (days?: string) => void) => <OptionList value={TimeoutDay.value} of={DAYS} onTake={take} />
      const days = await page.drawer(draw, '操作超时')
      // `undefined` means that nothing was taken, and nothing is saved; '0' is a real choice and
      // goes on.
      if (days === undefined) return
      TimeoutDay.value = days
      updateSettings()
    }

    const cached = ref(0)
    async function measureCache() {
      cached.value = await sizeOfDownloads()
    }
    async function clearCache() {
      if (!(await KivConfirm('确定清空缓存吗？', { ends: true }))) return
      await ClearCacheData()
      // Measured again, so that the note tells what is really left on the phone.
      measureCache()
    }
    measureCache()

    const others = menu(page, {
      entries: [
        { label: '当前版本', note: `(v${CC.VerName})`, shown: () => CC.Device?.platform !== 'ios', apart: true },
        { label: '隐私声明', run: () => page.leaveFor('more/Privacy_Statement_w') },
        { label: '更新日志', run: () => page.leaveFor('more/update_log_list_w') },
        {
          label: '清理缓存',
          // A getter reads the size whenever the note is asked for. A plain value would be fixed
          // at the 0 that stands there before the first measurement.
          get note() {
            return bytesToSize(cached.value)
          },
          run: clearCache,
        },
        { label: '退出系统', run: () => endSignIn({ forget: CC.SafeLogout }), ends: true },
      ],
    })

    const days = () => (
      <button type="button" disabled={!settings.value} onClick={chooseDays}>
        设置: {DAYS[Number(TimeoutDay.value)]?.[1]}
      </button>
    )
    return () => [
      hasFailed.value && drawEntries(page, [{ label: '设置没有加载成功，点此重试', run: load }]),
      SWITCHES.map(({ name, label, hint }) => (
        <SwitchRow
          key={name}
          label={label}
          hint={name === 'HasTimeout' ? [hint, days()] : hint}
          value={settings.value?.[name] === '1'}
          locked={!settings.value}
          onChange={(isOn) => {
            // The row is locked until `settings` is filled, and the `!` counts on that. The new
            // value must be in place before `updateSettings` copies the set.
            settings.value![name] = flag(isOn)
            updateSettings()
          }}
        />
      )),
      !window.pushServices && <p class="mn-title">本机没有推送服务，离开应用后收不到提醒。</p>,
      others.draw(),
    ]
  },
})

/**
 * The days go to the server alone and are taken off before `keep`. A refused save leaves `CC` as
 * it was.
 */
async function save(data: SavedSettings) {
  const url = GetActionUrl('UpdateSettings', 'PersonService')
  const answer = await mySubmit({ url, data, type: 'SettingData', showLoading: false })
  const { TimeoutDay: _, ...flags } = data
  if (answer.ok) await keep(flags)
}

/** The phone itself acts on some of them, as the server has them. */
async function keep({ IsCurrentExit: SafeLogout, ...alerts }: Omit<SavedSettings, 'TimeoutDay'>) {
  // `IsCurrentExit` changes its name on the way to `SafeLogout`; the other flags go into `CC`
  // under their own names.
  Object.assign(CC, alerts, { SafeLogout })
  if (CC.SafeLogout) {
    CC.AccountName = ''
    await setPassword('')
  }
}
