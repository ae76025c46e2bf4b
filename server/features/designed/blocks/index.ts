import { basicBlocks } from './basics'
import { goodsBlocks } from './goods'
import { layoutBlocks } from './layouts'
import { listsBlocks } from './lists'
import { membersBlocks } from './members'
import { postsBlocks } from './posts'
import { servicesBlocks } from './services'
import { storesBlocks } from './stores'

/** Sample blocks of every kind, by name. Designed pages use them. */
export const sampleBlocks = {
  ...basicBlocks,
  ...layoutBlocks,
  ...goodsBlocks,
  ...listsBlocks,
  ...membersBlocks,
  ...postsBlocks,
  ...servicesBlocks,
  ...storesBlocks
}
