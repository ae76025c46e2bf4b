import { canBeCalled, WRONG_PHONE } from '@/app/people'
import type { Amount, Flag, Id, List } from '@/app/wire'
import { findFirstError } from '@/components/form/faults'

/** The fields that an applicant fills in. */
export interface SentApplication {
  nickname: string
  phone: string
  wechat_number: string
  /** The server's own spelling. */
  qq_unmber: string
  describe: string
  /** Stored paths. */
  avatar: string
  qrcode: string
}

export interface MatchmakerApplication extends Partial<SentApplication> {
  /** Missing before the first application. */
  id?: Id
  /** 1 unpaid, 2 in review, 3 approved, 4 rejected. */
  status?: Id
  reason?: string | null
  avatar_show?: string
  qrcode_show?: string
  order?: { orderid?: Id } | readonly [] | null
  /** 1: an application costs `money`. */
  pay_settle?: Flag
  money?: Amount
}

/** The form, with the display URLs of its pictures. */
type ApplicationForm = SentApplication & Required<Pick<MatchmakerApplication, 'avatar_show' | 'qrcode_show'>>

export const blankApplication = (): ApplicationForm => ({
  nickname: '',
  phone: '',
  wechat_number: '',
  qq_unmber: '',
  describe: '',
  avatar: '',
  qrcode: '',
  avatar_show: '',
  qrcode_show: ''
})

/** Creates the form for an application. */
export const applicationForm = (application: MatchmakerApplication) =>
  Object.fromEntries(
    Object.entries(blankApplication()).map(([name, blank]) => [name, application[name as keyof ApplicationForm] ?? blank])
  ) as unknown as ApplicationForm

/** Builds the record to send. Fields unknown to the form are sent back unchanged, except the reason for a rejection. */
export const sentApplication = (application: MatchmakerApplication, form: ApplicationForm): MatchmakerApplication =>
  Number(application.id) ? { ...application, ...form, reason: undefined } : form

/** The label and effect of the form's button: send the form, open the matchmaker's dashboard, or nothing. */
export function applicationStep(
  { id, status }: MatchmakerApplication,
  isEditing: boolean
): { text: string; does: 'send' | 'leave' | 'rest' } {
  if (!Number(id)) return { text: '申请', does: 'send' }
  switch (Number(status)) {
    case 1:
      return { text: '待付款', does: 'send' }
    case 2:
      return { text: '待审核', does: 'rest' }
    case 3:
      return isEditing ? { text: '编辑', does: 'send' } : { text: '红娘推广中心', does: 'leave' }
    default:
      return { text: '编辑', does: 'send' }
  }
}

export const applicationFault = ({ nickname, phone, describe, avatar, qrcode }: SentApplication) =>
  findFirstError([
    [!nickname, '请输入姓名', 'nickname'],
    [!phone, '请输入手机号码', 'phone'],
    [!canBeCalled(phone), WRONG_PHONE, 'phone'],
    [!describe, '请输入红娘描述', 'describe'],
    [!avatar, '请上传红娘头像', 'avatar'],
    [!qrcode, '请上传红娘二维码', 'qrcode']
  ])

export interface MatchmakerCard {
  id?: Id
  avatar?: string
  nickname?: string
  describe?: string
  phone?: string
}

export interface MatchmakerService {
  list?: List<MatchmakerCard & { id: Id }>
  /** Number of pages. */
  page_num?: Id
  /** The member's own matchmaker, and the matchmaker of the member `sideid`. */
  matchmaker?: MatchmakerCard | readonly [] | null
  sidematchmaker?: MatchmakerCard | readonly [] | null
  hideChange?: Flag
}

export interface MatchmakerCentre {
  id: Id
  /** Commission that can be withdrawn, and the total earned. */
  commission?: Amount
  total_commission?: Amount
  customer?: Id
}
