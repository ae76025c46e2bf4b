import { shallowReactive } from 'vue'
import type { ShareInfo } from './records'

/** What several screens watch at the same time. It starts anew with every run. */
export const state = shallowReactive({
  /** The platform's own share card. */
  shareCard: {} as ShareInfo,
  /** How often a business card was shared. */
  cardShares: 0,
  /** The newcomer's red packet was offered. */
  wasNewcomerAsked: false,
  /** The platform is under review, and hides what costs money. */
  isUnderReview: false,
  /** What a refused action asks for first: a phone number, or a name and a picture. */
  asksForPhone: false,
  asksForProfile: false
})
