/*
 * Answers the requests with which a store's staff manage clerks, notices, customers, coupons and
 * news. A clerk joins in three steps: adminInfo creates a code, bindAdmin ties the scanning member
 * to it, and createAdmin gives that member a role; in between, adminAjax tells the manager who has
 * scanned. Codes and read marks live in maps made for one world, while clerks, credit, goods and
 * news are changed in the world itself. Customers and sales notices aren't stored: they are
 * derived from the store's sales on each request.
 */
import dayjs from 'dayjs'
import type { StorePeopleActions } from '@/features/merchant/peopleActions'
import { announcements } from '../../data/backOffice'
import { answered } from '../../data/customForm'
import { packetForm } from '../stores/packetPage'
import { answer, paged, refuse, type Feature, type Fields } from '../../feature'
import { qrSvg } from '../../qr'
import { storedAddress } from '../../uploads'
import type { World } from '../../world'
import { wishes } from '../../world/afterSales'
import { findListing } from '../../world/listings'
import { balance, cents, post, yuan } from '../../world/money'
import { takings, type Order } from '../../world/orders'
import { memberOf, type Member } from '../../world/people'
import { creditAt } from '../../world/storeMembers'
import { isManager, managers, staff, storeOfClerk, type Clerk, type ClerkRole, type Store } from '../../world/stores'
import { blankGoods, type Goods } from '../../world/goods'
import { simulate, DAY, MINUTE, SECOND, when } from '../../world/time'
import { salesOf } from './backOffice'
import { detailOf, thumbsOf } from '../goods/goodsDetail'
import { ownGoods, shelfAfterEdit } from './merchantGoods'
import { inboxOf } from '../messages'

const salesLevels = [
  { id: '1', levelname: '初级业务员' },
  { id: '2', levelname: '金牌业务员' }
]

/** A QR code that binds a member as a new clerk. The store then sets the clerk's role. */
interface Binding {
  /**
   * A manager of this store has to ask for the scan's result, since that request names just the
   * code.
   */
  store: Store
  /**
   * Last valid moment, in milliseconds of the world's clock.
   */
  until: number
  /**
   * Unset until somebody scans. The name and mobile are those the member entered, or the profile's
   * for a simulated scan.
   */
  bound?: { member: Member; name: string; mobile: string }
}

/**
 * Pages a list like paged, but names the total pagetotal.
 */
const pages = <T>(list: T[], fields: { page?: string }) => {
  const { list: shown, total: pagetotal } = paged(list, fields)
  return { list: shown, pagetotal }
}

/**
 * The id joins store and member, such as '2-12'; clerkOf compares it whole and changeAdminEnabled
 * takes the store from its first part. A missing name or mobile falls back to the member's
 * profile, but an empty text is kept.
 */
const clerkRow = ({ sid }: Store, { member, role, enabled, name, mobile, level }: Clerk) => ({
  id: `${sid}-${member.mid}`,
  ismain: role,
  enabled: enabled ? (1 as const) : (0 as const),
  name: name ?? member.nickname,
  mobile: mobile ?? member.mobile,
  avatar: member.avatar,
  sale_level: level ?? ''
})

/**
 * Groups the store's sales by buyer and puts the newest customers first. A buyer who paid on the
 * 3rd and again on the 9th is a customer since the 3rd. Each sale must have a paidAt: an undefined
 * one would make the minimum NaN and upset the sorting.
 */
function customersOf(world: World, store: Store) {
  const found = new Map<Member, Order[]>()
  for (const order of salesOf(world, store)) found.set(order.buyer, [...(found.get(order.buyer) ?? []), order])
  return [...found]
    .map(([member, orders]) => ({ member, orders, since: Math.min(...orders.map(({ paidAt }) => paidAt!)) }))
    .sort((one, next) => next.since - one.since)
}
/**
 * Counts buyers whose first payment falls on the clock's calendar day, so a returning customer
 * doesn't count as new.
 */
const newToday = (world: World, store: Store) =>
  customersOf(world, store).filter(({ since }) => dayjs(since).isSame(world.clock.now, 'day')).length

/**
 * Names copied from the saved form over the defaults below. A coupon without a form thus shows
 * type 2, 60 days and one use. Start and end are kept in milliseconds but returned in whole
 * seconds: 1500 becomes 1.
 */
