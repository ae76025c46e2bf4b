import { canBeCalled, WRONG_PHONE } from '@/app/people'
import { formatTime, secondsOf } from '@/app/time'
import { findFirstError } from '@/components/form/faults'
import type { PickedRegion } from '@/components/regions'
import { includesId, type Choice } from '@/components/form/choices'
import { isGiven, listOf, recordOf, type Flag, type Id, type List } from '@/app/wire'

/** In campus mode, the same fields hold grade, major, club and purpose. */
export const isCampus = (university: Flag | undefined) => String(university ?? '') === '1'

/** 1 hidden, 2 public. */
type Openness = Id

/** A dating profile, as the form loads and saves it. Unknown fields are kept and sent back unchanged. */
export interface DatingProfile {
  id?: Id
  /** The member that owns the profile. 0: a matchmaker manages the profile for somebody without an account. */
  mid?: Id
  cover: string
  show_cover: string
  realname: string
  /** 1 male, 2 female. */
  gneder: Id
  /** Birthday in Unix seconds: midnight in the city's time zone. */
  birth: Id
  height: Id
  weight: Id
  nation: string
  marital_status: Id
  work: string
  education: Id
  current_province: Id
  current_city: Id
  current_area: Id
  address: string
  /** The address that belongs to the point: see `confirmPoint`. Not sent. */
  located?: string
  hometown_province: Id
  hometown_city: Id
  hometown_area: Id
  lng: Id
  lat: Id
  registered_residence_type: Id
  income: string
  live: Id
  /** 2: owns a car. */
  travel: Id
  vehicle: string
  phone: string
  wechat_number: string
  qq_number: string
  photo: string[]
  photo_show: string[]
  video: string
  introduce: string
  label_id: Id[]
  min_age: Id
  max_age: Id
  min_height: Id
  max_height: Id
  require_marital_status: Id
  require_education: Id
  require: string
  is_open_base: Openness
  is_open_contact: Openness
  is_open_photo: Openness
  /** Campus mode only: the purposes, as ids from the list `live`. */
  tags: Id[]
  /** Avatar of a profile that a matchmaker manages. The member's own avatar is used otherwise. */
  falseavatar: string
  /** URL of a `falseavatar` that was uploaded just now, since its stored path can't be displayed. Not sent. */
  shownAvatar?: string
  falsename: string
}

type OptionList = 'marital_status' | 'education' | 'registered_residence_type' | 'live' | 'travel' | 'label'

/** The choices of the form, and the stored profile if there is one. */
export interface ProfileOptions extends Partial<Record<OptionList, List<Choice>>> {
  info?: { [Field in keyof DatingProfile]?: DatingProfile[Field] | List<Id> | null } | readonly []
  /** The terms that new members accept. */
  disclaimers?: string | null
  /** 0: the form shows the privacy switch. */
  hidePrivacy?: Flag
  hidePhone?: Flag
  hidePhoto?: Flag
  university?: Flag
}

export const emptyProfile = (): DatingProfile => ({
  cover: '',
  show_cover: '',
  realname: '',
  gneder: '1',
  birth: '',
  height: '',
  weight: '',
  nation: '',
  marital_status: '0',
  work: '',
  education: '0',
  current_province: '',
  current_city: '',
  current_area: '',
  address: '',
  located: '',
  hometown_province: '',
  hometown_city: '',
  hometown_area: '',
  lng: '',
  lat: '',
  registered_residence_type: '0',
  income: '',
  live: '0',
  travel: '0',
  vehicle: '',
  phone: '',
  wechat_number: '',
  qq_number: '',
  photo: [],
  photo_show: [],
  video: '',
  introduce: '',
  label_id: [],
  min_age: '',
  max_age: '',
  min_height: '',
  max_height: '',
  require_marital_status: '0',
  require_education: '0',
  require: '',
  is_open_base: '1',
  is_open_contact: '1',
  is_open_photo: '1',
  tags: [],
  falseavatar: '',
  shownAvatar: '',
  falsename: ''
})

