/*
 * Describes how store pages look: coupons by store, a few hand-made layouts, a default one and the
 * footer menu. A layout is a function from a store to optional parts, which storefront.ts combines
 * with the shared blocks. The small builders at the top produce single blocks with fixed styling,
 * so layouts state little more than their content. Layouts see no world; a block that needs live
 * data supplies a function as its data instead, as ownGoods does.
 */
import { iconPicture, outlinePicture, picture } from '../../pictures'
import { goodsCard } from '../goods/goods'
import type { Store } from '../../world/stores'
import { byPosition, titled, type Block } from '../designed/blocks/block'

/** Red packets for visitors of a store's page, by store. Amounts are in cents. */
export const storeCoupons: Record<string, { id: string; title: string; cut: number; full: number; days: number }[]> = {
  1: [
    { id: '951', title: '家常菜新客红包', cut: 1000, full: 6000, days: 14 },
    { id: '952', title: '街坊随手礼', cut: 200, full: 0, days: 7 }
  ],
  2: [{ id: '953', title: '早餐红包', cut: 300, full: 1500, days: 10 }],
  3: [{ id: '954', title: '周一到周四火锅红包，节假日和店庆当天不能使用', cut: 3000, full: 20000, days: 30 }],
  8: [{ id: '955', title: '纪念日花束红包', cut: 1500, full: 9900, days: 30 }]
}

const billOf = ({ sid }: Store) => `pages/subPages2/newBuyOrder/buyOrder?sid=${sid}`

/** The layout of a store's page: the common blocks and the merchant's own. */
interface Laid {
  /** Blocks above the store's introduction. */
  top?: Block[]
  /**
   * Picks the variant of the introduction block. Without it, storefront.ts uses
   * 'merchant_information'. Other code finds the block by this prefix, so a new variant should
   * keep it.
   */
  head?: 'merchant_information' | 'merchant_information2' | 'merchant_information3' | 'merchant_information4'
  /** Blocks between the introduction and the tabs. */
  more?: Block[]
  /**
   * Address of the page's background music; a layout without it gives an empty text in the page
   * data.
   */
  music?: string
}

/**
 * Draws a picture of 750 by 420, the size that banner announces by default. Changing one means
 * changing the other.
 */
const wide = (icons: string, title: string, text: string, tone: number) => ({
  imgurl: picture(icons, 750, 420, { title, text, tone }),
  linkurl: ''
})
/**
 * The extra params are spread last, so a layout can add a video or panorama link and could also
 * replace the default size.
 */
const banner = (pictures: ReturnType<typeof wide>[], params: object = {}): Block => ({
  id: 'banner',
  params: { img_width: 750, img_height: 420, ...params },
  style: { side_margin: '0', bottom: '0', dotalign: 'center', dotstyle: 'round' },
  data: byPosition(pictures)
})
/**
 * Builds a row of three buttons per page from short tuples of label, icon, function and
 * background. The one linkurl is shared by the whole row, and is empty unless given.
 */
const buttons = (entries: [text: string, icon: string, systemfunctions: string, bgColor: string][], linkurl = ''): Block => ({
  id: 'menu3',
  params: {},
  style: { background: '', rownum: 3, pagenum: 3, marginbottom: '0', leftRight: '12' },
  data: byPosition(
    entries.map(([text, icon, systemfunctions, bgColor]) => ({
      text,
      imgurl: iconPicture(icon),
      systemfunctions,
      linkurl,
      color: '#1F2329',
      bgColor
    }))
  )
})
/**
 * Lists the goods that a store has not taken off sale. It takes a sid and not the store, so the
 * layout must pass its own.
 */
const ownGoods = (sid: string): Block => ({
  id: 'public_goods',
  style: { marginBottom: '0', margin: '12', padding: '24', bgColor: '#ffffff' },
  // A function, because the goods and the reader are known when a request comes in and not when
  // the layout is built. A store with nothing on sale gives an empty set of cards.
  data: (world, { at, reader }) =>
    byPosition(world.goods.filter(({ store, off }) => store.sid === sid && !off).map(item => goodsCard(world, item, at, reader)))
})

/** The default layout, with the store's pictures and introduction. */
export const plainLayout = ({ pictures, video, panorama }: Store): Laid =>
  pictures.length
    ? {
        top: [
          banner(
            pictures.map(imgurl => ({ imgurl, linkurl: '' })),
            { ...(video && { linkurl: video }), ...(panorama && { panoramalink: panorama }) }
          )
        ]
      }
    : {}

