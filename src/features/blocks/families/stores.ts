/*
 * Maps the ids of store blocks to lazily loaded components. It is spread last into
 * `featureBlocks`, so an id repeated here replaces that of another family.
 */
import { defineAsyncComponent, type Component } from 'vue'

const StoreLinesBlock = defineAsyncComponent(() => import('../StoreLinesBlock.vue'))
const StoreGridBlock = defineAsyncComponent(() => import('../StoreGridBlock.vue'))

export const storesBlocks: Record<string, Component> = {
  shop: StoreLinesBlock,
  shop2: StoreLinesBlock,
  shop3: StoreGridBlock,
  shop4: StoreGridBlock,
  shop5: StoreGridBlock,
  shop6: defineAsyncComponent(() => import('../StorePicturesBlock.vue')),
  options3: defineAsyncComponent(() => import('../StoreListBlock.vue'))
}
