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

/** Lets the user grant that account. `granted` hears it with the id of this device, and nothing if the user declines. */
export function askPlatformAccount(granted: (account: PlatformAccount, registration: string) => void) {
  window.ver = registration => {
    window.appLogin = text => {
      const account = JSON.parse(text) as PlatformAccount | null
      if (account) granted(account, registration)
    }
    window.BSL!.Login('WEIXIN', '', 'appLogin')
  }
  window.BSL!.GetRegistrationID('ver')
}