/** Layouts by store. Other stores have the default layout. */
export const layouts: Record<string, (store: Store) => Laid> = {
  // The key is the store's sid. Video, panorama and group come from the store itself, so edits to
  // them reach the page without a change here.
  1: ({ video, panorama, group }) => ({
    music: '/addons/music.wav',
    top: [
      banner(
        [
          wide('curry-rice+chopsticks+leafy-green', '三十年老灶头', '红烧肉每天只炖两锅', 1),
          wide('pot-of-food+hot-pepper', '冬日暖锅', '现炖现上', 0)
        ],
        { linkurl: video, panoramalink: panorama }
      )
    ],
    head: 'merchant_information3',
    more: [
      {
        id: 'notice3',
        params: { title: '店内公告' },
        style: { marginbottom: '24' },
        data: byPosition([{ title: '冬至当天 17:00 后只接预订，想吃团圆饭的街坊请提前一天打电话留桌', link: '' }])
      },
      buttons([
        ['点外卖', 'steaming-bowl', 'shoppingmall', '#FFF1ED'],
        ['买单', 'receipt', 'check', '#FDF5E2'],
        ['店铺会员', 'crown', 'storevip', '#F3EAFB']
      ]),
      titled('招牌菜和代金券', '到店出示券码就能用'),
      ownGoods('1'),
      {
        id: 'community',
        params: { ...group, title: '进群' },
        style: { marginBottom: '10', paddinLeftRigth: '12', bgColor: '#ffffff', buttonColor: '#ffffff', buttonbg: '#147F50' }
      }
    ]
  }),
  // Ignores the store and uses fixed content. The position in the flower list doubles as the tone,
  // so the five pictures run from tone 0 to 4 and reordering them changes their colours.
  8: () => ({
    top: [banner([wide('bouquet+tulip+sunflower', '暖阳花店', '清晨六点的鲜花，上午十点到你手里', 5)])],
    head: 'merchant_information4',
    more: [
      titled('今日花桶', '老板娘亲手挑的'),
      {
        id: 'pictures',
        params: { showtype: '1', rownum: 3 },
        style: { paddingtop: '0', paddingleft: '6', titlecolor: '#ffffff', titlealign: 'center', textcolor: '#646C78' },
        data: byPosition(
          [
            ['rose', '红玫瑰'],
            ['tulip', '郁金香'],
            ['sunflower', '向日葵'],
            ['hibiscus', '朱槿'],
            ['cherry-blossom', '樱花枝']
          ].map(([icon, title], tone) => ({ imgurl: picture(icon!, 400, 400, { tone }), title, text: '', linkurl: '' }))
        )
      }
    ]
  }),
  // Leaves out the part below the introduction, so the tabs follow directly, after coupons if the
  // store gets some.
  19: () => ({
    music: '/addons/music.wav',
    top: [banner([wide('musical-keyboard+violin+musical-notes', '琴岛音乐教室', '四岁到七十岁，都来得及', 4)])],
    head: 'merchant_information3'
  })
}

/**
 * Fills in a plain menu entry. Fields in more are spread last and replace the defaults, which is
 * how the payment button gets its own colours, link and is_menu value. Without an icon the field
 * is an empty text.
 */
const item = (text: string, icon: Parameters<typeof outlinePicture>[0] | undefined, systemfunction: string, more: object = {}) => ({
  is_menu: 0,
  icon: icon ? outlinePicture(icon) : '',
  text,
  color: '#1F2329',
  bagcolor: '',
  systemfunction,
  linkurl: '',
  ...more
})

/**
 * Share, message and phone stay for a closed store, but the payment button is left out. For store
 * 1 that button links to the bill page with sid=1. The entries are numbered after this choice, so
 * the positions have no gap.
 */
export const footOf = (store: Store): Block => ({
  id: 'merchant_menu',
  data: byPosition([
    item('分享', 'share', 'share'),
    item('私信', 'chat', 'privateletter'),
    item('电话', 'phone', 'telephone'),
    ...(store.closed
      ? []
      : [item('到店买单', undefined, '', { is_menu: 1, color: '#ffffff', bagcolor: '#FF5A36', linkurl: billOf(store) })])
  ])
})
