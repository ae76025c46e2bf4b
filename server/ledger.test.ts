/*
 * Plays random sequences of purchases, refunds, rides, gifts and account changes against one city,
 * then lets 400 days pass and compares the ledger with what the orders should have cost and
 * earned. Steps call the world's functions directly or go through the server, which both work on
 * the same `world`. Refused steps are normal and are skipped, while any other error fails the
 * test. Randomness and the date are controlled, so a seed that fails can be repeated. `faultsIn`
 * judges the end only, after deadlines have settled what the steps left open.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { base64Json } from '@/app/text'
import { asking } from './asking'
import { createCity } from './data/city'
import { createServer } from './index'
import { Reply } from './feature'
import { leave, merge } from './world/accounts'
import { agree, requestRefund, canReturn, sendBack, receiveReturn } from './world/afterSales'
import type { World } from './world'
import { passTime } from './world/deadlines'
import { dealerLevels, makeDealer } from './world/distribution'
import { advance, cancelErrand, drop, errandState, evaluate, isForRiders, publishErrand, take } from './world/errands'
import { goodsOf, type Goods } from './world/goods'
import { bookRoom, roomsOf } from './world/hotels'
import { orderVisit, servicesOf } from './world/homemaking'
import { listingsOf, ownListings, publish, withdraw } from './world/listings'
import { balance, type Account, type Entry } from './world/money'
import {
  accept,
  end,
  finish,
  isOver,
  keptPieces,
  leftPieces,
  openCodes,
  pay,
  piecesOf,
  place,
  storeOfOrder,
  usableCodes,
  writeOff,
  type Order,
  type Use
} from './world/orders'
import { giveAway, takeGift, takeGiftBack } from './world/packets'
import { join, type Member, type Party } from './world/people'
import { purseLeft, returnPurse, take as takePacket } from './world/purses'
import { claimShare, isComplete, joinSplit, openSplit, startSplit } from './world/splits'
import { joinTeam, openTeam, openTeams } from './world/teams'
import { DAY, HOUR, MINUTE } from './world/time'
import { orderTopUp } from './world/topUps'
import { transfer } from './world/transfers'
import { withdrawMoney } from './world/withdrawals'

/** `SEEDS=100 npx vitest run server/ledger.test.ts` runs the test with 100 random sequences. */
const seeds = Array.from({ length: Number(process.env.SEEDS ?? 1) }, (_, index) => index + 1)
const STEPS = 1000
/**
 * Stores opened during the test have names that begin with this, which is how `faultsIn` finds
 * them again.
 */
const OWN_STORE = '小店'
/** The distributor's and the shareholder's share of each sale. */
const COMMISSION = 0.035

