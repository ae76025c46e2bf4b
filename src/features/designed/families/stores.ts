/*
 * Maps names such as `shop3` to block components that load when first rendered. Names that point
 * to the same constant share one async wrapper, so `shop` and `shop2` load together.
 */
import { defineAsyncComponent, type Component } from 'vue'

const StoreLinesBlock = defineAsyncComponent(() => import('../blocks/StoreLinesBlock.vue'))
const StoreGridBlock = defineAsyncComponent(() => import('../blocks/StoreGridBlock.vue'))

export const storesBlocks: Record<string, Component> = {
  shop: StoreLinesBlock,
  shop2: StoreLinesBlock,
  shop3: StoreGridBlock,
  shop4: StoreGridBlock,
  shop5: StoreGridBlock,
  shop6: defineAsyncComponent(() => import('../blocks/StorePicturesBlock.vue')),
  options3: defineAsyncComponent(() => import('../blocks/StoreListBlock.vue'))
}
