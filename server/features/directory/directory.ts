/*
 * Answers the yellow-page requests by translating their fields into calls on the simulated world
 * and shaping the results for the app. Handlers share one world and change it in place, so a view
 * or a share counted by one shows up in the next response of another. Entries are described by the
 * same helper in the public list, the detail page and the owner's list, while phone numbers are
 * added separately, depending on who is reading. Requests that may cost money end in a common
 * answer that either names an order for the cashier or reports that nothing is due.
 */
import dayjs from 'dayjs'
import type { ListingActions } from '@/features/directory/listingActions'
import { businessCategories, directoryAdverts, directoryGroup, entryTerms } from '../../data/businesses'
import { nearestCity, regionTree } from '../../data/cities'
import { answer, paged, refuse, type Feature } from '../../feature'
import { storedAddress } from '../../uploads'
import type { World } from '../../world'
import {
  businessPackages,
  businessesOf,
  businessOfStore,
  businessStatus,
  claimBusiness,
  entryFee,
  ownBusinesses,
  publishBusiness,
  renewalPackages,
  renewBusiness,
  revealPhone,
  seesPhone,
  turnBusiness,
  type Business
} from '../../world/directory'
import { findListing, isTop, ownListing } from '../../world/listings'
import { isMarked, mark, marksOf } from '../../world/marks'
import type { Order } from '../../world/orders'
import { hasCard, type Member } from '../../world/people'
import { distanceText, placeOf } from '../../world/places'
import { managers, storeOf } from '../../world/stores'
import { collected } from '../account/collections'

const find = (world: World, id: unknown) => findListing(world, 'business', id)
/**
 * The count stored with the entry is a base, to which the members' current marks are added: kept 3
 * and two marks give 5.
 */
const keptBy = (world: World, business: Business) => business.form.kept + marksOf(world, 'collect', business).length

/** The names of a business's two categories. */
export function categoryNames({ one_class, two_class }: Business['form']) {
  // Ids are compared as strings, because a form may hold them as numbers. The second category is
  // searched only within the first, so a two_class that belongs to another parent gives an empty
  // name.
  const first = businessCategories.find(({ id }) => id === String(one_class))
  return { oneCateName: first?.name ?? '', twoCateName: first?.list.find(({ id }) => id === String(two_class))?.name ?? '' }
}

/**
 * Leaves out the phone number on purpose: callers decide with seesPhone whether it may be sent. An
 * entry without an owner gets mid '0'.
 */
const face = (world: World, business: Business) => {
  const { name, logo, address, desc, pv, share } = business.form
  return {
    ...{ name, address, desc, pv, share, id: business.id, logo: storedAddress(logo) },
    ...categoryNames(business.form),
    mid: business.by?.mid ?? '0',
    collectNum: keptBy(world, business)
  }
}

/**
 * Eleven characters, or any text that doesn't start with 0, keep the first three and lose up to
 * four: 13805711019 becomes 138****1019. Other texts starting with 0 are treated as landlines and
 * keep five, so that the area code stays readable: 0571-8888888 becomes 0571-***8888.
 */
const masked = (text: string) =>
  text.length === 11 || !text.startsWith('0') ? text.replace(/^(.{3}).{1,4}/, '$1****') : text.replace(/^(.{5}).{3}/, '$1***')

/** Only served cities have businesses, and categories for them. */
function categoriesAt(areaid: unknown) {
  // A missing, empty or zero areaid isn't a number that counts here, so it gets the full
  // categories. Only a real id outside the two cities gets empty lists.
  if (Number(areaid) && !['330100', '330200'].includes(String(areaid))) return { parents: [], childrens: [] as [] }
  return {
    parents: businessCategories.map(({ id, name }) => ({ id, name })),
    childrens: Object.fromEntries(businessCategories.map(({ id, list }) => [id, list]))
  }
}

/** The response that leads to the cashier if there is something to pay. */
const toPay = (order: Order | undefined) => ({ status: order ? 1 : 0, ...(order && { orderid: order.id }) })

/**
 * A plan for members is still listed for someone without a valid card, but with nocheck 1.
 */
const packagesFor = (world: World, member: Member, packages = businessPackages) =>
  packages.map(({ id, name, forMembers }) => ({ id, name, nocheck: Number(!!forMembers && !hasCard(world, member)) }))

