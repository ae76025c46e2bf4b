import { defineAsyncComponent, type Component } from 'vue'

const TabContro = defineAsyncComponent(() => import('../TabContro.vue'))

export const listsBlocks: Record<string, Component> = {
  options: TabContro,
  options2: TabContro,
  options5: TabContro,
  area_select: defineAsyncComponent(() => import('../AreaSelectBlock.vue')),
  shop_join: defineAsyncComponent(() => import('../ShopJoinBlock.vue'))
}
