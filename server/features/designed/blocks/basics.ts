/*
 * Holds ready-made blocks for the top and middle of a designed page: search, banner, notices,
 * service menu, picture links and shop cards. Everything here is built once, when the module
 * loads, and no part is a function, so filled() passes the same content on for each city state and
 * viewer. Lists go through byPosition, which turns array order into the keys C0, C1 and so on;
 * moving an item therefore changes its key. The small link helpers keep the page paths in one
 * place.
 */
import { mainServices } from '../../../data/services'
import { iconPicture, picture, shopPicture } from '../../../pictures'
import { byPosition, searchStyle, titled, type Block } from './block'

/**
 * The icon argument is a name that iconPicture turns into an image address. The menu block below
 * builds the same four fields by hand, because it passes the icon of each service on unchanged.
 */
export const menuEntry = (text: string, icon: string, linkurl: string) => ({ text, imgurl: iconPicture(icon), linkurl, color: '#1F2329' })
const store = 'pages/mainPages/store/list'
/**
 * The sid picks the store and has nothing to do with the position of a card: the third card below
 * has the key C2 but opens sid=4.
 */
const storefront = (sid: number) => `pagesA/merchantcustomization/merchantcustomization?sid=${sid}`
/**
 * The type in the query selects which designed page opens, so designed(4) gives
 * pages/mainPages/index/diypage?type=4. The number must stay in step with the title on the picture
 * that carries the link.
 */
const designed = (type: number) => `pages/mainPages/index/diypage?type=${type}`

/**
 * The keys must differ from those of the other block groups, since index.ts spreads all groups
 * into one object and a later group would silently replace an entry with the same key. The ids may
 * repeat: "banner" is also the id of filmBanner in the layouts, and each titled() heading has the
 * id "title2". A block without data, such as search, comes out of filled() with data undefined.
 */
export const basicBlocks: Record<string, Block> = {
  search: {
    id: 'search2',
    params: { placeholder: '搜服务、商家、好物', search_type: 1 },
    style: { ...searchStyle, areaColor: '#1F2329' }
  },
  banner: {
    id: 'banner',
    width: 750,
    height: 320,
    params: { img_width: 702, img_height: 300 },
    style: { side_margin: '1', bottom: '6', dotalign: 'center', dotstyle: 'round' },
    data: byPosition([
      {
        imgurl: picture('pot-of-food+hot-pepper+leafy-green', 750, 320, { title: '冬日暖锅节', text: '人气火锅 5 折起', tone: 0 }),
        linkurl: store
      },
      {
        imgurl: picture('shortcake+strawberry', 750, 320, { title: '周末下午茶', text: '双人套餐 ¥68', tone: 5 }),
        linkurl: designed(4)
      },
      {
        imgurl: picture('sunrise-over-mountains+tent+evergreen-tree', 750, 320, { title: '湖边露营地', text: '新用户立减 30', tone: 2 }),
        linkurl: designed(3)
      }
    ])
  },
  notice: {
    id: 'notice2',
    style: { marginbottom: '6', millpomi: '20' },
    data: byPosition([
      { title: '湖畔卡会员日：每周三全场商家满减翻倍', link: 'pages/mainPages/memberCard/memberCard' },
      { title: '寒潮来袭，骑手小哥辛苦了，部分订单送达时间可能延长 10 到 20 分钟，感谢您的理解', link: 'pages/mainPages/headline/index' },
      { title: '老街夜市本周六重新开街', link: 'pagesA/HomePageCustomization/HomePageCustomization' },
      { title: '湖畔人气好店评选开始了，为你常去的那家投一票', link: 'pagesA/merchantmemberredenvelopelist/Merchantranking?id=1' },
      { title: '邀请达人榜更新了，请来街坊就能免费发信息', link: 'pagesA/hotelhomepage/handheldsharing/handheldsharing' }
    ])
  },
  menu: {
    id: 'menu',
    params: {},
    style: {
      background: '#ffffff',
      navstyle: 'radius',
      showtype: 1,
      rownum: 5,
      pagenum: 10,
      showdot: 1,
      marginbottom: '6',
      leftRight: '12'
    },
    data: byPosition(mainServices.map(({ name, icon, link }) => ({ text: name, imgurl: icon, linkurl: link, color: '#1F2329' })))
  },
  windows: {
    id: 'picturew4',
    style: { marginTopBottom: '12', marginLeftRight: '12', marginBottom: '0' },
    data: byPosition([
      {
        imgurl: picture('wrapped-gift+admission-tickets', 400, 400, { tone: 5, title: '天天领券', text: '到店即用' }),
        linkurl: designed(5)
      },
      { imgurl: picture('tent', 400, 188, { tone: 2, title: '周末活动' }), linkurl: designed(14) },
      { imgurl: picture('crab', 400, 188, { tone: 1, title: '好友拼团' }), linkurl: designed(6) }
    ])
  },
  spotsTitle: titled('周末去哪儿', '本地人私藏的好去处', 'pages/mainPages/headline/index'),
  spots: {
    id: 'pictures',
    params: { showtype: '1', rownum: 2 },
    style: { paddingtop: '0', paddingleft: '6', titlecolor: '#ffffff', titlealign: 'left', textcolor: '#646C78' },
    data: byPosition([
      {
        imgurl: picture('national-park+bicycle', 500, 500, { tone: 2 }),
        title: '湖滨绿道',
        text: '骑行 12 公里看日落',
        linkurl: 'pages/mainPages/headline/headlineDetail?headline_id=1'
      },
      {
        imgurl: picture('tea-hills+teapot', 500, 500),
        title: '龙井茶村',
        text: '炒一锅自己的茶',
        linkurl: 'pages/mainPages/headline/headlineDetail?headline_id=2'
      },
      {
        imgurl: picture('ferris-wheel+balloon', 500, 500, { tone: 4 }),
        title: '江边游乐场',
        text: '夜场票只要一半',
        linkurl: 'pages/mainPages/headline/headlineDetail?headline_id=3'
      },
      {
        imgurl: picture('bookshop+hot-beverage', 500, 500, { tone: 1 }),
        title: '老仓库书店',
        text: '靠窗的座位要早到',
        linkurl: 'pages/mainPages/headline/headlineDetail?headline_id=4'
      }
    ])
  },
  cards: {
    id: 'banner2',
    width: 702,
    height: 340,
    params: { title: '街坊推荐', text: '邻居们这周去得最多的店', img_width: 700, img_height: 330 },
    style: { titlecolor: '#1F2329', textcolor: '#646C78', marginBottom: '0' },
    data: byPosition([
      {
        imgurl: shopPicture('阿婆家常菜', 'curry-rice+chopsticks', 700, 330),
        title: '阿婆家常菜',
        text: '三十年老灶头，红烧肉必点',
        linkurl: storefront(1)
      },
      {
        imgurl: shopPicture('麦田烘焙', 'croissant+baguette-bread', 700, 330),
        title: '麦田烘焙',
        text: '早上七点第一炉可颂',
        linkurl: storefront(2)
      },
      {
        imgurl: shopPicture('老陈理发店', 'barber-pole+scissors', 700, 330),
        title: '老陈理发店',
        text: '剪发 35，街坊的手艺',
        linkurl: storefront(4)
      }
    ])
  }
}
