import { basicBlocks } from '../data/blocks/basics'
import type { Block } from '../data/blocks/block'
import { refuse, type Feature } from '../feature'

/** The home page's blocks in their order. */
const homeBlocks: Record<string, Block> = basicBlocks

const page = {
  title: '湖畔同城', background: '#F5F6F8', type: 1, redpackflag: 0,
  copytext: ['湖畔同城 · 街坊邻里的生活帮手'], copyurl: [{ text: '关于我们', url: 'pages/subPages/helpCenter/helpCenter' }, { text: '商家入驻', url: 'pages/mainPages/Settled/Settled' }]
}

export const home: Feature = () => ({
  '&do=newHomePage': () => ({ page, adv: [], item: Object.keys(homeBlocks) }),
  '&do=getItemParams': ({ fields }) => {
    if (!Object.hasOwn(homeBlocks, fields.item_key)) throw refuse('没有这个模块')
    return homeBlocks[fields.item_key]
  },
  '&do=HomePage': () => ({ page, adv: [], item: homeBlocks })
})
