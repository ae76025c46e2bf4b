import { h, type Component, type FunctionalComponent } from 'vue'
import BannerBlock from './blocks/BannerBlock.vue'
import MenuBlock from './blocks/MenuBlock.vue'
import NoticeBlock from './blocks/NoticeBlock.vue'
import PictureWindowBlock from './blocks/PictureWindowBlock.vue'
import SearchFieldBlock from './blocks/SearchFieldBlock.vue'
import type { DiyBlock } from './diyPage'
import { goodsBlocks } from './families/goods'
import { later } from './families/later'
import { listsBlocks } from './families/lists'
import { membersBlocks } from './families/members'
import { postsBlocks } from './families/posts'
import { servicesBlocks } from './families/services'
import { storesBlocks } from './families/stores'

const SearchButtonBlock = later(() => import('./blocks/SearchButtonBlock.vue'))
const VideoBlock = later(() => import('./blocks/VideoBlock.vue'))
const LayoutBlock = later(() => import('./blocks/LayoutBlock.vue'))
const TitleBlock = later(() => import('./blocks/TitleBlock.vue'))

const Launch = later(() => import('./blocks/launchBlock'))
const LaunchBlock: FunctionalComponent<{ block: DiyBlock }> = ({ block }) => h(Launch, { AppData: block.params })
LaunchBlock.props = ['block']

/** Settings of other pages and older designs, which leave no trace here. */
const Unseen = () => null

/**
 * The view of each kind of block, by its id as the server spells it. It gets the prepared block as `block`.
 * What the top of a home page is made of comes with the renderer; the rest is loaded when a page has it.
 */
export const blockComponents: Record<string, Component> = {
  notice: NoticeBlock,
  notice2: NoticeBlock,
  notice3: NoticeBlock,
  notice1: Unseen,
  magic_cube: later(() => import('./blocks/MagicCubeBlock.vue')),
  picturew: PictureWindowBlock,
  picturew2: PictureWindowBlock,
  picturew3: PictureWindowBlock,
  picturew4: PictureWindowBlock,
  picturew5: PictureWindowBlock,
  picturew6: PictureWindowBlock,
  pictures: later(() => import('./blocks/PicturesBlock.vue')),
  picture: later(() => import('./blocks/PictureBlock.vue')),
  banner: BannerBlock,
  banner2: later(() => import('./blocks/CardBannerBlock.vue')),
  vido: VideoBlock,
  richtext: later(() => import('./blocks/RichTextBlock.vue')),
  title: TitleBlock,
  title2: TitleBlock,
  line: LayoutBlock,
  blank: LayoutBlock,
  menu: MenuBlock,
  menu2: MenuBlock,
  menu3: later(() => import('./blocks/MenuLineBlock.vue')),
  search: SearchButtonBlock,
  search2: SearchFieldBlock,
  search3: SearchButtonBlock,
  search4: SearchFieldBlock,
  search5: SearchFieldBlock,
  jump_wxapp: LaunchBlock,
  merchant_information: Unseen,
  custom_form: Unseen,
  ...goodsBlocks,
  ...listsBlocks,
  ...membersBlocks,
  ...postsBlocks,
  ...servicesBlocks,
  ...storesBlocks
}
