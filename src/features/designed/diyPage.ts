import { isOn, type Flag } from '@/app/wire'

/* eslint-disable @typescript-eslint/no-explicit-any -- each block component names the fields that it reads */
/** One block of a page that the platform laid out. */
export interface DiyBlock<Params = any, Style = any, Item = any> {
  id: string
  params?: Params
  style?: Style
  /** The items by position; some come as a list. */
  data?: Record<string, Item> | Item[]
  height?: number | string
  width?: number | string
  /** Of menu blocks, once prepared. */
  btngroupData?: MenuRecord
  /** Of the block "shop", once prepared. */
  shopArr?: any[]
  /** Names of the pictures of "BalanceInformation", once prepared. */
  BalanceImg?: { BalanceBg: string; BalanceYq: string; BalanceQd: string }
  [more: string]: unknown
}
/* eslint-enable */

export interface DiyPageRecord {
  title?: string
  background?: string
  type?: string | number
  music?: string
  copytext?: string[]
  copyurl?: { text: string; url: string }[]
  redpackflag?: Flag
  id?: string | number
}

export interface TopAdvert {
  imgurl?: string
  linkurl?: string
}

export interface DiyPage {
  page?: DiyPageRecord
  adv?: TopAdvert[] | null
  menu?: object
  /** The blocks by position, or the keys that load them one by one. */
  item?: Record<string, DiyBlock> | string[]
  newpage1699?: Flag
}

export interface MenuEntry {
  text?: string
  imgurl?: string
  linkurl?: string
  color?: string
  bgColor?: string
}

export interface MenuRecord {
  list: MenuEntry[]
  btngroupHandleData: MenuEntry[][]
  swiperHeight: number
  eachPageNum: number
  eachLineNum: number
  displayMode: Flag
  btnBordeRadius: string
  backgroundColor: string
  indicatorDots: boolean
  duration: number
  params: { is_levitate?: Flag }
}

export const blockItems = <T>(block: DiyBlock<unknown, unknown, T>): T[] => Object.values(block.data ?? {})

const positive = (value: unknown, otherwise: number) => (Number(value) >= 1 ? Math.floor(Number(value)) : otherwise)

function menuRecord({ style = {}, params = {}, data }: DiyBlock): MenuRecord {
  const list: MenuEntry[] = Object.values(data ?? {})
  const eachLineNum = positive(style.rownum, 4)
  const eachPageNum = positive(style.pagenum, Math.max(1, list.length))
  return {
    list,
    btngroupHandleData: Array.from({ length: Math.ceil(list.length / eachPageNum) }, (_, page) =>
      list.slice(page * eachPageNum, (page + 1) * eachPageNum)
    ),
    swiperHeight: 87 * Math.ceil(Math.min(list.length, eachPageNum) / eachLineNum) + 15,
    eachPageNum,
    eachLineNum,
    displayMode: style.showtype,
    btnBordeRadius: style.navstyle,
    backgroundColor: style.background,
    indicatorDots: style.showdot !== 0 && style.showdot !== '0',
    duration: 300,
    params
  }
}

const tags: Record<string, { tag: string; css: string }> = {
  active: { tag: '抢', css: 'qiang' },
  coupon: { tag: '券', css: 'hui' },
  fightgroup: { tag: '拼', css: 'pin' },
  groupon: { tag: '团', css: 'tuan' },
  halfcard: { tag: '卡', css: 'ka' },
  packages: { tag: '礼', css: 'li' },
  bargain: { tag: '砍', css: 'kan' },
  activity: { tag: '活', css: 'huo' }
}

export interface StoreGoods {
  name?: string
  price?: string | number
  oldprice?: string | number
  tag?: string
  css?: string
}

const sixKinds = ['active', 'coupon', 'fightgroup', 'groupon', 'halfcard', 'packages']
/** Which kinds of goods a list of stores badges. */
export const badgedKinds = { cards: sixKinds, stores: [...sixKinds, 'bargain'], storeTab: [...sixKinds, 'bargain', 'activity'] }

/** A store's goods by kind as a list with badges. Kinds that the store has none of are left out. */
export function tagGoods(
  goods: Record<string, StoreGoods | ''> | StoreGoods[] | null | undefined,
  kinds: string[] = badgedKinds.stores
): StoreGoods[] {
  if (Array.isArray(goods)) return goods
  return Object.entries(goods ?? {}).flatMap(([kind, record]) => (record ? [{ ...record, ...(kinds.includes(kind) && tags[kind]) }] : []))
}

const balancePictures: Record<string, string> = { 1: 'lv', 2: 'huang', 3: 'hong' }

/** Readies a block for the renderer. Preparing it again changes nothing. */
export function prepareBlock(block: DiyBlock, { dropMapSearch = false } = {}): DiyBlock {
  switch (block.id) {
    case 'menu':
    case 'menu2':
    case 'menu3': {
      const entries = Object.values(block.data ?? {}).filter(entry => !dropMapSearch || entry.text !== '地图找房')
      return { ...block, btngroupData: menuRecord({ ...block, data: entries }) }
    }
    case 'picturew4':
    case 'picturew5':
    case 'pictures':
      return { ...block, data: blockItems(block) }
    case 'shop':
      return { ...block, shopArr: blockItems(block).map(store => ({ ...store, goods: tagGoods(store.goods) })) }
    case 'BalanceInformation': {
      const name = balancePictures[block.params?.type]
      return name
        ? {
            ...block,
            BalanceImg: {
              BalanceBg: `BalanceInfo_${name}.png`,
              BalanceYq: `BalanceInfo_${name}_yq.png`,
              BalanceQd: `BalanceInfo_${name}_qd.png`
            }
          }
        : block
    }
    default:
      return block
  }
}

/** The blocks of an answer that holds them all, in their order. */
export const pageBlocks = (page: DiyPage | undefined, options?: { dropMapSearch: boolean }): DiyBlock[] =>
  (Object.values(page?.item ?? {}) as DiyBlock[]).map(block => prepareBlock(block, options))

export const usesNewHome = (page: DiyPage) => isOn(page.newpage1699)
