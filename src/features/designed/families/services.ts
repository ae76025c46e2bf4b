/*
 * Maps the block ids of recruiting, dating, homemaking, housing and ride booking to their views.
 * Each view is a separate import that starts when a page first renders it, so a page without these
 * blocks doesn't load them.
 */
import { defineAsyncComponent, type Component } from 'vue'

/**
 * One view for the recruiting and the dating statistics; a page with both loads it once.
 */
const StatisticsBlock = defineAsyncComponent(() => import('../blocks/StatisticsBlock.vue'))
const CompaniesBlock = defineAsyncComponent(() => import('../blocks/CompaniesBlock.vue'))

export const servicesBlocks: Record<string, Component> = {
  recruit_statistics: StatisticsBlock,
  recruit_enterprise: CompaniesBlock,
  recruit_enterprise2: CompaniesBlock,
  recruit_recruit: defineAsyncComponent(() => import('../blocks/JobsBlock.vue')),
  recruit_resume: defineAsyncComponent(() => import('../blocks/ResumesBlock.vue')),
  dating_statistics: StatisticsBlock,
  dating_user: defineAsyncComponent(() => import('../blocks/DatingMembersBlock.vue')),
  house_keep: defineAsyncComponent(() => import('../blocks/HomemakingLinesBlock.vue')),
  house_keep2: defineAsyncComponent(() => import('../blocks/HomemakingCardsBlock.vue')),
  shop222222222: defineAsyncComponent(() => import('../blocks/HomemakingTabsBlock.vue')),
  houseproperty_assembly: defineAsyncComponent(() => import('../blocks/HousingTilesBlock.vue')),
  realestateconsultant: defineAsyncComponent(() => import('../blocks/ConsultantsBlock.vue')),
  Bookaride: defineAsyncComponent(() => import('../blocks/RideBookingBlock.vue'))
}
