/*
 * Serves the neighbourhood posts: lists, likes, comments, calls paid in points, and orders for an
 * item on offer. findPosts selects and ranks, and postCard turns each post into the shape the app
 * reads, with its first comments built by commentEntry. Handlers read and change the shared world
 * directly, so a change shows in the next list. Checks come before changes, and a failed one
 * throws a refusal.
 */
import type { PostActions } from '@/features/posts/actions'
import { postCategories } from '../data/posts'
import { paged, refuse, type Feature } from '../feature'
import { picture } from '../pictures'
import type { World } from '../world'
import { answersTo, comment, commentsOn, rewrite, type Comment } from '../world/comments'
import { findListing, isTop, listingsOf, type Listing } from '../world/listings'
import { isMarked, mark, marksOf } from '../world/marks'
import { balance, cents, post as enter } from '../world/money'
import { place } from '../world/orders'
import type { Member } from '../world/people'
import { distanceText, type Place } from '../world/places'
import { ageText } from '../world/time'

const ANONYMOUS = '匿名街坊'
/**
 * Points taken for one call to an author whose post is not on top.
 */
const CALL_POINTS = 5

const nameIn = ({ by, anonymous }: Comment) => (anonymous ? ANONYMOUS : by.nickname)
/**
 * Accepts 1 as a number or as text, since form fields may arrive as either.
 */
const isAnonymous = (flag: unknown) => Number(flag) === 1

/**
 * Builds a comment with its answers one level deep. In an answer, reply_name is the writer and
 * name is the person addressed, so each answer must have its "to" set, as the reply handler does.
 */
const commentEntry = (world: World, one: Comment) => ({
  id: one.id,
  mid: one.by.mid,
  nickname: nameIn(one),
  avatar: one.by.avatar,
  content: one.text,
  createtime: ageText(world, one.at),
  anonystatus: Number(!!one.anonymous),
  list: answersTo(world, one).map(answer => ({
    id: answer.id,
    smid: answer.by.mid,
    reply_name: nameIn(answer),
    name: nameIn(answer.to!),
    content: answer.text,
    anonystatus: Number(!!answer.anonymous)
  }))
})

/** A post as the lists of the app read it. */
export function postCard(world: World, post: Listing<'post'>, reader?: Member, at?: Place) {
  const { id, by, form } = post
  // The first character of a category id is the id of its parent: "21" belongs to "2". Parent ids
  // must therefore stay one character long, and each post needs a known parent.
  const parent = postCategories.find(one => one.id === form.category[0])!
  const likes = marksOf(world, 'like', post)
  const comments = commentsOn(world, post)
  const isHidden = isAnonymous(form.anonystatus)
  // The order of the keys matters. Values above the spread of form are defaults that the form may
  // replace; those below it always win. transferstatus is "0" without a price, "1" while the item
  // is in stock and "2" once it is gone. Only five comments are included, but allnum counts them
  // all.
  return {
    levelname: '',
    linkid: 0,
    package: 0,
    video_link: '',
    anonystatus: 0,
    nickname: isHidden ? '匿名用户' : by?.nickname,
    avatar: isHidden ? picture('bust-in-silhouette', 200, 200) : by?.avatar,
    phone: by?.mobile ?? '',
    ...form,
    id,
    mid: by?.mid ?? '0',
    onetype: parent.title,
    type: parent.children.find(child => child.id === form.category)?.title ?? '',
    transferstatus: form.transfermoney ? (post.stock ? '1' : '2') : '0',
    top: Number(isTop(world, post)),
    setwidth: 800,
    setheight: 800,
    createtime: ageText(world, post.at),
    distances: distanceText(at, by?.at),
    fabulous_num: likes.length,
    is_fabulous: Number(isMarked(world, 'like', reader, post)),
    fabulous_avatar: likes.map(like => like.by.avatar),
    comment_list: { list: comments.slice(0, 5).map(one => commentEntry(world, one)), allnum: comments.length }
  }
}

/** Posts in the order that a list asks for; those on top come first where it asks for none. */
export function findPosts(world: World, { keyword = '', id = '', two_id = '', sort = '' }: Record<string, string | undefined> = {}) {
  // Ranks by the sort field: 1 for looks, 2 for shares, 3 for likes. Higher values come first.
  const ranks: Record<string, (post: Listing<'post'>) => number> = {
    1: ({ form }) => form.look,
    2: ({ form }) => form.share,
    3: post => marksOf(world, 'like', post).length
  }
  // Any other sort value ranks posts on top as 1 and the rest as 0. The sort is stable, so equal
  // posts keep the order of listingsOf.
  const rank = ranks[sort] ?? (post => Number(isTop(world, post)))
  // The keyword may match the content, the form's keywords or the author's nickname. An id of "2"
  // finds every category under "2", and "21" finds just that one; two_id needs an exact match.
  // Zero or a missing id filters nothing.
  return listingsOf(world, 'post')
    .filter(
      ({ form, by }) =>
        `${form.content}${form.keyword.join()}${by?.nickname}`.includes(keyword) &&
        (!Number(id) || form.category === id || form.category[0] === id) &&
        (!Number(two_id) || form.category === two_id)
    )
    .sort((one, other) => rank(other) - rank(one))
}

