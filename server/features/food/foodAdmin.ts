/*
 * Lets a store's people manage dishes, categories and tables. Each handler first gets the store
 * from call.store, with staff for reading and managers for changing. Ids are then looked up
 * through dishAt, tableAt or categoryAt, which refuse what belongs to another store. Changes are
 * made directly on the objects in the shared world, so checks have to come before the first
 * assignment.
 */
import { Base64 } from 'js-base64'
import type { UnconfirmedDishActions } from '@/features/food/unconfirmedActions'
import type { DishAdminActions } from '@/features/food/dishAdminActions'
import type { DishSort } from '@/features/food/dishForm'
import { answer, paged, refuse, type Feature, type Fields } from '../../feature'
import { qrSvg } from '../../qr'
import type { World } from '../../world'
import { dishOf, type Dish } from '../../world/dishes'
import { tableOf } from '../../world/foodOrders'
import { cents, yuan } from '../../world/money'
import { isManager, managers, staff, type Store } from '../../world/stores'

type Sort = Dish['specs'][number]

/**
 * Turns a dish into the form's values, which saveDeliveryGoods reads back. A size without an old
 * price shows its current price, and one without a daily stock shows its full stock.
 */
const stored = (dish: Dish) => ({
  id: dish.id,
  name: dish.title,
  cateid: Number(dish.category.id),
  price: yuan(dish.price),
  oldprice: yuan(dish.old),
  deliveryprice: yuan(dish.packing),
  thumb: dish.logo,
  thumbs: dish.pictures ?? [],
  optionstatus: dish.extras.length ? '2' : Number(dish.specs.length > 0),
  optionArray: dish.specs.map(({ id, title, price, old, daily, stock }) => ({
    id,
    name: title,
    price: yuan(price),
    oldprice: yuan(old ?? price),
    daystock: String(daily ?? stock),
    allstock: String(stock)
  })),
  detail: dish.detail,
  status: String(dish.shelf)
})

/** Reads the sizes or flavours from the form. Existing ones keep their ids, because orders and carts refer to them. */
function sortsOf(world: World, dish: Dish, text: string): Sort[] {
  const typed = JSON.parse(Base64.decode(text)) as (DishSort & { id?: string })[]
  const kept = typed.map(({ id, name, price, oldprice, daystock, allstock }) => {
    // A row whose id matches no size of this dish becomes a new size with a fresh id.
    const sort = dish.specs.find(one => one.id === id) ?? { id: world.nextId(), specs: '', title: '', price: 0, stock: 0 }
    // Changes a known size in place, so whatever holds the same object sees the new price and
    // stock.
    return Object.assign<Sort, Partial<Sort>>(sort, {
      title: name,
      price: cents(price),
      old: cents(oldprice),
      daily: Number(daystock),
      stock: Number(allstock)
    })
  })
  // Sizes missing from the form are marked, not just dropped, because a cart line may still point
  // to them. This needs dish.specs to be the old list, so it must run before the caller replaces
  // it.
  for (const sort of dish.specs) if (!kept.includes(sort)) sort.isGone = true
  return kept
}

