/*
 * Answers the requests behind a merchant's back-office: his stores, sales figures, ledger, replies
 * to reviews and payment codes. Each action on a single store first gets it through call.store
 * with the group of people who may act, and then reads or changes the shared world. Sales come
 * from the orders and the ledger from the balance entries, both limited by the same period helper.
 * Amounts stay in whole cents until they are put into an answer.
 */
import dayjs from 'dayjs'
import type { BackOfficeActions } from '@/features/merchant/actions'
import { answer, paged, refuse, type Feature } from '../../feature'
import { qrSvg } from '../../qr'
import type { World } from '../../world'
import { businessOfStore } from '../../world/directory'
import { balance, cents, yuan, type Entry } from '../../world/money'
import { isOver, PLATFORM_SHARE, takings } from '../../world/orders'
import { isManager, managers, staff, type ClerkRole, type Store } from '../../world/stores'
import { when } from '../../world/time'
import { reviewsOf } from '../stores/storeDetail'
import { kinds } from '../orders/writeOffs'

/**
 * The two withdrawal actions are left out of the type, so the object below need not implement
 * them.
 */
type OverviewActions = Omit<BackOfficeActions, '&p=store&do=getCashWithdrawalSet' | '&p=store&do=cashWithdrawalApply'>

/** Role names in the back-office. */
const roles: Partial<Record<ClerkRole, string>> = { 1: '店主', 2: '核销员', 3: '管理员' }

/**
 * What the store list shows for each state of an application. A store without an application has
 * no entry here and gets status 2.
 */
const steps = {
  unpaid: { status: '0', reject: '支付入驻费用后，店铺就能开门' },
  review: { status: '1', reject: '' },
  refused: { status: '3', reject: '门头照片不清楚，请换一张白天拍的' },
  uncertified: { status: '4', reject: '完成企业认证后，店铺就能开门' }
}

interface Span {
  from: dayjs.Dayjs
  /** Exclusive. */
  until: dayjs.Dayjs
}

/** The chosen period, or undefined for all time. */
function spanOf({ clock }: World, { timetype, time }: { timetype?: string; time?: string }): Span | undefined {
  const today = dayjs(clock.now).startOf('day')
  const tomorrow = today.add(1, 'day')
  // The field holds two timestamps in seconds, separated by a comma. An empty field yields one
  // date only, so last is undefined and timetype 5 then falls through to all time.
  const [first, last] = (time || '').split(',').map(seconds => dayjs(Number(seconds) * 1000))
  if (timetype === '1') return { from: today, until: tomorrow }
  if (timetype === '2') return { from: today.subtract(1, 'day'), until: today }
  // Weeks begin on Monday, while day() counts from Sunday as 0. A Wednesday gives (3 + 6) % 7 = 2
  // days back, a Sunday gives 6.
  if (timetype === '3') return { from: today.subtract((today.day() + 6) % 7, 'day'), until: tomorrow }
  if (timetype === '4') return { from: today.startOf('month'), until: tomorrow }
  // The end is exclusive, so one day is added to keep the last chosen day in the period.
  if (timetype === '5' && first && last) return { from: first, until: last.add(1, 'day') }
  return undefined
}
/**
 * The start belongs to the period and the end does not, so a sale exactly on a boundary falls into
 * one part of the chart and not into two.
 */
const isIn = (span: Span | undefined, moment: number) => !span || (moment >= span.from.valueOf() && moment < span.until.valueOf())

/**
 * An order counts at the moment of its payment. Unpaid orders and those for which isOver holds are
 * left out, and the order of world.orders is kept.
 */
export const salesOf = ({ orders }: World, store: Store, span?: Span) =>
  orders.filter(order => order.seller === store && order.paidAt && !isOver(order) && isIn(span, order.paidAt))

