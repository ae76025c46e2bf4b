/*
 * Answers the requests about matchmaking profiles: finding, editing, viewing, unlocking and
 * collecting them, and buying a plan. What a reader gets passes through datingCards or
 * datingDetail, which apply the locks, while the editing form returns the stored fields to those
 * in charge of the profile. Handlers call visitor where an anonymous reader is allowed and member
 * where an account is needed. Plans are granted in the callback given to charge, not when the
 * order is requested.
 */
import type { DatingActions } from '@/features/dating/actions'
import { datingAgreement, datingOptions, datingPlans } from '../../data/dating'
import { answer, paged, refuse, type Feature } from '../../feature'
import { storedAddress } from '../../uploads'
import type { World } from '../../world'
import { extendVip, lookAtProfile, ownProfile, profilesOf, saveProfile, unlock, type Profile } from '../../world/dating'
import { findListing, ownListing, withdraw } from '../../world/listings'
import { mark } from '../../world/marks'
import { caresFor, clientsOf, followInvitation, isRecommended, ownApplication, payMatchmaker, profileInCare } from '../../world/matchmakers'
import { cents } from '../../world/money'
import { charge } from '../../world/orders'
import type { Member } from '../../world/people'
import { distance, type Place } from '../../world/places'
import { datingCards, datingDetail, datingName, isMinor, placeOfProfile, viewsOf } from './shownProfiles'

const sorts: Record<string, (world: World, at?: Place) => (one: Profile, other: Profile) => number> = {
  // Without a reader's position, or without a known district, a profile is infinitely far away and
  // goes to the end.
  2: (_, at) => {
    const away = (profile: Profile) => {
      const place = placeOfProfile(profile)
      return at && place ? distance(at, place) : Infinity
    }
    // Two unknown distances give Infinity - Infinity, which is NaN; `|| 0` turns that into a tie,
    // as a comparator needs.
    return (one, other) => away(one) - away(other) || 0
  },
  3: world => (one, other) => viewsOf(world, other) - viewsOf(world, one)
}

/** The profile in the format of the editing form. */
const ownForm = ({ id, form }: Profile) => ({
  ...form,
  id,
  show_cover: storedAddress(form.cover),
  falseavatar: storedAddress(form.falseavatar),
  photo_show: form.photo.map(storedAddress)
})

export const dating: Feature<DatingActions> = world => {
  // A profile that isn't shown can still be opened by those who care for it. Other readers, signed
  // in or not, are refused.
  const profileOf = (id: unknown, viewer: Member | undefined) => {
    const profile = findListing(world, 'dating', id)
    if (profile.state !== 'shown' && !(viewer && caresFor(world, viewer, profile))) throw refuse('这位会员的资料暂时不公开')
    return profile
  }
  return {
    '&p=dating&do=homeList': ({ fields, at, visitor, member }) => {
      const { nickname = '', gneder, area_id, get_type, education, matchmaker_id, is_recommend, member_id } = fields
      const reader = visitor()
      // A matchmaker's client list returns here, before the search filters, and as a bare list
      // without a total.
      if (matchmaker_id) {
        if (!reader || ownApplication(world, reader)?.id !== matchmaker_id) throw refuse('只能查看自己的会员')
        return paged(datingCards(world, at, reader, clientsOf(world, matchmaker_id)), fields).list
      }
      // The profile that recommendations are made for: a client's if member_id is given, otherwise
      // the reader's own. It is left out of its own results.
      const client = member_id ? profileInCare(world, member(), member_id) : ownProfile(world, reader)
      const found = profilesOf(world)
        .filter(one => datingName(one).includes(nickname.trim()))
        .filter(({ form }) => !Number(gneder) || Number(form.gneder) === Number(gneder))
        .filter(({ form }) => !area_id || [form.current_province, form.current_city, form.current_area].map(String).includes(area_id))
        .filter(one => !is_recommend || (one !== client && isRecommended(world, client, one) === (is_recommend === '2')))
      // An unknown sort keeps the order of profilesOf. Sorting in place is fine because the
      // filters made a new array, and datingCards later moves pinned profiles ahead without
      // disturbing the rest.
      const order = sorts[fields.sort ?? '']
      // Cards carry the title of an education and not its id, so the requested id is translated
      // first.
      const level = datingOptions.education.find(({ id }) => String(id) === education)?.title
      // Filters run on the visible cards, so that they don't reveal locked fields.
      const cards = datingCards(world, at, reader, order ? found.sort(order(world, at)) : found)
        .filter(({ video }) => Number(get_type) !== 1 || video)
        .filter(({ education_text }) => !education || education_text === level)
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
        // Called for its demand for a phone, not for its result. Reading the form doesn't need
        // one.
        member({ phone: true })
        const form = JSON.parse(data ?? '{}') as Partial<Profile['form']>
        if (!form.realname) throw refuse('请输入姓名')
        if (isMinor(world, form.birth)) throw refuse('相亲服务只对年满 18 周岁的人士开放')
        // A client's profile is saved under the client's account, so a matchmaker's edit doesn't
        // take it over.
        const owner = id ? profileInCare(world, by, id).by! : by
        const { state } = saveProfile(world, owner, form, { id, keeps: dotype === '1' })
        // An invitation is followed when members save their own profile, not one they keep or look
        // after.
        if (dotype !== '1' && owner === by) followInvitation(world, by, fields.head_id)
        return answer({}, state === 'review' ? '提交成功，等待审核' : '保存成功')
      }
      // Three cases: an id opens a profile in the caller's care, dotype 1 without an id starts an
      // empty form for a kept profile, and otherwise the member's own is loaded.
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
      // Comes after profileOf, so a refused reader leaves no trace on the profile.
      lookAtProfile(world, viewer, profile)
      return datingDetail(world, profile, viewer)
    },
    '&p=dating&do=seeMemberInfo': ({ fields, member }) => {
      // The profile is resolved before unlock runs, so asking for a hidden one costs nothing.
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
      // A free plan is refused as soon as the member has any matchmaking record.
      if (!price && by.dating) throw refuse('体验机会每人只有一次')
      const order = charge(world, by, { plugin: 'dating', title: `相亲${plan.name}`, price }, () => {
        extendVip(world, by, plan)
        payMatchmaker(world, by, price)
      })
      return order ? { orderid: order.id } : []
    }
  }
}
