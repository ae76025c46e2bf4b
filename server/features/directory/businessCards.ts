/*
 * Lets members publish, edit, renew and pin business cards, and lets visitors browse, like,
 * collect and share them. Reading goes through readableCard or shownCards, and rowOf or the card's
 * own handler blanks contact details unless their flag is '1'. Creating, renewing and pinning
 * return an order to pay, while editing a card takes effect without one. Likes and collects are
 * kept as marks and added to the base numbers stored in the form.
 */
import type { CardActions } from '@/features/directory/actions'
import type { CardPackage } from '@/features/directory/cards'
import { cardMeals, cardTerms, cardTops, cardTrades } from '../../data/businessCards'
import { answer, paged, refuse, type Feature, type Served } from '../../feature'
import type { World } from '../../world'
import {
  cardsOf,
  createCard,
  pinCard,
  readableCard,
  renewCard,
  shownCards,
  type BusinessCard,
  type CardPlan
} from '../../world/businessCards'
import { isTop, ownListing, publish, topFirst } from '../../world/listings'
import { isMarked, mark, marksOf } from '../../world/marks'
import { yuan } from '../../world/money'
import type { Order } from '../../world/orders'
import type { Member } from '../../world/people'
import { distance, distanceText, placeOf, type Place } from '../../world/places'
import { postsToShow } from '../posts/posts'

/**
 * The second name is searched only among the children of the first trade, so a two_class from
 * another trade gives an empty string. Unknown ids give empty strings too.
 */
const tradeNames = ({ one_class, two_class }: BusinessCard['form']) => {
  const one = cardTrades.find(({ id }) => id === one_class)
  return [one?.name ?? '', one?.childrens.find(({ id }) => id === two_class)?.name ?? ''] as const
}

/** Fields of a card that all pages show. */
function faceOf(world: World, card: BusinessCard) {
  const { id, by, form } = card
  const { name, logo, position, company, branch, desc, show_mobile, pv, share } = form
  const [one_class_title, two_class_title] = tradeNames(form)
  // A form with 5 likes and 2 marks shows laud 7. The pinned state is sent as the string '1' or
  // '0'.
  return {
    id,
    mid: by!.mid,
    ...{ name, logo, position, company, branch, desc, show_mobile, pv, share, one_class_title, two_class_title },
    laud: form.likes + marksOf(world, 'like', card).length,
    total_collect: form.keepers + marksOf(world, 'collect', card).length,
    top_is: String(Number(isTop(world, card)))
  }
}

/** The card in lists. Leaves out the fields that the owner hides. */
function rowOf(world: World, card: BusinessCard, at?: Place) {
  // Only the value '1' shows a field, so a missing flag hides it. The distance follows show_addr
  // as well, because it would hint at a hidden address.
  const { address, mobile, show_addr, show_mobile } = card.form
  return {
    ...faceOf(world, card),
    address: show_addr === '1' ? String(address) : '',
    mobile: show_mobile === '1' ? String(mobile) : '',
    distance: show_addr === '1' ? distanceText(at, placeOf(card.form)) : ''
  }
}

/**
 * The raw price is replaced by its formatted form. is_free becomes 1 only when the price is 0.
 */
const packageOf = ({ price, ...plan }: CardPlan): Served<CardPackage> => ({ ...plan, price: yuan(price), is_free: Number(!price) })
/**
 * Refuses an unknown or missing id, so no order is made without a plan.
 */
const planOf = (plans: CardPlan[], id: unknown) => {
  const plan = plans.find(one => one.id === id)
  if (!plan) throw refuse('请选择套餐')
  return plan
}
/**
 * Without an order nothing is due, and the answer is paystatus 0 with orderid 0.
 */
const toPay = (order: Order | undefined) => ({ paystatus: Number(!!order), orderid: order?.id ?? 0 })