/** Splits a period into hours, days or months, depending on its length. */
function partsOf({ from, until }: Span): (Span & { label: string })[] {
  const days = until.diff(from, 'day')
  // One day gives eight parts of three hours, a week seven parts of a day, and anything over 62
  // days is shown by month.
  const [size, unit, look] =
    days <= 1 ? ([3, 'hour', 'HH:mm'] as const) : days <= 62 ? ([1, 'day', 'MM-DD'] as const) : ([1, 'month', 'YYYY-MM'] as const)
  const parts = []
  // Cutting back to the start of the unit aligns every part after the first. A long period from 15
  // January starts with a part up to 1 February, followed by whole months. The last part may reach
  // beyond the period, which does no harm as long as the sales are already limited to it.
  for (let start = from; start.isBefore(until); start = start.add(size, unit).startOf(unit))
    parts.push({ label: start.format(look), from: start, until: start.add(size, unit).startOf(unit) })
  return parts
}

/** An entry of the store's balance, with the platform's commission. */
function ledgerEntry({ amount, why, order, isRefund, at }: Entry) {
  // An entry and the codes it pays for are linked by the same timestamp, so both must be written
  // with exactly the same moment.
  const codes = order?.codes.filter(({ usedAt }) => usedAt === at).map(({ code }) => code)
  // The amount is what the store received after commission, so the full price is worked out first.
  // With a share of 10 percent, 900 cents come from 1000 and the fee is 100. Refunds and entries
  // without an order show no fee.
  const fee = order && !isRefund ? Math.round((amount / (1 - PLATFORM_SHARE)) * PLATFORM_SHARE) : 0
  return {
    remark: why,
    checkcode: codes?.join('、'),
    createtime: when(at),
    fee: yuan(amount),
    spercentmoney: fee ? yuan(fee) : '',
    orderno: order?.tid
  }
}

/**
 * The argument of call.store decides who gets in: a verifying clerk passes with staff but is
 * refused with managers. Answers open to him carry flags that tell the pages what to hide.
 */
