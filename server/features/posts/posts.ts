/*
 * Serves posts to readers: lists, the page of a single post, comments, likes, calls, red packets
 * and moderation. Lists are filtered and sorted by findPosts and turned into cards by postCard,
 * and postDetail extends the same card for the full page. What a reader may see depends on marks
 * in the shared world, such as 'unlock', 'call' and 'share', which one request sets and later ones
 * check. Anonymity is applied while an answer is built, so any new field that names an author has
 * to apply it too.
 */
import type { PostActions } from '@/features/posts/actions'
import { cities, regionTree } from '../../data/cities'
import { districtOf, publicPlaceNear } from '../../data/places'
import { postCategories } from '../../data/posts'
import { answer, paged, refuse, type Feature, type Fields } from '../../feature'
import { picture } from '../../pictures'
import { defaultAddress } from '../addresses'
import { buyForPost, saleOf } from './postDeals'
import { storeCard } from '../stores/stores'
import type { World } from '../../world'
import { badgesOf } from '../../world/attestations'
import { answersTo, comment, commentsOn, rewrite, type Comment } from '../../world/comments'
import { decide, findListing, isTop, listingsOf, publisherName, type Listing } from '../../world/listings'
import { isMarked, mark, marksOf } from '../../world/marks'
import { balance, post as enter, yuan } from '../../world/money'
import { hasCard, memberOf, type Member } from '../../world/people'
import { distanceText, placeOf, type Place } from '../../world/places'
import { take, type Purse } from '../../world/purses'
import { storeOf } from '../../world/stores'
import { ageText, when } from '../../world/time'

const ANONYMOUS = '匿名街坊'
/**
 * Used for the quoted price, the balance check and the charge, so the three cannot drift apart.
 */
const CALL_POINTS = 5
/** Number of pictures that are always public. */
const OPEN_PICTURES = 4
const locked = picture('locked', 400, 400)
const isOn = (flag: unknown) => Number(flag) === 1

const nobody = picture('bust-in-silhouette', 200, 200)

/** The author of an anonymous post also stays anonymous in the comments on it. */
function isAnonymous({ by, on, anonymous }: Comment) {
  // The cast assumes that the comment is on a post, since only posts have the anonystatus field
  // read here.
  const post = on as Listing<'post'>
  return !!anonymous || (by === post.by && isOn(post.form.anonystatus))
}
const nameIn = (one: Comment) => (isAnonymous(one) ? ANONYMOUS : one.by.nickname)
/** Hides the ids of anonymous authors from others. */
const midIn = (one: Comment, reader?: Member) => (isAnonymous(one) && one.by !== reader ? '0' : one.by.mid)

const commentEntry = (world: World, one: Comment, reader?: Member) => ({
  id: one.id,
  mid: midIn(one, reader),
  nickname: nameIn(one),
  avatar: isAnonymous(one) ? nobody : one.by.avatar,
  content: one.text,
  createtime: ageText(world, one.at),
  // The writer's own choice. The app proposes the same for changes and answers.
  anonystatus: Number(!!one.anonymous),
  list: answersTo(world, one).map(answer => ({
    id: answer.id,
    smid: midIn(answer, reader),
    reply_name: nameIn(answer),
    name: nameIn(answer.to!),
    content: answer.text,
    anonystatus: Number(!!answer.anonymous)
  }))
})

/** Why the other pictures and the video are locked for this reader. 1: unpaid; 2: needs a member card. */
function lockOf(world: World, post: Listing<'post'>, reader?: Member): 0 | 1 | 2 {
  // A missing hidevideo counts as 0, which means nothing is locked. Lock 1 opens with an 'unlock'
  // mark for this post, and any other lock opens with a member card. Authors always see their own
  // post in full, and a visitor who is not signed in gets the lock as it is.
  const lock = post.form.hidevideo ?? 0
  const isOpen = reader && (post.by === reader || (lock === 1 ? isMarked(world, 'unlock', reader, post) : hasCard(world, reader)))
  return isOpen ? 0 : lock
}

/** Whether this reader needs a member card to call the author. */
const isForMembers = (world: World, { by, form }: Listing<'post'>, reader?: Member) =>
  isOn(form.tipsflag) && !(reader && (by === reader || hasCard(world, reader)))

