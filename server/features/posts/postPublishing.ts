/*
 * Answers the requests for writing a post and for inviting friends, from the category menu and the
 * form to release. The preparation and release handlers both work from wantedIn and freePosts, so
 * the cost shown beforehand and the cost charged follow the same rules. Release checks the fields,
 * settles how the fee is covered, builds the form and hands it to publish. Invitations are kept as
 * 'invite' marks from guest to inviter in the shared world, and counting them against gift posts
 * gives the free posts left.
 */
import type { PublishActions } from '@/features/posts/publishActions'
import { categoryForms, categoryLooks, memberCategories, wantedIn } from '../../data/postForms'
import { postCategories, postPrices } from '../../data/posts'
import { answer, paged, refuse, type Feature } from '../../feature'
import { picture } from '../../pictures'
import { storedAddress } from '../../uploads'
import { saleOf } from './postDeals'
import type { World } from '../../world'
import { ownListing, ownListings, publish, type ListingForms } from '../../world/listings'
import { mark, marksOf } from '../../world/marks'
import { balance, cents, post as enter } from '../../world/money'
import { hasCard, memberOf, type Member } from '../../world/people'
import { when } from '../../world/time'

/**
 * Takes an array or an object with index keys, since Object.values reads both: ['a', 'b'] and { 0:
 * 'a', 1: 'b' } both give two entries. A missing or empty value gives an empty list.
 */
const listOf = <T>(list: unknown): T[] => Object.values((list || {}) as Record<string, T>)
/**
 * Accepts 1 and '1' alike. A missing flag becomes NaN and counts as off, and so does 2, which
 * matters for fields with more than two states.
 */
const isOn = (flag: unknown) => Number(flag) === 1

/** Each invited friend earns one free post. */
const freePosts = (world: World, member: Member) =>
  marksOf(world, 'invite', member).length - ownListings(world, 'post', member).filter(({ form }) => form.isGift).length

/**
 * Builds the extra form of a category, filled with earlier answers. The first character of the
 * category picks the form, so subcategories with the same first character share one. Answers are
 * matched to questions by title, so a question whose title has changed comes back with an
 * undefined value.
 */
function ownForm(category: string, datas = '[]') {
  const first = category[0] ?? ''
  const sent = JSON.parse(datas) as { title: string; data: string | string[] }[]
  const list = categoryForms[first]?.map(({ id, data }) => ({
    id,
    data: { ...data, value: sent.find(({ title }) => title === data.title)?.data }
  }))
  // A category without an extra form gives id 0 and a null list, not an empty one.
  return { diyformid: list ? first : 0, diyform: { list: list ?? null } }
}

/**
 * Maps the type of goods to the plugin code used in links. A type that is not a key here cannot be
 * linked, because linkedItems filters on this table. Code '6' is taken by stores there, so a new
 * entry needs another code.
 */
const goodsCodes: Record<string, string> = { 1: '1', 2: '2', 3: '3', 5: '5', 7: '4' }

/** Stores and goods that a post can link to. */
const linkedItems = (world: World) => [
  ...world.stores.map(({ sid, storename, logo }) => ({ id: sid, name: storename, plugin: '6', thumb: logo })),
  ...world.goods
    .filter(({ type, off }) => goodsCodes[type] && !off)
    .map(({ id, title, type, logo }) => ({ id, name: title, plugin: goodsCodes[type]!, thumb: logo }))
]

