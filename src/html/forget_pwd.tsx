/*
 * Replaces a forgotten password in two steps on one page. send asks for a code, and verify checks
 * it and keeps the number in verified, which swaps the fields for number and code for the two
 * password fields. change then sets the password for that kept number and leads on to the login or
 * back to the opener. Requests go to the firm that SetAppSrvUrl finds for the number, and a step
 * ends quietly when it finds none.
 */
import { nextTick, onScopeDispose, ref } from 'vue'
import { CC, setPassword } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { type Firm, GetActionUrl, SetAppSrvUrl } from '@/core/transport'
import { Entrance } from '@/layouts/entrance'
import { KivTips } from '@/shell/dialogs'
import { isApi } from '@/shell/mode'
import { IconDeviceMobile, IconLock, IconShieldCheck } from '@/widgets/icons'
import { LineField } from '@/widgets/lineField'

declare global {
  interface Pages {
    /** Answers once there is a new password. */
    forget_pwd: { given: { mobile?: string }; answer: true }
  }
}

/** A code sent to the mobile number proves whose it is; then a new password can be set. */
export default initReady('forget_pwd', {
  isPublic: true,
  plusReady(page) {
    const username = ref(page.given.mobile ?? '')
    const authCode = ref('')
    const newPassword = ref('')
    const confrimPassword = ref('')
    /** The number that the code was checked for: the field may hold another by now. */
    const verified = ref<string>()
    const isBusy = ref(false)
    /** Apart from the others: the message may be there long before its own request has ended. */
    const isSending = ref(false)
    const countdown = useCountdown()

    const rows = ref<HTMLElement>()
    // Finds the field by its name among the drawn rows, so the names given to ask must match those
    // in proof and passwords. A field that isn't drawn is passed over.
    const focus = (name: string) => rows.value?.querySelector<HTMLElement>(`[name=${name}]`)?.focus()
    function ask(name: string, message: string) {
      KivTips(message)
      focus(name)
    }

    // The number and firm of the latest request for a code. It is set before that request goes
    // out, so verify can use it while the request still runs, and verify looks the firm up again
    // only when the number differs.
    let sentTo: { mobile: string; firm: Firm } | undefined
    async function send() {
      const mobile = username.value
      if (!mobile.trim()) return ask('username', '手机号不能为空')
      // A 1 and ten more digits, eleven in all. The untrimmed text is tested, so a space at either
      // end fails, and sentTo holds a bare number that verify can compare with its trimmed one.
      if (!/^1\d{10}$/.test(mobile)) return ask('username', '手机号格式不对')
      const firm = await SetAppSrvUrl(mobile)
      if (!firm) return
      sentTo = { mobile, firm }
      const answer = await mySubmit({
        url: GetActionUrl('GetVerificationCode', 'AccountService', firm),
        data: { mobile, corpId: firm.CorpID },
        firm,
        isSave: true,
        isEmptyYes: true,
        errorInfo: '请求失败',
      })
      // The wait also starts after an answer of 'no'; after other failures the button can be
      // pressed again at once.
      if (answer.ok || answer.why === 'no') countdown.start()
    }

    async function verify() {
      const [mobile, valicode] = [username.value.trim(), authCode.value.trim()]
      if (!mobile) return ask('username', '手机号不能为空')
      if (!valicode) return ask('authCode', '验证码不能为空')
      const firm = sentTo?.mobile === mobile ? sentTo.firm : await SetAppSrvUrl(mobile)
      if (!firm) return
      const url = GetActionUrl('CheckValiCode', 'AccountService', firm)
      const answer = await mySubmit({ url, data: { mobile, valicode }, firm, troubleInfo: MISTYPED })
      // An answer that is ok but carries no data counts as a wrong code as well.
      if (!answer.ok || !answer.data) {
        if (answer.ok || answer.why !== 'refused') KivTips(MISTYPED) // a refusal has said so above its reason
        return
      }
      KivTips('验证通过')
      verified.value = mobile
      // The password fields are drawn only once verified has changed, so focus has to wait for
      // that update to find one.
      await nextTick()
      focus('newPassword')
    }

    async function change() {
      const [mobile, pwd] = [verified.value, newPassword.value]
      // Without a checked number there is nobody to change the password for, so submitting does
      // nothing yet.
      if (!mobile) return
      if (!pwd) return ask('newPassword', '请输入您的新密码')
      if (!confrimPassword.value) return ask('confrimPassword', '请再次输入您的密码')
      if (pwd !== confrimPassword.value) return KivTips('两次输入的密码不一致')
      const firm = await SetAppSrvUrl(mobile)
      if (!firm) return
      const answer = await mySubmit({
        url: GetActionUrl('UpdatePwd', 'AccountService', firm),
        data: { accountType: 1, mobile, pwd, CorpID: firm.CorpID },
        firm,
        isPost: true,
        isSave: true,
        isEmptyYes: true,
        failInfo: '修改密码失败',
        errorInfo: '修改密码失败',
      })
      if (!answer.ok) return
      CC.AccountName = mobile
      await setPassword('') // the remembered one is out of date, or another person's
      // With isApi set, the page hands over the true that its entry in Pages promises; otherwise
      // the login window opens.
      if (isApi) page.answer(true)
      else page.OpenWindowPage('login')
    }

    /** One request at a time: a second press would send a second message, or a password twice. */
    const once =
      (run: () => Promise<unknown>, isRunning = isBusy) =>
      async () => {
        // The flag is tested and set with no await in between, so two quick presses can't both get
        // through. finally clears it after a failure too, or the button would stay dead.
        if (isRunning.value) return
        isRunning.value = true
        await run().finally(() => (isRunning.value = false))
      }
    const password = { type: 'password', maxlength: 16, autocomplete: 'new-password' } // as long as the login form takes

    const proof = () => [
      <LineField
        key="username"
        icon={IconDeviceMobile}
        value={username.value}
        onInput={(typed) => (username.value = typed)}
        input={{ name: 'username', inputmode: 'tel', maxlength: 11, placeholder: '请输入手机号' }}
      >
        <button type="button" class="en-send" disabled={countdown.left.value > 0} onClick={once(send, isSending)}>
          {countdown.left.value ? `${countdown.left.value} 秒后获取` : '获取验证码'}
        </button>
      </LineField>,
      <LineField
        key="authCode"
        icon={IconShieldCheck}
        value={authCode.value}
        onInput={(typed) => (authCode.value = typed)}
        input={{ name: 'authCode', inputmode: 'numeric', autocomplete: 'one-time-code', placeholder: '请输入验证码' }}
      >
        <button type="button" class="en-send" onClick={once(verify)}>
          验证
        </button>
      </LineField>,
    ]
    const passwords = () => [
      <LineField
        key="newPassword"
        icon={IconLock}
        value={newPassword.value}
        onInput={(typed) => (newPassword.value = typed)}
        input={{ ...password, name: 'newPassword', placeholder: '请输入新密码' }}
      />,
      <LineField
        key="confrimPassword"
        icon={IconLock}
        value={confrimPassword.value}
        onInput={(typed) => (confrimPassword.value = typed)}
        input={{ ...password, name: 'confrimPassword', placeholder: '请再次输入密码' }}
      />,
    ]
    return () => (
      <Entrance
        back={page.goBack}
        action={verified.value ? '确\u00a0认' : undefined}
        submit={once(change)}
        isBusy={isBusy.value}
      >
        {{
          default: () => <div ref={rows}>{verified.value ? passwords() : proof()}</div>,
          print: () => 'Corvane团队',
        }}
      </Entrance>
    )
  },
})

const MISTYPED = '验证码输入错误，请重新输入'

/**
 * Holds the seconds left before another code can be asked for. The send button is disabled while
 * left is above 0, so start isn't called while an earlier interval still ticks.
 */
function useCountdown() {
  const left = ref(0)
  let ticking: ReturnType<typeof setInterval> | undefined
  // This must be registered during setup, while the page's scope is active; without it the
  // interval would outlive the page.
  onScopeDispose(() => clearInterval(ticking))
  return {
    left,
    start() {
      left.value = 60
      ticking = setInterval(() => {
        // The decrement comes before the test: after 59 ticks left is 1, and the sixtieth makes it
        // 0 and ends the interval.
        if (--left.value === 0) clearInterval(ticking)
      }, 1000)
    },
  }
}