/** Masks the phone number until the reader has unlocked it. Pinned posts need no unlocking. */
function phoneFor(world: World, post: Listing<'post'>, reader?: Member) {
  // Falls back to the mobile number of the author's account if the post has none of its own.
  const phone = String(post.form.phone ?? post.by?.mobile ?? '')
  // The member card is checked before pinning or payment. A pinned post that is only for members
  // therefore stays masked for a reader without a card, and so does one whose 'call' mark dates
  // from earlier.
  const mayCall =
    reader && (post.by === reader || (!isForMembers(world, post, reader) && (isTop(world, post) || isMarked(world, 'call', reader, post))))
  // Keeps the first three digits, so a number starting with 138 becomes 138****. An empty number
  // stays empty and gets no stars.
  return mayCall ? phone : phone && `${phone.slice(0, 3)}****`
}

/** Public posts on a member's page. Leaves out anonymous posts. */
export const postsToShow = (world: World, author: Member | undefined) =>
  author ? listingsOf(world, 'post').filter(({ by, form }) => by === author && !isOn(form.anonystatus)) : []

/** The post card that all lists show. */
export function postCard(world: World, post: Listing<'post'>, reader?: Member, at?: Place) {
  const { id, by, form } = post
  // The first character of a category id is the id of its parent. The lookup relies on every post
  // having a known parent category.
  const parent = postCategories.find(one => one.id === form.category[0])!
  const likes = marksOf(world, 'like', post)
  const comments = commentsOn(world, post)
  const isHidden = isOn(form.anonystatus)
  // Any lock hides the extra pictures and the video on the card, whether it needs payment or a
  // member card.
  const isLocked = lockOf(world, post, reader) > 0
  // The stored form is spread in the middle on purpose. Fields before it are defaults that the
  // form may replace, and fields after it replace what the form holds. Moving the form down would
  // expose the full phone number and the locked pictures. The purse and contact are set to
  // undefined because they reveal who took shares and the real name behind an anonymous post.
  return {
    levelname: '',
    linkid: 0,
    anonystatus: 0,
    nickname: publisherName(post),
    avatar: isHidden ? nobody : by?.avatar,
    // Lists expect another format of the author's attestation than the post's own page.
    attestation: by && !isHidden ? { ...badgesOf(by), attestation: Number(!!by.certified) } : undefined,
    ...form,
    purse: undefined,
    contact: undefined,
    phone: phoneFor(world, post, reader),
    tipsflag: Number(isForMembers(world, post, reader)),
    img: isLocked ? form.img.slice(0, OPEN_PICTURES) : form.img,
    video_link: isLocked ? '' : (form.video_link ?? ''),
    package: form.purse?.num ?? 0,
    id,
    mid: by && (!isHidden || by === reader) ? by.mid : '0',
    onetype: parent.title,
    type: parent.children.find(child => child.id === form.category)?.title ?? '',
    transferstatus: form.transfermoney == null ? '0' : saleOf(world, post)?.paidAt ? '2' : '1',
    top: Number(isTop(world, post)),
    setwidth: 800,
    setheight: 800,
    createtime: ageText(world, post.at),
    distances: distanceText(at, placeOf(form as Fields) ?? (by && !isHidden ? publicPlaceNear(cities[0]!, by.at) : undefined)),
    fabulous_num: likes.length,
    is_fabulous: Number(isMarked(world, 'like', reader, post)),
    fabulous_avatar: likes.map(({ by: fan }) => (isHidden && fan === by ? nobody : fan.avatar)),
    comment_list: { list: comments.slice(0, 5).map(one => commentEntry(world, one, reader)), allnum: comments.length }
  }
}

/**
 * One answer of the extra form, as stored in the JSON text of form.datas. Data is a list for
 * questions that take several values.
 */
interface SentAnswer {
  id: string
  title: string
  data: string | string[]
}

