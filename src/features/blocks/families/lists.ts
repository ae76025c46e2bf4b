/*
 * Maps the ids of list blocks to lazily loaded components; the three tabbed ids share one, and the
 * block's id decides how its tabs are read.
 */
import { defineAsyncComponent, type Component } from 'vue'

const TabbedList = defineAsyncComponent(() => import('../TabbedList.vue'))

export const listsBlocks: Record<string, Component> = {
  options: TabbedList,
  options2: TabbedList,
  options5: TabbedList,
  area_select: defineAsyncComponent(() => import('../AreaSelectBlock.vue')),
  shop_join: defineAsyncComponent(() => import('../ShopJoinBlock.vue'))
}
