import { defineAsyncComponent, h, type Component, type FunctionalComponent } from 'vue'
import BannerBlock from './blocks/BannerBlock.vue'
import MenuBlock from './blocks/MenuBlock.vue'
import NoticeBlock from './blocks/NoticeBlock.vue'
import PictureWindowBlock from './blocks/PictureWindowBlock.vue'
import SearchFieldBlock from './blocks/SearchFieldBlock.vue'
import type { DiyBlock } from './diyPage'

const SearchButtonBlock = defineAsyncComponent(() => import('./blocks/SearchButtonBlock.vue'))
const VideoBlock = defineAsyncComponent(() => import('./blocks/VideoBlock.vue'))
const LayoutBlock = defineAsyncComponent(() => import('./blocks/LayoutBlock.vue'))
const TitleBlock = defineAsyncComponent(() => import('./blocks/TitleBlock.vue'))

const Launch = defineAsyncComponent(() => import('./blocks/launchBlock'))
const LaunchBlock: FunctionalComponent<{ block: DiyBlock }> = ({ block }) => h(Launch, { AppData: block.params })
LaunchBlock.props = ['block']

/** Blocks that only hold settings, or that only older designs used. They draw nothing. */
const Unseen = () => null

/**
 * The component for each kind of block, by the server's block id. Each component gets the prepared `block`.
 * Blocks from the top of home pages are bundled. The others load on demand.
 */
export const blockComponents: Record<string, Component> = {
  notice: NoticeBlock,
  notice2: NoticeBlock,
  notice3: NoticeBlock,
  notice1: Unseen,
  magic_cube: defineAsyncComponent(() => import('./blocks/MagicCubeBlock.vue')),
  picturew: PictureWindowBlock,
  picturew2: PictureWindowBlock,
  picturew3: PictureWindowBlock,
  picturew4: PictureWindowBlock,
  picturew5: PictureWindowBlock,
  picturew6: PictureWindowBlock,
  pictures: defineAsyncComponent(() => import('./blocks/PicturesBlock.vue')),
  picture: defineAsyncComponent(() => import('./blocks/PictureBlock.vue')),
  banner: BannerBlock,
  banner2: defineAsyncComponent(() => import('./blocks/CardBannerBlock.vue')),
  vido: VideoBlock,
  richtext: defineAsyncComponent(() => import('./blocks/RichTextBlock.vue')),
  title: TitleBlock,
  title2: TitleBlock,
  line: LayoutBlock,
  blank: LayoutBlock,
  menu: MenuBlock,
  menu2: MenuBlock,
  menu3: defineAsyncComponent(() => import('./blocks/MenuLineBlock.vue')),
  search: SearchButtonBlock,
  search2: SearchFieldBlock,
  search3: SearchButtonBlock,
  search4: SearchFieldBlock,
  search5: SearchFieldBlock,
  jump_wxapp: LaunchBlock,
  merchant_information: Unseen,
  custom_form: Unseen
}

/** Registers blocks that show cards of other features, so that this folder needn't import those features. */
export const addBlocks = (views: Record<string, Component>) => void Object.assign(blockComponents, views)