/** The post's own page for one reader. */
function postDetail(world: World, post: Listing<'post'>, reader?: Member, at?: Place) {
  const { by, form } = post
  // Three fields are taken out of the card because the page sends them differently: the nickname
  // is never undefined here, and the two category titles go out as one_name and two_name.
  const { nickname, onetype, type, ...card } = postCard(world, post, reader, at)
  const isOwn = !!reader && by === reader
  const isMember = isOwn || (!!reader && hasCard(world, reader))
  const lock = lockOf(world, post, reader)
  const { purse } = form
  // The author counts as having taken a share, so their own post shows the red packet as finished
  // and does not offer it to them.
  const hasTaken = purse && (isOwn || purse.taken.some(one => one.by === reader))
  // Undefined if the post has no usable coordinates. Unlike the card, the page does not fall back
  // to a place near the author.
  const place = placeOf(form as Fields)
  // The replacements for locked content must follow the card, or its shortened picture list would
  // win. The page keeps the number of pictures, so a locked post with six shows four real ones and
  // two placeholders. Without a lock, spreading 0 adds nothing and the card's pictures stay. The
  // fields before the card are defaults that a value in the form can replace.
  return {
    diylist: (JSON.parse(form.datas ?? '[]') as SentAnswer[]).map(({ id, title, data }) => ({ id, data: { title, value: data } })),
    fontSize: '0',
    remark: '信息由用户发布，交易前请当面核实',
    remarkcolor: '#646c78',
    address: '',
    videoprice: '0.00',
    ...card,
    nickname: nickname ?? '',
    ...(lock && {
      img: form.img.map((one, index) => (index < OPEN_PICTURES ? one : locked)),
      video_link: form.video_link && locked
    }),
    one_name: onetype,
    two_name: type,
    attestation: by && !isOn(form.anonystatus) ? badgesOf(by) : undefined,
    info_total: isOn(form.anonystatus) ? 0 : postsToShow(world, by).length,
    location: place,
    distance: distanceText(at, place),
    addressid: reader ? (defaultAddress(world, reader)?.id ?? '') : '',
    likeids: card.fabulous_avatar,
    is_collection: Number(isMarked(world, 'collect', reader, post)),
    comment_total: card.comment_list.allnum,
    commentStatus: 1,
    replyStatus: 1,
    reportstatus: Number(!!by && !isOwn),
    hidevideo: lock,
    vipimstatus: isMember ? 0 : (form.vipimstatus ?? 0),
    redpack: yuan(purse?.total ?? 0),
    res_status: !purse ? 0 : hasTaken || purse.taken.length === purse.num ? 2 : 1,
    geredstatus: String(Number(!!purse?.afterShare)),
    tocash: 0,
    reward: by && by !== reader ? { rewardmoney: ['1', '2', '5', '10', '20'], rewardobj: '2', rewardself: '1' } : 0
  }
}

/** Who took a share of the red packet. The largest share is marked once all shares are taken. */
function grabRecords({ taken, num }: Purse) {
  // If nobody has taken a share yet, this is -Infinity, which does no harm because there are no
  // records to compare with it. Equal largest shares are all marked.
  const most = Math.max(...taken.map(({ amount }) => amount))
  // Mapping makes a new array first, so the reverse below does not change the order of the purse
  // itself.
  return taken
    .map(({ by, amount, at }) => ({
      avatar: by.avatar,
      nickname: by.nickname,
      is_optimum: Number(taken.length === num && amount === most),
      gettime: when(at),
      money: yuan(amount)
    }))
    .reverse()
}

/** Names of a post's category and its parent category. */
const categoryNames = (id: string) =>
  postCategories
    .filter(one => one.id === id[0])
    .flatMap(({ title, children }) => [title, ...children.filter(one => one.id === id).map(one => one.title)])

