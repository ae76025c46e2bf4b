/*
 * Builds a three-level category tree at load and decides which goods fall under a category. While
 * wholeTree is built, the search pattern of each group and category is stored in words under its
 * id; isOnShelf later tests goods titles against these patterns. goodsTree uses that test to cut
 * the tree down to what a world has on sale, and works on copies so that wholeTree stays complete
 * for the next call.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import type { Goods, GoodsType } from '../world/goods'
import { storeCategories } from './storeCards'

interface Entry {
  id: string
  name: string
  thumb: string
}
interface Group extends Entry {
  threelist: Entry[]
}

/** The goods categories of each trade, with name and icon. A category contains the goods whose title contains its name or one of its words. */
const shelves: Record<string, Record<string, [name: string, icon: string, words?: string][]>> = {
  美食: {
    坐下来吃: [
      ['家常菜', 'curry-rice', '红烧肉|家常'],
      ['火锅', 'pot-of-food'],
      ['日料', 'sushi', '日料|寿司'],
      ['海鲜', 'lobster', '海鲜|大闸蟹'],
      ['烧烤', 'cut-of-meat', '羊肉串|烧烤'],
      ['馄饨面条', 'steaming-bowl', '馄饨|面'],
      ['早餐', 'egg'],
      ['夜宵', 'beer-mug', '夜宵|精酿'],
      ['双人餐', 'chopsticks', '双人|两杯']
    ],
    代金券: [['代金券', 'admission-tickets', '代金券|满']]
  },
  甜品饮品: {
    烘焙: [
      ['面包', 'croissant', '可颂|面包'],
      ['蛋糕', 'birthday-cake']
    ],
    喝点什么: [
      ['奶茶', 'bubble-tea', '奶盖|奶茶'],
      ['果茶', 'tropical-drink', '葡萄|柠檬']
    ]
  },
  丽人: {
    变美: [
      ['美甲', 'nail-polish'],
      ['剪发', 'scissors']
    ]
  },
  休闲: {
    坐一下午: [
      ['茶馆', 'teapot', '茶'],
      ['电影', 'clapper-board'],
      ['自习', 'books']
    ]
  },
  亲子: {
    带娃出门: [
      ['乐园', 'ferris-wheel'],
      ['手工课', 'artist-palette', '手工课|陶艺']
    ]
  },
  生活: {
    鲜花水果: [
      ['鲜花', 'bouquet', '花'],
      ['水果', 'watermelon', '水果|葡萄']
    ],
    到家到店: [
      ['洗衣', 't-shirt', '精洗'],
      ['拍照', 'camera-with-flash', '照|拍摄'],
      ['养车', 'automobile', '保养']
    ]
  },
  运动: {
    动起来: [
      ['健身', 'person-lifting-weights'],
      ['瑜伽', 'person-in-lotus-position'],
      ['攀岩', 'person-climbing']
    ]
  },
  宠物: {
    毛孩子: [
      ['洗护', 'dog-face'],
      ['看病', 'stethoscope', '疫苗|体检']
    ]
  }
}

/**
 * Category id to regular expression source. It has to be declared before wholeTree, whose
 * callbacks fill it as the module loads. Trade ids get no entry.
 */
const words = new Map<string, string>()

/** Three levels: trades, groups and categories. */
const wholeTree: (Entry & { banner: string; list: Group[] })[] = storeCategories.map(({ cate_one, name }) => {
  // Ids come from positions: the second category in the first group of trade T is T-1-2.
  // Reordering shelves therefore changes ids. A store category without an entry in shelves throws
  // here, at load.
  const groups = Object.entries(shelves[name]!).map(([title, entries], place) => {
    const id = `${cate_one}-${place + 1}`
    // Given words stand in place of the name: 水果 looks for 水果 or 葡萄, while 蛋糕, without words,
    // looks for its own name.
    const threelist = entries.map(([entry, icon, pattern = entry], at) => {
      words.set(`${id}-${at + 1}`, pattern)
      return { id: `${id}-${at + 1}`, name: entry, thumb: picture(icon, 200, 200) }
    })
    // The group's pattern joins those of its categories, such as 可颂|面包|蛋糕 for 烘焙, so a group
    // matches exactly when one of its categories does.
    words.set(id, entries.map(([entry, , pattern = entry]) => pattern).join('|'))
    return { id, name: title, thumb: threelist[0]!.thumb, threelist }
  })
  // Recovers the icon name from the first category's picture address to reuse it in the banner.
  // The address must contain a name ending in .svg; otherwise match returns null and loading
  // fails.
  const [, icons] = groups[0]!.thumb.match(/(\w[\w-]*)\.svg/)!
  return { id: cate_one, name, thumb: groups[0]!.thumb, banner: picture(`${icons}+sparkles`, 750, 240, { title: name }), list: groups }
})

/** Whether goods or an activity belong to a category. "0" and an empty id match everything. */
export function isOnShelf({ store, title, activity }: Goods, id = '') {
  if (activity) return !Number(id) || activity.category === id
  // The part before the first hyphen is the trade. If no trade has it, as with "0", all goods that
  // are not activities match.
  const trade = storeCategories.find(({ cate_one }) => cate_one === id.split('-')[0])
  // A bare trade id has no pattern, and the empty expression used instead matches every title,
  // which leaves only the store's category to decide.
  return !trade || (store.category === trade.name && new RegExp(words.get(id) ?? '').test(title))
}

/** The category tree without categories that have no goods of this kind. */
export function goodsTree({ goods }: World, kind: GoodsType) {
  const isStocked = ({ id }: Entry) => goods.some(item => item.type === kind && !item.off && isOnShelf(item, id))
  // Since a group matches only if one of its categories does, a group that passes the filter never
  // ends up with an empty threelist. Trades left without groups are dropped at the end.
  return wholeTree
    .map(trade => ({
      ...trade,
      list: trade.list.filter(isStocked).map(group => ({ ...group, threelist: group.threelist.filter(isStocked) }))
    }))
    .filter(({ list }) => list.length)
}