export const businessCards: Feature<CardActions> = world => {
  // The card is looked up through readableCard before it is marked, so the check applies to likes
  // and collects alike. The result tells the collect action which message to send.
  const toggle = (kind: 'like' | 'collect', member: Member, id: unknown) => mark(world, kind, member, readableCard(world, id, member))
  return {
    '&p=citycard&do=homeList': ({ fields, visitor, at }) => {
      const { is_collect, cate_one, cate_two, city_id, search = '', sort } = fields
      const reader = visitor()
      const isWanted = (card: BusinessCard) => {
        const { form } = card
        // The list of collected cards ignores the trade, city and search filters.
        if (is_collect === '1') return isMarked(world, 'collect', reader, card)
        // A filter that is missing, '0' or not a number is off. A city id may match either the
        // city or the county of the card. The texts are joined with spaces, so the end of one
        // field does not run into the start of the next.
        return (
          (!Number(cate_one) || form.one_class === cate_one) &&
          (!Number(cate_two) || form.two_class === cate_two) &&
          (!Number(city_id) || [form.cityid, form.countyid].includes(city_id!)) &&
          [form.name, form.company, form.position, form.desc, ...tradeNames(form)].join(' ').includes(search.trim())
        )
      }
      // Cards that hide their address count as infinitely far, as do all cards when the viewer's
      // position is unknown.
      const away = ({ form }: BusinessCard) => (at && form.show_addr === '1' ? distance(at, placeOf(form) ?? at) : Infinity)
      // Pinning decides first, and the chosen sort only breaks ties. With sort '2', cards with 30
      // and 12 views compare as 12 - 30 = -18, so the one with 30 leads. With sort '3', two
      // infinite distances give NaN, which the final || 0 turns into a tie.
      const order = (one: BusinessCard, other: BusinessCard) =>
        topFirst(world)(one, other) || (sort === '2' ? other.form.pv - one.form.pv : sort === '3' ? away(one) - away(other) || 0 : 0)
      // The filter returns a new array, so sorting it does not reorder the list from shownCards.
      const found = shownCards(world).filter(isWanted).sort(order)
      return {
        ...paged(
          found.map(card => rowOf(world, card, at)),
          fields
        ),
        is_have: reader ? cardsOf(world, reader).length : 0
      }
    },
    '&p=citycard&do=myCard': ({ fields, member }) =>
      paged(
        cardsOf(world, member()).map(card => faceOf(world, card)),
        fields
      ),
    '&p=citycard&do=cardInfo': ({ fields, visitor }) => {
      const reader = visitor()
      const card = readableCard(world, fields.id, reader)
      const { form, by } = card
      // Owners do not add views by opening their own card. The count goes up before the answer is
      // built, so a card at 8 views reports 9 to this visitor.
      if (by !== reader) form.pv++
      return {
        ...faceOf(world, card),
        address: form.show_addr === '1' ? String(form.address) : '',
        mobile: form.show_mobile === '1' ? String(form.mobile) : '',
        wechat: form.show_wechat === '1' ? String(form.wechat) : '',
        show_wechat: form.show_wechat,
        show_addr: form.show_addr,
        is_laud: Number(isMarked(world, 'like', reader, card)),
        is_collect: Number(isMarked(world, 'collect', reader, card)),
        showpocket: Number(postsToShow(world, by).length > 0),
        showstore: Number(world.stores.some(({ clerks }) => clerks.some(one => one.member === by && one.role === 1)))
      }
    },
    '&p=citycard&do=cardFabulous': ({ fields, member }) => void toggle('like', member(), fields.id),
    '&p=citycard&do=cardCollect': ({ fields, member }) => answer({}, toggle('collect', member(), fields.id) ? '收藏成功' : '已取消收藏'),
    '&p=citycard&do=cardShare': ({ fields, visitor }) => void readableCard(world, fields.id, visitor()).form.share++,
    '&p=citycard&do=createCityCardPage': ({ fields, member }) => {
      const own = member()
      const offer = { cates: cardTrades, meals: cardMeals.map(packageOf), agreement: cardTerms, schoolText: 0 }
      // Without an id the form is for a new card, and only the trades, plans and terms are needed.
      if (!fields.id) return offer
      // Goes through ownListing with the member, because the whole form is sent back below,
      // including contact details that others may not see.
      const { id, form } = ownListing(world, 'card', fields.id, own)
      const [onecatename, twocatename] = tradeNames(form)
      return { ...offer, cardinfo: { ...form, id, onecatename, twocatename } }
    },
    '&p=citycard&do=createCityCardApi': ({ fields, member }) => {
      const own = member()
      // The card id and plan id are split off so that they are not stored as part of the form.
      const { id, meal_id, ...form } = fields as BusinessCard['form'] & { id?: string; meal_id?: string }
      if (!form.mobile || !form.wechat || !form.address) throw refuse('请填写手机号、微信号和地址')
      // A new card needs a valid plan. The counters come after the spread, so they start at 0
      // whatever the request contains.
      if (!id) return toPay(createCard(world, own, { ...form, pv: 0, share: 0, likes: 0, keepers: 0 }, planOf(cardMeals, meal_id)))
      // An edit passes the id to publish and needs neither a plan nor a payment.
      publish(world, 'card', own, form, { id })
      return { paystatus: 0 }
    },
    '&p=citycard&do=cardRelevantInfo': () => ({
      meals: cardMeals.filter(({ price }) => price).map(packageOf),
      tops: cardTops.map(packageOf)
    }),
    '&p=citycard&do=renewCityCard': ({ fields, member }) => {
      // Type '2' pins the card and any other value renews it. The meaning of objid depends on
      // this, since it is looked up in cardTops for pinning and in cardMeals for renewal.
      const { cardid, objid, type } = fields
      return toPay(
        type === '2'
          ? pinCard(world, member(), cardid, planOf(cardTops, objid))
          : renewCard(world, member(), cardid, planOf(cardMeals, objid))
      )
    }
  }
}
