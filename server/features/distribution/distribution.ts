/*
 * Answers the requests of the distributor area: application and levels, contacts, commissions,
 * customers, goods and invited stores, plus the registration and codes of taxi drivers. Pages
 * about a distributor's business first pass a guard that returns the member or refuses with a link
 * to the application page. Their figures come from the orders and account entries of the shared
 * world and are calculated anew for each request. Money stays in whole cents until it is formatted
 * for the response. Applying, buying a level and editing contacts are open to requests that change
 * the world, and what they change is visible to the next one.
 */
import dayjs from 'dayjs'
import type { DealerActions } from '@/features/distribution/actions'
import { dealerAgreement, dealerHelp, taxiCompanies } from '../../data/distribution'
import { answer, paged, refuse, type Call, type Feature } from '../../feature'
import { picture } from '../../pictures'
import { qrSvg } from '../../qr'
import type { World } from '../../world'
import {
  applyAsDealer,
  commission,
  commissionState,
  customersOf,
  dealerLevel,
  dealerLevels,
  earned,
  earnedWith,
  earningOrders,
  isDealer,
  orderLevel,
  orderQuota,
  quotaPacks,
  type Share
} from '../../world/distribution'
import { balance, yuan } from '../../world/money'
import { salePrice, storeOfOrder, takings, type Order } from '../../world/orders'
import { hasCard, memberOf, type Member } from '../../world/people'
import { storeOf } from '../../world/stores'
import { when } from '../../world/time'
import { goodsCard } from '../goods/goods'
import { pictureOf } from '../orders/orders'
import { boundStore, commissionRow, customerRow } from './salesmen'

/**
 * Translates the result of commissionState into the codes the app uses in both directions: as a
 * filter in the request and as the status of a row.
 */
const states = { open: '1', settled: '2', refunded: '3' }

/** Stores whose owners the member has invited. */
const storesOf = ({ stores }: World, member: Member) =>
  stores.filter(({ clerks }) => clerks.some(({ role, member: owner }) => role === 1 && owner.referrer === member))

/**
 * Leads to the payment page inside the app. The path is relative, so the app has to open it
 * itself.
 */
const cashier = ({ id }: Order) => `pagesA/payment/payment?orderid=${id}&plugin=distribution`

/**
 * Picks three fields, so that a list of leaders doesn't send whole member records.
 */
const leaderOf = ({ mid, nickname, avatar }: Member) => ({ id: mid, nickname, avatar })