export const backOffice: Feature<OverviewActions> = world => ({
  '&p=store&do=userStoreList': ({ member }) => {
    const own = member()
    const list = [...world.stores, ...world.applicants].flatMap(({ sid, storename, logo, application, papers, clerks }) => {
      const clerk = clerks.find(one => one.member === own && one.enabled)
      const ismain = clerk && roles[clerk.role]
      // Disabled clerks and roles without a name in the table don't get to see the store.
      if (!ismain) return []
      // The store's attestation is in review.
      const step = application === 'uncertified' && papers?.state === 'review' ? 'review' : application
      const { status, reject } = step ? steps[step] : { status: '2', reject: '' }
      return [{ storeid: sid, storename, storelogo: logo, status, reject, orderid: '0', ismain, agent_name: '湖畔同城' }]
    })
    return { list, set: { settled: 1 } }
  },
  '&p=store&do=storeInfo': call => {
    const store = call.store(staff)
    const { type, plugin } = call.fields
    // The figures for today don't follow the chosen period, which affects only the chart.
    const today = salesOf(world, store, spanOf(world, { timetype: '1' }))
    const all = salesOf(world, store)
    // Takes the first sale in the list as the earliest, so the orders must be in the order of
    // their payment. Without sales the chart starts today.
    const earliest = dayjs(all[0]?.paidAt ?? world.clock.now).startOf('day')
    const span = spanOf(world, call.fields) ?? { from: earliest, until: dayjs(world.clock.now).startOf('day').add(1, 'day') }
    const counted = salesOf(world, store, span).filter(order => !plugin || plugin === '0' || order.plugin === plugin)
    const parts = partsOf(span)
    // Hours and days to come have no value yet, so the line ends at the present.
    const begun = parts.filter(({ from }) => from.valueOf() <= world.clock.now)
    const values = begun.map(part => {
      // The parts cover the period without gaps, so the values add up to all counted sales.
      const sold = counted.filter(({ paidAt }) => isIn(part, paidAt!))
      return type === '2' ? sold.length : takings(sold) / 100
    })
    const names: Record<string, string> = { ...kinds, citydelivery: store.food ? '外卖' : '同城配送', halfcard: '在线买单' }
    // The axis keeps the labels of hours to come although their values are missing. Its top is
    // rounded up to a multiple of 5: 12.3 gives 15, and a chart without sales gives 5.
    return {
      todaymoney: yuan(takings(today)),
      todayordernum: today.length,
      payonline: 1,
      clerkstatus: Number(isManager(store, call.member())),
      // Hotels and estate agencies have no delivery, unless they also sell food.
      showDelivery: Number(store.food || !(store.hotel || Number(store.profile?.housestatus))),
      deliveryName: '外卖商品',
      newdeliveryimg: 1,
      chart: { xaxis: parts.map(({ label }) => label), yaxis: values },
      minY: 0,
      maxY: Math.ceil(Math.max(...values, 1) / 5) * 5,
      typelist: { 0: '全部订单', ...names }
    }
  },
  '&p=store&do=storeMember': call => {
    const store = call.store(staff)
    const { logo, storename, until, closed, food, hotel, profile = {}, papers, certified } = store
    const decides = isManager(store, call.member())
    // Most switches are combined with the manager check, so a clerk gets 0 whatever the store's
    // profile says. Without submitted papers the attestation depends on the certified mark alone.
    return {
      storelogo: logo,
      storename,
      endtime: until ? dayjs(until).format('YYYY-MM-DD') : '',
      temclose: Number(!!closed),
      nowmoney: yuan(balance(world, store, 'balance')),
      ismian: Number(decides),
      clerkstatus: Number(decides),
      storevip: 1,
      recruit_switch: Number(decides && (profile.recruit_switch ?? 1)),
      housekeepstatus: Number(decides && (profile.housekeepstatus ?? 0)),
      housestatus: profile.housestatus ?? 0,
      diyformstatus: 1,
      hotelstatus: Number(decides && !!hotel),
      tableflag: Number(!!food),
      switch: Number(decides),
      attestation: { attestation: papers ? { review: 1, passed: 2, refused: 3 }[papers.state] : certified ? 2 : 0 },
      oofflag: businessOfStore(world, store) ? 2 : Number(decides)
    }
  },
  '&p=store&do=temCloseApi': call => {
    const store = call.store(managers)
    // This is a toggle without a target state, so sending the request twice restores the old
    // state. The message follows the new one.
    store.closed = !store.closed
    return answer({}, store.closed ? '休息成功' : '营业成功')
  },
  '&p=store&do=storeCurrent': call => {
    const store = call.store(managers)
    const span = spanOf(world, call.fields)
    // The full list stays apart from the chosen period, because the balance and total earnings
    // must not change with the filter.
    const all = world.entries.filter(({ owner, account }) => owner === store && account === 'balance')
    const found = all.filter(({ at }) => isIn(span, at)).toReversed()
    const sum = (entries: Entry[]) => entries.reduce((total, { amount }) => total + amount, 0)
    // Only entries that belong to an order count as earnings. A withdrawal therefore lowers the
    // balance but not the income.
    const earned = (entries: Entry[]) => entries.filter(({ order }) => order)
    const paidOut = world.withdrawals.filter(({ owner, state }) => owner === store && state === 'paid')
    const { list, total: totalpage } = paged(found, call.fields)
    // One order can have several entries, so the set counts it once.
    return {
      nowmoney: yuan(sum(all)),
      ismian: 1,
      givebalance: 1,
      cashmoney: yuan(paidOut.reduce((total, { amount }) => total + amount, 0)),
      allmoney: yuan(sum(earned(all))),
      incomemoney: yuan(sum(earned(found))),
      ordernum: new Set(earned(found).map(({ order }) => order)).size,
      totalpage,
      list: list.map(ledgerEntry)
    }
  },
  '&p=store&do=replyComment': call => {
    // Searches only the reviews of this store, so the id of another store's review is treated as
    // not found. A reply can be given once and is never overwritten.
    const review = reviewsOf(world, call.store(staff)).find(({ id }) => id === call.fields.id)
    const text = call.fields.text?.trim()
    if (!review) throw refuse('这条评价已经不在了')
    if (review.reply) throw refuse('这条评价已经回复过了')
    if (!text) throw refuse('请输入回复内容')
    review.reply = text
    return answer({}, '回复成功')
  },
  '&p=store&do=createQrcode': call => {
    const { sid } = call.store(staff)
    const money = cents(call.fields.money)
    // Written as a negation so that an amount which isn't a number is refused too.
    if (!(money > 0)) throw refuse('请输入正确的收款金额')
    // The link carries the amount converted back from cents, not the text that was typed.
    return { qrcode: qrSvg(`${call.origin}/#/pages/subPages2/newBuyOrder/buyOrder?sid=${sid}&money=${yuan(money)}`) }
  }
})
