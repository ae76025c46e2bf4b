import { canBeCalled, WRONG_PHONE } from '@/app/people'
import { formatTime, secondsOf } from '@/app/time'
import { firstFault } from '@/components/form/faults'
import type { PickedRegion } from '@/components/regions'
import { isAmong, type Choice } from '@/components/form/choices'
import { isGiven, listOf, recordOf, type Flag, type Id, type List } from '@/app/wire'

/** Campuses use the same fields for other things: grade, major, club and what one looks for. */
export const isCampus = (university: Flag | undefined) => String(university ?? '') === '1'

/** 1 hidden, 2 open to others. */
type Openness = Id

/** A dating profile, as its form loads and saves it. Fields that the form doesn't know go back as they came. */
export interface DatingProfile {
  id?: Id
  /** Its member; 0: it belongs to nobody, a matchmaker keeps it. */
  mid?: Id
  cover: string
  show_cover: string
  realname: string
  /** 1 male, 2 female. */
  gneder: Id
  /** The midnight that began the day in the city, in Unix seconds. */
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
  hometown_province: Id
  hometown_city: Id
  hometown_area: Id
  lng: Id
  lat: Id
  registered_residence_type: Id
  income: string
  live: Id
  /** 2: there is a car. */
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
  /** What one looks for on a campus: entries of the list `live`. */
  tags: Id[]
  /** Shown in place of the person's own, in profiles that a matchmaker keeps. */
  falseavatar: string
  /** Stored paths can't be shown; of what was uploaded here the address is known. It isn't sent. */
  shownAvatar?: string
  falsename: string
}

type OptionList = 'marital_status' | 'education' | 'registered_residence_type' | 'live' | 'travel' | 'label'

/** What the form offers, with the profile where there is one. */
export interface ProfileOptions extends Partial<Record<OptionList, List<Choice>>> {
  info?: { [Field in keyof DatingProfile]?: DatingProfile[Field] | List<Id> | null } | readonly []
  /** The text that new members agree to. */
  disclaimers?: string | null
  /** 0: the switch is offered. */
  hidePrivacy?: Flag
  hidePhone?: Flag
  hidePhoto?: Flag
  university?: Flag
}

export const blankProfile = (): DatingProfile => ({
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

/** The stored profile for the form, or nothing where there is none yet. */
export function storedProfile({ info }: ProfileOptions): DatingProfile | undefined {
  const stored = recordOf(info)
  if (!stored) return undefined
  const given = Object.fromEntries(Object.entries(stored).filter(([, value]) => value != null))
  const profile = { ...blankProfile(), ...given } as DatingProfile
  for (const field of lists) (profile[field] as Id[]) = listOf(profile[field] as List<Id>)
  for (const field of limits) if (!Number(profile[field])) profile[field] = ''
  return profile
}

/** Whether it has a name and a face of its own making, since no member stands behind it. */
export const isKept = ({ mid }: Pick<DatingProfile, 'mid'>, dotype?: string) => dotype === '1' || String(mid ?? '') === '0'

/** The first thing that keeps the form from being sent. */
export function profileFault(profile: DatingProfile, { university }: Pick<ProfileOptions, 'university'>, mustAgree: boolean) {
  const works = !isCampus(university)
  const isReversed = (least: Id, most: Id) => works && !!Number(most) && Number(least) > Number(most)
  return firstFault([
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
  listOf(options).flatMap(({ id }) => (isAmong(chosen, id) ? [id] : []))

/** The whole record as the server takes it. */
export function sentProfile(profile: DatingProfile, { label, live, university }: ProfileOptions, dotype?: string): DatingProfile {
  return {
    ...profile,
    shownAvatar: undefined,
    label_id: inOrder(label, profile.label_id),
    tags: isCampus(university) ? inOrder(live, profile.tags) : [],
    ...(!isKept(profile, dotype) && { falseavatar: '', falsename: '' })
  }
}

/** Years before 1970 are negative seconds. */
export const birthText = (birth: Id) => (Number(birth) ? formatTime(birth, 'date') : '')
export const birthSeconds = (day: string) => (day ? secondsOf(day) : '')

type Place = 'current' | 'hometown'
const levels = ['province', 'city', 'area'] as const

export const regionOf = (profile: DatingProfile, place: Place): PickedRegion[] =>
  levels.map(level => ({ id: profile[`${place}_${level}`] })).filter(({ id }) => id)

/** A level that wasn't chosen is sent empty. */
export const regionFields = (place: Place, region: readonly PickedRegion[]) =>
  Object.fromEntries(levels.map((level, at) => [`${place}_${level}`, region[at]?.id ?? ''])) as Partial<DatingProfile>
