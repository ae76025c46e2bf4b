/*
 * Manages the membership card: showing it, getting one and listing what it was used for. A card
 * comes from a paid order, an activation code or a printed card, and all three end in takeCard
 * after keepBetter has compared the levels. Orders and account entries of the shared world supply
 * the records and the savings. Used codes and bound cards are kept in the closure, separately for
 * each instance of the feature. Amounts are cents inside and become text only in the answers.
 */
import dayjs from 'dayjs'
import type { MembershipActions } from '@/features/membership/actions'
import { discountCards, discountVoucher, privilegeCards } from '../../data/benefits'
import { activationCodes, printedCards } from '../../data/cardCodes'
import { memberPrivileges, membersInvitation } from '../../data/memberPrivileges'
import { storeCategories } from '../../data/storeCards'
import { paged, refuse, type Feature } from '../../feature'
import { qrSvg } from '../../qr'
import type { World } from '../../world'
import { balance, cents, yuan } from '../../world/money'
import { isOver, place, storeOfOrder, type Order } from '../../world/orders'
import { hasCard, takeCard, type Member } from '../../world/people'
import { cardLevels, savedByCard } from '../../world/prices'
import { when } from '../../world/time'
import { orderOf, paidFor, salesInfo } from '../orders/orders'

const IMAGES = '/addons/norvak_velquorin/h5/resource/image/'
const CENTRE = 'pages/mainPages/memberCard/memberCard'

/**
 * The levelid must exist in cardLevels. The exclamation mark only silences the compiler, so an
 * unknown id in the card data would fail later, when its name or saves is read.
 */
const levelOf = (levelid: string) => cardLevels.find(one => one.levelid === levelid)!

/** Bills and gifts at stores for which the member used the card. */
const usesOf = ({ orders }: World, member: Member) =>
  orders
    .filter(one => one.buyer === member && one.plugin === 'halfcard' && storeOfOrder(one) && one.paidAt && !isOver(one))
    .reverse()
    .sort((one, other) => other.at - one.at)

/** The paid sum and the price without discounts. */
function sums(world: World, order: Order) {
  const paid = paidFor(order)
  // Money taken from the buyer's store accounts for this order. Spending is stored as a negative
  // amount, so subtracting it gives a positive sum.
  const storeRed = world.entries
    .filter(one => one.order === order && one.owner === order.buyer && one.account.startsWith('store '))
    .reduce((sum, { amount }) => sum - amount, 0)
  // Discounts in the bill are negative, so subtracting them raises the sum. With 7800 paid, 200
  // from a store account and a member part of -2000, cuts is 200 + 2000 = 2200 and the full price
  // 10000.
  const cuts = Object.values(order.bill).reduce((sum, part) => sum - part, storeRed)
  return { paid, storeRed, full: paid + cuts }
}

/**
 * Renames cate_one to id. The six category requests at the end of this file share this one
 * function, so a change here reaches all of them.
 */
const categories = () => storeCategories.map(({ cate_one: id, name }) => ({ id, name }))

