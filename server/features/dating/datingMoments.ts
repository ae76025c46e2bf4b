/*
 * Serves the moments of the matchmaking with their comments, likes and editing. Lists and single
 * lookups both start from shown, so a moment whose author is gone disappears from either. Rows
 * take avatar and nickname from the account and link to a profile only while that is public.
 * Writing a moment or a comment requires a matchmaking profile; a like requires just an account.
 */
import type { MomentActions } from '@/features/dating/momentActions'
import type { MomentComment, SentMoment } from '@/features/dating/moments'
import { cities } from '../../data/cities'
import { placeInDistrict } from '../../data/places'
import { answer, paged, refuse, type Call, type Feature, type Served } from '../../feature'
import { storedAddress } from '../../uploads'
import { answersTo, comment, commentsOn, type Comment } from '../../world/comments'
import { demandProfile, isDatingVip, ownProfile, profilesOf } from '../../world/dating'
import { decide, listingsOf, ownListing, publish, type Listing } from '../../world/listings'
import { isMarked, mark, marksOf } from '../../world/marks'
import { isHere, type Member } from '../../world/people'
import { distance, distanceText, type Place } from '../../world/places'
import { ageText } from '../../world/time'

type Moment = Listing<'moment'>

/** Shows the district and its distance. The exact distance would reveal where the author lives. */
function placeOf({ form: { address } }: Moment) {
  // The place is read from the address text, not from the coordinates sent with it. With the
  // areaname 杭州市, '浙江省杭州市拱墅区' leaves 拱墅区 as the district. An address without a known city has no
  // place.
  const city = cities.find(({ areaname }) => address.includes(areaname))
  return city && placeInDistrict(city.areaid, address.split(city.areaname)[1]!)
}

