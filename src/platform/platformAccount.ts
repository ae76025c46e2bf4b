import { showToast } from './dialogs'

/** Functions of the native shell. Each takes the name of a function on `window`, which then gets the result as text. */
interface Shell {
  GetRegistrationID(callback: 'ver'): void
  Login(platform: 'WEIXIN', options: '', callback: 'appLogin'): void
}

declare global {
  interface Window {
    BSL?: Shell
    ver?: (registration: string) => void
    appLogin?: (account: string) => void
  }
}

export interface PlatformAccount {
  nickname?: string
  head_imgurl?: string
  [field: string]: unknown
}

/** Whether the user can log in with their account on the messaging platform. That needs the native shell. */
export const hasPlatformAccount = () => !!window.BSL

/** Returns undefined if the user has cancelled the login: the shell then sends empty or invalid text. */
function readAccount(text: string): PlatformAccount | undefined {
  try {
    const account = JSON.parse(text) as PlatformAccount | null
    return account && typeof account === 'object' && Object.keys(account).length ? account : undefined
  } catch {
    return undefined
  }
}

/** Asks the user for access to the account. `granted` gets the account and the id of this device, unless the user declines. */
export function askPlatformAccount(granted: (account: PlatformAccount, registration: string) => void) {
  window.ver = registration => {
    window.appLogin = text => {
      const account = readAccount(text)
      if (account) granted(account, registration)
      else showToast('登录已取消', { duration: 2000 })
    }
    window.BSL!.Login('WEIXIN', '', 'appLogin')
  }
  window.BSL!.GetRegistrationID('ver')
}
