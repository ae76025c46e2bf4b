import { shallowReactive } from 'vue'
import type { ShareInfo } from './records'

/** State that several components share. It is not stored. */
export const state = shallowReactive({
  /** The platform's own share card. */
  shareCard: {} as ShareInfo,
  /** How often a business card was shared. */
  cardShares: 0,
  /** The red packet for new members was already offered. */
  wasNewcomerAsked: false,
  /** The platform is under review, so paid features are hidden. */
  isUnderReview: false,
  /** True opens the form that a refused action needs first: the phone number, or the name and picture. */
  asksForPhone: false,
  asksForProfile: false
})
