import { ref } from 'vue'
import { CC, getPassword, setPassword } from '@/core/context'
import { refreshAuditCount, refreshMessageCount } from '@/core/counts'
import { GetLanguage } from '@/core/labels'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { startSignIn } from '@/core/session'
import { GetActionUrl, GetPersonPhotoUrl, SetAppSrvUrl } from '@/core/transport'
import { Entrance } from '@/layouts/entrance'
import { toNumber } from '@/rules/values'
import { startPush } from '@/services/push'
import { KivAlert, KivTips } from '@/shell/dialogs'
import { SendEvent } from '@/shell/events'
import { isApi } from '@/shell/mode'
import { IconDeviceMobile, IconLock } from '@/widgets/icons'
import { LineField } from '@/widgets/lineField'

declare global {
  interface Pages {
    login: object
  }
  interface Events {
    /** The groups of messages are other ones now. */
    refreshUpdateGroupList: undefined
  }
}

/** The way in: the mobile number names the firm's server, which checks the password. */
export default initReady('login', {
  isPublic: true,
  staysOpen: true,
  plusReady(page) {
    const username = ref('')
    const password = ref('')
    const isBusy = ref(false)
    const photo = CC.UserID ? GetPersonPhotoUrl(CC.UserID) : undefined

    async function fillIn() {
      if (CC.SafeLogout || !CC.AccountName) return
      username.value = CC.AccountName
      const remembered = await getPassword()
      password.value ||= remembered
    }
    fillIn()

    async function login() {
      if (!username.value) return KivAlert('请输入手机号')
      if (!password.value) return KivAlert('请输入密码')
      isBusy.value = true
      const isIn = await signIn(username.value, password.value).finally(() => (isBusy.value = false))
      if (isIn) enter()
    }
    function enter() {
      if (!isApi) return page.OpenWindowPage('function/main_w')
      page.FrameExecScript((root) => root.UpdateRootWindowInfo(), 'index', 'index')
      page.CloseToWindowPage('index')
    }
    async function reset() {
      if (!(await page.choose('forget_pwd', { mobile: username.value }))) return
      username.value = CC.AccountName // the password was set for this one
      password.value = ''
    }

    return () => (
      <Entrance photo={photo} action={'登\u00a0录'} submit={login} isBusy={isBusy.value}>
        {{
          default: () => [
            <LineField
              icon={IconDeviceMobile}
              value={username.value}
              onInput={(typed) => (username.value = typed)}
              input={{ name: 'username', inputmode: 'tel', autocomplete: 'username', placeholder: '请输入手机号' }}
            />,
            <LineField
              icon={IconLock}
              value={password.value}
              onInput={(typed) => (password.value = typed)}
              input={{
                name: 'password',
                type: 'password',
                maxlength: 16,
                autocomplete: 'current-password',
                placeholder: '请输入密码',
              }}
            />,
          ],
          below: () => (
            <button type="button" class="en-link" disabled={isBusy.value} onClick={reset}>
              忘记密码？
            </button>
          ),
          print: () => [
            '登录即同意',
            <button type="button" onClick={() => page.OpenWindowPage('more/User_Agreement_w')}>
              “Corvane用户协议”
            </button>,
            '及',
            <button type="button" onClick={() => page.OpenWindowPage('more/Privacy_Statement_w')}>
              “Corvane隐私协议”
            </button>,
          ],
        }}
      </Entrance>
    )
  },
})

const MISMATCH = '您输入的密码和手机号不匹配，请重新输入'

/** Whether the person is signed in; the reason against it has been shown. */
async function signIn(Account: string, Password: string): Promise<boolean> {
  const firm = await SetAppSrvUrl(Account)
  if (!firm) return false
  const answer = await mySubmit({
    url: GetActionUrl('Login', 'AccountService', firm),
    data: { Account, Password, Device: CC.Device ?? {} },
    firm,
    isPost: true,
    isSave: true,
    showLoading: false,
    failInfo: MISMATCH,
    errorInfo: MISMATCH,
  })
  if (!answer.ok) return false
  if (!toNumber(answer.data.UserID)) {
    KivTips(MISMATCH)
    return false
  }

  startSignIn(firm, answer.data)
  setPassword(CC.SafeLogout ? '' : Password) // the app may be closed before a safe exit has removed it
  refreshAuditCount()
  refreshMessageCount()
  KivTips('登录成功')
  startPush()
  SendEvent('refreshUpdateGroupList')
  await GetLanguage()
  return true
}
