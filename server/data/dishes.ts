/*
 * Turns hand-written menus into the dishes and categories of the world. Prices are written in
 * yuan, and `cookMenus` passes them through `cents` while it expands each short row with defaults,
 * sizes and extras. Stores and members have to exist first, since dishes refer to their seller and
 * the last step fills a member's basket. That step comes after the menus because it names dishes
 * by id. `knownDish` likewise works once the menus are cooked.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import { dishOf, fill, type Dish, type DishCategory } from '../world/dishes'
import { cents } from '../world/money'
import { memberOf } from '../world/people'
import { storeOf } from '../world/stores'

/**
 * Each group starts with its title, followed by its items. An item's price is in yuan, and 0 marks
 * a choice without a surcharge, such as 少冰.
 */
type Extras = [group: string, ...items: [title: string, yuan: number][]][]
/**
 * The omitted fields are those that a row writes in another shape or unit. Every other field of
 * `Dish` may be given here and reaches the finished dish unchanged, so an amount added that way
 * would skip the conversion by `cents`.
 */
interface More extends Partial<Omit<Dish, 'specs' | 'extras' | 'old' | 'packing' | 'saves'>> {
  /**
   * In yuan. If it is set, each size also gets an old price of 1.2 times its own price: 杏仁 at 15
   * yuan shows 18. Without it the sizes have none.
   */
  old?: number
  /**
   * In yuan, and 1 if left out. A dish with no packing fee must say 0, as rice does.
   */
  packing?: number
  saves?: number
  /** Sizes or flavours. The first has the price of the dish. */
  sorts?: [title: string, yuan: number, stock?: number][]
  extras?: Extras
}
/**
 * The id is fixed by hand because `known` and the basket refer to it, and it must be unique across
 * all stores. Empty `icons` leave the dish with neither a logo nor a detail text.
 */
type Row = [id: string, title: string, icons: string, yuan: number, more?: More]
/**
 * Category names are the keys, so a store cannot have two categories with the same name. Their
 * order in the literal is the order in which they are created.
 */
type Menu = Record<string, Row[]>

/**
 * Shared by three drinks. `cookMenus` maps it into new objects for each dish, so changing one
 * finished dish leaves the others alone.
 */
const drink: Extras = [
  ['温度', ['少冰', 0], ['去冰', 0], ['温热', 0]],
  ['加料', ['珍珠', 2], ['椰果', 2], ['奶盖', 4.5]]
]

