/*
 * Turns a member's profile into what the detail page shows: locks, label and value lines, tabs,
 * contact ways and photos. The functions are pure and share only the `DatingDetail` record.
 * `isCampus(university)` switches labels and lines between campus and matchmaking mode. Locks are
 * computed separately, so the line, contact and photo functions return their data even for a
 * locked part, and the caller has to combine them with `locksOf`.
 */
import type { Flag, Id, List } from '@/app/wire'
import { isOn, listOf } from '@/app/wire'
import { isCampus } from './profile'

type Value = Id | null

/** A member's profile as one viewer sees it. */
export interface DatingDetail {
  id: Id
  mid?: Value
  nickname?: string
  gneder?: Value
  age?: Value
  current_address?: string
  is_vip?: Flag
  introduce?: string
  label_list?: List<string>
  university?: Flag
  realname?: string
  height?: Value
  weight?: Value
  nation?: string
  marital_status_text?: string
  education_text?: string
  income?: Value
  live_text?: string
  travel_text?: string
  work?: string
  vehicle?: string
  hometown_address?: string
  require_marital?: string
  require_education_text?: string
  min_age?: Value
  max_age?: Value
  min_height?: Value
  max_height?: Value
  require?: string
  tags?: List<string>
  photo_show?: List<string>
  video_show?: string
  wechat_number?: string
  qq_number?: string
  phone?: string
  /** 1: the viewer has unlocked the profile. */
  is_exchange?: Flag
  /** 1 locked, 2 public. These three cover the personal data, the contact details and the photos. */
  switch_info?: Flag
  switch_tel?: Flag
  switch_phone?: Flag
  is_collection?: Flag
  collection?: Value
}

/** Which parts are locked. `isOpen`: the viewer owns the profile or has unlocked it. */
export function locksOf({ switch_info, switch_tel, switch_phone }: DatingDetail, isOpen: boolean) {
  // `map` returns a plain array, so the cast restores the three positions. Their order must match
  // the names on the left.
  const [data, contacts, photos] = [switch_info, switch_tel, switch_phone].map(flag => isOn(flag) && !isOpen) as [boolean, boolean, boolean]
  // A video shows as much as the data and the photos, so either lock covers it.
  return { data, contacts, photos, video: data || photos }
}

type Line = [label: string, value: string]
/**
 * Returns a list of one line or none, so that callers can spread it and missing values leave no
 * gap. Only undefined, null and the empty string count as missing; a 0 is still shown.
 */
const line = (label: string, value: Value | undefined, before = '', unit = ''): Line[] =>
  value === undefined || value === null || value === '' ? [] : [[label, `${before}${value}${unit}`]]
/**
 * The upper end decides whether there is a line: missing, 0 or not numeric gives none, even if a
 * lower end is set. '0' and '30' with 岁 give "0-30岁", while '160' and '0' give nothing. A missing
 * lower end becomes 0.
 */
const span = (label: string, least: Value | undefined, most: Value | undefined, unit: string): Line[] =>
  Number(most) ? [[label, `${Number(least) || 0}-${most}${unit}`]] : []

/**
 * The order here is the order on the page. Campus profiles reuse `marital_status_text` for the
 * year and `education_text` for the subject, so these fields appear under other labels and after
 * the vehicle.
 */
export function basicLines(member: DatingDetail): Line[] {
  const campus = isCampus(member.university)
  return [
    ...line('姓名', member.realname),
    ...line('身高', member.height, '', 'cm'),
    ...line('体重', member.weight, '', 'Kg'),
    ...line('民族', member.nation, '', '族'),
    ...(campus
      ? []
      : [
          ...line('婚姻状况', member.marital_status_text),
          ...line('学历', member.education_text),
          ...line('薪资', member.income, '', '/月'),
          ...line('房产', member.live_text),
          ...line('出行情况', member.travel_text),
          ...line('工作', member.work)
        ]),
    ...line('车型', member.vehicle),
    ...(campus ? [...line('年级', member.marital_status_text), ...line('专业', member.education_text)] : []),
    ...line('籍贯', member.hometown_address)
  ]
}

/**
 * On campus only the free text remains; the other wishes are left out even if they are filled in.
 */
export const wishLines = (member: DatingDetail): Line[] => [
  ...(isCampus(member.university)
    ? []
    : [
        ...line('婚姻状况', member.require_marital),
        ...line('学历', member.require_education_text),
        ...span('年龄', member.min_age, member.max_age, '岁'),
        ...span('身高', member.min_height, member.max_height, 'cm')
      ]),
  ...line('其他要求', member.require)
]

export type DetailTab = 'basics' | 'wishes' | 'moments' | 'contacts' | 'video'

/**
 * The video tab exists only if there is a video. Whether it is locked isn't considered here.
 */
export const detailTabs = ({ university, video_show }: DatingDetail): { value: DetailTab; text: string }[] => [
  { value: 'basics', text: '基础资料' },
  { value: 'wishes', text: isCampus(university) ? '交友' : '择偶' },
  { value: 'moments', text: '动态' },
  { value: 'contacts', text: '联系TA' },
  ...(video_show ? [{ value: 'video' as const, text: '视频' }] : [])
]

/**
 * Ways without a text are dropped, so the result may be empty. `action` is the label: copy for the
 * two accounts, dial for the phone.
 */
export const contactWays = ({ wechat_number, qq_number, phone }: DatingDetail) =>
  [
    { name: '微信', text: wechat_number, action: '复制' as const },
    { name: 'QQ', text: qq_number, action: '复制' as const },
    { name: '手机', text: phone, action: '拨打' as const }
  ].filter(({ text }) => text)

/**
 * Empty entries are removed, so positions may differ from those in `photo_show`.
 */
export const photosOf = ({ photo_show }: DatingDetail) => listOf(photo_show).filter(Boolean)