const couponTexts = ['sub_title', 'time_type', 'deadline', 'usetimes', 'mbrredrate']
/** Fields of a coupon that only the merchant's form uses are returned as they were sent. */
const couponRecord = (item: Goods) => ({
  time_type: '2',
  deadline: '60',
  usetimes: '1',
  ...Object.fromEntries(couponTexts.flatMap(name => (item.form && name in item.form ? [[name, item.form[name] as string]] : []))),
  starttime: Math.floor(Number(item.form?.starttime || 0) / 1000),
  endtime: Math.floor(Number(item.form?.endtime || 0) / 1000),
  title: item.title,
  quantity: item.stock,
  get_limit: item.limit || '',
  price: yuan(item.price),
  goodsdetail: detailOf(item),
  logo: item.logo,
  adv: thumbsOf(item).filter(Boolean),
  status: Number(!item.off)
})

/**
 * Checks the form and writes it into the goods. All checks come before the assignment, so a
 * refused form leaves the item unchanged.
 */
function writeCoupon(world: World, item: Goods, fields: Fields) {
  const isFixed = Number(fields.time_type) === 1
  // Both are milliseconds here; NaN or 0 fails the check of a fixed period below.
  const [from, until] = [Number(fields.starttime), Number(fields.endtime)]
  if (!fields.title) throw refuse('请输入卡券标题')
  // Number('') is 0, so an empty price needs its own test. The negated comparison also catches
  // text that isn't a number.
  if (fields.price === '' || !(Number(fields.price) >= 0)) throw refuse('请输入价格')
  if (!(Number(fields.quantity) >= 0) || fields.quantity === '') throw refuse('请输入库存数量')
  if (Number(fields.usetimes) > 1) throw refuse('每张卡券只能用一次，使用次数请填 1')
  // A fixed period needs a start other than 0 and an end after it.
  if (isFixed && !(until > from && from)) throw refuse('请选择正确的有效期')
  if (!isFixed && !(Number(fields.deadline) > 0)) throw refuse('请输入有效期天数')
  // This must be read before the assignment replaces the form. The end of an earlier fixed period
  // is no end of sale to carry over, so such a coupon doesn't count as still sold.
  const isStillSold = item.until > world.clock.now && Number(item.form?.time_type) !== 1
  const term = isFixed ? `${when(from)} 至 ${when(until)}` : `购买后 ${fields.deadline} 天内`
  // The values are worked out in full before they are assigned, so they still see the old item.
  // The old price never falls below the new one: with old 800 and a new price of 900 cents, it
  // becomes 900. A fixed coupon is sold until its period ends; another keeps its end of sale while
  // that lies ahead, or else gets 365 days from now.
  Object.assign(item, {
    title: fields.title,
    price: cents(fields.price),
    old: Math.max(item.old, cents(fields.price)),
    stock: Number(fields.quantity),
    limit: Number(fields.get_limit) || 0,
    logo: storedAddress(fields.logo ?? ''),
    until: isFixed ? until : isStillSold ? item.until : world.clock.now + 365 * DAY,
    off: Number(fields.status) !== 1,
    shelf: shelfAfterEdit(item, fields),
    form: { ...fields, detail: fields.goodsdetail, thumbs: fields.adv, describe: `<p>有效期：${term}</p><p>未使用可随时申请退款。</p>` }
  })
}

