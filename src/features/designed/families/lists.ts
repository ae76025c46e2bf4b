/*
 * Maps block ids to views that load on demand through `later`, which retries failed loads; the
 * `options` ids share one view.
 */
import type { Component } from 'vue'
import { later } from './later'

const TabContro = later(() => import('../TabContro.vue'))

export const listsBlocks: Record<string, Component> = {
  options: TabContro,
  options2: TabContro,
  options5: TabContro,
  area_select: later(() => import('../blocks/AreaSelectBlock.vue')),
  shop_join: later(() => import('../blocks/ShopJoinBlock.vue'))
}
