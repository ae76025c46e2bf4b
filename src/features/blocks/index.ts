import { goodsBlocks } from './families/goods'
import { listsBlocks } from './families/lists'
import { membersBlocks } from './families/members'
import { postsBlocks } from './families/posts'
import { servicesBlocks } from './families/services'
import { storesBlocks } from './families/stores'

/** The blocks of designed pages that belong to a feature. */
export const featureBlocks = {
  ...goodsBlocks,
  ...listsBlocks,
  ...membersBlocks,
  ...postsBlocks,
  ...servicesBlocks,
  ...storesBlocks
}