const lists = ['photo', 'photo_show', 'label_id', 'tags'] as const
const limits = ['min_age', 'max_age', 'min_height', 'max_height'] as const

/** The stored profile, prepared for the form. */
export function storedProfile({ info }: ProfileOptions): DatingProfile | undefined {
  const stored = recordOf(info)
  if (!stored) return undefined
  const given = Object.fromEntries(Object.entries(stored).filter(([, value]) => value != null))
  const profile = { ...emptyProfile(), ...given } as DatingProfile
  profile.located = profile.address
  for (const field of lists) (profile[field] as Id[]) = listOf(profile[field] as List<Id>)
  for (const field of limits) if (!Number(profile[field])) profile[field] = ''
  return profile
}

/** Whether a matchmaker manages the profile. It then has a name and an avatar of its own. */
export const isManagedByMatchmaker = ({ mid }: Pick<DatingProfile, 'mid'>, dotype?: string) => dotype === '1' || String(mid ?? '') === '0'

/** The first error in the form. */
export function profileFault(profile: DatingProfile, { university }: Pick<ProfileOptions, 'university'>, mustAgree: boolean) {
  const works = !isCampus(university)
  const isReversed = (least: Id, most: Id) => works && !!Number(most) && Number(least) > Number(most)
  return findFirstError([
    [!isGiven(profile.current_province), '请填写目前所在地址', 'current'],
    [!profile.realname, '请输入姓名', 'realname'],
    [!profile.cover, '请上传封面图', 'cover'],
    [!isGiven(profile.birth), '请选择出生日期', 'birth'],
    [!Number(profile.height), '请输入身高', 'height'],
    [!Number(profile.weight), '请输入体重', 'weight'],
    [!profile.nation, '请输入民族', 'nation'],
    [works && !profile.work, '请输入工作职务', 'work'],
    [!profile.address, '请输入详细地址', 'address'],
    [works && !profile.income, '请输入月收入', 'income'],
    [works && Number(profile.travel) === 2 && !profile.vehicle, '请输入车型号', 'vehicle'],
    [mustAgree, '请阅读并同意协议', 'agreed'],
    [!profile.phone && !profile.wechat_number && !profile.qq_number, '联系方式至少要填写一种', 'phone'],
    [profile.phone && !canBeCalled(profile.phone), WRONG_PHONE, 'phone'],
    [isReversed(profile.min_age, profile.max_age), '最大年龄不能小于最小年龄', 'age'],
    [isReversed(profile.min_height, profile.max_height), '最大身高不能小于最小身高', 'height-wish']
  ])
}

const inOrder = (options: List<Choice> | undefined, chosen: readonly Id[]) =>
  listOf(options).flatMap(({ id }) => (includesId(chosen, id) ? [id] : []))

/** The whole profile, as the server expects it. */
export function sentProfile(profile: DatingProfile, { label, live, university }: ProfileOptions, dotype?: string): DatingProfile {
  return {
    ...profile,
    shownAvatar: undefined,
    located: undefined,
    label_id: inOrder(label, profile.label_id),
    tags: isCampus(university) ? inOrder(live, profile.tags) : [],
    ...(!isManagedByMatchmaker(profile, dotype) && { falseavatar: '', falsename: '' })
  }
}

/** Birthdays before 1970 are negative. */
export const birthText = (birth: Id) => (Number(birth) ? formatTime(birth, 'date') : '')
export const birthSeconds = (day: string) => (day ? secondsOf(day) : '')

type Place = 'current' | 'hometown'
const levels = ['province', 'city', 'area'] as const

export const regionOf = (profile: DatingProfile, place: Place): PickedRegion[] =>
  levels.map(level => ({ id: profile[`${place}_${level}`] })).filter(({ id }) => id)

/** Levels that weren't chosen are sent empty, to overwrite the former ones. */
export const regionFields = (place: Place, region: readonly PickedRegion[]) =>
  Object.fromEntries(levels.map((level, at) => [`${place}_${level}`, region[at]?.id ?? ''])) as Partial<DatingProfile>
