/*
 * Answers a buyer's requests for food: finding stores, reading a menu or one dish, keeping a cart
 * and adding up its cost. The handlers read one shared world and shape what they find into plain
 * replies, with amounts turned into text by yuan. Changes to a cart count go to fill as a function
 * from the old count to the new one. Cart costs come from billOf, which wants the lines of one
 * store at a time, so byStore groups them first.
 */
import { Base64 } from 'js-base64'
import type { FoodActions } from '@/features/food/actions'
import type { CartSelection } from '@/features/food/cart'
import { picture } from '../../pictures'
import { paged, refuse, type Feature } from '../../feature'
import { cartOf, dishOf, fill, menuOf, unitPrice, type CartLine, type Dish } from '../../world/dishes'
import { byStore, foodTerms, leastFreight, orderLine } from '../../world/foodOrders'
import { isServing } from '../../world/hours'
import { yuan } from '../../world/money'
import { choiceText } from '../../world/orders'
import { distanceText } from '../../world/places'
import { storeOf, type Store } from '../../world/stores'
import { findStores } from '../stores/stores'

/**
 * The length check is needed because every returns true for an empty list, which would mark a dish
 * without sizes as sold out. With sizes, one that still has stock is enough, provided the dish's
 * own stock is not zero.
 */
const isSoldOut = ({ stock, specs }: Dish) => !stock || (specs.length > 0 && specs.every(spec => !spec.stock))

/** Fields that the menu and the dish's page share. */
const dishFacts = (dish: Dish) => ({
  id: dish.id,
  price: yuan(dish.price),
  oldprice: yuan(dish.old),
  salenum: dish.sold,
  vipstatus: String(dish.cardMark),
  vipdiscount: yuan(dish.saves),
  optionstatus: dish.extras.length ? '2' : dish.specs.length ? '1' : '0',
  allspecs: dish.extras.map(({ items, ...group }) => ({
    ...group,
    items: items.map(({ id, title, price }) => ({ id, title, addprice: yuan(price) }))
  })),
  saleoverflag: Number(isSoldOut(dish))
})
/**
 * Sizes without stock are left out of the choice. A size without an old price shows zero, not the
 * dish's old price.
 */
const optionsOf = ({ specs }: Dish) =>
  specs
    .filter(({ stock }) => stock > 0)
    .map(({ id, title, price, old }) => ({ id, name: title, price: yuan(price), oldprice: yuan(old ?? 0) }))

const dishRow = (dish: Dish) => ({
  ...dishFacts(dish),
  pid: dish.category.id,
  name: dish.title,
  thumb: dish.logo,
  presale: Number(!!dish.presale),
  optionarray: optionsOf(dish)
})

const groupOf = ({ group }: Store) =>
  group
    ? {
        communimg: group.imgUrl,
        communname: group.name,
        commundesc: group.introduce,
        communqrcode: group.qrcodeUrl,
        systel: group.phone
      }
    : ([] as [])

/**
 * The chosen size takes precedence: its old price is used, or zero if it has none, and the dish's
 * old price counts only for a line without a size. Extras become one text, so ids 4 and 7 give
 * 4,7.
 */
const cartLine = (line: CartLine) => {
  const { id, dish, spec, extras, num } = line
  return {
    id,
    goodid: dish.id,
    specid: spec?.id ?? '0',
    specs: extras.map(extra => extra.id).join(),
    name: dish.title,
    thumb: dish.logo,
    price: yuan(unitPrice(line)),
    oldprice: yuan(spec ? (spec.old ?? 0) : dish.old),
    num: String(num),
    specname: choiceText(orderLine(line))
  }
}

