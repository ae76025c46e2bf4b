/*
 * Supplies further variants of the basic blocks: notices, picture grids, menus, search boxes,
 * film, text and spacing. All of it is fixed data made at load time, with no function that looks
 * at the world or the viewer. One list of four tiles feeds both the picture grids and the coloured
 * menus, so an edit there shows in several blocks at once. The cube places its pieces by cell, and
 * they fill its 4 by 2 grid exactly: 4 + 2 + 1 + 1 = 8 cells.
 */
import { iconPicture, picture } from '../../../pictures'
import { byPosition, searchStyle, type Block } from './block'

const designed = (type: number) => `pages/mainPages/index/diypage?type=${type}`
/**
 * Kept without a leading slash, because the title block uses it bare while widePicture puts the
 * slash in front itself.
 */
const store = 'pages/mainPages/store/list'
/**
 * The id must belong to an article that fits the picture or notice beside it; the blocks here use
 * 1 and 3.
 */
const article = (id: number) => `pages/mainPages/headline/headlineDetail?headline_id=${id}`

/**
 * Built once and used by pictureNotice alone; labelledNotice has its own single, longer text.
 */
const notices = byPosition([
  { title: '老街夜市本周六重新开街', link: article(3) },
  { title: '湖滨绿道骑行活动报名开始啦', link: designed(14) }
])
/**
 * Each row is title, icon name, link, and both users below unpack it in that order. With "as
 * const" the rows are typed as fixed tuples, not as arrays of any length. The order of rows
 * matters too: the index sets the tone of a picture and the background of a button, and shorter
 * grids take rows from the top.
 */
const tiles = [
  ['天天领券', 'wrapped-gift', designed(5)],
  ['限时抢购', 'high-voltage', designed(3)],
  ['好友拼团', 'handshake', designed(6)],
  ['一起砍价', 'carpentry-saw', designed(7)]
] as const
/**
 * The tone is the index of the tile, from 0 up. When words is false, the spread of false adds
 * nothing and the picture gets no title, which the 300 by 300 grids use. For example, pictures(2,
 * 400, 200) gives C0 with tone 0 and the first title, and C1 with tone 1 and the second. A count
 * above four still gives four pictures.
 */
const pictures = (count: number, width: number, height: number, words = true) =>
  byPosition(
    tiles
      .slice(0, count)
      .map(([title, icon, linkurl], tone) => ({ imgurl: picture(icon, width, height, { tone, ...(words && { title }) }), linkurl }))
  )
/**
 * Shared by the blocks for one, two, three and four pictures, so a new value moves all four. The
 * mosaic has margins of its own.
 */
const gaps = { marginTopBottom: '3', marginLeftRight: '3', margingLF: '9', marginBottom: '0' }
/**
 * Colours are matched to tiles by index, so the second tile gets #FDF5E2; a fifth tile would need
 * a fifth colour, or its bgColor would be undefined. colouredMenu uses the whole record. menuLine
 * takes the first three entries, which works because string keys keep their insertion order, and
 * the result still has the keys C0 to C2.
 */
const buttons = byPosition(
  tiles.map(([text, icon, linkurl], index) => ({
    text,
    imgurl: iconPicture(icon),
    linkurl,
    color: '#1F2329',
    bgColor: ['#FFF1ED', '#FDF5E2', '#EAF7F0', '#EEF4FC'][index]
  }))
)