export const foodAdmin: Feature<DishAdminActions & UnconfirmedDishActions> = world => {
  // A missing dish compares as undefined, so this one test also refuses unknown ids.
  const dishAt = (store: Store, id: unknown) => {
    const dish = dishOf(world, id)
    if (dish?.seller !== store) throw refuse('商品不存在')
    return dish
  }
  const tableAt = (store: Store, id: unknown) => {
    const table = tableOf(world, id)
    if (table?.store !== store) throw refuse('桌位不存在')
    return table
  }
  const categoryAt = (store: Store, id: unknown) => {
    const category = world.dishCategories.find(one => one.store === store && one.id === String(id))
    if (!category) throw refuse('分类不存在')
    return category
  }

  return {
    '&p=citydelivery&do=createGoodsPage': call => {
      const store = call.store(staff)
      const { id }: Fields = call.fields
      return {
        goods: id ? stored(dishAt(store, id)) : [],
        catelist: world.dishCategories.filter(one => one.store === store).map(({ id, name }) => ({ id, name })),
        clerkstatus: Number(isManager(store, call.member())),
        storeredflag: 0
      }
    },
    '&p=citydelivery&do=saveDeliveryGoods': call => {
      const store = call.store(managers)
      const {
        id,
        name = '',
        cateid,
        price,
        oldprice,
        deliveryprice,
        thumb = '',
        thumbs,
        optionArray,
        detail = '',
        status
      }: Fields = call.fields
      // The negated comparison also catches text such as abc, which becomes NaN; a price of 0
      // passes.
      if (!name || !(Number(price) >= 0)) throw refuse('请填写商品名称和价格')
      const category = categoryAt(store, cateid)
      const dish: Dish = id
        ? dishAt(store, id)
        : {
            id: world.nextId(),
            seller: store,
            category,
            title: '',
            logo: '',
            price: 0,
            old: 0,
            packing: 0,
            stock: 100,
            sold: 0,
            specs: [],
            extras: [],
            cardMark: 0,
            saves: 0,
            detail: '',
            shelf: 2
          }
      // sortsOf already changes existing sizes, so the category and the dish have to be checked by
      // now.
      const specs = sortsOf(world, dish, optionArray as string)
      // Fields not named here, such as sold and extras, survive an edit. Sizes with stocks 3 and 5
      // give the dish 8; without sizes it keeps its stock, which is 100 for a new dish.
      Object.assign(dish, {
        category,
        title: name,
        price: cents(price),
        old: cents(oldprice),
        packing: cents(deliveryprice),
        logo: thumb,
        pictures: Object.values(thumbs || {}),
        specs,
        // The dish's stock is the sum of its sizes or flavours.
        stock: specs.length ? specs.reduce((sum, { stock }) => sum + stock, 0) : dish.stock,
        detail,
        shelf: status === '4' ? 4 : 2
      })
      // A new dish joins the world last, so a refused form leaves no half-filled dish behind.
      if (!id) world.dishes.push(dish)
    },
    '&p=citydelivery&do=storeGoodsList': call => {
      const store = call.store(staff)
      const { status, keyword = '', cateid } = call.fields
      const found = world.dishes.filter(
        one =>
          one.seller === store && one.shelf === Number(status) && one.title.includes(keyword) && (!cateid || one.category.id === cateid)
      )
      // filter has made a new array, so reversing it leaves world.dishes in order; the dishes
      // added last come first.
      const rows = found.reverse().map(({ id, logo, title, price, sold, shelf }) => ({
        id,
        thumb: logo,
        name: title,
        price: yuan(price),
        salenum: sold || '',
        status: String(shelf)
      }))
      return paged(rows, call.fields)
    },
    '&p=citydelivery&do=changeGoodsStatus': call => {
      const dish = dishAt(call.store(managers), call.fields.id)
      // A missing or unreadable status becomes NaN and is refused below.
      const shelf = Number(call.fields.status)
      if (shelf !== 2 && shelf !== 4 && shelf !== 8) throw refuse('状态不正确')
      // A dish in review can only be deleted.
      if (dish.shelf === 8 || (dish.shelf === 5 && shelf !== 8)) throw refuse('商品状态已变化')
      dish.shelf = shelf
    },
    '&p=citydelivery&do=cateEdit': call => {
      const store = call.store(managers)
      const { cateid, type, name } = call.fields
      // Requests carry this spelling; with another one here, a deletion would turn into a rename
      // or a refusal.
      if (type === 'detele') {
        const category = categoryAt(store, cateid)
        // Dishes on any shelf count, so no dish is left with a category that is gone from the
        // list.
        if (world.dishes.some(one => one.category === category)) throw refuse('分类下还有商品，不能删除')
        world.dishCategories = world.dishCategories.filter(one => one !== category)
      } else if (!name) throw refuse('请输入分类名称')
      else if (Number(cateid)) categoryAt(store, cateid).name = name
      else world.dishCategories.push({ id: world.nextId(), store, name })
    },

    '&p=citydelivery&do=tableList': call => {
      const store = call.store(staff)
      const own = world.tables.filter(one => one.store === store)
      const clerkstatus = Number(isManager(store, call.member()))
      return { clerkstatus, list: own.map(({ id, name, seats, fee }) => ({ id, name, peoplenum: seats, mealfee: yuan(fee) })) }
    },
    '&p=citydelivery&do=tableEdit': call => {
      const store = call.store(managers)
      const { tableid, type, name, peoplenum, mealfee } = call.fields
      if (type === 'detele') {
        const table = tableAt(store, tableid)
        world.tables = world.tables.filter(one => one !== table)
        return answer({}, '删除成功')
      }
      if (!name || !(Number(peoplenum) > 0)) throw refuse('请填写桌位名和座位数')
      const typed = { name, seats: Number(peoplenum), fee: cents(mealfee) }
      // A tableid that is missing or 0 means a new table; any other must belong to this store.
      if (Number(tableid)) Object.assign(tableAt(store, tableid), typed)
      else world.tables.push({ id: world.nextId(), store, ...typed })
      return answer({}, '保存成功')
    },
    '&p=citydelivery&do=tableQrcode': call => {
      const store = call.store(staff)
      const { sid } = store
      const { id } = tableAt(store, call.fields.tableid)
      // The store's id goes in twice: store 1 with table 1 gives id=1&storeid=1&tableid=1.
      const menu = `pages/subPages2/businessCenter/foodList/foodList?id=${sid}&storeid=${sid}&tableid=${id}`
      return { qrcode: qrSvg(`${call.origin}/#/${menu}`) }
    }
  }
}