export const food: Feature<FoodActions> = world => {
  // Refuses an unknown store and a store without food in the same way, so callers can use the
  // result without a check.
  const storeById = (id: unknown) => {
    const store = storeOf(world, id)
    if (!store?.food) throw refuse('这家店铺暂时不接外卖')
    return store
  }
  // Takes the buyer from the first line, so the list must not be empty and its lines must belong
  // to one buyer.
  const billOf = (lines: CartLine[]) => foodTerms(world, lines[0]!.owner, lines, { way: 0 })

  return {
    '&p=citydelivery&do=storeList': ({ fields, at, visitor }) => {
      const member = visitor()
      // search stands after the spread so that the typed name wins over a search field. Stores
      // without food drop out before paging, so that pages are cut from food stores alone.
      const found = findStores(world, { ...fields, search: fields.name }, at).filter(({ food }) => food)
      const { list, total } = paged(found, fields)
      // The community comes from store 1 whatever was searched, and that store must exist, because
      // groupOf takes its argument apart at once.
      return {
        total,
        list: list.map(store => ({
          id: store.sid,
          storeid: store.sid,
          logo: store.logo,
          storename: store.storename,
          catename: store.category,
          is_business: Number(isServing(world, store)),
          score: store.score,
          distance: distanceText(at, store.at),
          deliverymoney: yuan(leastFreight(store)),
          salenum: menuOf(world, store).reduce((sum, { sold }) => sum + sold, 0)
        })),
        advs: [
          { thumb: picture('motor-scooter+steaming-bowl', 690, 260, { title: '半小时送达', text: '热饭热菜不用等', tone: 1 }) },
          { thumb: picture('takeout-box+chopsticks', 690, 260, { title: '满 60 减 5', text: '全城外卖商家通用', tone: 0 }) }
        ],
        cartnum: member ? cartOf(world, member).reduce((sum, { num }) => sum + num, 0) : 0,
        community: groupOf(storeOf(world, '1')!)
      }
    },

    '&p=citydelivery&do=cateList': ({ fields }) => {
      const store = storeById(fields.storeid)
      return {
        storeinfo: {
          hideinfo: 0,
          album: store.pictures,
          logo: store.logo,
          storename: store.storename,
          catename: store.category,
          score: store.score,
          storehours: store.hours,
          mobile: store.mobile,
          is_business: Number(isServing(world, store)),
          tag: store.tags,
          tagslist: store.tags.map(title => ({ title, content: `本店提供“${title}”，具体以到店为准。` })),
          community: groupOf(store)
        },
        imgstyle: { width: 750, height: 320 }
      }
    },

    '&p=citydelivery&do=goodsInfo': ({ fields }) => {
      const store = storeById(fields.storeid)
      // A missing search becomes an empty text, which each title includes, so the full menu stays.
      const dishes = menuOf(world, store).filter(({ title }) => title.includes(fields.search?.trim() ?? ''))
      // Categories without a matching dish are dropped, so a search shows no empty headings. The
      // order is that of world.dishCategories.
      const categories = world.dishCategories.filter(one => one.store === store && dishes.some(({ category }) => category === one))
      return {
        catelist: categories.map(({ id, name }) => ({ id, name })),
        goodslist: categories.map(category => ({
          id: category.id,
          pid: category.id,
          catename: category.name,
          categoods: dishes.filter(dish => dish.category === category).map(dishRow)
        })),
        // The hotpot restaurant shows one category at a time.
        loadtype: store.sid === '3' ? '1' : '0'
      }
    },

    '&p=citydelivery&do=goodsDetail': ({ fields, at }) => {
      const dish = dishOf(world, fields.id)
      if (!dish || dish.shelf !== 2) throw refuse('商品不存在或已下架')
      const { seller: store } = dish
      // The pictures fall back to the logo alone, and to an empty list when there is no logo
      // either.
      return {
        ...dishFacts(dish),
        sid: store.sid,
        goodsname: dish.title,
        thumbs: dish.pictures?.length ? dish.pictures : dish.logo ? [dish.logo] : [],
        specarray: optionsOf(dish),
        is_business: Number(isServing(world, store)),
        deliveryprice: yuan(dish.packing),
        bzftext: '包装费',
        detail: dish.detail,
        store: {
          id: store.sid,
          storename: store.storename,
          storehours: store.hours,
          mobile: store.mobile,
          address: store.address,
          distance: distanceText(at, store.at),
          location: store.at
        }
      }
    },

    '&p=citydelivery&do=addShopCart': ({ fields, member }) => {
      // Only addtype 1 adds; a different or missing value takes one away.
      fill(world, member(), fields, now => now + (fields.addtype === '1' ? 1 : -1))
      return {}
    },
    '&p=citydelivery&do=changeShopCart': ({ fields, member }) => {
      // Sets the count outright, whatever it was before; 0 takes the line out of the cart.
      fill(world, member(), fields, () => Number(fields.num))
      return {}
    },
    '&p=citydelivery&do=deteShopCart': ({ fields, member }) => {
      const gone = cartOf(world, member(), fields.sid === undefined ? undefined : storeById(fields.sid))
      // world.cart holds the lines of other buyers too, so just the lines found above are filtered
      // out, compared as objects.
      world.cart = world.cart.filter(line => !gone.includes(line))
      return {}
    },
    '&p=citydelivery&do=cartinfo': ({ member }) => ({
      list: byStore(cartOf(world, member())).map(lines => {
        const { store, goods, packing } = billOf(lines)
        return {
          sid: store.sid,
          storename: store.storename,
          is_business: Number(isServing(world, store)),
          bzftext: '包装费',
          cartinfo: {
            totalmoney: yuan(goods),
            deliveryprice: yuan(packing),
            totalnum: lines.reduce((sum, { num }) => sum + num, 0),
            goodslist: lines.map(cartLine)
          }
        }
      })
    }),
    '&p=citydelivery&do=CalculationPrice': ({ fields, member }) => {
      // A missing goodsinfo ends up as an empty list, which gives totals of zero instead of an
      // error.
      const selection = JSON.parse(Base64.decode(fields.goodsinfo ?? '') || '[]') as CartSelection
      const chosen = new Set(selection.flatMap(({ cartid }) => cartid.map(String)))
      const bills = byStore(cartOf(world, member()).filter(({ id }) => chosen.has(id))).map(billOf)
      const packing = bills.reduce((sum, bill) => sum + bill.packing, 0)
      // The sum of goods starts from packing, so the fee is counted once: packing of 2 in all with
      // goods of 30 and 45 gives 77.
      return { deliveryallmoney: yuan(packing), allmoney: yuan(bills.reduce((sum, { goods }) => sum + goods, packing)) }
    }
  }
}
