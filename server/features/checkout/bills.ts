/*
 * Serves paying a bill at a store, a clerk's use of a member's card benefits, and taxi fares. One
 * builder prepares the form data for payer and clerk from the terms worked out in `world/bills`. A
 * clerk has to look up a member first: that call checks the clerk and remembers the store, and the
 * later call that uses benefits reads the store from there. Submitted amounts are turned into
 * cents before they are compared or placed.
 */
import type { BillActions } from '@/features/checkout/billActions'
import type { CheckoutActions } from '@/features/checkout/actions'
import { giftsLeft } from '../../data/benefits'
import { billOffer, carAdverts } from '../../data/bills'
import { tabbedLists } from '../designed/blocks/lists'
import { refuse, type Feature } from '../../feature'
import type { World } from '../../world'
import { billPackets, billTerms, placeBill, placeTillBill } from '../../world/bills'
import { cents, yuan } from '../../world/money'
import { place } from '../../world/orders'
import { hasCard, memberOf, type Member } from '../../world/people'
import { storeOf, type Store } from '../../world/stores'
import { packetCard, thresholdText } from './checkout'

type FareActions = Pick<CheckoutActions, '&p=taxipay&do=pay_adv' | '&p=taxipay&do=tabInfo'>

/**
 * Turns an unknown store id into a refusal, so callers can use the result without a null check.
 */
function openStore(world: World, sid: unknown): Store {
  const store = storeOf(world, sid)
  if (!store) throw refuse('这家店铺不存在')
  return store
}

/** The bill form's data for payer and clerk. */
function billRecord(world: World, payer: Member, store: Store) {
  // `left` has three cases: undefined means no count applies (`surflag` 0, `overflag` 0), 0 means
  // used up (`surflag` 1, `overflag` 1), and 3 gives `surflag` 1, `surnum` 3, `overflag` 0. A
  // plain truth test would mix up the first two.
  const { tenths, first, tiers, left } = billTerms(world, payer, store)
  const { limit, notes = '', tip = '' } = billOffer(store.sid)
  return {
    name: store.storename,
    storelogo: store.logo,
    payonline: store.closed ? 0 : 2,
    discount: String(tenths),
    shownodis: 0,
    limit,
    levelarmy: 0,
    tip: 0,
    firstdiscount: yuan(first),
    fullreducelist: { title: '买单满减', list: tiers.map(({ full, cut }) => ({ full_money: yuan(full), cut_money: yuan(cut) })) },
    lovetips: tip,
    describe: notes,
    surflag: Number(left !== undefined),
    surnum: left ?? 0,
    overflag: Number(left === 0)
  }
}

