import { openPage } from '@/app/links'
import { LOGIN } from '@/app/session'
import { backPage, getPages } from '@/platform/pages'
import type { RegisterSettings } from './login'

/** Registering asks for an SMS code, unless the platform has switched that off. */
export const needsSmsCode = ({ sms_switch }: RegisterSettings) => Number(sms_switch || 0) === 0

/** What is wrong with a new password that was typed twice. */
export function newPasswordFault(password: string, again: string, missing = '输入的密码不能为空'): string | undefined {
  if (!password || !again) return missing
  if (password.length < 6) return '密码至少要有6个字符'
  if (password !== again) return '两次输入的密码不一致'
}

/** Leads to the login page: back to the one that the user came from, which still knows where to go on. */
export function openLogin() {
  const pages = getPages()
  const at = pages.findLastIndex(({ route }) => route === LOGIN)
  if (at < 0) openPage(LOGIN)
  else backPage(pages.length - 1 - at)
}
