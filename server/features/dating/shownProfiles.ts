/*
 * Turns stored profiles into what a particular reader may see, as a card for lists or as a full
 * page. Both ask locksTo first and replace or leave out what is locked. Names, ages, regions and
 * view counts are worked out here too, so that lists, searches and pages agree on them. Locks
 * depend on the reader, so a finished card must not be reused for somebody else.
 */
import dayjs from 'dayjs'
import type { DatingDetail } from '@/features/dating/detail'
import type { DatingProfile } from '@/features/dating/profile'
import type { Served } from '../../feature'
import { regionTree } from '../../data/cities'
import { datingOptions } from '../../data/dating'
import { placeInDistrict } from '../../data/places'
import { picture } from '../../pictures'
import { storedAddress } from '../../uploads'
import type { World } from '../../world'
import { hasTimedVip, isDatingVip, isKept, isUnlocked, profilesOf, type Profile } from '../../world/dating'
import { isTop, topFirst } from '../../world/listings'
import { isMarked, marksOf } from '../../world/marks'
import { caresFor } from '../../world/matchmakers'
import type { Member } from '../../world/people'
import { distanceText, type Place } from '../../world/places'

/** Placeholder for a locked photo. Its address reveals nothing about the member. */
const VEILED = picture('bust-in-silhouette', 60, 75)
/** A locked text only shows that it exists. */
const veiled = (value: unknown) => (value ? '***' : '')
/** Keeps only the first letter of a name. */
const shortened = (name: string) => name && `${name.slice(0, 1)}**`

/** The fields of a profile that are locked for this reader. All responses about profiles apply these locks. */
function locksTo(world: World, profile: Profile, reader: Member | undefined) {
  // Caring for a profile or having unlocked it opens its three groups at once. An anonymous reader
  // has neither.
  const isOpen = !!reader && (caresFor(world, reader, profile) || isUnlocked(world, reader, profile))
  const { is_open_base, is_open_contact, is_open_photo } = profile.form
  // Only 2 opens a group to everybody. A missing setting becomes NaN, which is not 2, so it counts
  // as locked.
  const isLocked = (openness: unknown) => !isOpen && Number(openness) !== 2
  return { isOpen, data: isLocked(is_open_base), contacts: isLocked(is_open_contact), photos: isLocked(is_open_photo) }
}

type Options = typeof datingOptions
/**
 * Ids are compared as text because forms and options may hold them as numbers or strings.
 */
const titleOf = (list: keyof Options, id: unknown) => datingOptions[list].find(one => String(one.id) === String(id))?.title ?? ''
/**
 * Birth is in seconds. Age counts full years on the world's clock, so it advances with that clock
 * and not with the machine's.
 */
const ageOf = ({ clock }: World, birth: unknown) => (Number(birth) ? dayjs(clock.now).diff(dayjs.unix(Number(birth)), 'year') : '')
/**
 * The day before the 18th birthday still gives 17 and is a minor; the birthday itself is not.
 */
export const isMinor = (world: World, birth: unknown) => !!Number(birth) && Number(ageOf(world, birth)) < 18
/**
 * The starting number follows from the id and stays the same between requests, from 60 to 959.
 * Profile 5 starts at 435 + 60 = 495, and profile 11 at 957 - 900 + 60 = 117. Visits are added on
 * top.
 */
export const viewsOf = (world: World, profile: Profile) => ((Number(profile.id) * 87) % 900) + 60 + marksOf(world, 'visit', profile).length

/**
 * Members appear under their account's nickname. A kept profile has no account of its own, so it
 * uses falsename, or else the real name, cut to 茶** for 茶茶 unless the basic data is open. The
 * reader plays no part, so searching by name can't reveal more than the list shows.
 */
export const datingName = ({ by, form }: Profile) =>
  form.mid !== '0' ? by!.nickname : form.falsename || (Number(form.is_open_base) === 2 ? form.realname : shortened(form.realname))

function regionOf({
  current_province,
  current_city,
  current_area
}: Pick<DatingProfile, 'current_province' | 'current_city' | 'current_area'>) {
  // Each level is looked up inside the one above, so a city that doesn't belong to the province is
  // not found, and neither is its district.
  const province = regionTree.find(({ id }) => id === String(current_province))
  const city = province?.area.find(({ id }) => id === String(current_city))
  return { city, district: city?.dist.find(({ id }) => id === String(current_area)) }
}
const regionName = (...region: Parameters<typeof regionOf>) => {
  const { city, district } = regionOf(...region)
  // The province is left out, and a missing district leaves the city's name alone.
  return [city?.name, district?.name].filter(Boolean).join(' ')
}

