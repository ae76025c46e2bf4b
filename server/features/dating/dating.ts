import dayjs from 'dayjs'
import type { DatingActions } from '@/features/dating/actions'
import type { DatingDetail } from '@/features/dating/detail'
import type { DatingProfile } from '@/features/dating/profile'
import { cities, regionTree } from '../../data/cities'
import { datingAgreement, datingOptions, datingPlans } from '../../data/dating'
import { districtOf } from '../../data/places'
import { answer, paged, refuse, type Feature } from '../../feature'
import { storedAddress } from '../../uploads'
import type { World } from '../../world'
import {
  extendVip,
  hasTimedVip,
  isDatingVip,
  isKept,
  isUnlocked,
  lookAtProfile,
  ownProfile,
  profilesOf,
  saveProfile,
  unlock,
  type Profile
} from '../../world/dating'
import { findListing, isTop, ownListing, topFirst, withdraw } from '../../world/listings'
import { isMarked, mark, marksOf } from '../../world/marks'
import { clientsOf, followInvitation, isRecommended, payMatchmaker, profileInCare } from '../../world/matchmakers'
import { cents } from '../../world/money'
import { charge } from '../../world/orders'
import type { Member } from '../../world/people'
import { distance, distanceText, placeOf, type Place } from '../../world/places'

type Options = typeof datingOptions
const titleOf = (list: keyof Options, id: unknown) => datingOptions[list].find(one => String(one.id) === String(id))?.title ?? ''
const ageOf = ({ clock }: World, birth: unknown) => (Number(birth) ? dayjs(clock.now).diff(dayjs.unix(Number(birth)), 'year') : '')
const placeOfProfile = (profile: Profile): Place => placeOf(profile.form) ?? profile.by!.at
export const viewsOf = (world: World, profile: Profile) => ((Number(profile.id) * 87) % 900) + 60 + marksOf(world, 'visit', profile).length

export const datingName = (profile: Profile) => (isKept(profile) ? profile.form.falsename || profile.form.realname : profile.by!.nickname)
export const datingFace = (profile: Profile) =>
  isKept(profile) ? storedAddress(profile.form.falseavatar || profile.form.cover) : profile.by!.avatar

/** What is hidden from this viewer: 1 locked, 2 open. */
const locksFor = ({ is_open_base, is_open_contact, is_open_photo }: DatingProfile) => ({
  switch_info: Number(is_open_base),
  switch_tel: Number(is_open_contact),
  switch_phone: Number(is_open_photo)
})

/** A profile as lists show it to one viewer. */
function datingCard(world: World, profile: Profile, viewer?: Member, at?: Place) {
  const { id, form } = profile
  const seesAll = !!viewer && (profile.by === viewer || hasTimedVip(world, viewer) || isUnlocked(world, viewer, profile))
  const place = placeOfProfile(profile)
  return {
    id,
    mid: form.mid,
    cover: storedAddress(form.cover),
    hideimg: Number(Number(form.is_open_photo) === 1 && !seesAll),
    video: storedAddress(form.video),
    gneder: form.gneder,
    is_top: isTop(world, profile) ? 2 : 1,
    pv: viewsOf(world, profile),
    area: districtOf(cities[0]!, place),
    distances_text: distanceText(at, place),
    nickname: datingName(profile),
    age: ageOf(world, form.birth),
    live: form.live,
    live_text: titleOf('live', form.live),
    travel: form.travel,
    travel_text: titleOf('travel', form.travel),
    marital_status_text: titleOf('marital_status', form.marital_status),
    education_text: titleOf('education', form.education),
    work: form.work
  }
}

/** Those on top first. */
export const datingCards = (world: World, at?: Place, viewer?: Member, found = profilesOf(world)) =>
  found.toSorted(topFirst(world)).map(one => datingCard(world, one, viewer, at))

function regionName({ current_province, current_city, current_area }: DatingProfile) {
  const province = regionTree.find(({ id }) => id === String(current_province))
  const city = province?.area.find(({ id }) => id === String(current_city))
  return [city?.name, city?.dist.find(({ id }) => id === String(current_area))?.name].filter(Boolean).join(' ')
}

/** Of what is locked, the viewer gets no more than its shape. */
const masked = (text: string) => text && `${text.slice(0, 1)}${'*'.repeat(Math.max(text.length - 1, 1))}`

function datingDetail(world: World, profile: Profile, viewer: Member | undefined): DatingDetail {
  // Where exactly somebody lives is nobody's business.
  const form = { ...profile.form, address: '', lng: '', lat: '' }
  const isOpen = profile.by === viewer || isUnlocked(world, viewer, profile)
  const locks = locksFor(form)
  const contact = (text: string) => (isOpen || locks.switch_tel === 2 ? text : masked(text))
  const texts = (list: keyof Options, ids: readonly unknown[]) => ids.map(id => titleOf(list, id)).filter(Boolean)
  return {
    ...form,
    ...locks,
    id: profile.id,
    nickname: datingName(profile),
    age: ageOf(world, form.birth),
    current_address: regionName(form),
    is_vip: Number(!isKept(profile) && isDatingVip(world, profile.by!)),
    label_list: texts('label', form.label_id),
    university: 0,
    realname: isOpen || locks.switch_info === 2 ? form.realname : masked(form.realname),
    marital_status_text: titleOf('marital_status', form.marital_status),
    education_text: titleOf('education', form.education),
    live_text: titleOf('live', form.live),
    travel_text: titleOf('travel', form.travel),
    hometown_address: regionName({
      ...form,
      current_province: form.hometown_province,
      current_city: form.hometown_city,
      current_area: form.hometown_area
    }),
    require_marital: titleOf('marital_status', form.require_marital_status) || '不限',
    require_education_text: titleOf('education', form.require_education) || '不限',
    tags: [],
    photo_show: form.photo.map(storedAddress),
    video_show: storedAddress(form.video),
    phone: contact(form.phone),
    wechat_number: contact(form.wechat_number),
    qq_number: contact(form.qq_number),
    is_exchange: Number(isUnlocked(world, viewer, profile) || (isKept(profile) && isOpen)),
    is_collection: Number(isMarked(world, 'collect', viewer, profile)),
    collection: marksOf(world, 'collect', profile).length
  }
}