/** Finds and sorts posts for a list. By default pinned posts come first. */
export function findPosts(world: World, fields: Record<string, string | undefined> = {}) {
  const { keyword = '', id = '', two_id = '', region_id, sort = '', onlyvideo, videoid } = fields
  // Turns the region id into a district name, as districtOf gives a name. An unknown or missing id
  // gives undefined, which switches this filter off.
  const district = regionTree.flatMap(({ area }) => area.flatMap(({ dist }) => dist)).find(one => one.id === region_id)?.name
  // Each entry returns a number, and higher numbers come first. A sort key that is not listed here
  // falls back to pinned posts first.
  const ranks: Record<string, (post: Listing<'post'>) => number> = {
    1: ({ form }) => form.look,
    2: ({ form }) => form.share,
    3: post => marksOf(world, 'like', post).length
  }
  const order = ranks[sort] ?? (post => Number(isTop(world, post)))
  // The video that the reader opened gets Infinity and so leads the list whatever the sorting.
  const rank = (post: Listing<'post'>) => (post.id === videoid ? Infinity : order(post))
  // The keyword is looked up in the content, the keywords, the category titles and the author's
  // name. The name is left out for anonymous posts, because a search for it would otherwise reveal
  // who wrote them. Category ids of 0 or nothing match all posts. A district excludes posts
  // without an author, and onlyvideo leaves out videos that are locked. Sorting is stable, so
  // posts of equal rank keep their order from listingsOf.
  return listingsOf(world, 'post')
    .filter(
      ({ form, by }) =>
        [form.content, ...form.keyword, ...categoryNames(form.category), isOn(form.anonystatus) ? '' : by?.nickname]
          .join()
          .includes(keyword.trim()) &&
        (!Number(id) || form.category === id || form.category[0] === id) &&
        (!Number(two_id) || form.category === two_id) &&
        (!district || (by && districtOf(cities[0]!, by.at) === district)) &&
        (!isOn(onlyvideo) || (form.video_link && !form.hidevideo))
    )
    .sort((one, other) => rank(other) - rank(one))
}

