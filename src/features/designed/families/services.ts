import type { Component } from 'vue'
import { later } from './later'

const StatisticsBlock = later(() => import('../blocks/StatisticsBlock.vue'))
const CompaniesBlock = later(() => import('../blocks/CompaniesBlock.vue'))

export const servicesBlocks: Record<string, Component> = {
  recruit_statistics: StatisticsBlock,
  recruit_enterprise: CompaniesBlock,
  recruit_enterprise2: CompaniesBlock,
  recruit_recruit: later(() => import('../blocks/JobsBlock.vue')),
  recruit_resume: later(() => import('../blocks/ResumesBlock.vue')),
  dating_statistics: StatisticsBlock,
  dating_user: later(() => import('../blocks/DatingMembersBlock.vue')),
  house_keep: later(() => import('../blocks/HomemakingLinesBlock.vue')),
  house_keep2: later(() => import('../blocks/HomemakingCardsBlock.vue')),
  shop222222222: later(() => import('../blocks/HomemakingTabsBlock.vue')),
  houseproperty_assembly: later(() => import('../blocks/HousingTilesBlock.vue')),
  realestateconsultant: later(() => import('../blocks/ConsultantsBlock.vue')),
  Bookaride: later(() => import('../blocks/RideBookingBlock.vue'))
}