/** Basic blocks that the seeded pages don't use. */
export const layoutBlocks: Record<string, Block> = {
  pictureNotice: { id: 'notice', style: { marginbottom: '0' }, data: notices },
  labelledNotice: {
    id: 'notice3',
    params: { title: '快讯' },
    style: { marginbottom: '0' },
    data: byPosition([{ title: '寒潮来袭，部分订单送达时间可能延长 10 到 20 分钟，感谢您的理解与耐心', link: article(1) }])
  },
  noticeSpeed: { id: 'notice1', style: { millpomi: '20' } },
  cube: {
    id: 'magic_cube',
    style: { width: '4', padding: '3' },
    height: 2,
    data: byPosition([
      {
        imgurl: picture('pot-of-food+hot-pepper', 400, 400, { title: '冬日暖锅', tone: 0 }),
        url: designed(4),
        top: 0,
        left: 0,
        width: 2,
        height: 2
      },
      {
        imgurl: picture('bubble-tea+strawberry', 400, 200, { title: '下午茶', tone: 5 }),
        url: designed(3),
        top: 0,
        left: 2,
        width: 2,
        height: 1
      },
      { imgurl: picture('tent', 200, 200, { tone: 2 }), url: designed(14), top: 1, left: 2, width: 1, height: 1 },
      { imgurl: picture('bicycle', 200, 200, { tone: 3 }), url: article(1), top: 1, left: 3, width: 1, height: 1 }
    ])
  },
  fourPictures: { id: 'picturew', style: gaps, data: pictures(4, 300, 300, false) },
  onePicture: { id: 'picturew2', style: gaps, data: pictures(1, 700, 200) },
  twoPictures: { id: 'picturew3', style: gaps, data: pictures(2, 400, 200) },
  threePictures: { id: 'picturew6', style: gaps, data: pictures(3, 300, 300, false) },
  pictureMosaic: {
    id: 'picturew5',
    style: { marginTopBottom: '5', marginLeftRight: '12', marginBottom: '0' },
    data: byPosition([
      { imgurl: picture('wrapped-gift+confetti-ball', 400, 400, { tone: 5, title: '天天领券' }), linkurl: designed(5) },
      { imgurl: picture('shopping-bags', 400, 190, { tone: 1, title: '限时抢购' }), linkurl: designed(3) },
      { imgurl: picture('handshake', 200, 190, { tone: 3 }), linkurl: designed(6) },
      { imgurl: picture('carpentry-saw', 200, 190, { tone: 2 }), linkurl: designed(7) }
    ])
  },
  widePicture: {
    id: 'picture',
    data: byPosition([
      {
        imgurl: picture('sunrise-over-mountains+tent', 750, 240, { title: '湖边露营地', tone: 2 }),
        linkurl: `/${store}`,
        url_type: 'navigate'
      }
    ])
  },
  filmBanner: {
    id: 'banner',
    width: 750,
    height: 320,
    params: { img_width: 702, img_height: 300, linkurl: '/addons/videos/greenway.webm' },
    style: { side_margin: '1', bottom: '0', dotalign: 'right', dotstyle: 'rectangle' },
    data: byPosition([
      { imgurl: picture('national-park+bicycle', 750, 320, { title: '湖滨绿道', tone: 2 }), linkurl: article(1) },
      { imgurl: picture('ferris-wheel+balloon', 750, 320, { title: '江边游乐场', tone: 4 }), linkurl: article(3) }
    ])
  },
  film: { id: 'vido', params: { linkurl: '/addons/videos/evening.webm', img_height: '200' } },
  text: {
    id: 'richtext',
    params: {
      content:
        '<h3>关于湖畔同城</h3><p>我们住在湖边，也在这里<b>开店、上班、带孩子</b>。湖畔同城把街坊的小店、手艺和消息放在一起，下楼就能用上。</p>'
    },
    style: { padding: '16', background: '#ffffff' }
  },
  title: { id: 'title', params: { title: '本周精选', titleImg: iconPicture('sparkles'), link: store }, style: {} },
  line: { id: 'line', style: { padding: '10', leftpadding: '12', linestyle: 'dashed', bordercolor: '#D5D9DF' } },
  space: { id: 'blank', style: { height: '10', background: '#EEF0F3' } },
  colouredMenu: {
    id: 'menu2',
    params: {},
    style: {
      background: '#ffffff',
      navstyle: 'radius',
      showtype: 0,
      rownum: 2,
      pagenum: 8,
      showdot: 1,
      marginbottom: '0',
      leftRight: '12'
    },
    data: buttons
  },
  menuLine: {
    id: 'menu3',
    params: {},
    style: { background: '', rownum: 3, pagenum: 3, marginbottom: '0', leftRight: '12' },
    data: Object.fromEntries(Object.entries(buttons).slice(0, 3))
  },
  searchEntry: {
    id: 'search',
    params: { placeholder: '搜服务、商家、好物', search_type: 1 },
    style: { ...searchStyle, textalign: 'left' }
  },
  searchButton: {
    id: 'search3',
    params: { textcontent: '想找点什么？', search_type: 5 },
    style: { background: '#FFE9E2', titlecolor: '#1F2329', iconcolor: '#ffffff', inputbackground: '#D62B0D', marginBottom: '0' }
  },
  searchOverlay: { id: 'search4', params: { textcontent: '搜索街坊信息', search_type: 5 } },
  searchBar: { id: 'search5', params: { search_type: 6 } },
  otherApp: {
    id: 'jump_wxapp',
    params: { link: 'pages/index?from=tovimo', original_id: 'gh_000000000000', img: picture('mobile-phone', 400, 140) }
  },
  storeHeader: { id: 'merchant_information' },
  storeForm: { id: 'custom_form' }
}
