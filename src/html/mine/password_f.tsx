/*
 * Changes the password through a form of three fields. CHECKS holds the rules for what was typed,
 * save sends the old and the new password and reads the outcome code, and saved forgets the
 * remembered password and closes the window. With any code but 1, save returns nothing.
 */
import { computed, ref } from 'vue'
import { setPassword } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import { isCode } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import { KivTick } from '@/widgets/tick'

declare global {
  interface Pages {
    'mine/password_f': object
  }
}

interface Passwords {
  txtOldPassword: string
  txtNewPassword: string
  txtAffirm: string
}

/** Whoever knows the old password sets a new one. */
export default initReady('mine/password_f', {
  plusReady(page) {
    const isShown = ref(false)
    // Computed anew when isShown flips, so all three fields switch between hidden and readable
    // together.
    const fields = computed(() => {
      const secret = { as: isShown.value ? 'readable' : 'password', max: 16 } as const
      return [
        { label: '旧密码：', text: 'txtOldPassword', note: '包含字母，请注意区分大小写', ...secret },
        { label: '新密码：', text: 'txtNewPassword', note: '6-16位，可以为数字、字母、字符或者组合', ...secret },
        { label: '确认新密码：', text: 'txtAffirm', note: '请再次输入新密码确认', ...secret },
        {
          label: '',
          own: () => (
            <KivTick value={isShown.value} onChange={(isOn) => (isShown.value = isOn)}>
              {isShown.value ? '隐藏密码' : '显示密码'}
            </KivTick>
          ),
        },
      ] as const
    })

    const passwords = form<Passwords>({
      values: () => ({ txtOldPassword: '', txtNewPassword: '', txtAffirm: '' }),
      fields,
      checks: CHECKS.map(
        ([say, at, isWrong]) =>
          (typed) =>
            isWrong(typed) ? { say, at } : undefined,
      ),
      label: '确定',
      async save({ txtOldPassword: oldPassword, txtNewPassword: newPassword }) {
        const answer = await mySubmit({
          url: GetActionUrl('UpdatePassword', 'AccountService'),
          data: { oldPassword, newPassword },
          isPost: true,
          type: 'UpdateData',
          showLoading: false,
        })
        // A failed request ends here; the outcomes below are for requests that went through.
        if (!answer.ok) return
        // An ok answer says only that the server replied; its data tells the outcome. Code 2 gives
        // 旧密码输入错误 and the field to go back to, an unlisted code gives the general failure and no
        // field.
        const [message, at] = OUTCOMES[answer.data] ?? ['修改密码失败']
        KivTips(message)
        if (at) passwords.focus(at)
        return isCode(answer.data, 1) ? answer : undefined
      },
      saved() {
        setPassword('') // the remembered one is out of date
        page.CloseWindowPage()
      },
    })
    // Clipboard events bubble up from the fields, so one wrapper stops them for all three;
    // display: contents keeps it from making a box of its own in the layout.
    return () => (
      <div style="display: contents" onCopy={refuse} onCut={refuse} onPaste={refuse}>
        {passwords.draw()}
      </div>
    )
  },
})

/** What is pasted twice is not confirmed. */
const refuse = (event: Event) => event.preventDefault()

/**
 * The keys are the codes that the server answers with. An entry without a second element moves the
 * focus nowhere.
 */
const OUTCOMES: Record<number, readonly [message: string, at?: keyof Passwords]> = {
  1: ['修改密码成功'],
  2: ['旧密码输入错误', 'txtOldPassword'],
}

/**
 * The order counts: empty fields stand before the comparisons. If nothing is typed, the old
 * password also equals the new one, and the missing old password has to come ahead of that
 * message.
 */
const CHECKS: readonly (readonly [message: string, at: keyof Passwords, isWrong: (typed: Passwords) => boolean])[] = [
  ['您还未输入旧密码', 'txtOldPassword', (typed) => !typed.txtOldPassword],
  ['您还未输入新密码', 'txtNewPassword', (typed) => !typed.txtNewPassword],
  ['您还未确认新密码', 'txtAffirm', (typed) => !typed.txtAffirm],
  ['旧密码和新密码不能相同', 'txtNewPassword', (typed) => typed.txtOldPassword === typed.txtNewPassword],
  ['新密码前后输入不一致', 'txtAffirm', (typed) => typed.txtNewPassword !== typed.txtAffirm],
]
