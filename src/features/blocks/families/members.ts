import { defineAsyncComponent, type Component } from 'vue'

const AdBlock = defineAsyncComponent(() => import('../adBlock'))

export const membersBlocks: Record<string, Component> = {
  user_info: defineAsyncComponent(() => import('../UserCardBlock.vue')),
  UserInfo: defineAsyncComponent(() => import('../MemberCardBlock.vue')),
  BalanceInformation: defineAsyncComponent(() => import('../BalanceBlock.vue')),
  community: defineAsyncComponent(() => import('../CommunityBlock.vue')),
  flow2: AdBlock,
  flow3: AdBlock,
  // A channel of the messaging platform, which designed pages do not show.
  Video_livestreaming: () => null
}
