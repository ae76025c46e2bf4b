/*
 * Joins the stored matchmaking profiles with their members and serves the result as the home list.
 * Profiles are filtered before the join, and paging comes last.
 */
import type { DatingActions } from '@/features/dating/actions'
import { cities } from '../data/cities'
import { datingProfiles } from '../data/dating'
import { districtOf } from '../data/places'
import { paged, type Feature } from '../feature'
import type { World } from '../world'
import { isHere, memberOf } from '../world/people'
import { distanceText, type Place } from '../world/places'

/** The members of the matchmaking as its lists read them; `gneder` 0 for both. */
export const datingCards = (world: World, at?: Place, gneder = 0) =>
  datingProfiles
    .filter(isHere(world))
    .filter(profile => !gneder || profile.gneder === gneder)
    .map(profile => {
      // The assertion relies on a member existing for the mid of each profile that passed the
      // filters.
      const person = memberOf(world, profile.mid)!
      return { ...profile, nickname: person.nickname, area: districtOf(cities[0]!, person.at), distances_text: distanceText(at, person.at) }
    })

/**
 * A missing gneder becomes 0, which switches that filter off.
 */
export const dating: Feature<DatingActions> = world => ({
  '&p=dating&do=homeList': ({ fields, at }) => ({ ...paged(datingCards(world, at, Number(fields.gneder || 0)), fields), university: 0 })
})