export const posts: Feature<PostActions> = world => {
  const find = (id: unknown) => findListing(world, 'post', id)
  const findComment = (id: unknown) => {
    const found = world.comments.find(one => one.id === id)
    if (!found) throw refuse('这条评论已经删除了')
    return found
  }
  // A type other than zero replaces the text. Otherwise rewrite receives undefined in its place,
  // which keeps the two cases apart even when the new text is empty.
  const change = ({ id, type, text }: { id?: string; type?: string; text?: string }, by: Member) =>
    rewrite(world, by, id, Number(type) ? (text ?? '') : undefined)

  return {
    '&p=pocket&do=infoList': ({ fields, visitor, at }) => ({
      ...paged(
        findPosts(world, fields).map(post => postCard(world, post, visitor(), at)),
        fields
      ),
      adv: {
        thumb: picture('mobile-phone+loudspeaker', 750, 200, { title: '免费发信息', text: '街坊都看得到' }),
        link: 'pages/mainPages/sendInformation/sendInformation'
      },
      children: postCategories.find(({ id }) => id === fields.id)?.children ?? []
    }),
    '&p=pocket&do=fabulous': ({ fields, member }) => void mark(world, 'like', member(), find(fields.id)),
    '&p=pocket&do=commentList': ({ fields }) => {
      // allnum counts the comments themselves; answers sit inside their entries and are not added.
      const all = commentsOn(world, find(fields.id)).map(one => commentEntry(world, one))
      return { ...paged(all, fields), allnum: all.length }
    },
    '&p=pocket&do=comment': ({ fields, member }) => {
      const anonymous = isAnonymous(fields.anonystatus)
      const written = comment(world, find(fields.id), member({ phone: true }), fields.text, { anonymous })
      return { cid: written.id, amid: written.by.mid, anonyname: anonymous ? ANONYMOUS : '' }
    },
    '&p=pocket&do=reply': ({ fields, member }) => {
      const anonymous = isAnonymous(fields.anonystatus)
      // A reid other than zero answers another answer; otherwise the reply goes to the comment in
      // cid. Either way it is attached to the same subject as the comment it answers.
      const to = findComment(Number(fields.reid) ? fields.reid : fields.cid)
      const written = comment(world, to.on, member({ phone: true }), fields.text, { anonymous, to })
      return { rid: written.id, anonyname: anonymous ? ANONYMOUS : '' }
    },
    '&p=pocket&do=changeComment': ({ fields, member }) => change(fields, member()),
    '&p=pocket&do=changeReply': ({ fields, member }) => change(fields, member()),
    '&p=pocket&do=getCallintegral': ({ fields, member }) => {
      const reader = member()
      const integral = balance(world, reader, 'points')
      // Calls about a post on top cost nothing and end here with status 2. Without sure, the
      // reader only learns the balance and the price. With it, the points are checked and then
      // taken: a balance of 12 becomes 7, and one of 4 is refused.
      if (isTop(world, find(fields.id))) return { status: 2 }
      if (!Number(fields.sure)) return { status: 0, integral, callintegral: CALL_POINTS }
      if (integral < CALL_POINTS) throw refuse('积分不足')
      enter(world, reader, 'points', -CALL_POINTS, '拨打电话')
      return { status: 1 }
    },
    '&p=pocket&do=createOrder': ({ fields, member }) => {
      const buyer = member({ phone: true })
      const post = find(fields.id)
      // Of the kinds of payment, this handler takes only 7, the purchase of the item.
      if (Number(fields.payfor) !== 7) throw refuse('本地演示服务器还不能办理这项业务')
      if (!post.stock) throw refuse('来晚了，已经卖出')
      if (post.by === buyer) throw refuse('不能购买自己的物品')
      // Matching the owner as well as the id keeps a buyer from using another member's address.
      const address = world.addresses.find(({ id, owner }) => id === fields.addressid && owner === buyer)
      if (!address) throw refuse('请选择收货地址')
      // The order is priced from the post itself, not from a field of the request.
      const price = cents(post.form.transfermoney)
      const title = post.form.content.slice(0, 20)
      return {
        orderid: place(world, buyer, {
          plugin: 'pocket',
          title,
          price,
          seller: post.by,
          lines: [{ of: post, num: 1, unit: price }],
          address
        }).id
      }
    },
    '&p=pocket&do=getVideoCredit': ({ fields }) => ({ credit: Math.min(5, Number(fields.minute) || 0) })
  }
}
