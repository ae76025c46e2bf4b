import type { Id } from '@/app/wire'
import type { RegisterSettings } from './login'
import type { Profile } from './profile'
import type { MemberRecord } from './userCentre'

export interface AccountActions {
  '&p=member&do=getRegisterSet': () => RegisterSettings
  /** `type` 1: with the password. `type` 2: `password` is an SMS code. */
  '&p=member&do=userLogin': (fields: { type: 1 | 2; phone: string; password: string; backurl: ''; head_id?: string }) => { token?: string }
  /** Login with the account of the phone's messaging platform. The platform's own fields are sent too. */
  '&p=member&do=login': (fields: { head_id: string; nickName: string; avatarUrl: string; regid: string }) => { token?: string }
  '&p=member&do=register': (fields: { phone: string; password: string; code: string }) => unknown
  /** Confirms the phone number, which allows setting a new password. */
  '&p=member&do=checkCode': (fields: { phone: string; code: string }) => unknown
  '&p=member&do=resetPassword': (fields: { phone: string; password: string }) => unknown
  '&p=member&do=integralpwd': (fields: { pwd: string; code: string }) => unknown
  '&p=member&do=cancellation': () => unknown
  /** Succeeds if the user is logged in and has all data that an order needs. */
  '&p=member&do=userData': () => unknown
  '&p=member&do=memberInfo': () => MemberRecord
  '&p=member&do=setUserInfo': (
    fields: { type: 'get' } | ({ type: 'set'; avatar: string; nickname: string; realname?: string; gender?: Id } & Partial<Profile>)
  ) => Profile
  '&p=member&do=balanceCodeUse': (fields: { codenum: string }) => unknown
  '&p=Member&do=getInvitQr': () => { img?: string }
}

declare module '@/app/actions' {
  interface ServerActions extends AccountActions {}
}