export const directory: Feature<ListingActions> = world => ({
  '&p=yellowpage&do=homeInfo': () => ({
    adv: directoryAdverts,
    community: directoryGroup,
    notice: businessesOf(world)
      .sort((one, other) => other.at - one.at)
      .slice(0, 5)
      .map(({ id, at, form }) => ({ id, name: form.name, createtime: dayjs(at).format('MM-DD') }))
  }),
  '&p=yellowpage&do=homeList': ({ fields, member, visitor, at }) => {
    const { keyword = '', cate_one, cate_two, city_id, is_collect } = fields
    // A filter that is missing, empty or '0' lets everything pass. Several ids may be given, so
    // city_id matches a whole city (330100) as well as one of its districts (330103).
    const isIn = (wanted: string | undefined, ...ids: unknown[]) => !Number(wanted) || ids.map(String).includes(wanted!)
    // member() is called only for the list of collected entries, so the ordinary list also works
    // for visitors who aren't logged in. An empty keyword is contained in any text and therefore
    // filters nothing.
    const found = (is_collect === '1' ? collected(world, member(), businessesOf(world)) : businessesOf(world)).filter(({ form }) => {
      const { oneCateName, twoCateName } = categoryNames(form)
      return (
        `${form.name}${form.desc}${oneCateName}${twoCateName}`.includes(keyword.trim()) &&
        isIn(cate_one, form.one_class) &&
        isIn(cate_two, form.two_class) &&
        isIn(city_id, form.areaid, form.distid)
      )
    })
    return paged(
      found.map(business => ({
        ...face(world, business),
        top_is: Number(isTop(world, business)),
        distance: distanceText(at, placeOf(business.form)),
        // The response doesn't contain a hidden number.
        ...(seesPhone(world, business, visitor()) ? { showtel: 1, mobile: business.form.mobile } : { showtel: 2 })
      })),
      fields
    )
  },
  '&p=yellowpage&do=pageDetail': ({ fields, visitor }) => {
    const reader = visitor()
    const business = fields.id ? find(world, fields.id) : businessOfStore(world, storeOf(world, fields.sid))
    if (!business) throw refuse('该店铺还没有入驻黄页')
    // The check for a reader is essential: an entry without an owner and a visitor without an
    // account would otherwise compare as equal, and the visitor would be treated as its owner.
    const isOwn = !!reader && business.by === reader
    // An entry that isn't publicly listed, for example one that was taken down, can still be
    // opened by its owner.
    if (!isOwn && !businessesOf(world).includes(business)) throw refuse('该商户已下架')
    const { form, by, store } = business
    // Owners don't raise their own view count. This comes after the refusal, so failed views don't
    // count, and before face reads pv, so the response already includes this view.
    if (!isOwn) form.pv++
    const { detail, lat, lng, thumbs, querymoney, claimmoney } = form
    const isShown = seesPhone(world, business, reader)
    // The claim mark belongs to this reader. It hides the claim button's flag and shows the remark
    // for that member alone, while others may still claim an entry that has no owner.
    const isClaimed = isMarked(world, 'claim', reader, business)
    return {
      info: {
        ...face(world, business),
        ...{ detail, lat, lng },
        // Masks a hidden number before it leaves the server.
        mobile: isShown ? form.mobile : masked(form.mobile),
        wechat_number: isShown ? form.wechat_number : masked(form.wechat_number),
        thumbs: Object.values(thumbs).map(storedAddress),
        wechat_qrcode: isShown ? storedAddress(form.wechat_qrcode) : '',
        storeid: store?.sid ?? '0',
        showtel: isShown ? 1 : 2,
        querymoney: querymoney ?? '0.00',
        claimdiv: Number(!by && !isClaimed),
        claimmoney: claimmoney ?? '0.00',
        aCollect: Number(isMarked(world, 'collect', reader, business))
      },
      remark: isClaimed ? '您的认领申请正在审核，通过后会出现在“我的黄页”。' : ''
    }
  },
  '&p=yellowpage&do=pageQuery': ({ fields, member }) => toPay(revealPhone(world, member(), find(world, fields.id))),
  '&p=yellowpage&do=pageCollect': ({ fields, member }) =>
    answer({}, mark(world, 'collect', member(), find(world, fields.id)) ? '收藏成功' : '取消收藏成功'),
  '&p=yellowpage&do=pageCorrection': ({ fields, member }) => {
    const business = find(world, fields.id)
    if (!fields.name || !fields.mobile || !fields.desc) throw refuse('请完善信息')
    if (fields.type !== '2') return {}
    // mark works as a switch, as collecting shows, where a second call cancels the first. Without
    // this check, reporting again would withdraw the report.
    if (isMarked(world, 'report', member(), business)) throw refuse('您已经举报过该商户')
    mark(world, 'report', member(), business)
  },
  '&p=yellowpage&do=pageClaim': ({ fields, member }) => toPay(claimBusiness(world, member(), find(world, fields.id))),
  '&p=yellowpage&do=addShare': ({ fields }) => void find(world, fields.id).form.share++,
  '&p=yellowpage&do=getPageInfo': ({ fields, member }) => {
    const own = member()
    const entry = fields.id || businessOfStore(world, storeOf(world, fields.sid))?.id
    // Stays undefined for a new entry, and the response then has no pageinfo. For an existing one,
    // the lookup is tied to the member, so that others can't load it for editing.
    const stored = entry ? ownListing(world, 'business', entry, own) : undefined
    const city = nearestCity(own.at)
    const province = regionTree.find(({ area }) => area.some(({ id }) => id === city.areaid))
    // The region ids are taken out of the form because pageinfo returns them under other names.
    // The empty object keeps this working when nothing is stored.
    const { provinceid, areaid, distid, ...form } = stored?.form ?? {}
    // The region ids at the top level are defaults from the member's position, even while editing.
    // The categories prefer the area of the stored entry, since its own categories must be among
    // them.
    return {
      agreement: entryTerms,
      meallist: packagesFor(world, own),
      provinceid: province?.id,
      areaid: city.areaid,
      distid: province?.area.find(({ id }) => id === city.areaid)?.dist[0]?.id,
      catelist: categoriesAt(areaid ?? city.areaid),
      ...(stored && {
        pageinfo: {
          ...form,
          id: stored.id,
          ...{ pro_code: provinceid, city_code: areaid, area_code: distid },
          logos: storedAddress(stored.form.logo),
          wechat_qrcodes: storedAddress(stored.form.wechat_qrcode)
        }
      })
    }
  },
  '&p=yellowpage&do=area2cate': ({ fields }) => categoriesAt(fields.areaid),
  '&p=yellowpage&do=pageSettlement': call => {
    const { pageid, storeid, thumbs = [], ...sent } = call.fields
    // An empty or '0' storeid means an entry without a store, and the member's role in a store is
    // then not asked for.
    const store = Number(storeid) ? call.store(managers) : undefined
    if (!sent.name || !sent.two_class || !sent.logo || !sent.lat) throw refuse('请完善资料')
    // Applies to new entries only. An edit sends the pageid of the store's existing entry and
    // would otherwise be refused because of itself.
    if (store && !pageid && businessOfStore(world, store)) throw refuse('该店铺已入驻黄页')
    // sent holds whatever the client returned, including counts such as pv and kept, so
    // publishBusiness must not adopt those. The entry's id travels separately, which is why pageid
    // is blanked here.
    const form = { ...(sent as unknown as Business['form']), pageid: '', storeid: storeid ?? '', thumbs: Object.values(thumbs) }
    const business = publishBusiness(world, call.member(), form, { id: pageid, store })
    // publishBusiness has to run first, because it settles the state: a plan with a price leaves
    // the entry unpaid, and the member is sent to the cashier instead of being told to wait for
    // review.
    if (business.state === 'unpaid') return toPay(entryFee(world, business))
    return answer({ status: 0 }, pageid ? '修改成功' : '提交成功，等待审核')
  },
  '&p=yellowpage&do=myPageList': ({ fields, member }) => ({
    ...paged(
      ownBusinesses(world, member()).map(business => ({
        ...face(world, business),
        showstatus: businessStatus(world, business),
        reason: business.reason,
        endtime: dayjs(business.until).format('YYYY-MM-DD'),
        ...(business.state === 'unpaid' && { orderid: entryFee(world, business).id })
      })),
      fields
    ),
    meallist: packagesFor(world, member(), renewalPackages)
  }),
  '&p=yellowpage&do=renewPage': ({ fields, member }) =>
    toPay(renewBusiness(world, member(), ownListing(world, 'business', fields.pageid, member()), fields.mealid)),
  '&p=yellowpage&do=changeStatus': ({ fields, member }) => answer({}, turnBusiness(ownListing(world, 'business', fields.id, member())))
})