/** Menus by store and category. */
const menus: Record<string, Menu> = {
  1: {
    招牌必点: [
      ['901', '招牌红烧肉', 'curry-rice+chopsticks', 38, { old: 46, sold: 1288, cardMark: 1, saves: 3 }],
      [
        '911',
        '外婆红烧肉套餐',
        'bento-box+curry-rice',
        32.8,
        {
          old: 39,
          sold: 936,
          sorts: [
            ['标准份', 32.8],
            ['加量加饭', 39.8],
            ['双人分享', 62, 0]
          ]
        }
      ],
      ['912', '西湖醋鱼', 'fish+lemon', 58, { old: 68, sold: 402 }],
      ['913', '除夕年夜饭六人预订', 'pot-of-food+fish', 888, { presale: true, packing: 10, sold: 46 }]
    ],
    家常小炒: [
      ['902', '蒜蓉小青菜', 'leafy-green+garlic', 16, { sold: 870 }],
      ['914', '番茄炒蛋', 'tomato+egg', 18, { sold: 1520 }],
      [
        '915',
        '农家小炒肉',
        'hot-pepper+cut-of-meat',
        32,
        {
          old: 36,
          sold: 688,
          extras: [
            ['辣度', ['不辣', 0], ['微辣', 0], ['特辣', 0]],
            ['另加', ['溏心蛋', 2], ['午餐肉', 0.5]]
          ]
        }
      ],
      ['916', '干锅花菜', 'broccoli+cooking', 26, { stock: 0, sold: 311 }],
      ['917', '素炒三丝', 'carrot+mushroom', 15, { sold: 208 }]
    ],
    暖汤: [
      [
        '918',
        '老鸭煲（3 到 4 人份，需提前一小时预订，配笋干、火腿和豆腐皮，可以加面）',
        'pot-of-food+mushroom',
        98,
        { packing: 3, sold: 92 }
      ],
      ['919', '西湖牛肉羹', 'bowl-with-spoon+egg', 28, { sold: 265 }]
    ],
    主食和饮料: [
      ['903', '东北大米饭', 'cooked-rice', 3, { packing: 0, sold: 4210 }],
      ['920', '葱油拌面', 'spaghetti+leafy-green', 14, { sold: 733 }],
      ['921', '桂花酸梅汤', 'cup-with-straw+honey-pot', 9, { old: 12, sold: 654 }],
      ['922', '餐具一份', '', 0, { packing: 0, sold: 5120 }]
    ]
  },
  2: {
    现烤面包: [
      ['904', '全麦乡村面包（半个，可切片，请备注厚度，常温两天内吃完风味最佳）', 'bread', 18, { sold: 520 }],
      [
        '923',
        '法式可颂',
        'croissant',
        12,
        {
          old: 15,
          sold: 2380,
          sorts: [
            ['原味', 12],
            ['杏仁', 15],
            ['火腿芝士', 18]
          ]
        }
      ],
      ['924', '蒜香法棍', 'baguette-bread+garlic', 16, { sold: 415 }],
      ['925', '海盐卷', 'salt-roll', 8, { sold: 1904 }]
    ],
    蛋糕甜点: [
      ['926', '草莓奶油蛋糕', 'shortcake+strawberry', 32, { old: 38, sold: 388, cardMark: 1, saves: 3 }],
      [
        '927',
        '六寸生日蛋糕',
        'birthday-cake',
        168,
        {
          packing: 5,
          sold: 76,
          sorts: [
            ['六寸', 168],
            ['八寸', 228]
          ]
        }
      ],
      ['928', '曲奇小罐', 'cookie', 39, { cardMark: 2, sold: 57 }],
      ['951', '抹茶千层', 'shortcake+teacup-without-handle', 36, { sold: 143, shelf: 4 }],
      ['952', '栗子蒙布朗', 'cupcake+chestnut', 34, { shelf: 5 }],
      ['953', '中秋蛋黄酥礼盒', 'moon-cake+wrapped-gift', 88, { sold: 61, shelf: 8 }]
    ],
    咖啡: [
      [
        '905',
        '燕麦拿铁',
        '',
        22,
        {
          sold: 930,
          extras: [
            ['温度', ['冰', 0], ['热', 0]],
            ['浓度', ['加一份浓缩', 4]]
          ]
        }
      ],
      ['929', '美式咖啡', 'hot-beverage', 15, { sold: 812 }]
    ],
    早餐套餐: [['930', '现烤可颂配拿铁', 'croissant+hot-beverage', 26, { old: 34, sold: 640 }]]
  },
  3: {
    锅底: [
      ['907', '番茄牛油鸳鸯锅', 'pot-of-food+tomato', 68, { sold: 744, packing: 5 }],
      ['931', '菌汤锅', 'pot-of-food+mushroom', 58, { sold: 210, packing: 5 }]
    ],
    荤菜: [
      ['908', '手切鲜牛肉', 'cut-of-meat', 58, { old: 68, sold: 1130 }],
      ['932', '现打虾滑', 'shrimp+bowl-with-spoon', 42, { sold: 906 }],
      [
        '933',
        '毛肚',
        'cooking+hot-pepper',
        48,
        {
          sold: 1022,
          sorts: [
            ['半份', 26],
            ['整份', 48]
          ]
        }
      ]
    ],
    素菜: [
      ['934', '土豆片', 'potato', 12, { sold: 677 }],
      ['935', '时蔬拼盘', 'leafy-green+broccoli+mushroom', 28, { sold: 351 }]
    ],
    小吃: [['936', '冰粉', 'shaved-ice', 9, { sold: 1433, extras: [['加料', ['葡萄干', 0], ['醪糟', 1.5]]] }]]
  },
  7: {
    海鲜: [
      ['937', '清蒸东海带鱼', 'fish+ginger-root', 66, { sold: 187 }],
      [
        '938',
        '白灼基围虾',
        'shrimp',
        78,
        {
          old: 88,
          sold: 266,
          sorts: [
            ['半斤', 42],
            ['一斤', 78]
          ]
        }
      ],
      ['939', '葱油梭子蟹', 'crab+leafy-green', 128, { sold: 98 }]
    ],
    热菜: [['940', '雪菜黄鱼汤', 'fish+leafy-green+bowl-with-spoon', 88, { sold: 142 }]],
    主食: [['941', '海鲜炒饭', 'cooked-rice+egg+shrimp+scallion', 26, { sold: 420 }]]
  },
  11: {
    鲜果茶: [
      ['942', '满杯草莓', 'bubble-tea+strawberry', 16, { sold: 980, extras: drink }],
      ['943', '多肉葡萄', 'cup-with-straw+grapes', 18, { sold: 1207, extras: drink }]
    ],
    奶茶: [['944', '招牌珍珠奶茶', 'bubble-tea', 12, { sold: 3320, extras: drink }]]
  },
  13: {
    馄饨饺子: [
      [
        '906',
        '荠菜鲜肉馄饨',
        'steaming-bowl+dumpling',
        15,
        {
          sold: 5210,
          sorts: [
            ['小碗 10 只', 15],
            ['大碗 16 只', 21]
          ]
        }
      ],
      ['945', '虾仁三鲜馄饨', 'steaming-bowl+shrimp', 22, { sold: 1688 }]
    ],
    面: [
      ['946', '手工鲜肉馄饨加葱油拌面加溏心蛋双拼', 'steaming-bowl+egg', 19.9, { old: 26, sold: 2310 }],
      ['947', '片儿川', 'steaming-bowl+mushroom', 18, { sold: 1976 }]
    ],
    小食: [
      ['948', '溏心蛋', 'egg', 3, { packing: 0, sold: 2890 }],
      ['949', '酱香鸭腿', 'poultry-leg', 16, { sold: 702 }]
    ]
  },
  25: {
    送到房间: [
      ['971', '手冲龙井冷泡茶', 'cup-with-straw+herb', 18, { sold: 64 }],
      ['972', '桂花酒酿小圆子（热）', 'bowl-with-spoon', 22, { sold: 131 }],
      ['973', '夜宵泡面加蛋加火腿肠，前台十分钟送到', 'steaming-bowl', 15, { sold: 208 }],
      ['974', '一次性洗漱包', '', 0, { packing: 0, sold: 377 }]
    ]
  }
}