/** The centre of the member's district. The exact distance would reveal the home. */
export function placeOfProfile({ form }: Profile): Place | undefined {
  // A city without a district gives no place, and therefore no distance.
  const { city, district } = regionOf(form)
  return city && district && placeInDistrict(city.id, district.name)
}

/** The profile card for one reader. */
export function datingCard(world: World, profile: Profile, reader?: Member, at?: Place) {
  const { id, form } = profile
  const locks = locksTo(world, profile, reader)
  // Running VIP time uncovers the cover on cards even without unlocking. The video here and the
  // photos on the profile page stay locked. A profile without a cover isn't marked as hidden.
  const isHidden = !!form.cover && locks.photos && !(reader && hasTimedVip(world, reader))
  const { city, district } = regionOf(form)
  // Locked data fields are absent from the card rather than masked, since spreading false adds
  // nothing. The video needs both the data and the photos to be open.
  return {
    id,
    mid: form.mid,
    cover: isHidden ? VEILED : storedAddress(form.cover),
    hideimg: Number(isHidden),
    video: locks.data || locks.photos ? '' : storedAddress(form.video),
    gneder: form.gneder,
    is_top: isTop(world, profile) ? 2 : 1,
    pv: viewsOf(world, profile),
    area: district?.name ?? city?.name ?? '',
    distances_text: distanceText(at, placeOfProfile(profile)),
    nickname: datingName(profile),
    age: ageOf(world, form.birth),
    ...(!locks.data && {
      live: form.live,
      live_text: titleOf('live', form.live),
      travel: form.travel,
      travel_text: titleOf('travel', form.travel),
      marital_status_text: titleOf('marital_status', form.marital_status),
      education_text: titleOf('education', form.education),
      work: form.work
    })
  }
}

/** Sorts pinned profiles first. */
export const datingCards = (world: World, at?: Place, reader?: Member, found = profilesOf(world)) =>
  found.toSorted(topFirst(world)).map(one => datingCard(world, one, reader, at))

/** The profile page for one reader. */
export function datingDetail(world: World, profile: Profile, reader: Member | undefined): Served<DatingDetail> {
  const { form } = profile
  const locks = locksTo(world, profile, reader)
  // A height of 172 reads '172' when open and '***' when locked. A field that was not filled in
  // stays blank either way, so the mask tells readers what unlocking would bring.
  const fact = (value: unknown) => (locks.data ? veiled(value) : String(value || ''))
  // The title is found before the lock applies, so an id without a title looks like an empty
  // field.
  const choice = (list: keyof Options, id: unknown) => fact(titleOf(list, id))
  const contact = (text: string) => (locks.contacts ? veiled(text) : text)
  // The keeper's VIP is not credited to a kept profile. Each locked photo is replaced one by one,
  // so their number stays visible, and the introduction and the wishes for a partner are shown
  // regardless of the locks.
  return {
    id: profile.id,
    mid: form.mid,
    nickname: datingName(profile),
    gneder: form.gneder,
    age: ageOf(world, form.birth),
    current_address: regionName(form),
    is_vip: Number(!isKept(profile) && isDatingVip(world, profile.by!)),
    introduce: form.introduce,
    label_list: form.label_id.map(id => titleOf('label', id)).filter(Boolean),
    university: 0,
    realname: locks.data ? shortened(form.realname) : form.realname,
    height: fact(form.height),
    weight: fact(form.weight),
    nation: fact(form.nation),
    marital_status_text: choice('marital_status', form.marital_status),
    education_text: choice('education', form.education),
    income: fact(form.income),
    live_text: choice('live', form.live),
    travel_text: choice('travel', form.travel),
    work: fact(form.work),
    vehicle: fact(form.vehicle),
    hometown_address: fact(
      regionName({ current_province: form.hometown_province, current_city: form.hometown_city, current_area: form.hometown_area })
    ),
    require_marital: titleOf('marital_status', form.require_marital_status) || '不限',
    require_education_text: titleOf('education', form.require_education) || '不限',
    min_age: form.min_age,
    max_age: form.max_age,
    min_height: form.min_height,
    max_height: form.max_height,
    require: form.require,
    tags: [],
    photo_show: form.photo.map(path => (locks.photos ? VEILED : storedAddress(path))),
    video_show: locks.data || locks.photos ? '' : storedAddress(form.video),
    phone: contact(form.phone),
    wechat_number: contact(form.wechat_number),
    qq_number: contact(form.qq_number),
    switch_info: Number(form.is_open_base),
    switch_tel: Number(form.is_open_contact),
    switch_phone: Number(form.is_open_photo),
    is_exchange: Number(locks.isOpen),
    is_collection: Number(isMarked(world, 'collect', reader, profile)),
    collection: marksOf(world, 'collect', profile).length
  }
}