const sorts: Record<string, (world: World, at?: Place) => (one: Profile, other: Profile) => number> = {
  2: (_, at) => (one, other) => (at ? distance(at, placeOfProfile(one)) - distance(at, placeOfProfile(other)) : 0),
  3: world => (one, other) => viewsOf(world, other) - viewsOf(world, one)
}

/** What a member or a matchmaker reads of an own profile, to change it. */
const ownForm = ({ id, form }: Profile) => ({
  ...form,
  id,
  show_cover: storedAddress(form.cover),
  photo_show: form.photo.map(storedAddress)
})

export const dating: Feature<DatingActions> = world => {
  const profileOf = (id: unknown, viewer: Member | undefined) => {
    const profile = findListing(world, 'dating', id)
    if (profile.state !== 'shown' && profile.by !== viewer) throw refuse('这位会员的资料暂时不公开')
    return profile
  }
  return {
    '&p=dating&do=homeList': ({ fields, at, visitor }) => {
      const { nickname = '', gneder, area_id, get_type, education, matchmaker_id, is_recommend, member_id } = fields
      if (matchmaker_id) return paged(datingCards(world, at, visitor(), clientsOf(world, matchmaker_id)), fields).list
      const client = member_id ? findListing(world, 'dating', member_id) : ownProfile(world, visitor())
      const found = profilesOf(world)
        .filter(one => datingName(one).includes(nickname.trim()))
        .filter(({ form }) => !Number(gneder) || Number(form.gneder) === Number(gneder))
        .filter(({ form }) => !area_id || [form.current_province, form.current_city, form.current_area].map(String).includes(area_id))
        .filter(({ form }) => Number(get_type) !== 1 || form.video)
        .filter(({ form }) => !education || String(form.education) === education)
        .filter(one => !is_recommend || (one !== client && isRecommended(world, client, one) === (is_recommend === '2')))
      const order = sorts[fields.sort ?? '']
      const cards = datingCards(world, at, visitor(), order ? found.sort(order(world, at)) : found)
      return { ...paged(cards, fields), university: 0 }
    },
    '&p=dating&do=editMember': ({ fields, member }) => {
      const by = member()
      const { type, id, dotype, data } = fields
      if (type === 'delete') {
        withdraw(world, ownListing(world, 'dating', id, by))
        return answer({}, '已删除')
      }
      if (type === 'post') {
        member({ phone: true })
        const form = JSON.parse(data ?? '{}') as Partial<Profile['form']>
        if (!form.realname) throw refuse('请输入姓名')
        const owner = id ? profileInCare(world, by, id).by! : by
        const { state } = saveProfile(world, owner, form, { id, keeps: dotype === '1' })
        if (dotype !== '1' && owner === by) followInvitation(world, by, fields.head_id)
        return answer({}, state === 'review' ? '提交成功，等待审核' : '保存成功')
      }
      const profile = id ? profileInCare(world, by, id) : dotype === '1' ? undefined : ownProfile(world, by)
      return {
        info: profile ? ownForm(profile) : [],
        ...datingOptions,
        disclaimers: datingAgreement,
        hidePrivacy: 0,
        hidePhone: 0,
        hidePhoto: 0,
        university: 0
      }
    },
    '&p=dating&do=getMemberInfo': ({ fields, visitor }) => {
      const viewer = visitor()
      const profile = profileOf(fields.id, viewer)
      lookAtProfile(world, viewer, profile)
      return datingDetail(world, profile, viewer)
    },
    '&p=dating&do=seeMemberInfo': ({ fields, member }) => {
      unlock(world, member(), profileOf(fields.member_id, member()))
      return { status: 1 }
    },
    '&p=dating&do=collectionOperation': ({ fields, member }) => {
      const profile = profileOf(fields.id, member())
      if (profile.by === member()) throw refuse('这是您自己登记的资料，不用收藏')
      mark(world, 'collect', member(), profile)
    },
    '&p=dating&do=vipList': () => ({ list: datingPlans }),
    '&p=dating&do=vipOpen': ({ fields, member }) => {
      const by = member()
      const plan = datingPlans.find(({ id }) => id === fields.id)
      if (!plan) throw refuse('请选择要开通的会员')
      const price = cents(plan.price)
      if (!price && by.dating) throw refuse('体验机会每人只有一次')
      const order = charge(world, by, { plugin: 'dating', title: `相亲${plan.name}`, price }, () => {
        extendVip(world, by, plan)
        payMatchmaker(world, by, price)
      })
      return order ? { orderid: order.id } : []
    }
  }
}