export const distribution: Feature<DealerActions> = world => {
  // Returns the member, so one call both checks and fetches. Handlers that must also answer
  // members who haven't joined yet use call.member() instead.
  function dealer(call: Pick<Call, 'member'>) {
    const own = call.member()
    if (!isDealer(own)) throw refuse('您还不是分销商', { url: 'pages/subPages/dealer/apply/apply' })
    return own
  }
  const faresOf = (driver: Member) => {
    // An order without paidAt is left out, so a fare that was started but not paid adds neither
    // money nor a ride.
    const fares = world.orders.filter(({ plugin, seller, paidAt }) => plugin === 'taxipay' && seller === driver && paidAt)
    // Compares calendar units with the world's clock, not the last 24 hours: at 00:10, a fare paid
    // at 23:50 no longer belongs to today.
    const since = (unit: 'day' | 'month') => fares.filter(({ paidAt }) => dayjs(paidAt).isSame(world.clock.now, unit))
    return {
      today_money: yuan(takings(since('day'))),
      today_num: since('day').length,
      month_money: yuan(takings(since('month'))),
      month_num: since('month').length,
      all_money: yuan(takings(fares)),
      all_num: fares.length
    }
  }

  return {
    '&p=distribution&do=distributorInfo': call => {
      const own = call.member()
      // Not a refusal, because the app asks this to find out whether to offer the application.
      if (!isDealer(own)) return { type: 1 }
      const { avatar, nickname, mobile, card } = own
      const level = dealerLevel(own)
      // The team is the part of the customers who are distributors themselves, so it can't be
      // larger than team_total.
      const team = customersOf(world, own).filter(isDealer)
      // Drivers are stored by mid and not as member objects, hence the comparison of ids. The
      // result also decides between showing fares and offering the driver application.
      const drives = world.drivers.some(({ mid }) => mid === own.mid)
      const count = (share: Share) => earningOrders(world, own, share).length
      // nowmoney is the balance that is left, while dismoney is all that was ever earned, so
      // withdrawals lower only the first. uplevels offers levels with a strictly higher price,
      // which is the same rule disApply enforces. overtimeflag is set for a member who has a card
      // that no longer counts as valid.
      return {
        type: 2,
        avatar,
        nickname,
        mobile,
        shareholder: Number(!!own.dealer.holder),
        groupflag: own.dealer.leads ? '1' : '0',
        group_level_name: '团长',
        show_lv: '1',
        level_name: level.name,
        rankshow: 1,
        dstext: '导师',
        nowmoney: yuan(balance(world, own, 'dealer')),
        cardflag: 1,
        cardnum: own.dealer.quota,
        paystatus: 1,
        levels: quotaPacks.map(({ id, name, price }) => ({ id, name, price: yuan(price) })),
        uplevels: dealerLevels.filter(({ price }) => price > level.price).map(({ id, name, price }) => ({ id, name, price: yuan(price) })),
        day_money: yuan(earned(world, own, 'dealer', 'day')),
        month_money: yuan(earned(world, own, 'dealer', 'month')),
        dismoney: yuan(earned(world, own, 'dealer')),
        taxipay: drives ? faresOf(own) : '',
        taxicom: taxiCompanies,
        taxiqr: Number(drives),
        applytaxi: Number(!drives),
        salemerchant: 1,
        hidegoods: '',
        overtimeflag: card && !hasCard(world, own) ? 1 : '',
        invitation_posters_link: 'pages/mainPages/poster/poster?type=20',
        team_total: customersOf(world, own).length,
        shop_switch: 1,
        shop_total: storesOf(world, own).length,
        storerednum: world.stores.filter(({ sid }) => balance(world, own, `store ${sid}`)).length,
        order_total: count('own'),
        group_team_total: team.length,
        group_order_total: count('team'),
        share_order_total: count('holder')
      }
    },

    '&p=distribution&do=applyCondition': ({ member }) => {
      const own = member()
      const { dealer: application, referrer } = own
      // Serves applicants as well as distributors, so the application may be missing and is read
      // with care. A refusal gives status 2 and its reason, while one in review sets is_apply. For
      // the ticker, slice copies the last twelve withdrawals before reverse turns them round,
      // which leaves the world's own list in order.
      return {
        is_dis: Number(isDealer(own)),
        status: application?.state === 'refused' ? '2' : '1',
        reason: application?.reason,
        appdetail: dealerAgreement,
        adv: [
          picture('handshake+money-bag', 750, 360, { title: '一起赚佣金', text: '分享身边好店，每笔都有收益' }),
          picture('megaphone+shopping-bags', 750, 360, { title: '零门槛', text: '动动手指就能开始' })
        ],
        bg_color: '',
        list: world.withdrawals
          .slice(-12)
          .reverse()
          .map(({ by, amount }) => ({ nickname: by.nickname, applymoney: yuan(amount) })),
        rollstatus: '1',
        is_apply: Number(application?.state === 'review'),
        choselead: 1,
        leaduser: referrer ? leaderOf(referrer) : [],
        appdis: '1',
        paystatus: 1,
        levels: dealerLevels.map(({ id, name, price }) => ({ id, name, price: yuan(price) }))
      }
    },
    '&p=distribution&do=choselead': ({ fields, member }) => {
      const own = member()
      const { keyword = '' } = fields as { keyword?: string }
      // Members can't choose themselves. A keyword matches part of a nickname but only a complete
      // mid, and an empty one returns all other distributors.
      return world.members
        .filter(one => one !== own && isDealer(one) && (one.nickname.includes(keyword) || one.mid === keyword))
        .map(leaderOf)
    },
    '&p=distribution&do=disApply': ({ fields, member }) => {
      const own = member()
      const { levelid, supflag } = fields
      const level = dealerLevels.find(({ id }) => id === levelid)
      // With supflag, an existing distributor buys something: '2' is a higher level, and other
      // values are a quota pack. Without it, the request is a first application.
      if (supflag) {
        if (!isDealer(own)) throw refuse('您还不是分销商')
        // A level that is equal or cheaper is refused, so nobody pays to move down. This also
        // guarantees that level exists when the next line uses it.
        if (supflag === '2' && (!level || level.price <= dealerLevel(own).price)) throw refuse('请选择更高的等级')
        // levelid has two meanings here: the id of a level for '2', otherwise the id of a quota
        // pack.
        const order = supflag === '2' ? orderLevel(world, own, level!) : orderQuota(world, own, levelid)
        return answer({}, '', { url: cashier(order!) })
      }
      if (!own.mobile) throw refuse('请先绑定手机号码', { mustmobile: 1 })
      if (isDealer(own)) return { state: 1 }
      // Comes before the referrer is set, so an application that is refused by an exception leaves
      // the member's referrer as it was.
      const order = applyAsDealer(world, own, levelid)
      // A leader chosen in the form takes precedence over the one from the link, which is used
      // only if the first isn't a known member.
      const leader = memberOf(world, fields.choseleadid) ?? memberOf(world, fields.head_id)
      // Replaces an earlier referrer, and does so at once, even if the level still has to be paid.
      // Members can't become their own referrer.
      if (isDealer(leader) && leader !== own) own.referrer = leader
      // An order exists only for a level with a price: state 2 leads to the cashier, state 3 to
      // waiting for the review.
      return order ? { state: 2, url: cashier(order) } : { state: 3 }
    },

    '&p=distribution&do=getContactInformation': ({ member }) => {
      const { referrer, profile } = member()
      // Without a referrer, hidehead tells the app to leave out the leader's card, and none of its
      // other fields are sent.
      return {
        head_info: referrer
          ? {
              hidehead: 0,
              avatar: referrer.avatar,
              nickname: referrer.nickname,
              mobile: referrer.mobile,
              wechat_number: referrer.profile.wechat_number ?? '',
              wechat_qrcode: referrer.profile.wechat_qrcode ?? ''
            }
          : { hidehead: 1 },
        user_info: { wechat_number: profile.wechat_number ?? '', wechat_qrcode: profile.wechat_qrcode ?? '' },
        comm_info: {
          hidecomm: 0,
          title: '湖畔分销交流群',
          qrcode: qrSvg('湖畔分销交流群'),
          wechat_qrcode: ''
        },
        text_set: { dstext: '导师', dsinfotext: '推广中遇到问题，随时问我', grinfotext: '让客户更快找到您' }
      }
    },
    '&p=distribution&do=setContactInformation': ({ fields, member }) => {
      const { profile } = member()
      // Defaults replace only undefined. A field that isn't sent keeps its value, while an empty
      // string clears it.
      const { wechat_number = profile.wechat_number, wechat_qrcode = profile.wechat_qrcode } = fields
      // Changes the profile in place. Customers read the same object through their referrer, so
      // they see the new contact on their next request.
      Object.assign(profile, { wechat_number, wechat_qrcode })
      return {}
    },

    '&p=taxipay&do=applyDriver': ({ fields, member }) => {
      const { mid } = member({ phone: true })
      const { drivername = '', plate1 = '', plate2 = '', plate_number = '', cid } = fields
      // One registration per member. A second record would be ambiguous, because drivers are found
      // by mid alone.
      if (world.drivers.some(one => one.mid === mid)) throw refuse('您已经是司机了')
      // The company's name is stored and not its id, and an unknown id gives an empty name instead
      // of a refusal.
      const company = taxiCompanies.find(({ id }) => id === cid)?.name ?? ''
      world.drivers.push({ mid, drivername, plate1, plate2, plate_number, company })
      return {}
    },
    '&p=taxipay&do=driverQr': ({ member, origin }) => {
      // The mid in the link tells the payment page which driver gets the fare. Both codes lead to
      // the same page, one as a bare route and one with the server's origin for a browser.
      const page = `#/pages/subPages/buyOrder/index?masid=${member().mid}`
      return { wxappqr: qrSvg(page), h5qr: qrSvg(`${origin}/${page}`) }
    },
    '&p=salesman&do=getSaleQr': ({ member, origin }) => ({
      imgurl: qrSvg(`${origin}/#/pages/mainPages/Settled/Settled?head_id=${member().mid}`)
    }),

    '&p=distribution&do=promOrderList': call => {
      const own = dealer(call)
      const { type, status, orderno = '' } = call.fields
      // Anything other than '1' or '2', including a missing type, means the member's own share.
      const share: Share = type === '1' ? 'team' : type === '2' ? 'holder' : 'own'
      const orders = earningOrders(world, own, share)
      // Counts over all orders of the share and not over the filtered ones, so the three totals
      // stay the same while the member switches status or searches.
      const count = (state: keyof typeof states) => orders.filter(order => commissionState(order) === state).length
      const found = orders.filter(order => order.id.includes(orderno) && (!status || states[commissionState(order)] === status))
      const { list, total } = paged(found, call.fields)
      return {
        total,
        refunded_order: count('refunded'),
        settled_order: count('settled'),
        unsettled_order: count('open'),
        list: list.map(order => {
          const { buyer, id, paidAt, lines, title, use, codes, ride } = order
          // Takes the last code in the list that has been used, and for rides without one the time
          // they were done. If neither exists, use_time becomes an empty array.
          const used = codes.findLast(({ usedAt }) => usedAt)?.usedAt ?? ride?.done
          return {
            avatar: buyer.avatar,
            nickname: buyer.nickname,
            status: states[commissionState(order)],
            goods_logo: pictureOf(order),
            goods_name: lines.length > 1 ? title.split('、') : title,
            orderprice: yuan(salePrice(order)),
            commission: yuan(commission(world, order, own, share)),
            orderno: id,
            paytime: when(paidAt),
            use_time: used ? [when(used)] : [],
            consumption_type: use && ['parcel', 'store', 'rider'].includes(use) ? 1 : 2
          }
        })
      }
    },
    '&p=distribution&do=clientList': call => {
      const own = dealer(call)
      const { member, keyword = '' } = call.fields
      const found = customersOf(world, own).filter(one => one.nickname.includes(keyword) && (member !== '1' || isDealer(one)))
      // Fetched once, outside the loop over customers, since the rows all draw on the same orders.
      const orders = earningOrders(world, own, 'own')
      const { list, total } = paged(found, call.fields)
      return {
        total,
        list: list.map(customer => {
          // Compares member objects by identity, so customers and buyers have to be the same
          // records of the world, not copies.
          const theirs = orders.filter(({ buyer }) => buyer === customer)
          // The total in this callback is a running sum in cents and hides the page count of the
          // same name, which the response still needs.
          const sum = theirs.reduce((total, order) => total + earnedWith(world, order, own, 'own'), 0)
          return { ...customerRow(customer), ordernum: theirs.length, commission: yuan(sum) }
        })
      }
    },
    '&p=distribution&do=detailedCommission': call => {
      const own = dealer(call)
      // Restricted to the dealer account, because the same member can also have entries in
      // separate accounts for stores. The list is reversed before paging, so page 1 begins with
      // the entries recorded last.
      const { list, total } = paged(
        world.entries.filter(({ owner, account }) => owner === own && account === 'dealer').toReversed(),
        call.fields
      )
      return { list: list.map(commissionRow), total }
    },
    '&p=distribution&do=rankList': call => {
      const own = dealer(call)
      // filter returns a new array, so sorting it doesn't reorder the world's members.
      const ranked = world.members
        .filter(isDealer)
        .map(member => ({ member, sum: earned(world, member, 'dealer') }))
        .sort((one, other) => other.sum - one.sum)
      const row = ({ member: { avatar, nickname }, sum }: (typeof ranked)[number]) => ({ avatar, nickname, money: yuan(sum) })
      // Searches the whole ranking and not just the twenty rows sent, so a member in place 35
      // still learns that number.
      const place = ranked.findIndex(({ member }) => member === own)
      // The member passed the guard and is therefore in the ranking, so the index can't be -1. It
      // counts from 0, hence the added one.
      return { list: ranked.slice(0, 20).map(row), own: { ...row(ranked[place]!), place: place + 1 } }
    },
    '&p=distribution&do=levelList': call => {
      const own = dealerLevel(dealer(call))
      // Levels are compared by identity, which marks one row as the member's own as long as
      // dealerLevel returns an element of this same list.
      return {
        list: dealerLevels.map(level => ({
          id: level.id,
          name: level.name,
          percent: level.percent,
          condition: `${level.price ? `支付 ${yuan(level.price)} 元升级` : '申请通过即可成为'}，含 ${level.quota} 个湖畔卡分销名额`,
          own: Number(level === own)
        }))
      }
    },
    '&p=distribution&do=helpInfo': () => ({ detail: dealerHelp }),
    '&p=distribution&do=goodsList': call => {
      const { percent } = dealerLevel(dealer(call))
      const { keyword = '' } = call.fields
      // Goods that are off sale are left out, and the keyword is looked for in the title and the
      // store's name together.
      const found = world.goods.filter(
        ({ type, title, store, off }) => ['1', '2', '3', '7'].includes(type) && !off && `${title}${store.storename}`.includes(keyword)
      )
      const { list, total } = paged(found, call.fields)
      // The expected commission is rounded to whole cents: at 10 percent, a price of 1999 gives
      // 199.9 and so 200.
      return {
        total,
        list: list.map(item => ({ ...goodsCard(world, item), dis_assistant: yuan(Math.round((item.price * percent) / 100)) }))
      }
    },
    '&p=distribution&do=storeList': call => {
      const { list, total } = paged(storesOf(world, dealer(call)), call.fields)
      return { list: list.map(store => boundStore(world, store)), total }
    },
    '&p=distribution&do=storeInfo': call => {
      const own = dealer(call)
      const store = storeOf(world, call.fields.sid)
      // A store that doesn't exist and one invited by somebody else get the same answer, so the
      // request doesn't reveal which it was.
      if (!store || !storesOf(world, own).includes(store)) throw refuse('没有找到这家商户')
      // Starts from the member's own commission orders. The figures below are therefore what this
      // member's customers bought there, not the store's whole turnover.
      const orders = earningOrders(world, own, 'own').filter(order => storeOfOrder(order) === store)
      return {
        ...boundStore(world, store),
        address: store.address,
        ordernum: orders.length,
        ordermoney: yuan(takings(orders)),
        commission: yuan(orders.reduce((sum, order) => sum + earnedWith(world, order, own, 'own'), 0))
      }
    }
  }
}
