import { afterEach, expect, test, vi } from 'vitest'
import { base64Json } from '@/app/text'
import { asking } from './asking'
import { createCity } from './data/city'
import { createServer } from './index'
import { Reply } from './feature'
import { leave, merge } from './world/accounts'
import { agree, askBack, canReturn, sendBack, takeBack } from './world/afterSales'
import type { World } from './world'
import { passTime } from './world/deadlines'
import { dealerLevels, makeDealer } from './world/distribution'
import { advance, cancelErrand, drop, errandState, evaluate, isForRiders, publishErrand, take } from './world/errands'
import { goodsOf, type Goods } from './world/goods'
import { bookRoom, roomsOf } from './world/hotels'
import { orderVisit, servicesOf } from './world/homemaking'
import { listingsOf, publish, withdraw } from './world/listings'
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
import { purseLeft, returnPurse, take as takeRedPacket } from './world/purses'
import { claimShare, joinSplit, openSplit, startSplit } from './world/splits'
import { joinTeam, openTeam, openTeams } from './world/teams'
import { DAY, HOUR, MINUTE } from './world/time'
import { orderTopUp } from './world/topUps'
import { transfer } from './world/transfers'
import { withdrawMoney } from './world/withdrawals'

/** `SEEDS=100 npx vitest run server/ledger.test.ts` runs the test with 100 random sequences. */
const seeds = process.env.SEEDS ? Array.from({ length: Number(process.env.SEEDS) }, (_, index) => index + 1) : [1]
const DEEDS = 800
const OWN_STORE = '小店'
/** The distributor's and the shareholder's part of each sale. */
const COMMISSION = 0.035

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/** Creates a random number generator. The same seed always gives the same numbers from 0 to 1. */
function randomOf(seed: number) {
  let state = seed * 0x9e3779b9
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}

/** Excludes `outside`, which is the source of payments and not a balance. */
const isMoney = (account: Account) => account !== 'outside' && account !== 'points' && !account.startsWith('store ')

/** Runs an action that the server may refuse. */
async function tryTo(deed: () => unknown) {
  try {
    await deed()
  } catch (refusal) {
    if (!(refusal instanceof Reply)) throw refusal
  }
}

/** Lists the errors in the accounts after all orders have ended. */
function faultsIn(world: World, orders: Order[]) {
  const sum = (counts: (entry: Entry) => unknown) =>
    world.entries.reduce((total, entry) => (counts(entry) ? total + entry.amount : total), 0)
  const isNear = (one: number, other: number) => Math.abs(one - other) <= 3
  const isHere = (party: Party) => ('sid' in party ? world.stores : world.members).includes(party as never)
  const faults: string[] = []
  const check = (isRight: unknown, fault: string) => isRight || faults.push(fault)

  for (const order of orders) {
    const { id, title, status, price, bill, codes, seller, ride, stay, lines } = order
    const name = `${id} ${title} (${order.use ?? order.plugin}, ${status}${order.given ? ', given' : ''})`
    check([2, 3, 5, 7, 9].includes(status) && !order.after && (isOver(order) || !order.errand || ride?.done), `${name} is stuck`)
    const of =
      (...accounts: Account[]) =>
      (entry: Entry) =>
        entry.order === order && accounts.includes(entry.account)

    const used = codes.filter(one => one.status === 2).length
    const part =
      isOver(order) || !order.paidAt ? 0 : codes.length ? used / codes.length : lines.length ? keptPieces(order) / piecesOf(order) : 1
    const paid = -sum(entry => of('outside', 'balance')(entry) && entry.owner !== seller)
    check(isNear(paid, price * part), `${name}: its buyer paid ${paid} of ${price} for ${part} of it`)
    check(!stay?.depositBackAt === (!bill.deposit || !part), `${name}: the deposit is not where it belongs`)

    check(!order.depositor || isOver(order) || isHere(order.depositor), `${name}: its member is gone`)

    if (!seller) continue
    const freight = ride?.done ? (bill.freight ?? 0) : 0
    const sale = (price - (bill.deposit ?? 0)) * part
    const earned = sum(entry => of('balance')(entry) && entry.owner === seller)
    check(isNear(earned, Math.max(0, sale - freight) * 0.94), `${name}: its seller has ${earned} of ${sale}`)
    const commission = sum(of('sales', 'dealer'))
    const due = sale * COMMISSION
    check(isNear(commission, due), `${name}: commissions are ${commission} of ${due}`)
  }

  for (const owner of new Set(world.entries.map(entry => entry.owner)))
    if (!isHere(owner)) {
      const left = sum(entry => entry.owner === owner && isMoney(entry.account))
      check(left <= 101, `${'sid' in owner ? owner.storename : owner.mobile} is gone and has ${left}`)
    }
  for (const { form, by } of world.listings)
    check(!('purse' in form) || !form.purse || !purseLeft(form.purse) || isHere(by!), 'a gone member has a red packet')
  for (const { waits, to, amount } of world.transfers) check(!waits || isHere(to), `${amount} points wait for somebody who is gone`)
  for (const { storename, clerks } of world.stores) check(!storename.startsWith(OWN_STORE) || clerks.length, `${storename} has no owner`)
  for (const { joined } of world.splitCampaigns.flatMap(({ teams }) => teams))
    for (const { who, amount, claimedAt } of joined)
      check(!amount || claimedAt || !isHere(who), `${who.mobile} can't claim a share of ${amount}`)
  return faults
}