export const bills: Feature<BillActions & FareActions> = world => {
  /** The store where each clerk last looked up a member's benefits. */
  const tills = new Map<Member, Store>()
  // Checks before it remembers, so a refused clerk keeps the store of the last successful check. A
  // disabled clerk entry counts as none.
  const clerkAt = (clerk: Member, store: Store) => {
    if (!store.clerks.some(({ member, enabled }) => member === clerk && enabled)) throw refuse('非核销员', { apptip: 1 })
    tills.set(clerk, store)
  }
  // Besides finding the member, this guarantees a card, which `useInfo` relies on when it reads
  // `owner.card!`.
  const holderOf = (mid: unknown) => {
    const owner = memberOf(world, mid)
    if (!owner || !hasCard(world, owner)) throw refuse('对方没有可用的会员卡')
    return owner
  }
  // A code without a driver and a driver without a member record get the same refusal, so callers
  // always have both.
  const driverOf = (masid: unknown) => {
    const driver = world.drivers.find(({ mid }) => mid === masid)
    const member = driver && memberOf(world, driver.mid)
    if (!member) throw refuse('收款码已失效，请联系司机')
    return { ...driver, member }
  }

  return {
    '&p=halfcard&do=getPayOnlineInfo': ({ fields, member }) => {
      const payer = member()
      const store = openStore(world, fields.sid)
      const { points, red } = billTerms(world, payer, store)
      return {
        ...billRecord(world, payer, store),
        redpackflag: 1,
        payinrate: '0.1',
        payintegral: 100,
        memberintegral: points,
        storeredinfo: red ? { reddismoney: 20, balance: yuan(red) } : [],
        paidinfo: {
          orderprice: '0',
          ratestatus: 1,
          integralrate: 1,
          integral: 1,
          balancerate: 0,
          balance: 0,
          giftstatus: 3,
          gifttitle: ['感谢惠顾 减 3 元']
        }
      }
    },
    '&p=halfcard&do=getRedpackList': ({ fields, member }) => {
      // Whether a packet is usable depends on the amount entered, so the list has to be asked for
      // again when the amount changes.
      const { usable, others } = billPackets(world, member(), openStore(world, fields.sid), cents(fields.money))
      return {
        useList: usable.map(packetCard),
        noUseList: others.map(one => ({ ...packetCard(one), full_money: one.store ? '限指定商家' : thresholdText(one) }))
      }
    },
    '&p=halfcard&do=usePayOnline': ({ fields, member }) => {
      const store = openStore(world, fields.sid)
      if (store.closed) throw refuse('商家休息中，暂时不能买单')
      const { id, tid, plugin, price } = placeBill(world, member({ phone: true }), store, fields)
      // A bill with something to pay answers with the bare order id; one that comes to 0 answers
      // with an object of status 0, so the client can skip the cashier.
      return price ? id : { status: 0, tid, plugin }
    },

    '&p=halfcard&do=useInfo': ({ fields, member }) => {
      const clerk = member()
      const owner = holderOf(fields.mid)
      const gifts = giftsLeft(world, owner)
      const gift = gifts.find(({ id }) => id === fields.pack_id)
      const own = world.stores.filter(({ clerks }) => clerks.some(one => one.member === clerk && one.enabled))
      // The store of the scanned gift wins over the requested store, and the clerk's first own
      // store is the last resort.
      const store = storeOf(world, gift?.sid ?? fields.sid) ?? own[0]
      if (!store) throw refuse('非核销员', { apptip: 1 })
      // The store may come from the gift or the request rather than from the clerk's own list, so
      // it still has to be checked here.
      clerkAt(clerk, store)
      const packs = gift ? [gift] : gifts.filter(({ sid }) => sid === store.sid)
      // `name` and `payonline` must follow the spread, because they replace the store's name and
      // payment flag with the member's nickname and the clerk's mode.
      return {
        ...billRecord(world, owner, store),
        name: owner.nickname,
        payonline: fields.type === '2' ? 1 : '0',
        card_id: owner.card!.levelid,
        pack: fields.type === '2' ? [] : packs.map(({ id, name, newlimit, surplus }) => ({ id, name, limit: newlimit, surplus })),
        is_shop: Number(fields.type === '1' && !fields.sid),
        shop_list: own.map(({ sid, logo, storename, address }) => ({ id: sid, logo, storename, address }))
      }
    },
    '&p=halfcard&do=usePrivileged': ({ fields, member }) => {
      const clerk = member()
      // Read before the gift checks below, since each of those overwrites the remembered store.
      // The bill therefore stays with the store that was looked up.
      const store = tills.get(clerk)
      const owner = holderOf(fields.mid)
      if (!store) throw refuse('非核销员', { apptip: 1 })
      const ids = Object.values(fields.packids ?? {})
      // Filtering the holder's own gifts drops unknown ids, and an id sent twice still selects its
      // gift once.
      const chosen = giftsLeft(world, owner).filter(({ id }) => ids.includes(id))
      const gifts = chosen.map(gift => ({ ...gift, seller: openStore(world, gift.sid) }))
      if (!gifts.length && !cents(fields.money)) throw refuse('请选择要使用的特权，或输入消费金额')
      // The clerk may have been dismissed since the page was opened.
      for (const { seller } of gifts) clerkAt(clerk, seller)
      if (cents(fields.money)) clerkAt(clerk, store)
      // One used-up gift refuses the whole request. This has to happen before the bill and the
      // gift orders are placed, or part of the request would already be recorded.
      const spent = gifts.find(({ surplus }) => surplus < 1)
      if (spent) throw refuse(`${spent.name}已用完`)
      if (cents(fields.money)) placeTillBill(world, clerk, owner, store, fields)
      // Each use is recorded as an order of price 0 with the gift's id, at the store that gives
      // the gift.
      for (const { id, name, seller } of gifts)
        place(world, owner, { plugin: 'halfcard', seller, price: 0, title: name, gift: id, till: { clerk, paid: 0 } })
    },

    '&p=taxipay&do=pay_bill': ({ fields }) => {
      // The member record is split off so that the answer carries the driver's fields and the
      // avatar, not the whole member.
      const { member, ...driver } = driverOf(fields.masid)
      return { master: { ...driver, avatar: member.avatar }, urls: carAdverts }
    },
    '&p=taxipay&do=pay_order': ({ fields, member }) => {
      const { member: driver, plate1, plate2, plate_number } = driverOf(fields.masid)
      const price = cents(fields.money)
      // Written as a negation so that NaN is refused too; `price <= 0` would let it through.
      if (!(price > 0)) throw refuse('请输入车费')
      return place(world, member(), { plugin: 'taxipay', title: `打车费 ${plate1}${plate2}·${plate_number}`, price, seller: driver }).id
    },
    '&p=taxipay&do=pay_adv': () => ({ adv: carAdverts.slice(1) }),
    '&p=taxipay&do=tabInfo': () => ({ tabtitle: '附近逛逛', tabinfo: tabbedLists.nearby })
  }
}