export const merchantPeople: Feature<StorePeopleActions> = world => {
  // Keyed by the code's text. Entries stay after they expire, because boundTo still needs to find
  // who scanned in time.
  const bindings = new Map<string, Binding>()
  // The moment this feature was set up. Announcement ages and the first read mark count back from
  // it.
  const start = world.clock.now
  /** When each store last read its notices. */
  const read = new Map<Store, number>()

  // Finds a code that is still valid. Unknown and expired codes get the same refusal, and the
  // moment in until itself still counts as valid.
  const bindingOf = (code = '') => {
    const binding = bindings.get(code)
    if (!binding || binding.until < world.clock.now) throw refuse('二维码已失效，请重新获取')
    return binding
  }
  // Takes the newest scan by this member for the store, as a map keeps the order of insertion. The
  // time limit isn't checked here, so the manager may take longer than ten minutes to choose a
  // role.
  const boundTo = (store: Store, mid: unknown) =>
    [...bindings.values()].findLast(one => one.store === store && one.bound?.member.mid === mid)?.bound
  const clerkOf = (store: Store, id: unknown) => {
    const clerk = store.clerks.find(({ member }) => `${store.sid}-${member.mid}` === id)
    if (!clerk) throw refuse('店员不存在')
    return clerk
  }

  /** Creates a code. If nobody scans it in time, another member of the city does. */
  function bindingCode(store: Store, origin: string) {
    const qrcode = world.nextId()
    const binding: Binding = { store, until: world.clock.now + 10 * MINUTE }
    bindings.set(qrcode, binding)
    const neighbour = world.members.find(one => one.mobile && !one.played && !store.clerks.some(({ member }) => member === one))
    // After ten seconds the neighbour takes the code, but ??= leaves an earlier scan by a real
    // member in place. Without a suitable neighbour nothing is bound.
    simulate(world, neighbour, 10 * SECOND, () => {
      if (neighbour) binding.bound ??= { member: neighbour, name: neighbour.nickname, mobile: neighbour.mobile }
    })
    return { src: qrSvg(`${origin}/#/pages/subPages/merchant/bindingClerk/bindingClerk?qrcode=${qrcode}`), qrcode }
  }

  /** The store's notices: sales and open requests of buyers. */
  const noticesOf = (store: Store) =>
    salesOf(world, store)
      .flatMap(({ id, tid, title, price, buyer, paidAt, after }) => {
        // The order number as keyword makes the order list show this order.
        const link = `pages/subPages/merchant/merchantOrderList/merchantOrderList?keyword=${tid}`
        const sale = { id, title: '收到新订单', summary: `${buyer.nickname}购买了${title}，实付 ${yuan(price)} 元`, at: paidAt!, link }
        // State 1 is an open request. In other states just the sale remains, so an answered
        // request drops out of the list.
        if (after?.state !== 1) return [sale]
        const wish = wishes[after.type]
        const summary = `${buyer.nickname}为${title}申请${wish} ${after.pieces} 件${after.reason && `：${after.reason}`}`
        // The request carries its own time. It therefore counts as unread even if the store has
        // already read about the sale.
        return [sale, { id: after.id, title: `收到${wish}申请`, summary, at: after.at, link }]
      })
      .map(notice => ({ ...notice, createtime: when(notice.at) }))
      .sort((one, next) => next.at - one.at)

  return {
    '&p=store&do=adminList': call => {
      const store = call.store(managers)
      return store.clerks.map(clerk => clerkRow(store, clerk))
    },
    '&p=store&do=changeAdminEnabled': ({ fields, member }) => {
      // For '2-12' the caller's rights are checked in store 2, and clerkOf then matches the whole
      // id there.
      const store = storeOfClerk(world, member(), fields.userid?.split('-')[0], managers)
      const clerk = clerkOf(store, fields.userid)
      if (clerk.role === 1) throw refuse('店长不能停用')
      // This is a toggle, so a repeated request undoes the first.
      clerk.enabled = !clerk.enabled
    },
    '&p=store&do=adminInfo': call => {
      const store = call.store(managers)
      const { adminid, newadminid } = call.fields
      // Without any clerk id the request asks for a new code. Otherwise it asks for the form of an
      // existing clerk or of a member who has just scanned.
      if (adminid === undefined && newadminid === undefined) return bindingCode(store, call.origin)
      const storesale = { storesale: 1 as const, level: salesLevels }
      const known = adminid || `${store.sid}-${newadminid}`
      // A newadminid may belong to a member who is already a clerk; the form then shows the saved
      // role instead of the defaults.
      if (adminid || store.clerks.some(({ member }) => member.mid === newadminid))
        return { admin: clerkRow(store, clerkOf(store, known)), storesale }
      const bound = boundTo(store, newadminid)
      if (!bound) throw refuse('对方还没有绑定')
      const { member, name, mobile } = bound
      // Suggested values for the form. Nothing is saved until createAdmin.
      return { admin: { ismain: 2, enabled: 1, name, mobile, avatar: member.avatar }, storesale }
    },
    '&p=store&do=adminAjax': ({ fields, member }) => {
      // The id stays undefined until somebody has scanned.
      const { store, bound } = bindingOf(fields.qrcode)
      storeOfClerk(world, member(), store.sid, managers)
      return { id: bound?.member.mid }
    },
    '&p=store&do=createAdmin': call => {
      const store = call.store(managers)
      const { adminid, mid, name, mobile, enabled, sale_level } = call.fields
      const role = Number(call.fields.ismain) as ClerkRole
      // Looking up by mid as well makes a repeated request an update instead of a second clerk.
      const known = adminid ? clerkOf(store, adminid) : store.clerks.find(({ member }) => member.mid === mid)
      const member = known?.member ?? boundTo(store, mid)?.member
      if (!member) throw refuse('对方还没有绑定')
      if (!name) throw refuse('请填写店员姓名')
      // A clerk may keep the present role, or get 2, 3 or 5. Role 1 can thus be kept but not
      // given.
      if (known?.role !== role && ![2, 3, 5].includes(role)) throw refuse('请选择店员身份')
      if (known?.role === 1 && role !== 1) throw refuse('店长的身份不能修改')
      if (known?.role === 1 && enabled !== '1') throw refuse('店长不能停用')
      const clerk: Clerk = { member, role, enabled: enabled === '1', name, mobile, level: sale_level }
      // Updating the existing object keeps the clerk's place in the list and references to it.
      if (known) Object.assign(known, clerk)
      else store.clerks.push(clerk)
    },
    '&p=store&do=bindAdminPage': ({ fields, member }) => {
      const { nickname: name, mobile } = member()
      const { storename, logo, pictures: adv } = bindingOf(fields.qrcode).store
      return { storename, logo, adv, name, mobile }
    },
    '&p=store&do=bindAdmin': call => {
      const member = call.member({ phone: true })
      const binding = bindingOf(call.fields.qrcode)
      const { name, mobile } = call.fields
      if (!name || !mobile) throw refuse('请填写姓名和电话')
      if (binding.store.clerks.some(one => one.member === member)) throw refuse('您已经是这家店的店员了')
      // The same member may scan again to correct the name or mobile; for others the code is
      // taken.
      if (binding.bound && binding.bound.member !== member) throw refuse('二维码已被使用')
      binding.bound = { member, name, mobile }
    },

    '&p=store&do=storeNewList': call => {
      const store = call.store(staff)
      // A store that hasn't read its notices yet sees those since one day before the start.
      const unread = noticesOf(store).filter(({ at }) => at > (read.get(store) ?? start - DAY))
      return {
        ...paged(inboxOf(world, store), call.fields),
        newusernum: String(newToday(world, store)),
        newnoticenum: String(unread.length)
      }
    },
    '&p=store&do=storeNoticeList': call => {
      const store = call.store(staff)
      // Opening any page of the list marks all notices up to now as read.
      read.set(store, world.clock.now)
      return pages(noticesOf(store), call.fields)
    },
    '&p=store&do=agentNoticeList': ({ fields }) =>
      pages(
        announcements.map(({ id, title, age, content, link }) => ({
          id,
          title,
          summary: content.replace(/<[^>]*>/g, ''),
          createtime: dayjs(start - age * DAY).format('YYYY-MM-DD'),
          link: link ?? ''
        })),
        fields
      ),
    '&p=store&do=agentNoticeDetail': ({ fields }) => {
      // The age is in days before the start, so an announcement's date doesn't move with the
      // clock.
      const notice = announcements.find(({ id }) => id === fields.id)
      if (!notice) throw refuse('这条公告已经撤回')
      return { title: notice.title, createtime: dayjs(start - notice.age * DAY).format('YYYY-MM-DD'), content: notice.content }
    },

    '&p=store&do=storeCustomerList': call => {
      const store = call.store(staff)
      const all = customersOf(world, store)
      // Without a keyword the search text is empty, which matches each nickname.
      const found = all.filter(({ member }) => member.nickname.includes(call.fields.keyword ?? ''))
      const rows = found.map(({ member, orders, since }) => ({
        mid: member.mid,
        avatar: member.avatar,
        nickname: member.nickname,
        allordermoney: yuan(takings(orders)),
        allordernum: orders.length,
        createtime: when(since),
        balance: yuan(balance(world, member, creditAt(store)))
      }))
      // The page total counts the customers found, while allfansnum ignores the keyword. The
      // paybak flag is '1' for managers, the role that changeCustomerBalance demands.
      return {
        ...pages(rows, call.fields),
        newfansnum: newToday(world, store),
        allfansnum: all.length,
        paybak: isManager(store, call.member()) ? '1' : '0'
      }
    },
    '&p=store&do=changeCustomerBalance': call => {
      const store = call.store(managers)
      const { mid, type, money, remark } = call.fields
      const customer = memberOf(world, mid)
      const amount = cents(money)
      // Credit goes to members who have bought here, not to just any member of the city.
      if (!customer || !customersOf(world, store).some(({ member }) => member === customer)) throw refuse('客户不存在')
      if (!(amount > 0)) throw refuse('请输入正确的调整金额')
      const left = balance(world, customer, creditAt(store))
      // Type '0' takes credit away and may use it up completely: with 500 cents left, 500 passes
      // and 501 is refused.
      if (type === '0' && amount > left) throw refuse(`客户在本店的余额只有 ${yuan(left)} 元`)
      post(world, customer, creditAt(store), type === '0' ? -amount : amount, remark || '店铺调整')
      // A customer with credit also becomes a member of the store, once, at the head of the list.
      // The list may not exist yet, so a new array is built.
      if (!store.members?.some(({ member }) => member === customer))
        store.members = [{ member: customer, plan: '店铺赠送' }, ...(store.members ?? [])]
      return answer({}, '调整成功')
    },

    '&p=store&do=createCoupon': call => {
      const store = call.store(managers)
      const { id } = call.fields
      // A missing id and '0' both mean a new coupon, whose form starts with the defaults below.
      const item = Number(id) ? ownGoods(world, store, id) : undefined
      return { goods: item ? couponRecord(item) : { time_type: 1, status: 1, usetimes: '1' }, storeredflag: 0 }
    },
    '&p=store&do=saveCoupon': call => {
      const store = call.store(managers)
      const { id } = call.fields as Fields
      // A new coupon is a draft outside the world until writeCoupon accepts it, so a refused form
      // leaves no goods behind. An existing one is edited in place.
      const item = Number(id) ? ownGoods(world, store, id) : { ...blankGoods(world, store, '5'), icons: 'admission-tickets' }
      writeCoupon(world, item, call.fields)
      if (!Number(id)) world.goods.push(item)
      return answer({}, '保存成功')
    },

    '&p=store&do=addDynamicPage': call => {
      call.store(managers)
      return { status: 0 }
    },
    '&p=store&do=addDynamic': call => {
      const { sid } = call.store(managers)
      const content = call.fields.content?.trim() ?? ''
      // Object.values takes both an array and an object with numbered keys.
      const pic = Object.values(call.fields.pic || []).map(storedAddress)
      // The content is already trimmed, so spaces alone don't count as text.
      if (!content && !pic.length) throw refuse('请写点什么，或者添加图片')
      world.listings.push({
        id: world.nextId(),
        kind: 'news',
        by: call.member(),
        state: 'shown',
        at: world.clock.now,
        topUntil: 0,
        stock: 0,
        sold: 0,
        form: { sid, content, pic }
      })
    },
    '&p=store&do=deleteDynamic': call => {
      const { sid } = call.store(managers)
      const news = findListing(world, 'news', call.fields.id)
      // The listing was looked up by kind and id, not by store, so a manager of one store could
      // otherwise delete another's news.
      if (news.form.sid !== sid) throw refuse('这不是您店铺的动态')
      world.listings.splice(world.listings.indexOf(news), 1)
      return answer({}, '删除成功')
    },
    '&p=Im&do=storeRedFormList': call => {
      const offer = `store ${call.store(staff).sid}`
      const taken = world.packets.filter(one => one.offer === offer && one.answers)
      // The filter made a new array, so reversing it doesn't disturb the world's packets.
      const rows = taken.reverse().map(({ claimer, answers }) => ({
        avatar: claimer.avatar,
        nickname: claimer.nickname,
        mobile: claimer.mobile,
        moinfo: answered(packetForm.list, answers).map(({ id, data }) => ({ id, title: data.title, data: data.value ?? '' }))
      }))
      return paged(rows, call.fields)
    }
  }
}