test.each(seeds)('every cent is accounted for after hundreds of random actions and 400 days (seed %i)', async seed => {
  const random = randomOf(seed)
  vi.spyOn(Math, 'random').mockImplementation(random)
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-05T12:00:00') })
  const world = createCity()
  const ask = asking(createServer({ world }))
  const begin = world.orders.length

  const below = (count: number) => Math.floor(random() * count)
  const pick = <T>(list: readonly T[]): T => {
    if (!list.length) throw new Reply({ errno: 1 })
    return list[below(list.length)]!
  }
  const dealer = join(world, '13600000000')
  makeDealer(dealer, dealerLevels[1]!)
  const riders = listingsOf(world, 'rider').map(({ by }) => by!)
  for (const one of [...riders, ...world.stores]) one.played = random() < 0.8
  let people: Member[] = []
  const arrive = () => {
    const member = join(world, `137${String(10_000_000 + below(9_000_000))}`)
    Object.assign(member, { referrer: dealer, played: true })
    world.sessions.set(member.mid, member)
    people.push(member)
  }
  for (let count = 0; count < 8; count++) arrive()

  const orders = () => world.orders.slice(begin)
  const open = (fits: (order: Order) => unknown) => pick(orders().filter(fits))
  const pass = (time: number) => {
    vi.setSystemTime(Date.now() + time)
    passTime(world)
  }
  const payFor = (order: Order | undefined) =>
    order && random() < 0.8 && pay(world, order.tid, random() < 0.5 ? '微信支付' : '余额支付', random() < 0.5 ? 'outside' : 'balance')

  /** Orders some pieces with this delivery method. */
  function buy(item: Goods, use: Use, num = 1 + below(3)) {
    const buyer = pick(people)
    item.stock += num
    const freight = { parcel: 600, store: 300, rider: 400 }[use as string] ?? 0
    const price = item.price || 990
    const order: Order = place(world, buyer, {
      plugin: 'rush',
      title: item.title,
      seller: item.store,
      lines: [{ of: item, num, unit: price }],
      bill: { freight },
      price: price * num + freight,
      use,
      ...(item.type === '3' && {
        onPaid: () => {
          const team = openTeams(world, item).find(({ joined }) => joined.every(({ who }) => who !== buyer))
          if (team) joinTeam(world, team, buyer, order)
          else openTeam(world, item, buyer, order)
        }
      })
    })
    payFor(order)
  }
  const form = {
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
  const activities = world.goods.filter(({ activity }) => activity)
  const home = world.addresses[0]

  const deeds: [times: number, deed: () => unknown][] = [
    // Members order.
    [6, () => buy(goodsOf(world, pick(['102', '302', '107']))!, pick<Use>(['shop', 'parcel', 'parcel', 'store', 'rider', 'counter']))],
    [3, () => buy(goodsOf(world, pick(['501', '507']))!, 'shop', 1)],
    [2, () => buy(goodsOf(world, '303')!, pick<Use>(['shop', 'parcel']))],
    [1, () => buy(goodsOf(world, '210')!, 'ticket')],
    [
      3,
      () => {
        const item = pick(activities)
        item.activity!.ends = Math.max(item.activity!.ends, world.clock.now + below(9) * DAY)
        buy(item, 'shop')
      }
    ],
    [
      1,
      () =>
        payFor(
          orderVisit(world, pick(people), pick(servicesOf(world)), { num: 1, address: home, chosen: [], paysWithPoints: random() < 0.5 })
        )
    ],
    [
      2,
      () => {
        const room = pick(roomsOf(world, goodsOf(world, '209')!.store).filter(({ roomtype }) => roomtype < 3))
        const from = new Date(world.clock.now + below(5) * DAY).setHours(0, 0, 0, 0)
        payFor(
          bookRoom(
            world,
            pick(people),
            room,
            { from, until: from + DAY * (1 + below(3)) },
            { points: random() < 0.5, storeRed: false },
            { guest: '', mobile: '', remark: '' }
          )
        )
      }
    ],
    [1, () => payFor(orderTopUp(world, pick(people), { kind: 'phone', account: pick(['13800000000', '138']), money: 50, form: {} }, 4800))],
    [4, () => payFor(publishErrand(world, pick(people), form))],
    // The payment service may report a payment twice, or for an order that has ended.
    [2, () => pay(world, open(({ paidAt, status }) => !paidAt || status === 5 || random() < 0.02).tid, '微信支付')],

    // Members use, return, give away and cancel orders.
    [
      3,
      () =>
        end(
          world,
          open(({ status }) => status === 0),
          5
        )
    ],
    [
      5,
      () => {
        const order = open(one => one.status === 1 && usableCodes(one).length)
        writeOff(world, storeOfOrder(order)!, pick(usableCodes(order)).code, pick(people))
      }
    ],
    [
      4,
      () =>
        finish(
          world,
          open(({ status, use }) => status === 4 || (status === 1 && (use === 'counter' || use === 'visit')))
        )
    ],
    [
      9,
      () => {
        const order = open(one => canReturn(one) || one.after?.state === 1)
        const codes = openCodes(order).filter(() => random() < 0.6)
        if (order.codes.length && !codes.length) return
        const pieces = 1 + below(leftPieces(order))
        askBack(world, order, {
          codes,
          pieces,
          type: (order.after?.from ?? order.status) === 4 && order.use === 'parcel' ? pick([1, 2, 3]) : 1
        })
      }
    ],
    [
      2,
      () =>
        sendBack(
          world,
          open(({ after }) => after?.state === 5 && !after.parcel),
          { company: '', number: '' }
        )
    ],
    [
      3,
      () =>
        giveAway(world, {
          id: world.nextId(),
          about: '',
          order: open(
            ({ status, lines: [line], given, after }) => status === 1 && !given && !after && (line?.of as Goods | undefined)?.type === '5'
          )
        })
    ],
    [3, () => takeGift(world, pick(world.gifts.filter(({ status, order }) => !status && order)), pick(people))],
    [1, () => takeGiftBack(pick(world.gifts.filter(({ status, order }) => !status && order)))],

    // Stores handle orders and returns, or ignore them.
    [
      4,
      () =>
        agree(
          world,
          open(({ after }) => after?.state === 1)
        )
    ],
    [
      2,
      () =>
        takeBack(
          world,
          open(({ after }) => after?.parcel)
        )
    ],
    [
      3,
      () =>
        accept(
          world,
          open(({ status }) => status === 8)
        )
    ],
    [
      1,
      () =>
        end(
          world,
          open(one => canReturn(one) && !one.after),
          7
        )
    ],
    [2, () => (pick(world.stores).played = random() < 0.7)],

    // Riders accept errands and deliveries, and continue, drop or forget them.
    [2, () => (pick([...riders, ...people]).played = random() < 0.7)],
    [
      4,
      () =>
        take(
          world,
          open(order => isForRiders(order) && errandState(order) === 1),
          pick(riders)
        )
    ],
    [
      5,
      () => {
        const order = open(({ ride }) => ride && !ride.done)
        const [to, by] =
          { 2: [order.errand ? 6 : 3, order.ride!.rider], 6: [3, order.buyer], 3: [4, order.ride!.rider] }[errandState(order) as 2] ?? []
        if (to) advance(world, order, by as Member, to as number)
        else evaluate(world, order, order.buyer, '', 5)
      }
    ],
    [
      1,
      () =>
        drop(
          world,
          open(order => order.ride && errandState(order) === 2),
          pick(riders)
        )
    ],
    [
      1,
      () => {
        const order = open(one => one.errand && errandState(one) === 1)
        cancelErrand(world, order, order.buyer)
      }
    ],

    // Money moves without goods.
    [
      2,
      () =>
        transfer(world, { from: pick(people), to: pick(people), account: pick(['points', 'balance'] as const), amount: 10 + below(200) })
    ],
    [1, () => withdrawMoney(world, pick(people), 'balance', 200 + below(5000), '2')],
    [
      2,
      async () => {
        const { mid } = pick(people)
        const { orderid } = (await ask(mid, '&p=member&do=rechargeOrder', { money: 50 })).data
        if (random() < 0.5) pay(world, world.orders.find(({ id }) => id === orderid)!.tid, '微信支付')
      }
    ],
    [
      2,
      async () => {
        const { orderid } = (await ask(pick(people).mid, '&p=attestation&do=bondOrder', { type: 1 })).data
        payFor(world.orders.find(({ id }) => id === orderid))
      }
    ],
    [
      1,
      async () => {
        const { mid } = pick(people)
        const cateidArray = base64Json([{ onelevel: '1', twolevel: '104' }])
        const { storeid } = (await ask(mid, '&p=store&do=createStore', { storename: OWN_STORE + mid, cateidArray, address: '西湖区' })).data
        const { orderid } = (await ask(mid, '&p=store&do=createChargeOrder', { storeid, typeid: '1' })).data
        payFor(world.orders.find(({ id }) => id === orderid))
      }
    ],
    [
      2,
      async () => {
        const by = pick(people)
        const { id } = publish(world, 'post', by, { category: '1', content: '', img: [], keyword: [], look: 0, share: 0 })
        const { orderid } = (await ask(by.mid, '&p=pocket&do=createOrder', { id, payfor: 3, num: 5 })).data
        payFor(world.orders.find(one => one.id === orderid))
      }
    ],
    [2, () => takeRedPacket(world, pick(postsWithPurse()), pick(people))],
    [
      1,
      () => {
        const post = pick(postsWithPurse())
        returnPurse(world, post)
        withdraw(world, post)
      }
    ],
    [
      3,
      () => {
        const [campaign] = world.splitCampaigns
        campaign!.until = Infinity
        const free = people.filter(one => !openSplit(world, campaign!, one))
        const team = startSplit(world, campaign!, pick(free))
        for (const one of free)
          if (team.joined.length < campaign!.size && !team.joined.some(({ who }) => who === one)) joinSplit(world, campaign!, team, one)
      }
    ],

    // Members join, merge their accounts and leave.
    [1, arrive],
    [
      2,
      () => {
        const from = pick(people)
        merge(world, from, pick(people.filter(one => one !== from)))
      }
    ],
    [
      8,
      () => {
        const member = pick(people)
        const money = balance(world, member, 'balance')
        if (money > 101) withdrawMoney(world, member, 'balance', Math.min(money, 50_000), '2')
        pass(MINUTE)
        leave(world, member)
      }
    ]
  ]
  const postsWithPurse = () => listingsOf(world, 'post').filter(({ form }) => form.purse)
  const bag = deeds.flatMap(([times, deed]) => Array<() => unknown>(times).fill(deed))

  for (let count = 0; count < DEEDS; count++) {
    await tryTo(() => pick(bag)())
    people = people.filter(one => world.members.includes(one))
    if (people.length < 4) arrive()
    pass(pick([0, 0, 0, 0, 0, 0, 0, MINUTE, MINUTE, HOUR, 9 * HOUR, DAY]))
  }
  pass(400 * DAY)
  for (const who of world.members)
    for (const campaign of world.splitCampaigns)
      for (const team of campaign.teams) await tryTo(() => claimShare(world, campaign, team, who, campaign.codeword))
  expect(faultsIn(world, orders())).toEqual([])
})