// Runs after a failure too, so the false date and the seeded `Math.random` don't reach other
// tests.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/** Creates a random number generator. The same seed always gives the same numbers from 0 to 1. */
function randomOf(seed: number) {
  let state = seed * 0x9e3779b9
  return () => {
    // `| 0` keeps the state a 32-bit integer, without which the sum would grow and lose precision.
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    // `>>> 0` makes the number unsigned before the division, so the result is at least 0 and
    // always below 1. `below` relies on this to stay inside a list.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}

/**
 * Leaves out what isn't money held for its owner: payments from outside, points, and the separate
 * accounts for single stores.
 */
const isMoney = (account: Account) => account !== 'outside' && account !== 'points' && !account.startsWith('store ')

/** Whether the server allowed the action. */
async function isAllowed(action: () => unknown) {
  try {
    await action()
    return true
  } catch (refusal) {
    // Only a `Reply` is a refusal. Swallowing other errors would hide broken code behind skipped
    // steps.
    if (!(refusal instanceof Reply)) throw refusal
    return false
  }
}

/** Lists wrong sums and stuck orders, once all deadlines have passed. */
function faultsIn(world: World, orders: Order[]) {
  const sum = (counts: (entry: Entry) => unknown) =>
    world.entries.reduce((total, entry) => (counts(entry) ? total + entry.amount : total), 0)
  // Shares are rounded to whole cents, so sums may differ by up to 3.
  const isNear = (one: number, other: number) => Math.abs(one - other) <= 3
  const isHere = (party: Party) => ('sid' in party ? world.stores : world.members).includes(party as never)
  const faults: string[] = []
  // Collects the faults instead of stopping at the first, so that a failed run shows all of them.
  const check = (isRight: unknown, fault: string) => isRight || faults.push(fault)

  for (const order of orders) {
    const { id, title, status, price, bill, codes, seller, ride, stay, lines } = order
    const name = `${id} ${title} (${order.use ?? order.plugin}, ${status}${order.given ? ', given' : ''})`
    // An order must have reached one of these statuses, with no refund still open. An errand must
    // also be over or have its ride done.
    check([2, 3, 5, 7, 9].includes(status) && !order.after && (isOver(order) || !order.errand || ride?.done), `${name} is stuck`)
    // Makes a filter for `sum` that keeps this order's entries in the given accounts.
    const of =
      (...accounts: Account[]) =>
      (entry: Entry) =>
        entry.order === order && accounts.includes(entry.account)

    // The part of the order that took place: 0 if it is over or unpaid, else the share of used
    // codes, or of kept pieces if it has none. With 3 of 4 pieces kept, the part is 0.75.
    const used = codes.filter(one => one.status === 2).length
    const part =
      isOver(order) || !order.paidAt ? 0 : codes.length ? used / codes.length : lines.length ? keptPieces(order) / piecesOf(order) : 1
    // The deposit goes back to the guest, so it isn't part of the sale.
    const sale = (price - (bill.deposit ?? 0)) * part
    // The seller gets 94 %, and the freight is taken off first if a rider has delivered. For a
    // price of 5000 with 400 freight, that is 4600 * 0.94 = 4324.
    const earned = seller ? Math.max(0, sale - (ride?.done ? (bill.freight ?? 0) : 0)) * 0.94 : 0
    const ofSeller = sum(entry => of('outside', 'balance')(entry) && entry.owner === seller)
    // Negative when somebody has paid, hence the change of sign in the check below.
    const ofOthers = sum(entry => of('outside', 'balance')(entry) && entry.owner !== seller)
    // A buyer's account may have been merged into the seller's.
    const isMerged = order.buyer === seller
    check(isMerged || isNear(-ofOthers, price * part), `${name}: its buyer paid ${-ofOthers} of ${price} for ${part} of it`)
    // If buyer and seller are now one account, the payment and the earnings meet in it, so only
    // the difference remains.
    check(isNear(ofSeller, isMerged ? earned - price * part : earned), `${name}: its seller has ${ofSeller} of ${earned}`)
    // A deposit must have been given back exactly when there was one and the stay took place.
    check(!stay?.depositBackAt === (!bill.deposit || !part), `${name}: the deposit is not where it belongs`)
    check(!order.depositor || isOver(order) || isHere(order.depositor), `${name}: its member is gone`)

    if (!seller) continue
    const commission = sum(of('sales', 'dealer'))
    // Counted on the whole sale, with no freight taken off: 5000 gives 175.
    const due = sale * COMMISSION
    check(isNear(commission, due), `${name}: commissions are ${commission} of ${due}`)
  }

  // Looks at all owners in the ledger, because those who left are no longer in the world's lists.
  for (const owner of new Set(world.entries.map(entry => entry.owner)))
    if (!isHere(owner)) {
      // Adds up the money accounts only. Points may be lost with an account, but no more than 101
      // cents may be.
      const left = sum(entry => entry.owner === owner && isMoney(entry.account))
      check(left <= 101, `${'sid' in owner ? owner.storename : owner.mobile} is gone and has ${left}`)
    }
  for (const { waits, to, amount } of world.transfers) check(!waits || isHere(to), `${amount} points wait for somebody who is gone`)
  for (const { storename, clerks } of world.stores) check(!storename.startsWith(OWN_STORE) || clerks.length, `${storename} has no owner`)
  // The test has tried every claim before this check, so a share that a present member hasn't
  // claimed is one that can't be claimed.
  for (const { joined } of world.splitCampaigns.flatMap(({ teams }) => teams))
    for (const { who, amount, claimedAt } of joined)
      check(!amount || claimedAt || !isHere(who), `${who.mobile} can't claim a share of ${amount}`)
  return faults
}

// On a busy machine, 400 days take longer than the usual time limit.
test.each(seeds)('every cent is accounted for after a thousand random actions and 400 days (seed %i)', { timeout: 120_000 }, async seed => {
  const random = randomOf(seed)
  // The world draws from `Math.random` too. This must come before `createCity`, or the city would
  // differ between runs with the same seed.
  vi.spyOn(Math, 'random').mockImplementation(random)
  // Only the date is false. Real timers keep running, so the server's asynchronous work still
  // finishes.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-05T12:00:00') })
  const world = createCity()
  const ask = asking(createServer({ world }))
  // Skips the orders that the city begins with; only those made by the test are judged.
  const begin = world.orders.length
  const orders = () => world.orders.slice(begin)

  const below = (count: number) => Math.floor(random() * count)
  const pick = <T>(list: readonly T[]): T => {
    // Nothing to choose from counts as a refusal, so `isAllowed` skips the step and the run goes
    // on.
    if (!list.length) throw new Reply({ errno: 1 })
    return list[below(list.length)]!
  }
  // Both lines belong together: the date moves, and then the deadlines it has passed take effect.
  const pass = (time: number) => {
    vi.setSystemTime(Date.now() + time)
    passTime(world)
  }

  // This dealer refers everybody who arrives, which is why `faultsIn` expects a commission on each
  // sale with a seller.
  const dealer = join(world, '13600000000')
  makeDealer(dealer, dealerLevels[1]!)
  const riders = listingsOf(world, 'rider').map(({ by }) => by!)
  for (const party of [...riders, ...world.stores]) party.played = random() < 0.8
  let people: Member[] = []
  // While set, `someone` returns this member, which directs the shared actions at a single
  // account.
  let guest: Member | undefined
  const someone = () => guest ?? pick(people)
  function arrive() {
    // Adding at least 10000000 gives eight digits after the prefix, so the phone number has
    // eleven.
    const member = join(world, `137${String(10_000_000 + below(9_000_000))}`)
    Object.assign(member, { referrer: dealer, played: true })
    // The member's id also serves as the token, so `ask(by.mid, …)` acts as this member.
    world.sessions.set(member.mid, member)
    people.push(member)
  }
  for (let count = 0; count < 8; count++) arrive()

  // About a third of the orders stay unpaid, and the others are paid by WeChat or from the balance
  // in equal parts. A missing order is passed over.
  const payFor = (order: Order | undefined) =>
    order && random() < 0.65 && (random() < 0.5 ? pay(world, order.tid, '微信支付') : pay(world, order.tid, '余额支付', 'balance'))
  /** Requests an order from the server and may pay for it. */
  async function payOrder(by: Member, action: string, fields: object) {
    // A refused request brings no order id, so no order is found and nothing is paid.
    const { orderid } = (await ask(by.mid, action, fields)).data
    payFor(world.orders.find(({ id }) => id === orderid))
  }
  /** Acts on one of the latest matching orders. Older orders are left to their deadlines. */
  const withOrder = (fits: (order: Order) => unknown, act: (order: Order) => unknown) => () => act(pick(orders().filter(fits).slice(-12)))

  /** Orders some pieces with this delivery method, and may pay for them. */
  function buy(item: Goods, use: Use, num = 1 + below(4), seller: Party = item.store) {
    const buyer = someone()
    // Nobody buys from themselves here. That both are one account comes about only by a later
    // merge, which `faultsIn` handles.
    if (buyer === seller) throw new Reply({ errno: 1 })
    // Adds what is about to be bought, so a long run never fails for lack of stock.
    item.stock += num
    // Freight in cents; methods that aren't listed cost nothing. Two pieces at 990 sent as a
    // parcel cost 2 * 990 + 600 = 2580.
    const freight = { parcel: 600, store: 300, rider: 400 }[use as string] ?? 0
    // Goods without a price get one, so that the order moves money that can be checked.
    const unit = item.price || 990
    const order: Order = place(world, buyer, {
      plugin: 'rush',
      title: item.title,
      seller,
      lines: [{ of: item, num, unit }],
      bill: { freight },
      price: unit * num + freight,
      use,
      ...(item.type === '3' && {
        // A team purchase counts only once it is paid. The buyer joins the first open team without
        // them, or else opens a new one.
        onPaid: () => {
          const team = openTeams(world, item).find(({ joined }) => joined.every(({ who }) => who !== buyer))
          if (team) joinTeam(world, team, buyer, order)
          else openTeam(world, item, buyer, order)
        }
      })
    })
    payFor(order)
    return order
  }

  const errandForm = {
    projectid: '1',
    mobile: '13812345678',
    startaddress: '',
    startlat: '30',
    startlng: '120',
    endaddress: '',
    endlat: '30',
    endlng: '120',
    detail: '',
    thumbs: []
  }
  /** Takes the next step of a ride, as the rider or the buyer. */
  function ride(order: Order) {
    const { rider } = order.ride!
    const state = errandState(order)
    // An errand goes 2, 6, 3, 4, and the buyer makes the step from 6 to 3. Other deliveries skip
    // 6. After that, only the buyer's rating is left.
    if (state === 2) advance(world, order, rider, order.errand ? 6 : 3)
    else if (state === 6) advance(world, order, order.buyer, 3)
    else if (state === 3) advance(world, order, rider, 4)
    else evaluate(world, order, order.buyer, '', 5)
  }

  const goods = ['102', '302', '107'].map(id => goodsOf(world, id)!)
  const coupons = ['501', '507'].map(id => goodsOf(world, id)!)
  const activities = world.goods.filter(({ activity }) => activity)
  const rooms = roomsOf(world, goodsOf(world, '209')!.store).filter(({ roomtype }) => roomtype < 3)
  const [campaign] = world.splitCampaigns
  // Without limits, the campaign can't end or run out during the run, so its teams stay available.
  Object.assign(campaign!, { until: Infinity, stock: Infinity, starts: Infinity })
  // A function, because posts with a purse come and go during the run.
  const postsWithPurse = () => listingsOf(world, 'post').filter(({ form }) => form.purse)
  const openGifts = () => world.gifts.filter(({ status, order }) => !status && order)

  const ordering = [
    () => buy(pick(goods), pick<Use>(['shop', 'parcel', 'store', 'rider', 'counter'])),
    () => buy(pick(goods), pick<Use>(['parcel', 'counter'])),
    () => buy(pick(coupons), 'shop', 1),
    () => buy(pick(coupons), 'shop', 1),
    () => buy(goodsOf(world, '303')!, pick<Use>(['shop', 'parcel'])),
    () => buy(goodsOf(world, '210')!, 'ticket'),
    () => buy(pick(goods), 'visit', 1, someone()),
    () => {
      const item = pick(activities)
      // Extends the activity by up to eight days from now but never shortens it, so that it can
      // still be bought late in the run.
      item.activity!.ends = Math.max(item.activity!.ends, world.clock.now + below(9) * DAY)
      buy(item, 'shop')
    },
    () => {
      // Stays begin at midnight, today or up to four days later, and last one to three nights.
      const from = new Date(world.clock.now + below(5) * DAY).setHours(0, 0, 0, 0)
      const span = { from, until: from + DAY * (1 + below(3)) }
      const choices = { points: random() < 0.5, storeRed: false }
      payFor(bookRoom(world, someone(), pick(rooms), span, choices, { guest: '', mobile: '', remark: '' }))
    },
    () => {
      const visit = { num: 1, address: world.addresses[0], chosen: [], paysWithPoints: random() < 0.5 }
      payFor(orderVisit(world, someone(), pick(servicesOf(world)), visit))
    },
    () => payFor(orderTopUp(world, someone(), { kind: 'phone', account: pick(['13800000000', '138']), money: 50, form: {} }, 4800)),
    () => payFor(publishErrand(world, someone(), errandForm)),
    // The rider may go silent at any step.
    () => {
      // Paid at once so that a rider can take it. After one or two steps nobody is told to go on,
      // and deadlines may have to settle it.
      const order = publishErrand(world, someone(), errandForm)
      pay(world, order.tid, '微信支付')
      take(world, order, pick(riders))
      for (let steps = pick([1, 2, 2]); steps > 0; steps--) ride(order)
    },
    // One piece goes back, another is asked back, and the buyer takes the rest before the store agrees.
    () => {
      const order = buy(pick(goods), 'counter', 3)
      requestRefund(world, order, { pieces: 1 })
      agree(world, order)
      requestRefund(world, order, { pieces: 1 })
      finish(world, order)
      agree(world, order)
    }
  ]

  // Asks for a refund, or changes a request that the store hasn't answered yet.
  const returning = withOrder(
    one => canReturn(one) || one.after?.state === 1,
    order => {
      const codes = openCodes(order).filter(() => random() < 0.5)
      // Orders with codes are returned code by code, so with none chosen there is nothing to ask
      // for.
      if (order.codes.length && !codes.length) return
      // An open request has changed the status, so the earlier one is read from `after.from`. Only
      // parcels under way or delivered choose among the three types.
      const isParcel = (order.after?.from ?? order.status) === 4 && order.use === 'parcel'
      // Asks for one or two pieces, but for two only if at least two are left.
      requestRefund(world, order, { codes, pieces: 1 + below(Math.min(2, leftPieces(order))), type: isParcel ? pick([1, 2, 3]) : 1 })
    }
  )
  const granting = withOrder(
    ({ after }) => after?.state === 1,
    order => agree(world, order)
  )
  // A return moves on through several of these: a request is granted, the goods are sent back, and
  // the store receives them. `returning` stands twice so that it is drawn more often.
  const handling = [
    returning,
    returning,
    granting,
    withOrder(
      ({ after }) => after?.state === 5 && !after.parcel,
      order => sendBack(world, order, { company: '', number: '' })
    ),
    withOrder(
      ({ after }) => after?.parcel,
      order => receiveReturn(world, order)
    ),
    withOrder(
      ({ status }) => status === 8,
      order => accept(world, order)
    ),
    withOrder(
      ({ status, use }) => status === 4 || (status === 1 && (use === 'counter' || use === 'visit')),
      order => finish(world, order)
    ),
    withOrder(
      order => order.status === 1 && usableCodes(order).length,
      order => writeOff(world, storeOfOrder(order)!, pick(usableCodes(order)).code, someone())
    ),
    withOrder(
      ({ status }) => status === 0,
      order => end(world, order, 5)
    ),
    // A payment may be reported late or twice.
    withOrder(
      ({ paidAt, status }) => !paidAt || status === 5 || random() < 0.02,
      ({ tid }) => pay(world, tid, '微信支付')
    ),
    withOrder(
      ({ status, lines: [line], given, after }) => status === 1 && !given && !after && (line?.of as Goods | undefined)?.type === '5',
      order => giveAway(world, { id: world.nextId(), about: '', order })
    ),
    () => takeGift(world, pick(openGifts()), someone()),
    () => random() < 0.2 && takeGiftBack(pick(openGifts())),
    () => (pick([...world.stores, ...riders, ...people]).played = random() < 0.8)
  ]

  // Rides start, advance and are dropped or cancelled at random. The last two happen in only a
  // fifth of the draws, so that most rides get further.
  const riding = [
    withOrder(
      order => isForRiders(order) && errandState(order) === 1,
      order => take(world, order, pick(riders))
    ),
    withOrder(order => order.ride && !order.ride.done && !isOver(order), ride),
    withOrder(
      order => order.ride && errandState(order) === 2 && random() < 0.2,
      order => drop(world, order, order.buyer)
    ),
    withOrder(
      order => order.errand && errandState(order) === 1 && random() < 0.2,
      order => cancelErrand(world, order, order.buyer)
    )
  ]

  /** Actions that leave money or obligations behind if the account is deleted. */
  const tying = [
    () => transfer(world, { from: pick(people), to: someone(), account: pick(['points', 'balance']), amount: 10 + below(200) }),
    () => payOrder(someone(), '&p=member&do=rechargeOrder', { money: 50 }),
    () => payOrder(someone(), '&p=attestation&do=bondOrder', { type: 1 }),
    async () => {
      // The store must exist before its fee can be ordered, since the order needs its id. The fee
      // may stay unpaid.
      const by = someone()
      const cateidArray = base64Json([{ onelevel: '1', twolevel: '104' }])
      const store = { storename: OWN_STORE + by.mid, cateidArray, address: '西湖区' }
      const { storeid } = (await ask(by.mid, '&p=store&do=createStore', store)).data
      await payOrder(by, '&p=store&do=createChargeOrder', { storeid, typeid: '1' })
    },
    async () => {
      // The post comes first because the purse is ordered for its id.
      const by = someone()
      const { id } = publish(world, 'post', by, { category: '1', content: '', img: [], keyword: [], look: 0, share: 0 })
      await payOrder(by, '&p=pocket&do=createOrder', { id, payfor: 3, num: 30 })
    },
    () => {
      const order = buy(pick(coupons), 'shop', 1)
      // Only a paid coupon can be given away. The giver may be the guest, who then leaves an order
      // that somebody else uses.
      if (order.status === 1) takeGift(world, giveAway(world, { id: world.nextId(), about: '', order }), pick(people))
    }
  ]
  const moving = [
    ...tying,
    () => takePacket(world, pick(postsWithPurse()), someone()),
    () => {
      const post = pick(postsWithPurse())
      // The money goes back before the post is withdrawn; afterwards `postsWithPurse` would no
      // longer find the post.
      returnPurse(world, post)
      withdraw(world, post)
    },
    () => {
      // Members in an open split can't start another. One of the free members starts, and the
      // others join until the team is complete.
      const free = people.filter(one => !openSplit(world, campaign!, one))
      const team = startSplit(world, campaign!, pick(free))
      for (const one of free) if (!isComplete(campaign!, team) && team.joined[0]!.who !== one) joinSplit(world, campaign!, team, one)
    },
    () => claimShare(world, campaign!, pick(campaign!.teams), someone(), campaign!.codeword)
  ]

  const takeOut = (member: Member) => {
    withdrawMoney(world, member, 'balance', Math.min(balance(world, member, 'balance'), 50_000), '2')
    // Withdrawals are paid a short time after they are requested, so a minute lets this one
    // finish.
    pass(MINUTE)
  }
  /** A new member does one thing and deletes the account at once. */
  async function stayShortly() {
    arrive()
    const member = people.at(-1)!
    // Half of the newcomers empty their balance before they act, the others only afterwards. This
    // covers accounts that leave with and without money moved by the action.
    const isPoor = random() < 0.5
    if (isPoor) takeOut(member)
    guest = member
    await isAllowed(pick<() => unknown>(tying))
    // Reached after a refusal too, because `isAllowed` catches it. Otherwise later steps would
    // keep using an account that is gone.
    guest = undefined
    if (!isPoor) await isAllowed(() => takeOut(member))
    if (!(await isAllowed(() => leave(world, member)))) return
    // Payments may still arrive after the account is deleted. `faultsIn` later checks that this
    // money doesn't stay with the former member.
    for (const { buyer, tid, paidAt } of orders()) if (buyer === member && !paidAt) pay(world, tid, '微信支付')
    expect(ownListings(world, 'post', member).filter(({ form }) => form.purse && purseLeft(form.purse))).toEqual([])
  }
  // Merges only two different members who are both still here; otherwise it does nothing.
  const unite = (from: Member, to: Member) => from !== to && people.includes(from) && people.includes(to) && merge(world, from, to)
  const changingAccounts = [
    arrive,
    stayShortly,
    stayShortly,
    stayShortly,
    () => takeOut(someone()),
    () => leave(world, someone()),
    () => unite(someone(), someone()),
    () => {
      const seller = someone()
      // Makes buyer and seller of one order the same account, the case that `isMerged` stands for.
      unite(buy(pick(goods), 'visit', 1, seller).buyer, seller)
    },
    () => {
      const { joined } = pick(campaign!.teams)
      // Unites the first and the latest member of a team. In a team of one they are the same, so
      // nothing happens.
      unite(joined[0]!.who, joined.at(-1)!.who)
    }
  ]

  // Repeated groups are drawn more often: of nine entries, `handling` has three, so orders move on
  // as well as being placed.
  const groups = [ordering, ordering, handling, handling, handling, riding, moving, changingAccounts, changingAccounts]
  for (let count = 0; count < STEPS; count++) {
    await isAllowed(() => pick<() => unknown>(pick<(() => unknown)[]>(groups))())
    // Drops those who left or were merged away, so later steps don't act for accounts that no
    // longer exist.
    people = people.filter(one => world.members.includes(one))
    if (people.length < 4) arrive()
    // Four of five steps take no time, but `pass(0)` still runs the deadlines.
    pass(random() < 0.8 ? 0 : pick([MINUTE, MINUTE, HOUR, 9 * HOUR, DAY]))
  }
  pass(400 * DAY)
  // Lets every member try every team. Most claims may be refused, but this must come before
  // `faultsIn`, which reports shares left unclaimed.
  for (const who of world.members)
    for (const one of world.splitCampaigns)
      for (const team of one.teams) await isAllowed(() => claimShare(world, one, team, who, one.codeword))
  expect(faultsIn(world, orders())).toEqual([])
})
