/*
 * Maps the ids of recruiting, dating, homemaking, housing and ride blocks to components that are
 * loaded when first rendered. The map is spread into `featureBlocks` after goods, lists, members
 * and posts but before stores, so a repeated id would replace theirs and lose to the one in
 * stores.
 */
import { defineAsyncComponent, type Component } from 'vue'

/**
 * Shared by the recruiting and the dating statistics.
 */
const StatisticsBlock = defineAsyncComponent(() => import('../StatisticsBlock.vue'))
const CompaniesBlock = defineAsyncComponent(() => import('../CompaniesBlock.vue'))

export const servicesBlocks: Record<string, Component> = {
  recruit_statistics: StatisticsBlock,
  recruit_enterprise: CompaniesBlock,
  recruit_enterprise2: CompaniesBlock,
  recruit_recruit: defineAsyncComponent(() => import('../JobsBlock.vue')),
  recruit_resume: defineAsyncComponent(() => import('../ResumesBlock.vue')),
  dating_statistics: StatisticsBlock,
  dating_user: defineAsyncComponent(() => import('../DatingMembersBlock.vue')),
  house_keep: defineAsyncComponent(() => import('../HomemakingLinesBlock.vue')),
  house_keep2: defineAsyncComponent(() => import('../HomemakingCardsBlock.vue')),
  shop222222222: defineAsyncComponent(() => import('../HomemakingTabsBlock.vue')),
  houseproperty_assembly: defineAsyncComponent(() => import('../HousingTilesBlock.vue')),
  realestateconsultant: defineAsyncComponent(() => import('../ConsultantsBlock.vue')),
  Bookaride: defineAsyncComponent(() => import('../RideBookingBlock.vue'))
}