export const memberCard: Feature<MembershipActions> = world => {
  // Holds codes in their trimmed, capital form; adding one as typed would let the same code
  // through again in another spelling.
  const usedCodes = new Set<string>()
  // Maps the number of a printed card to its holder. Entries are never removed here, so a binding
  // is final.
  const boundCards = new Map<string, Member>()

  const printed = (cardsn = '', salt = '') => {
    const card = printedCards[cardsn]
    // The string default of salt matters: with an unknown number and no salt sent, undefined would
    // equal undefined and the check would let a missing card through.
    if (card?.salt !== salt) throw refuse('卡片信息有误，请重新扫描卡片上的二维码')
    return card
  }
  /** A valid card can't be replaced by a lower level. */
  const keepBetter = (owner: Member, level: (typeof cardLevels)[number]) => {
    // Only a card that hasCard accepts counts. The comparison is strict, so the same level can be
    // renewed and a level that saves more can replace the current one.
    const current = hasCard(world, owner) ? levelOf(owner.card!.levelid) : undefined
    if (current && current.saves > level.saves) throw refuse(`您的${current.name}还在有效期内，请续费同级别的卡`)
  }
  // Describes the card of a member. Call it only after hasCard, because it reads owner.card
  // without checking. A special card gets its own name and levelarmy 1, while its id still follows
  // the level.
  const held = (owner: Member) => {
    const { levelid, until, cardsn = '', special } = owner.card!
    return {
      id: `${owner.mid}-${levelid}`,
      avatar: owner.avatar,
      username: owner.nickname,
      name: special ? '拥军优待卡' : levelOf(levelid).name,
      endtime: dayjs(until).format('YYYY-MM-DD'),
      cardsn,
      banknum: '',
      qrcode: qrSvg(`#/pages/subPages2/newBuyOrder/buyOrder?type=1&mid=${owner.mid}`),
      total_price: yuan(usesOf(world, owner).reduce((sum, order) => sum + sums(world, order).paid, 0)),
      price: yuan(savedByCard(world, owner)),
      levelarmy: Number(!!special)
    }
  }

  return {
    '&p=halfcard&do=memberCardHome': ({ visitor }) => {
      const reader = visitor()
      const isHolder = !!reader && hasCard(world, reader)
      // The empty id tells the app there is no card. For a holder the spread replaces it, so it
      // has to stay before held; spreading false adds nothing.
      return {
        info: { id: '', ...(isHolder && held(reader)), cardimg: `${IMAGES}UserInfoBg.png` },
        list: memberPrivileges,
        switch_set: {
          option_switch: 1,
          hidesearch: 0,
          levelstatus: '1',
          statistics: '1',
          hiderenew: 0,
          noticestatus: '1',
          halfcard: '1',
          package: '1'
        },
        option_set: [
          ['zk', '折扣商家'],
          ['pr', '特权商家'],
          ['lb', '会员礼包'],
          ['qg', '会员抢购'],
          ['tg', '会员团购'],
          ['kq', '专享券'],
          ['jf', '积分兑换'],
          ['pt', '拼团'],
          ['kj', '砍价']
        ].map(([type, name]) => ({ type: type!, name: name!, sort: 1, status: '1' })),
        cardbgimg: '',
        cardTextColor: '#f9e9cf',
        payback: 1,
        credit: reader ? yuan(balance(world, reader, 'balance')) : '',
        nodescribe: isHolder ? '' : membersInvitation,
        unshowtab: '0',
        moreset: 0
      }
    },
    '&p=halfcard&do=useDiscountCard': ({ fields, member }) => {
      const owner = member()
      const card = [...discountCards, ...privilegeCards].find(({ id }) => id === fields.id)
      if (!card) throw refuse('这家店的会员优惠已经结束')
      // Checked after the offer itself, so an unknown id is reported as ended even to a member
      // without a card.
      if (!hasCard(world, owner)) throw refuse('请先开通会员通')
      return discountVoucher(card, owner)
    },

    '&p=halfcard&do=cardList': ({ visitor }) => {
      const reader = visitor()
      return {
        list: cardLevels,
        newreate: 0,
        flag074: 1,
        activation_code: 0,
        payclose: 0,
        bankflag: 0,
        banknum: '',
        realname: reader?.profile.realname || reader?.nickname || '',
        mobile: reader?.mobile ?? '',
        diyformid: '21',
        diyform: {
          list: [
            { id: 'text', data: { title: '推荐人', placeholder: '选填，推荐人的昵称或手机号', is_required: '0' } },
            {
              id: 'select',
              data: { title: '最常逛的地方', is_required: '1', options: ['湖滨商圈', '城西', '拱墅运河边', '滨江', '都逛逛'] }
            }
          ]
        }
      }
    },
    '&p=halfcard&do=halfcardOrder': ({ fields, member }) => {
      const buyer = member({ phone: true })
      const level = cardLevels.find(({ id }) => id === fields.typeid)
      if (!level) throw refuse('请选择会员卡')
      // A level with a price of zero is the trial card; no separate flag marks it.
      const isTrial = !cents(level.price)
      // Looks at buyer.card itself rather than hasCard, so a card still on record blocks the trial
      // without asking whether it is valid.
      if (isTrial && buyer.card) throw refuse('体验卡只送给还没有开过卡的街坊')
      keepBetter(buyer, level)
      // Points count only if the buyer asked for them and the level accepts them. Then dkmoney
      // comes off the price and dkcredit is charged in points, and otherwise both are 0.
      const withPoints = fields.creditstatus === '1' && level.dkcredit > 0
      const off = withPoints ? cents(level.dkmoney) : 0
      const { id, status } = place(world, buyer, {
        plugin: 'halfcard',
        title: level.name,
        price: cents(level.price) - off,
        points: withPoints ? level.dkcredit : 0,
        bill: { points: -off },
        datas: fields.datas,
        // Runs on payment, so an unpaid order leaves the member's card as it was.
        onPaid: () => takeCard(world, buyer, level.levelid, level.days)
      })
      // Gives 1 while the order has status 0, which is the case where the app still has to pay,
      // and 0 otherwise.
      return { status: Number(status === 0), orderid: id }
    },
    '&p=halfcard&do=activationHalfcard': ({ fields, member }) => {
      const owner = member({ phone: true })
      const code = (fields.cardpa ?? '').trim().toUpperCase()
      const card = activationCodes[code]
      if (!card) throw refuse(`激活码不存在，请核对后再试。演示可用：${Object.keys(activationCodes).join('、')}`)
      if (usedCodes.has(code)) throw refuse('这个激活码已经使用过了')
      keepBetter(owner, levelOf(card.levelid))
      // Marked as used only after keepBetter has passed, so a member refused for holding a better
      // card doesn't waste the code.
      usedCodes.add(code)
      takeCard(world, owner, card.levelid, card.days, { special: card.special })
    },

    '&p=halfcard&do=getRealCardInfo': ({ fields, member }) => {
      const reader = member()
      const { levelid, days, remark } = printed(fields.cardsn, fields.salt)
      const owner = boundCards.get(fields.cardsn!)
      if (owner && owner !== reader) throw refuse('这张卡已经被别人绑定，如有疑问请联系客服')
      // Here url is filled only if the reader already holds this card, since another holder was
      // refused above. limittime counts the days from now and leaves a running card out of
      // account.
      return {
        url: owner ? CENTRE : '',
        cardsn: fields.cardsn,
        level: levelOf(levelid).name,
        limittime: dayjs(world.clock.now).add(days, 'day').format('YYYY-MM-DD'),
        remark
      }
    },
    '&p=halfcard&do=realCardBinding': ({ fields, member }) => {
      const owner = member()
      const { levelid, days } = printed(fields.cardsn, fields.salt)
      // Stricter than getRealCardInfo: even the holder can't bind the card again, which would add
      // its days a second time.
      if (boundCards.has(fields.cardsn!)) throw refuse('这张卡已经绑定过了')
      keepBetter(owner, levelOf(levelid))
      // Follows keepBetter for the same reason as with the codes: a refused card stays free for
      // somebody else.
      boundCards.set(fields.cardsn!, owner)
      takeCard(world, owner, levelid, days, { cardsn: fields.cardsn })
    },

    '&p=halfcard&do=usageRecord': ({ fields, member }) =>
      paged(
        usesOf(world, member()).map(order => {
          const { paid, full } = sums(world, order)
          // The exclamation mark holds because usesOf has already dropped orders without a store.
          const { logo, storename } = storeOfOrder(order)!
          return { id: order.id, logo, name: storename, createtime: when(order.at), pay_price: yuan(paid), old_price: yuan(full) }
        }),
        fields
      ),
    '&p=halfcard&do=getRecordDetails': ({ fields, member }) => {
      const order = orderOf(world, member(), fields.id)
      const store = storeOfOrder(order)
      if (!store) throw refuse('消费记录不存在')
      const { bill } = order
      const { paid, full, storeRed } = sums(world, order)
      // The store's discount is looked up only if the bill has a member part. Without one, or
      // without a card for this store, the answer falls back to '10'.
      const card = bill.member ? discountCards.find(({ sid }) => sid === store.sid) : undefined
      // Parts of the bill are negative and are turned round for display, so a reduced of -300
      // reads '3.00'. storeRed is already positive and goes out as it is.
      return {
        logo: store.logo,
        storename: store.storename,
        merchantid: store.sid,
        ordermoney: yuan(full),
        type: order.gift ? '2' : '1',
        discount: card?.discount ?? '10',
        realmoney: yuan(paid),
        cerditmoney: yuan(-(bill.points ?? 0)),
        fullreducemoney: yuan(-(bill.reduced ?? 0)),
        redpackmoney: yuan(-(bill.packet ?? 0)),
        firstdiscount: yuan(-(bill.first ?? 0)),
        storeredmoney: yuan(storeRed),
        username: order.buyer.nickname,
        vername: order.till?.clerk.nickname ?? '',
        createtime: when(order.at),
        commentflag: Number(!!order.isReviewed),
        storesaleinfo: salesInfo(store)
      }
    },

    '&p=store&do=cateList': categories,
    '&p=rush&do=cateList': categories,
    '&p=groupon&do=cateList': categories,
    '&p=nkfightgroup&do=cateList': categories,
    '&p=bargain&do=cateList': categories,
    '&p=consumption&do=cateList': categories
  }
}
