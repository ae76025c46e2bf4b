import type { Component } from 'vue'
import { later } from './later'

const StoreLinesBlock = later(() => import('../blocks/StoreLinesBlock.vue'))
const StoreGridBlock = later(() => import('../blocks/StoreGridBlock.vue'))

export const storesBlocks: Record<string, Component> = {
  shop: StoreLinesBlock,
  shop2: StoreLinesBlock,
  shop3: StoreGridBlock,
  shop4: StoreGridBlock,
  shop5: StoreGridBlock,
  shop6: later(() => import('../blocks/StorePicturesBlock.vue')),
  options3: later(() => import('../blocks/StoreListBlock.vue'))
}
