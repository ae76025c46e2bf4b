import { showToast } from './dialogs'

/** What the native shell lends the app: each call names the function of the window that gets its answer, as one text. */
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

/** Only the native shell knows the account of the phone's messaging platform. */
export const hasPlatformAccount = () => !!window.BSL

/** The shell says nothing, or nothing that can be read, of a login that did not happen. */
function readAccount(text: string): PlatformAccount | undefined {
  try {
    const account = JSON.parse(text) as PlatformAccount | null
    return account && typeof account === 'object' && Object.keys(account).length ? account : undefined
  } catch {
    return undefined
  }
}

/** Lets the user grant that account. `granted` hears it with the id of this device, unless the user declines. */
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
