/*
 * Maps the ids of member blocks to lazily loaded components.
 */
import { defineAsyncComponent, type Component } from 'vue'

/**
 * Serves two ids and tells them apart by `block.id`: "flow2" shows a rewarded video, "flow3" an
 * interstitial. Renaming "flow2" here alone would change the ad.
 */
const AdBlock = defineAsyncComponent(() => import('../adBlock'))

export const membersBlocks: Record<string, Component> = {
  user_info: defineAsyncComponent(() => import('../UserCardBlock.vue')),
  UserInfo: defineAsyncComponent(() => import('../MemberCardBlock.vue')),
  BalanceInformation: defineAsyncComponent(() => import('../BalanceBlock.vue')),
  community: defineAsyncComponent(() => import('../CommunityBlock.vue')),
  flow2: AdBlock,
  flow3: AdBlock,
  // Live video of the messaging platform. Designed pages don't show it.
  Video_livestreaming: () => null
}
