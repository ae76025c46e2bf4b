import type { Id } from '@/app/wire'
import type { RegisterSettings } from './login'
import type { Profile } from './profile'
import type { MemberRecord } from './userCentre'

export interface AccountActions {
  '&p=member&do=getRegisterSet': () => RegisterSettings
  /** `type`: 1 with the account's password, 2 with an SMS code in its place. */
  '&p=member&do=userLogin': (fields: { type: 1 | 2; phone: string; password: string; backurl: ''; head_id?: string }) => { token?: string }
  /** With the account of the phone's messaging platform, whose own fields go along. */
  '&p=member&do=login': (fields: { head_id: string; nickName: string; avatarUrl: string; regid: string }) => { token?: string }
  '&p=member&do=register': (fields: { phone: string; password: string; code: string }) => unknown
  /** Proves that the phone is the member's own; then its password can be set anew. */
  '&p=member&do=checkCode': (fields: { phone: string; code: string }) => unknown
  '&p=member&do=resetPassword': (fields: { phone: string; password: string }) => unknown
  '&p=member&do=integralpwd': (fields: { pwd: string; code: string }) => unknown
  '&p=member&do=cancellation': () => unknown
  /** Answers where there is a member with all that buying needs. */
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