export const datingMoments: Feature<MomentActions> = world => {
  const writerOf = (member: Member | undefined) => {
    const own = ownProfile(world, member)
    // A profile that is not public, for example one in review, is treated as none, so its id and
    // gneder stay out of the rows.
    const profile = own?.state === 'shown' ? own : undefined
    return {
      profile,
      avatar: member?.avatar,
      nickname: member?.nickname,
      gneder: profile?.form.gneder
    }
  }
  const momentRow = (moment: Moment, at?: Place) => {
    // Taking profile out of the spread matters: left in writer, the whole stored profile with its
    // private fields would be sent along.
    const { profile, ...writer } = writerOf(moment.by)
    const { content, photo, video, address } = moment.form
    return {
      id: moment.id,
      member_id: profile?.id ?? 0,
      ...writer,
      content,
      photo_show: photo.map(storedAddress),
      video: storedAddress(video),
      address,
      distances_text: distanceText(at, placeOf(moment)),
      create_time: ageText(world, moment.at)
    }
  }
  const commentRow = (one: Comment, reader: Member | undefined): Served<MomentComment> => {
    // Likes add up a stored number and the marks of members: 3 stored and 2 marked show as 5.
    const { profile, ...writer } = writerOf(one.by)
    return {
      id: one.id,
      datingid: profile?.id ?? 0,
      ...writer,
      create_time: ageText(world, one.at),
      content: one.text,
      reply_id: 0,
      fabulous: (one.likes ?? 0) + marksOf(world, 'like', one).length,
      is_fabulous: isMarked(world, 'like', reader, one),
      list: answersTo(world, one).map(reply => ({ id: reply.id, nickname: writerOf(reply.by).nickname, content: reply.text }))
    }
  }
  // The filter returns a new array, which found may therefore sort in place without reordering the
  // stored moments.
  const shown = () => listingsOf(world, 'moment').filter(({ by }) => by && isHere(world)(by))
  const momentOf = (id: unknown) => {
    // Searching the shown moments refuses an unknown id and a moment of a departed author alike.
    const moment = shown().find(one => one.id === id)
    if (!moment) throw refuse('这条动态已经删除了')
    return moment
  }
  const echo = (one: Moment) => commentsOn(world, one).length
  const away = (one: Moment, at: Place) => {
    // A moment without a known place counts as infinitely far away and ends up last.
    const place = placeOf(one)
    return place ? distance(at, place) : Infinity
  }

  function found({ fields, at, member }: Pick<Call<{ sort?: string; is_vip?: string; member_id?: string }>, 'fields' | 'at' | 'member'>) {
    const moments = shown()
    // The filters exclude one another in this order: member_id, then is_vip, then sort. A member's
    // moments are thus never sorted by comments or distance.
    if (fields.member_id) {
      const profile = profilesOf(world).find(({ id }) => id === fields.member_id)
      return moments.filter(({ by }) => profile?.form.mid === by!.mid)
    }
    if (fields.is_vip === '2') {
      // member is called only in this branch, so the other lists don't ask for an account.
      if (!isDatingVip(world, member())) throw refuse('开通会员后才能进入VIP专区', { dating_is_vip: 1 })
      return moments.filter(({ by }) => isDatingVip(world, by!))
    }
    if (fields.sort === '2') return moments.sort((one, other) => echo(other) - echo(one))
    // Without a position the usual order stays. `|| 0` makes two unknown distances a tie instead
    // of NaN.
    return fields.sort === '3' && at ? moments.sort((one, other) => away(one, at) - away(other, at) || 0) : moments
  }

  return {
    '&p=dating&do=dynamicList': call => {
      // Rows are built after paging, so just for the moments on the page.
      const { list, total } = paged(found(call), call.fields)
      return { list: list.map(one => momentRow(one, call.at)), total }
    },
    '&p=dating&do=dynamicDesc': ({ fields, at }) => momentRow(momentOf(fields.id), at),
    '&p=dating&do=dynamicComment': ({ fields, visitor }) => {
      const { list, total } = paged(commentsOn(world, momentOf(fields.dynamic_id)), fields)
      return { list: list.map(one => commentRow(one, visitor())), total }
    },
    '&p=dating&do=addComment': ({ fields, member }) => {
      const by = member()
      demandProfile(world, by)
      // A reply_id of 0 or none makes a comment on the moment itself. Any other number must belong
      // to an existing comment.
      const to = Number(fields.reply_id) ? world.comments.find(({ id }) => id === fields.reply_id) : undefined
      if (Number(fields.reply_id) && !to) throw refuse('这条评论已经删除了')
      comment(world, momentOf(fields.dynamic_id), by, fields.content, { to })
      return answer({}, '评论成功')
    },
    '&p=dating&do=commentFabulous': ({ fields, member }) => {
      const liked = world.comments.find(({ id }) => id === fields.id)
      if (!liked) throw refuse('这条评论已经删除了')
      mark(world, 'like', member(), liked)
    },
    '&p=dating&do=dynamicEdit': ({ fields, member }) => {
      const by = member()
      if (fields.type !== 'post') {
        const own = ownListing(world, 'moment', fields.id, by)
        // The order of the spreads matters: the stored photo_show is empty, and the row replaces
        // it with real addresses.
        return { ...own.form, ...momentRow(own) }
      }
      demandProfile(world, by)
      const {
        content = '',
        photo = [],
        video = '',
        address = '',
        lng = '',
        lat = ''
      } = JSON.parse(fields.data ?? '{}') as Partial<SentMoment>
      // A photo or a video is enough without text, but spaces alone are not. A request without
      // data gets the defaults above and is refused here too.
      if (!content.trim() && !photo.length && !video) throw refuse('写点什么，或者加一张照片')
      // photo_show is stored empty because momentRow derives the addresses from photo whenever it
      // is read.
      const form = { content, photo, photo_show: [], video, address, lng: String(lng), lat: String(lat) }
      const moment = publish(world, 'moment', by, form, { id: fields.id })
      // Moments are public without a review.
      decide(moment, 'shown')
      return momentRow(moment)
    }
  }
}
