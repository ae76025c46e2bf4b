import type { Component } from 'vue'
import { later } from './later'

const AdBlock = later(() => import('../blocks/adBlock'))

export const membersBlocks: Record<string, Component> = {
  user_info: later(() => import('../blocks/UserCardBlock.vue')),
  UserInfo: later(() => import('../blocks/MemberCardBlock.vue')),
  BalanceInformation: later(() => import('../blocks/BalanceBlock.vue')),
  community: later(() => import('../blocks/CommunityBlock.vue')),
  flow2: AdBlock,
  flow3: AdBlock,
  // A channel of the messaging platform, which designed pages do not show.
  Video_livestreaming: () => null
}