export const postPublishing: Feature<PublishActions> = world => {
  // Because fail returns never, the result has type Member and callers need no check of their own.
  const inviterOf = (id: unknown) => memberOf(world, id) ?? fail('邀请已经失效')

  return {
    '&p=pocket&do=classList': ({ visitor }) => {
      const reader = visitor()
      // Gives 1 when the category is for members and the reader has no card. A visitor who is not
      // signed in counts as having none.
      const noflag = (id: string) => Number(memberCategories.includes(id) && !(reader && hasCard(world, reader)))
      return {
        list: postCategories.map(({ id, title, children }) => ({
          id,
          title,
          url: '',
          ...categoryLooks[id],
          noflag: noflag(id),
          list: children.map(child => ({ ...child, noflag: noflag(child.id) }))
        }))
      }
    },
    '&p=pocket&do=getDisclaimer': () => ({
      disclaimer: '信息由街坊自己发布，平台不参与交易。付款前请当面核实，谨防诈骗。',
      hidesettle: 0,
      korea: 0,
      invitstatus: 1
    }),
    '&p=pocket&do=preparation': ({ fields, member }) => {
      // Quotes what release will charge. A category without a fee and a post covered by an
      // invitation both give usefree 1, but invitflag is 1 only for the second.
      const { nickname, mobile } = member()
      const category = String(fields.id ?? '')
      const { fee, ...wanted } = wantedIn(category)
      // A free category never uses up a free post, so the gift is considered only when there is a
      // fee.
      const isGift = !!fee && freePosts(world, member()) > 0
      return {
        ...wanted,
        ...ownForm(category),
        user: { nickname, mobile },
        invitflag: Number(isGift),
        invittip: Number(!!fee && !isGift),
        usecredit: Number(!!fee),
        credit: fee?.credit ?? 0,
        usemoney: Number(!!fee),
        price: fee?.price ?? '0.00',
        usefree: Number(!fee || isGift)
      }
    },
    '&p=pocket&do=editPocket': ({ fields, member }) => {
      // The lookup takes the member as well as the id, as this answer holds the real contact name
      // and phone number of the post.
      const post = ownListing(world, 'post', fields.id, member())
      const { form } = post
      // Optional form fields may be undefined. This turns them into empty strings, so the
      // fallbacks after || below also apply to them.
      const text = (name: string) => String(form[name] ?? '')
      return {
        onetype: form.category[0]!,
        type: form.category,
        content: form.content,
        keyword: form.keyword,
        img_url: form.img,
        video_link: text('video_link'),
        video_url: text('video_link'),
        nickname: text('contact'),
        phone: text('phone') || member().mobile,
        share_title: text('share_title') || 'null',
        locastatus: Number(!!form.address),
        address: text('address'),
        location: { lat: text('lat'), lng: text('lng') },
        anonystatus: Number(form.anonystatus ?? 0),
        transferstatus: saleOf(world, post)?.paidAt ? 2 : Number(form.transfermoney != null),
        transfermoney: form.transfermoney ?? '',
        transferom: text('transferom'),
        linkid: text('linkid') || '0',
        linkplugin: text('linkplugin'),
        linkname: text('linkname'),
        linkthumb: text('linkthumb'),
        ...ownForm(form.category, form.datas)
      }
    },
    '&p=pocket&do=release': ({ fields, member }) => {
      const by = member({ phone: true })
      const category = String(fields.type ?? '')
      const { fee, set } = wantedIn(category)
      // An id of 0 or no id means a new post, and before stays undefined. The steps below use that
      // to tell a new post from an edit.
      const before = Number(fields.id) ? ownListing(world, 'post', fields.id, by) : undefined
      if (!fields.content?.trim()) throw refuse('请填写内容描述')
      // A locastatus of 2 in the category's settings makes the address compulsory. Other values
      // let the post go out without one.
      if (Number(set.locastatus) === 2 && !fields.address) throw refuse('请选择所在位置')
      if (memberCategories.includes(category) && !hasCard(world, by)) throw refuse('此分类仅会员可以发布')

      // The fee is due for a new post and for one that is still unpaid. Editing a post in another
      // state costs nothing.
      const isDue = !!fee && (!before || before.state === 'unpaid')
      // A free post is used only if the request names no paytype at all. Choosing a way to pay,
      // even 0, keeps the free post for later.
      const isGift = isDue && fields.paytype === undefined && freePosts(world, by) > 0
      // Paytype 1 pays with points. The checks above run first, so a post they refuse costs no
      // points. The balance is compared before the entry is made, so with a fee of 10 credits a
      // member with 9 is refused and keeps them.
      if (isDue && isOn(fields.paytype)) {
        if (balance(world, by, 'points') < fee.credit) throw refuse('积分不足，请选择付费发布')
        enter(world, by, 'points', -fee.credit, '发布信息')
      }
      const isAnonymous = isOn(fields.anonystatus)
      const isShown = isOn(fields.locastatus)
      // An unchanged link stays, also if the goods are off sale by now.
      const keepsLink = !!before && fields.linkid === before.form.linkid && fields.linkplugin === before.form.linkplugin
      // The id must match together with the plugin code, because stores and goods are numbered
      // separately. Without a match, a changed link is stored with id 0, which means no link.
      const link = linkedItems(world).find(({ id, plugin }) => id === fields.linkid && plugin === fields.linkplugin)
      const isForSale = Number(fields.transferstatus) > 0
      // The order of the spread matters. The zeros for look and share apply to a new post, the
      // earlier form then restores its counts, and the sent fields replace the rest. Hiding the
      // address sets lat and lng to undefined explicitly, as the old coordinates would otherwise
      // survive the spread. The contact keeps the name as entered, also for an anonymous post,
      // because editPocket reads it back from there.
      const form: ListingForms['post'] = {
        look: 0,
        share: 0,
        ...before?.form,
        category,
        content: fields.content,
        img: listOf<string>(fields.img),
        keyword: listOf<string>(fields.keyword),
        video_link: fields.video_link ? storedAddress(fields.video_link) : '',
        video_img_link: '',
        contact: fields.nickname,
        nickname: isAnonymous ? '匿名用户' : fields.nickname || by.nickname,
        phone: fields.phone,
        share_title: fields.share_title,
        anonystatus: Number(isAnonymous),
        address: isShown ? fields.address : '',
        lat: isShown ? fields.lat : undefined,
        lng: isShown ? fields.lng : undefined,
        transfermoney: isForSale ? fields.transfermoney : undefined,
        transferom: fields.transferom,
        ...(!keepsLink && { linkid: link?.id ?? 0, linkplugin: link?.plugin, linkname: link?.name, linkthumb: link?.thumb }),
        datas: fields.datas ?? before?.form.datas,
        isGift: isGift || before?.form.isGift
      }
      // The fee is zero if nothing is due, if points were taken above or if a free post covers it.
      // One item is put in stock for transferstatus 1, unless the earlier version already has a
      // sale, so that editing does not offer a sold item again.
      const listing = publish(world, 'post', by, form, {
        id: before?.id,
        fee: isDue && !isOn(fields.paytype) && !isGift ? cents(fee.price) : 0,
        stock: Number(fields.transferstatus) === 1 && !(before && saleOf(world, before)) ? 1 : 0
      })
      // Status 1 tells the app that the post still has to be paid for.
      return { id: listing.id, status: Number(listing.state === 'unpaid') }
    },
    '&p=pocket&do=linkInfo': ({ fields }) => {
      // A missing name becomes an empty string, which every name includes, so the whole list is
      // offered.
      const { list, total } = paged(
        linkedItems(world).filter(({ name }) => name.includes(fields.name ?? '')),
        fields
      )
      // The page_number field carries the total that paged returns.
      return { list, page_number: total }
    },
    '&p=pocket&do=extension': () => ({
      set: { is_openTop: 1, is_openRed: 1, fullchnnel: 1 },
      list: postPrices.top,
      red_list: postPrices.packets
    }),

    '&p=pocket&do=invitList': ({ fields, member }) => {
      const inviter = member()
      // The marks are reversed for display. A guest gets status '1' once they have a post of their
      // own, but the free post for the inviter does not depend on that.
      const guests = marksOf(world, 'invite', inviter)
        .toReversed()
        .map(({ by, at }) => ({
          avatar: by.avatar,
          nickname: by.nickname,
          status: String(Number(ownListings(world, 'post', by).length > 0)),
          createtime: when(at)
        }))
      // Two guests and one gift post leave 1. The result is cut off at 0 so that the app never
      // gets a negative number.
      return { ...paged(guests, fields), freetimes: Math.max(0, freePosts(world, inviter)) }
    },
    '&p=pocket&do=getSharePageInfo': () => ({
      advs: [
        {
          thumb: picture('party-popper+wrapped-gift', 750, 320, { title: '邀请好友', text: '来一位，免费发一条' }),
          link: 'pagesA/categoriesList/InvitetopostList'
        },
        { thumb: picture('houses+handshake', 750, 320, { title: '街坊越多', text: '消息越灵' }), link: '' }
      ],
      title: '邀请达人榜',
      list: world.members
        .map(inviter => ({ avatar: inviter.avatar, nickname: inviter.nickname, invnum: marksOf(world, 'invite', inviter).length }))
        .filter(({ invnum }) => invnum)
        .sort((one, other) => other.invnum - one.invnum),
      desc: '我也要邀请',
      link: 'pagesA/categoriesList/InvitetopostList'
    }),
    '&p=Member&do=getInvitPage': ({ fields }) => {
      const { avatar, nickname } = inviterOf(fields.intvid)
      return { avatar, nickname }
    },
    '&p=Member&do=getInvitApi': ({ fields, member }) => {
      const guest = member()
      const inviter = inviterOf(fields.intvid)
      if (guest === inviter) throw refuse('不能接受自己的邀请')
      // A guest can accept one inviter. Another inviter is refused, while the same one again
      // succeeds without a second mark, since each mark counts as a free post in freePosts.
      const accepted = world.marks.find(({ kind, by }) => kind === 'invite' && by === guest)
      // Registering with the inviter's link accepts the invitation.
      if (accepted && accepted.on !== inviter) throw refuse('您已经接受过邀请了')
      if (!accepted) mark(world, 'invite', guest, inviter)
      return answer({}, '已接受邀请，去发第一条信息吧')
    }
  }
}

/**
 * Throws from within an expression, which the ?? in inviterOf needs because throw is a statement.
 */
function fail(message: string): never {
  throw refuse(message)
}
