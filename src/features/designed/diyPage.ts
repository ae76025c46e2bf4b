import { listOf, type Flag, type List, type Id } from '@/app/wire'

/* eslint-disable @typescript-eslint/no-explicit-any -- each block component names the fields that it reads */
/** A block of a page that was laid out in the page designer. */
export interface DiyBlock<Params = any, Style = any, Item = any> {
  id: string
  params?: Params
  style?: Style
  /** The items, keyed by position. Some blocks send a list instead. */
  data?: List<Item>
  height?: Id
  width?: Id
  /** Picture names for "BalanceInformation". Set by `prepareBlock`. */
  BalanceImg?: { BalanceBg: string; BalanceYq: string; BalanceQd: string }
  [more: string]: unknown
}
/* eslint-enable */

/** A menu block. `prepareBlock` sets `btngroupData`. */
export interface MenuBlock<Style = unknown> extends DiyBlock<unknown, Style> {
  btngroupData?: MenuRecord
}

export interface DiyPageRecord {
  title?: string
  background?: string
  type?: Id
  music?: string
  copytext?: List<string>
  copyurl?: List<{ text: string; url: string }>
  redpackflag?: Flag
}

export interface TopAdvert {
  imgurl?: string
  linkurl?: string
}

export interface DiyPage {
  page?: DiyPageRecord
  adv?: List<TopAdvert>
  /** The blocks, keyed by position. */
  item?: List<DiyBlock>
}

export interface MenuEntry {
  text?: string
  imgurl?: string
  linkurl?: string
  color?: string
  bgColor?: string
  /** On storefronts: the built-in function that the entry opens in place of its link. */
  systemfunctions?: string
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

export const blockItems = <T>(block: DiyBlock<unknown, unknown, T>): T[] => listOf(block.data)

const positive = (value: unknown, otherwise: number) => (Number(value) >= 1 ? Math.floor(Number(value)) : otherwise)

function menuRecord({ style = {}, params = {}, data }: DiyBlock): MenuRecord {
  const list: MenuEntry[] = listOf(data)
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

const balancePictures: Record<string, string> = { 1: 'lv', 2: 'huang', 3: 'hong' }

/** Converts a block for the renderer. Converting it twice changes nothing. */
export function prepareBlock(sent: DiyBlock, { dropMapSearch = false } = {}): DiyBlock {
  // Destructuring defaults apply to undefined, but not to null.
  const block: DiyBlock = { ...sent, params: sent.params ?? undefined, style: sent.style ?? undefined }
  switch (block.id) {
    case 'menu':
    case 'menu2':
    case 'menu3': {
      const entries = blockItems(block).filter(entry => !dropMapSearch || entry.text !== '地图找房')
      return { ...block, btngroupData: menuRecord({ ...block, data: entries }) }
    }
    case 'picturew4':
    case 'picturew5':
    case 'pictures':
      return { ...block, data: blockItems(block) }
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

/** The prepared blocks of a page, in their order. */
export const pageBlocks = (page: DiyPage | undefined, options?: { dropMapSearch: boolean }): DiyBlock[] =>
  listOf(page?.item).map(block => prepareBlock(block, options))

// These blocks show the data of the member who is logged in.
const memberBlocks = ['user_info', 'UserInfo', 'BalanceInformation']
export const isPersonal = ({ id }: DiyBlock) => memberBlocks.includes(id)
