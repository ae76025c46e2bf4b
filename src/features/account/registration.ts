import { openPage } from '@/app/links'
import { LOGIN } from '@/app/session'
import { backPage, getPages } from '@/platform/pages'
import type { RegisterSettings } from './login'

/** An SMS code is required, unless the platform has turned it off. */
export const needsSmsCode = ({ sms_switch }: RegisterSettings) => Number(sms_switch || 0) === 0

/** The error of a new password that was typed twice. */
export function newPasswordFault(password: string, again: string, missing = '输入的密码不能为空'): string | undefined {
  if (!password || !again) return missing
  if (password.length < 6) return '密码至少要有6个字符'
  if (password !== again) return '两次输入的密码不一致'
}

/** Opens the login page. Goes back to an open login page if there is one, because it knows where to continue. */
export function openLogin() {
  const pages = getPages()
  const at = pages.findLastIndex(({ route }) => route === LOGIN)
  if (at < 0) openPage(LOGIN)
  else backPage(pages.length - 1 - at)
}
