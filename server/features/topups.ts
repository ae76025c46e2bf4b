/*
 * Answers the requests of the phone and power top-up pages: what is on sale, new orders, and the
 * list of paid ones. Fixed amounts go through order and supplier products through orderProduct,
 * and both hand a top-up to orderTopUp and return just the order's id for the payment step. Once
 * paid, the orders are read back from the world by topUpsOf, which feeds the list and also fills
 * in the form with the last entries.
 */
import type { TopUpActions } from '@/features/topups/actions'
import {
  asDenomination,
  asProduct,
  phoneCredit,
  phoneProducts,
  power,
  powerProducts,
  supplierAreas,
  topUpAdverts,
  topUpNotice,
  type Denomination
} from '../data/topUps'
import { paged, refuse, type Call, type Feature, type Fields } from '../feature'
import { qrSvg } from '../qr'
import type { Order } from '../world/orders'
import { hasCard } from '../world/people'
import { yuan } from '../world/money'
import { orderTopUp, type TopUp } from '../world/topUps'

/** In 宁波 an outside supplier sells the top-ups. */
const isSupplied = ({ aid }: Call<Fields>) => aid === '2'

/** Additional fields of the form. */
const formOf = ({ operator, type, eletype, province, city, cardtype, cardnum }: Fields) => ({
  operator,
  type,
  eletype,
  province,
  city,
  cardtype,
  cardnum
})

/**
 * The order of the checks matters: status 7 gives 3 even if the top-up was credited. Otherwise a
 * credited one is 2 and one still under way is 1. Orders without a top-up must be filtered out
 * first, as topUpsOf does.
 */
const stateOf = ({ status, topUp }: Order) => (status === 7 ? 3 : topUp!.credited ? 2 : 1)

