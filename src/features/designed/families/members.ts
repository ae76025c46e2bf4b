/*
 * Maps block ids to views for member data, community and adverts, each loaded when first rendered
 * except one that draws nothing.
 */
import { defineAsyncComponent, type Component } from 'vue'

/**
 * Shared by both `flow` ids, so its code is fetched once.
 */
const AdBlock = defineAsyncComponent(() => import('../blocks/adBlock'))

export const membersBlocks: Record<string, Component> = {
  user_info: defineAsyncComponent(() => import('../blocks/UserCardBlock.vue')),
  UserInfo: defineAsyncComponent(() => import('../blocks/MemberCardBlock.vue')),
  BalanceInformation: defineAsyncComponent(() => import('../blocks/BalanceBlock.vue')),
  community: defineAsyncComponent(() => import('../blocks/CommunityBlock.vue')),
  flow2: AdBlock,
  flow3: AdBlock,
  // A channel of the messaging platform, which designed pages do not show.
  Video_livestreaming: () => null
}