export const posts: Feature<PostActions> = world => {
  /** 林小满 moderates posts for the platform. */
  const auditor = memberOf(world, '1')
  const find = (id: unknown) => findListing(world, 'post', id)
  // Refuses instead of returning undefined, so that a reply to a comment that is gone ends with a
  // clear message.
  const findComment = (id: unknown) => {
    const found = world.comments.find(one => one.id === id)
    if (!found) throw refuse('这条评论已经删除了')
    return found
  }
  // Shared by comments and replies. The text is passed on only with a type other than 0, so a
  // request without one cannot blank the text by accident. A missing anonystatus stays undefined,
  // which differs from 0, an explicit wish to show the name.
  const change = ({ id, type, text, anonystatus }: { id?: string; type?: string; text?: string; anonystatus?: string }, by: Member) =>
    rewrite(world, by, id, Number(type) ? (text ?? '') : undefined, anonystatus === undefined ? undefined : isOn(anonystatus))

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
    '&p=pocket&do=commentList': ({ fields, visitor }) => {
      // Entries are built for this visitor, so writers recognise their own anonymous comments by
      // the id while others get '0'.
      const all = commentsOn(world, find(fields.id)).map(one => commentEntry(world, one, visitor()))
      return { ...paged(all, fields), allnum: all.length }
    },
    '&p=pocket&do=comment': ({ fields, member }) => {
      const anonymous = isOn(fields.anonystatus)
      const written = comment(world, find(fields.id), member({ phone: true }), fields.text, { anonymous })
      // The alias comes from the finished comment and not from the sent flag, since the author of
      // an anonymous post gets it either way.
      return { cid: written.id, amid: written.by.mid, anonyname: isAnonymous(written) ? ANONYMOUS : '' }
    },
    '&p=pocket&do=reply': ({ fields, member }) => {
      const anonymous = isOn(fields.anonystatus)
      // A reid other than 0 answers that reply, and 0 answers the comment cid.
      const to = findComment(Number(fields.reid) ? fields.reid : fields.cid)
      // The post is taken from the comment being answered, so a reply cannot end up under another
      // post than its comment.
      const written = comment(world, to.on, member({ phone: true }), fields.text, { anonymous, to })
      return { rid: written.id, anonyname: isAnonymous(written) ? ANONYMOUS : '' }
    },
    '&p=pocket&do=changeComment': ({ fields, member }) => change(fields, member()),
    '&p=pocket&do=changeReply': ({ fields, member }) => change(fields, member()),
    '&p=pocket&do=getCallintegral': ({ fields, member }) => {
      const reader = member()
      const post = find(fields.id)
      const integral = balance(world, reader, 'points')
      // Comes before all else, so that no points are taken for a number that phoneFor would still
      // mask.
      if (isForMembers(world, post, reader)) throw refuse('开通会员后才能联系发布人')
      // Status 2 means that the call is free because the post is pinned. Nothing is marked, so the
      // number is masked again once the post is no longer pinned.
      if (isTop(world, post)) return { status: 2 }
      // A phone number that was paid for stays unlocked.
      if (isMarked(world, 'call', reader, post)) return { status: 1 }
      // Without sure the request only quotes the price and the balance, and nothing is charged.
      if (!Number(fields.sure)) return { status: 0, integral, callintegral: CALL_POINTS }
      if (integral < CALL_POINTS) throw refuse('积分不足')
      // The charge and the mark belong together. Without the mark, phoneFor would keep the number
      // masked and the next request would charge again. A reader with 12 points ends with 7, and
      // one with 4 was refused above.
      enter(world, reader, 'points', -CALL_POINTS, '拨打电话')
      mark(world, 'call', reader, post)
      return { status: 1 }
    },
    '&p=pocket&do=createOrder': ({ fields, member }) => {
      const post = find(fields.id)
      // The orderid is empty if buyForPost returns no order.
      return { orderid: buyForPost(world, member({ phone: true }), post, fields)?.id ?? '' }
    },
    '&p=pocket&do=getVideoCredit': ({ fields }) => ({ credit: Math.min(5, Number(fields.minute) || 0) }),

    '&p=pocket&do=detail': ({ fields, visitor, at }) => {
      const post = find(fields.id)
      const reader = visitor()
      // A post that is not public opens for its author. The moderator also gets in, but only if
      // the request has examine set.
      const isOpen = post.state === 'shown' || post.by === reader || (Number(fields.examine) && reader === auditor)
      if (!isOpen) throw refuse('这条信息还没有通过审核，或者已经下架')
      // Authors do not add to their own views. The count goes up before the page is built, so the
      // answer already includes this visit.
      if (post.by !== reader) post.form.look++
      return postDetail(world, post, reader, at)
    },
    '&p=pocket&do=shareNum': ({ fields, visitor }) => {
      const post = find(fields.id)
      const reader = visitor()
      // Counts every share, also by visitors and repeated ones. The mark is set once per reader,
      // and redDetail requires it for red packets that need sharing first.
      post.form.share++
      if (reader && !isMarked(world, 'share', reader, post)) mark(world, 'share', reader, post)
    },
    '&p=pocket&do=collection': ({ fields, member }) => void mark(world, 'collect', member(), find(fields.id)),
    '&p=pocket&do=reportPocet': ({ fields, member }) => {
      const post = find(fields.id)
      // Must be checked before marking, so that a reader can report each post only once.
      if (isMarked(world, 'report', member(), post)) throw refuse('您已经举报过这条信息')
      mark(world, 'report', member(), post)
      return answer({}, '举报成功，我们会尽快核实')
    },
    '&p=pocket&do=examinePocket': ({ fields, member }) => {
      if (member() !== auditor) throw refuse('您没有权限进行此操作')
      // Only status 1 approves. Any other value, or none, refuses the post, and the reason is
      // passed on only in that case.
      const isFine = Number(fields.status) === 1
      decide(find(fields.id), isFine ? 'shown' : 'refused', isFine ? undefined : fields.reason)
    },
    '&p=pocket&do=getPocketStore': ({ at }) => ['8', '13'].map(sid => storeCard(world, storeOf(world, sid)!, at)),
    '&p=store&do=userShopList': ({ fields, visitor, at }) => {
      // Without a mid the visitor's own stores are listed. A visitor who is not signed in then
      // matches no clerk and gets an empty list.
      const mid = fields.mid || visitor()?.mid
      return world.stores
        .filter(({ clerks }) => clerks.some(({ member, role }) => member.mid === mid && role === 1))
        .map(store => storeCard(world, store, at))
    },
    '&p=pocket&do=redDetail': ({ fields, member }) => {
      const post = find(fields.id)
      const reader = member()
      // Checked before take, as take hands out the share and a reader gets only one per post.
      if (post.form.purse?.afterShare && !isMarked(world, 'share', reader, post)) throw refuse('分享后才能领取红包')
      return { money: yuan(take(world, post, reader)), tocash: 0 }
    },
    '&p=pocket&do=receivingRecords': ({ fields }) => {
      const { purse } = find(fields.id).form
      // With 5 shares and 2 taken the surplus is 3. A post without a red packet gives an empty
      // list in place of an error.
      return purse
        ? { info: { package: purse.num, surplus: purse.num - purse.taken.length }, ...paged(grabRecords(purse), fields) }
        : { info: [], list: [], total: 0 }
    }
  }
}