export const topUps: Feature<TopUpActions> = world => {
  const topUpsOf = (call: Call<Fields>) => {
    const buyer = call.visitor()
    // The filter makes a new array, so reversing it leaves world.orders untouched.
    return world.orders.filter(order => order.topUp && order.paidAt && order.buyer === buyer).reverse()
  }

  /** Data for both top-up pages, with the supplier's products. */
  function offered(call: Call<Fields>, kind: TopUp['kind']) {
    // A visitor may be nobody, and the page still works: vipflag is then '0'.
    const buyer = call.visitor()
    const common = { rechargePlatform: isSupplied(call) ? 3 : 1, vipflag: buyer && hasCard(world, buyer) ? '1' : '0' }
    const last = topUpsOf(call).find(({ topUp }) => topUp!.kind === kind)?.topUp
    // Without an earlier top-up of this kind the value is an empty array, not an empty object.
    // Otherwise the saved form comes back, with the account under the field name that the page
    // uses for it.
    const latsorder: [] | Fields = last
      ? { ...last.form, [kind === 'phone' ? 'mobile' : 'account']: last.account, goodsid: last.product?.id }
      : []
    return { ...common, latsorder, list: isSupplied(call) ? (kind === 'phone' ? phoneProducts : powerProducts).map(asProduct) : [] }
  }

  // The amounts are undefined for an unknown speed, which ends in the same refusal as an amount
  // that isn't on sale. The account falls back to mobile only if the field is absent, so an empty
  // text stays empty.
  function order(call: Call<Fields>, kind: TopUp['kind'], amounts: Denomination[] | undefined) {
    const buyer = call.member()
    const { money, mobile, account = mobile } = call.fields
    const chosen = amounts?.find(one => one.money === Number(money))
    if (!chosen) throw refuse('充值面额已更新，请重新选择')
    // The price comes from the server's own table. The request only selects the amount, so '30'
    // finds the entry whose money is 30.
    const price = hasCard(world, buyer) ? chosen.forMembers : chosen.price
    return { orderid: orderTopUp(world, buyer, { kind, account, money: chosen.money, form: formOf(call.fields) }, price).id }
  }

  function orderProduct(call: Call<Fields>, kind: TopUp['kind']) {
    const buyer = call.member()
    const { id, mobile, account = mobile } = call.fields
    const product = (kind === 'phone' ? phoneProducts : powerProducts).find(one => one.id === id)
    if (!product) throw refuse('商品已下架，请重新选择')
    const { name: title, subtitle, money, price, saves = 0, forMembers } = product
    // This must come before orderTopUp, or a refused buyer would be left with an order.
    if (forMembers && !hasCard(world, buyer)) throw refuse('该商品仅限会员购买')
    // Card holders pay less by the product's savings: with a price of 50 and savings of 2 they pay
    // 48, others 50. The title and subtitle are copied into the order, so the list can show them
    // without looking up the product again.
    const made = orderTopUp(
      world,
      buyer,
      { kind, account, money, form: formOf(call.fields), product: { id, title, subtitle } },
      price - (hasCard(world, buyer) ? saves : 0)
    )
    return { orderid: made.id }
  }

  return {
    '&p=mobilerecharge&do=rechargePageInfo': call => ({
      ...offered(call, 'phone'),
      slowre: '1',
      fastre: '1',
      mostre: '1',
      slowtext: '72 小时内到账，欠费停机的号码请选快充',
      fasttext: '一般 10 分钟内到账',
      mosttext: '1 分钟内到账，急用选它',
      pricediv: Object.fromEntries(Object.entries(phoneCredit).map(([speed, amounts]) => [speed, amounts.map(asDenomination)])),
      advs: topUpAdverts,
      qrimg: qrSvg(`${call.origin}/#/pages/subPages2/voucherCenter/voucherCenter`),
      record: [
        { mobile: '138****5521', money: '100' },
        { mobile: '177****0318', money: '50' },
        { mobile: '186****7790', money: '200' }
      ],
      describe: topUpNotice('遇运营商系统维护，到账会延迟到次日。')
    }),
    '&p=mobilerecharge&do=electricPageInfo': call => ({
      ...offered(call, 'power'),
      pricediv: power.map(asDenomination),
      gwtext: '一般 30 分钟内到账',
      nwtext: '24 小时内到账',
      arealist: supplierAreas,
      record: [],
      describe: topUpNotice('电费一般 30 分钟内到账，遇电力公司系统维护会延迟到次日。')
    }),
    '&p=mobilerecharge&do=createMrechargeOrder': call => order(call, 'phone', phoneCredit[call.fields.type ?? '']),
    '&p=mobilerecharge&do=createElectricOrder': call => order(call, 'power', power),
    '&p=mobilerecharge&do=createXrkjMobileOrder': call => orderProduct(call, 'phone'),
    '&p=mobilerecharge&do=createXrkjElectricOrder': call => orderProduct(call, 'power'),
    '&p=mobilerecharge&do=mrechargeOrderList': call => {
      // topUpsOf only asks for a visitor, who may be nobody. This call insists on a member before
      // anything is listed.
      call.member()
      // Zero lists all states, and so does a missing or unreadable status, because NaN is falsy
      // too.
      const status = Number(call.fields.status)
      const { list, total } = paged(
        topUpsOf(call).filter(one => !status || stateOf(one) === status),
        call.fields
      )
      return {
        list: list.map(one => {
          // The assertion holds because topUpsOf keeps only orders with a top-up. Product is
          // absent for fixed amounts, which then get channel 1 and no title.
          const { kind, account, money, form, product } = one.topUp!
          return {
            orderno: one.tid,
            status: String(stateOf(one)),
            classification: Number(kind === 'power'),
            operator: form.operator,
            eletype: form.eletype,
            channel: product ? 3 : 1,
            title: product?.title,
            subtitle: product?.subtitle,
            type: form.type,
            money: String(money),
            price: yuan(one.price),
            mobile: account
          }
        }),
        pagetotal: total
      }
    }
  }
}