/** Names that the story uses to order dishes. */
const known = { pork: '901', greens: '902', rice: '903', bread: '904', latte: '905', dumplings: '906', pot: '907', beef: '908' }
/**
 * Derived from the table, so a misspelled name fails at compile time.
 */
export type KnownDish = keyof typeof known
/**
 * The assertion holds as long as each id in `known` also stands in `menus` and the dish is still
 * in the world.
 */
export const knownDish = (world: World, name: KnownDish): Dish => dishOf(world, known[name])!

/**
 * Adds to the world's lists without clearing them, so a second run would create every dish twice.
 */
export function cookMenus(world: World) {
  // Store numbers are integer-like keys, which JavaScript visits in ascending order however the
  // literal is arranged: 1, 2, 3, 7, 11, 13, 25.
  for (const [sid, menu] of Object.entries(menus))
    for (const [name, rows] of Object.entries(menu)) {
      const seller = storeOf(world, sid)!
      // Categories take generated ids, unlike dishes. Adding or removing one shifts the ids that
      // `nextId` hands out afterwards. The same object is referenced by all its dishes.
      const category: DishCategory = { id: world.nextId(), store: seller, name }
      world.dishCategories.push(category)
      // Destructuring pulls out the fields that need work; `more` keeps the rest and is spread
      // last, so 干锅花菜 with `stock: 0` replaces the default of 200. With sizes, stock is their sum:
      // 外婆红烧肉套餐 has 100 + 100 + 0 = 200, and its first size gets id '9111'. Extras are numbered by
      // group and item, so the basket's '12,21' for dish 915 picks 微辣 and 溏心蛋. These joined
      // numbers stay unambiguous while a dish has fewer than ten groups and a group fewer than ten
      // items.
      for (const [id, title, icons, yuan, { old, packing = 1, saves, sorts = [], extras = [], ...more } = {}] of rows)
        world.dishes.push({
          id,
          seller,
          category,
          title,
          logo: icons && picture(icons, 600, 600),
          price: cents(yuan),
          old: cents(old),
          packing: cents(packing),
          // As in the editor, the stock is the sum of all sizes or flavours.
          stock: sorts.length ? sorts.reduce((sum, [, , stock = 100]) => sum + stock, 0) : 200,
          sold: 0,
          specs: sorts.map(([sort, price, stock = 100], index) => ({
            id: `${id}${index + 1}`,
            specs: '',
            title: sort,
            price: cents(price),
            old: old && Math.round(cents(price) * 1.2),
            stock
          })),
          extras: extras.map(([group, ...items], at) => ({
            id: `${at + 1}`,
            title: group,
            items: items.map(([item, price], index) => ({ id: `${at + 1}${index + 1}`, title: item, price: cents(price) }))
          })),
          cardMark: 0,
          saves: cents(saves),
          detail:
            icons &&
            `<p>${title}，当天备料，现点现做。</p><p>口味咸淡可以在下单时备注。</p><p><img src="${picture(icons, 750, 420)}" /></p>`,
          shelf: 2,
          ...more
        })
    }
  // 林小满 has dishes in her basket.
  for (const wish of [{ goodid: '914' }, { goodid: '915', specs: '12,21' }, { goodid: '945' }])
    fill(world, memberOf(world, '1')!, wish, () => 1)
}
